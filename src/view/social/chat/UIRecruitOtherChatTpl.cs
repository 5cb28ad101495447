/*
 * Fills a recruit row from its chat message and lets the player enter the room it names. A click
 * on the join button goes through local checks first, and the chat gives way to the room window
 * only once a join has brought back a room.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Another player's call for a partner, with the way into his room.</summary>
[UIAlias]
public sealed class UIRecruitOtherChatTpl : RecruitLine
{
    [Ref, Click] public Button btn_join;

    public sealed record OpenParam(ChannelChatData data) : IUIParam;
}

public static class UIRecruitOtherChatTplSystem
{
    public static async Task OnClickbtn_join(this UIRecruitOtherChatTpl self)
    {
        var (adventure, room_id, _) = self.call;
        // An empty room id or a cost that can't be met ends the click before the lock is looked
        // at, with no alert from this method.
        if (room_id == "" || !AdventureUtil.CostEnough(adventure.id)) return;
        if (AdventureUtil.IsLocked(adventure.id))
        {
            UIUtils.AutoAlert("难度未解锁".Text());
            return;
        }
        // A null result leaves the chat open, so the player can try another call.
        if (await RoomCommand.Join(room_id) is not { } room) return;
        await UIComponent.Instance.CloseOne(nameof(UIChatWindow));
        await UIRoomWindowSystem.Open(room);
    }
}

public sealed partial class UIRecruitOtherChatTplLifeCycle : PlayerRowLifeCycle<UIRecruitOtherChatTpl, UIRecruitOtherChatTpl.OpenParam>
{
    public override Task BeforeShow(UIRecruitOtherChatTpl self, UIRecruitOtherChatTpl.OpenParam param) => self.Show(param.data);
}
