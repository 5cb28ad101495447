/*
 * Lets the owner pick friends for one room and sends their uids in a single request. BeforeShow
 * stores the room id and builds the rows from FriendComponent's list. That list isn't requested
 * here, so the caller refreshes it first, as UIRoomWindowSystem.OnClickbtn_invite does. The ticks
 * live in the rows, and the invite button reads them through friend_tpls.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The owner of a room ticks the friends whom he invites.</summary>
[UIAlias]
public sealed class UIRoomInviteWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref("Btn_LittleClose"), Click] public Button btn_littleclose;
    [Ref, Click] public Button btn_invite;
    [Ref("Scroll_Content")] public Node scroll_content;
    [Ref] public Node obj_empty;

    public RoomFriendInviteItemUITpl[] friend_tpls = [];
    public int room_id;

    public sealed record OpenParam(int room_id) : IUIParam;
}

public static class UIRoomInviteWindowSystem
{
    public static async Task RefreshUI(this UIRoomInviteWindow self)
    {
        // The sort is stable: offline A, online B, offline C and online D become B, D, A, C.
        var friends = FriendComponent.Instance.GetFriends().OrderByDescending(friend => friend.online);
        self.friend_tpls = await self.ui.ReplaceTpls<RoomFriendInviteItemUITpl>(
            self.scroll_content, friends.Select(friend => new RoomFriendInviteItemUITpl.OpenParam(friend)), "friends");
        self.obj_empty.Active = self.friend_tpls.Length == 0;
    }

    public static async Task OnClickbtn_invite(this UIRoomInviteWindow self)
    {
        var uids = self.friend_tpls.Where(row => row.IsSelect()).Select(row => row.model.user_info!.uid).ToList();
        // The window stays open here, so that the owner can still tick somebody.
        if (uids.Count == 0)
        {
            UIUtils.AutoAlert("邀请不能为空".Text());
            return;
        }
        // Uids 12 and 34 go out as "12|34". Only the alert depends on the result; the window
        // closes either way.
        if (await RoomCommand.InviteFreids(self.room_id, string.Join('|', uids))) UIUtils.AutoAlert("邀请已发送".Text());
        await UIComponent.Instance.Close(self.ui);
    }

    public static Task OnClickBtn_Close(this UIRoomInviteWindow self) => self.CloseWithClick();

    public static Task OnClickBtn_LittleClose(this UIRoomInviteWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIRoomInviteWindowLifeCycle : ATutorialLifeCycle<UIRoomInviteWindow, UIRoomInviteWindow.OpenParam>
{
    public override Task BeforeShow(UIRoomInviteWindow self, UIRoomInviteWindow.OpenParam param)
    {
        self.room_id = param.room_id;
        return self.RefreshUI();
    }
}
