/*
 * Lets the player preview, wear and activate avatars, with the grid and the buttons handled by
 * AvatarPanel's methods. Refresh selects the worn avatar, fills the grid, scrolls to the selection
 * and then asks for the platform's profile in the background. Changes to the player's data arrive
 * as events: a new avatar only moves the marks, while new items or counters refill the grid.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The avatars to wear and to unlock, and the player's picture on the mini-game platform as one more.</summary>
[UIAlias]
public sealed class UIFaceChangePanelTpl : AvatarPanel
{
    [Ref, Click] public Button btn_wechat;

    /// <summary>
    /// The player's data holds the icon, not an id. A platform picture's address matches no row,
    /// and so gives 0.
    /// </summary>
    public override int worn_id => UserFaceConfigCategory.Instance.GetConfigByIcon(SignedIn.user.face)?.face_id ?? 0;
}

public static class UIFaceChangePanelTplSystem
{
    public static async Task Refresh(this UIFaceChangePanelTpl self)
    {
        // Serves when no row matches: an empty face gets no name, any other counts as the
        // platform's picture.
        var unlisted = SignedIn.user.face == "" ? "" : Localize.Get(LocalizeKey.WEIXIN_FACE);
        await self.ShowWorn(UserFaceConfigCategory.Instance.Get(self.worn_id)?.name ?? unlisted);
        await self._Refresh();
        // Needs the cells that _Refresh has just put into the map.
        self._JumpToSelect();
        // Not awaited, so the panel doesn't wait for the platform's answer.
        self._LoadWeiXinInfo().ForgetLog("[UI]");
    }

    public static Task _Refresh(this UIFaceChangePanelTpl self)
    {
        var faces = UserFaceComponent.Instance;
        return self.Fill<UIFaceItemTpl>(UserFaceConfigCategory.Instance.GetAll().Values.Select(row => new UIFaceItemTpl.OpenParam(
            row, faces.GetFaceItem(row.face_id), AvatarPanelSystem.Counter(row.condition_id), self.OnSelectFace)));
    }

    public static Task OnSelectFace(this UIFaceChangePanelTpl self, UserFaceConfig config)
    {
        self.Select(config.face_id, config.name);
        return UserFaceUtils.UpdateUserFace(self.img_face, self.ui, config.icon);
    }

    public static Task OnClickbtn_dress(this UIFaceChangePanelTpl self) => UserFaceCommand.DressFace(self.selected_id);

    public static async Task OnClickbtn_activate(this UIFaceChangePanelTpl self)
    {
        if (await UserFaceCommand.ActiveFace(self.selected_id).Succeeded()) await self._Refresh();
    }

    public static async Task OnClickbtn_wechat(this UIFaceChangePanelTpl self)
    {
        if (U8SDKManager.avatarUrl is not { Length: > 0 } address)
        {
            UIUtils.AutoAlert(Define.IsWebGL ? LocalizeKey.WEIXIN_FACE_SET_INVALID : "只有小游戏版可以使用微信头像".Text());
            return;
        }
        // If this picture is already worn, the request is skipped and only the preview changes.
        if (address != SignedIn.user.face)
        {
            if (!await UserCommand.UpdateUserFace(address).Succeeded()) return;
            UserComponent.Instance.UpdateFace(address);
        }
        // Id 0 stands for no cell in the grid. _UpdateSelectDetail then finds no choice, so the
        // dress, dressed and activate buttons are all hidden.
        self.Select(0, LocalizeKey.WEIXIN_FACE);
        await UserFaceUtils.UpdateSelfFace(self.img_face, self.ui);
    }

    /// <summary>Until the player has granted his profile, the platform's own button lies over ours.</summary>
    private static async Task _LoadWeiXinInfo(this UIFaceChangePanelTpl self)
    {
        if (U8SDKManager.avatarUrl != "") return;
        await U8SDKManager.GetUserInfo();
        // The profile may have arrived during the wait, or the panel may be gone; in both cases no
        // button must be created.
        if (U8SDKManager.avatarUrl != "" || self.IsDisposed) return;
        var middle = self.btn_wechat.Node.ScreenPoint();
        var size = self.btn_wechat.Node.Size;
        // ScreenPoint counts up from the bottom, the platform's button down from the top. On a
        // screen 1000 high, a middle at 300 and a height of 100 give a top of 650.
        var (left, top) = ((int)(middle.X - size.X / 2), (int)(Screen.Height - middle.Y - size.Y / 2));
        if (await U8SDKManager.CreateUserInfoButton(left, top, size.X, size.Y) && U8SDKManager.avatarUrl != "")
            await self.OnClickbtn_wechat();
    }
}

[EventOrder(10)]
public sealed class UIFaceChangePanelTpl_UserHeadChange : AUIEvent<UIFaceChangePanelTpl, UserHeadChange>
{
    protected override Task Run(UIFaceChangePanelTpl ui, UserHeadChange args)
    {
        // Wearing another avatar changes neither ownership nor order, so the cells can stay.
        ui._UpdateSelectDetail();
        return Task.CompletedTask;
    }
}

[EventOrder(20)]
public sealed class UIFaceChangePanelTpl_UserFaceFrameChange : AUIEvent<UIFaceChangePanelTpl, UserFaceFrameChange>
{
    protected override Task Run(UIFaceChangePanelTpl ui, UserFaceFrameChange args) =>
        UserFaceUtils.UpdateSelfFaceFrame(ui.img_face_frame, ui.ui);
}

public sealed class UIFaceChangePanelTpl_UserFaceItemListChange : AUIEvent<UIFaceChangePanelTpl, UserFaceItemListChange>
{
    protected override Task Run(UIFaceChangePanelTpl ui, UserFaceItemListChange args) => ui._Refresh();
}

public sealed class UIFaceChangePanelTpl_OwnConditionItemListChange : AUIEvent<UIFaceChangePanelTpl, OwnConditionItemListChange>
{
    /// <summary>
    /// The counters decide what can be activated, and with it the order of the cells, so the grid
    /// is filled again.
    /// </summary>
    protected override Task Run(UIFaceChangePanelTpl ui, OwnConditionItemListChange args) => ui._Refresh();
}
