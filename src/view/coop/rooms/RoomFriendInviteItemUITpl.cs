/*
 * Shows a friend who can be ticked for an invitation. Show stores the friend and sets the row's
 * look, a tap turns the tick on or off if he is allowed, and IsSelect lets the caller read the
 * result. The tick is kept only in the active state of is_select. The head is created on awake,
 * before Show uses it.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A friend with a tick box. One who is offline, or below the room's level, is grey and can't be ticked.</summary>
[UIAlias]
public sealed class RoomFriendInviteItemUITpl : Entity
{
    [Ref, Click] public Button btn_select;
    [Ref("Image_bg")] public Image image_bg;
    [Ref("Image_online")] public Node image_online;
    [Ref("Image_offline")] public Node image_offline;
    [Ref] public Node is_select;
    [Ref] public Node ui_head;
    [Ref("Text_Name")] public Text text_name;
    [Ref("Text_offline")] public Text text_offline;

    public UIHeadIconTpl head;
    public MsgFriendModel model;

    public sealed record OpenParam(MsgFriendModel model) : IUIParam;
}

public static class RoomFriendInviteItemUITplSystem
{
    public static Task Show(this RoomFriendInviteItemUITpl self, MsgFriendModel model)
    {
        // The friend must come with user_info; both this method and HasLevel use it without a
        // test.
        var user = model.user_info!;
        self.model = model;
        // Each fill starts unticked, so a choice made for one friend can't pass to the next.
        self.is_select.Active = false;
        self.text_name.Value = user.name.Literal();
        self.image_online.Active = model.online;
        self.image_offline.Active = !model.online;
        // Grey if either condition fails; null takes the grey off again.
        self.image_bg.Material = self.head.img_head.Material = model.online && self.HasLevel() ? null : Material.Grey;
        if (!model.online) self.text_offline.Value = FriendComponent.Instance.GetBeforeText(TimeUtil.Now() - model.last_offline_time);
        return self.head.Refresh(new(user.face, user.face_frame_id, user.level));
    }

    public static bool IsSelect(this RoomFriendInviteItemUITpl self) => self.is_select.Active;

    public static void OnClickbtn_select(this RoomFriendInviteItemUITpl self)
    {
        // Offline is tested first, so a friend who is also below the level is reported as offline.
        if (!self.model.online) UIUtils.AutoAlert("该好友未上线，去邀请其他人吧".Text());
        else if (!self.HasLevel()) UIUtils.AutoAlert("server/room_friend_level".Text());
        else self.is_select.Active = !self.is_select.Active;
    }

    /// <summary>
    /// Reads the room's level at each call, so a tap follows a level changed since Show, though the
    /// grey does not. At a select_level of 20, level 19 fails and 20 passes; with no room window
    /// everyone passes.
    /// </summary>
    private static bool HasLevel(this RoomFriendInviteItemUITpl self) =>
        UIComponent.Instance.GetOne<UIRoomWindow>() is not { } room || self.model.user_info!.level >= room.select_level;
}

public sealed partial class RoomFriendInviteItemUITplLifeCycle
    : ATutorialLifeCycle<RoomFriendInviteItemUITpl, RoomFriendInviteItemUITpl.OpenParam>
{
    public override async Task AwakeAfterBinding(RoomFriendInviteItemUITpl self) =>
        self.head = await self.ui.AddTpl<UIHeadIconTpl>(self.ui_head);

    public override Task BeforeShow(RoomFriendInviteItemUITpl self, RoomFriendInviteItemUITpl.OpenParam param) => self.Show(param.model);
}
