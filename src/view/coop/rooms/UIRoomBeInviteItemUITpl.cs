using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One invitation: who asks, and to which adventure.</summary>
[UIAlias]
public sealed class UIRoomBeInviteItemUITpl : Entity
{
    [Ref, Click] public Button btn_agree;
    [Ref, Click] public Button btn_disagree;
    [Ref] public Node ui_head;
    [Ref] public Text invite_name;
    [Ref] public Text invite_desc;

    public UIHeadIconTpl head;
    public MsgBattleInviteItem data;

    public sealed record OpenParam(MsgBattleInviteItem? data) : IUIParam;
}

public static class UIRoomBeInviteItemUITplSystem
{
    private const int Accepted = 1, Declined = 2;

    public static Task Show(this UIRoomBeInviteItemUITpl self, MsgBattleInviteItem? data)
    {
        self.ui.gameobject.Active = data != null;
        if (data == null) return Task.CompletedTask;
        var user = data.invite_user_info ?? new();
        var room = AdventureUtil.Find(data.adventure_cfg_id)?.room;
        self.data = data;
        self.invite_name.Value = user.name.Literal();
        self.invite_desc.Value = room == null ? "" : new LocalizeKey("邀请加入：联合行动-{0}").Format(room.desc);
        return self.head.Refresh(new(user.face, user.face_frame_id, user.level));
    }

    public static async Task OnClickbtn_disagree(this UIRoomBeInviteItemUITpl self)
    {
        var data = self.data;
        await RoomCommand.RejectInviteFreids(data.room_id, data.uid);
        Report(data, Declined);
    }

    public static async Task OnClickbtn_agree(this UIRoomBeInviteItemUITpl self)
    {
        // The row may be gone by the time the server answers.
        var data = self.data;
        if (AdventureUtil.IsLocked(data.adventure_cfg_id)) UIUtils.AutoAlert("难度未解锁".Text());
        else if (!AdventureUtil.CostEnough(data.adventure_cfg_id)) UIUtils.AutoAlert("门票不足".Text());
        else await Accept(data);
    }

    private static async Task Accept(MsgBattleInviteItem data)
    {
        // Whoever would rather keep his battle may come later.
        if (!await BattleCommand.MayLeaveSeat()) return;
        var reply = await RoomCommand.JoinAtOnce($"{data.room_id}");
        // Without an answer he may be in the room all the same, and the invitation is his way to see it.
        if (!reply.code.IsAnswer()) return;
        // Let in or refused, he has used it up, even if the room ends while it is opening.
        var answer = RoomCommand.RejectInviteFreids(data.room_id, data.uid);
        if (reply.is_success)
        {
            Report(data, Accepted);
            // The room opens at once: before that it doesn't hear that its owner has left.
            await Task.WhenAll(UIRoomWindowSystem.Open(reply.data), UIComponent.Instance.CloseOne(nameof(UIRoomBeInviteWindow)));
        }
        await answer;
    }

    private static void Report(MsgBattleInviteItem data, int result) =>
        U8SDKManager.PostTAEvent(
            TAEventName.roomyq,
            new Dictionary<string, object?> { ["room_id"] = data.room_id, ["role_id"] = data.uid, ["result"] = result });
}

public sealed partial class UIRoomBeInviteItemUITplLifeCycle
    : ATutorialLifeCycle<UIRoomBeInviteItemUITpl, UIRoomBeInviteItemUITpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIRoomBeInviteItemUITpl self) =>
        self.head = await self.ui.AddTpl<UIHeadIconTpl>(self.ui_head);

    public override Task BeforeShow(UIRoomBeInviteItemUITpl self, UIRoomBeInviteItemUITpl.OpenParam param) => self.Show(param.data);
}
