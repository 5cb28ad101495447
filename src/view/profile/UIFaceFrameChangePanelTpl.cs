/*
 * Runs the panel where the player browses avatar frames, wears one or unlocks one. Refresh names
 * the worn frame, fills the list with one cell per config row and jumps to the selection. A tap on
 * a cell returns through OnSelectFrame, which sets the selected id that the dress and activate
 * buttons later pass to UserFaceFrameCommand. The event classes redraw the avatar, the detail or
 * the whole list, depending on what changed.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The frames to wear and to unlock.</summary>
[UIAlias]
public sealed class UIFaceFrameChangePanelTpl : AvatarPanel
{
    public override int worn_id => SignedIn.user.face_frame_id;
}

public static class UIFaceFrameChangePanelTplSystem
{
    public static async Task Refresh(this UIFaceFrameChangePanelTpl self)
    {
        // A worn id with no config row yields an empty name instead of a failure.
        await self.ShowWorn(UserFaceFrameConfigCategory.Instance.Get(self.worn_id)?.name ?? "");
        await self._Refresh();
        self._JumpToSelect();
    }

    /// <summary>
    /// Refills the cells without jumping, so events and a successful unlock can call it and leave
    /// the jump to Refresh.
    /// </summary>
    public static Task _Refresh(this UIFaceFrameChangePanelTpl self)
    {
        var rows = UserFaceFrameConfigCategory.Instance.GetAll().Values;
        var frames = UserFaceFrameComponent.Instance;
        // GetFrameItem may give null here; the cell's OpenParam then counts the frame as locked.
        return self.Fill<UIFaceFrameItemTpl>(rows.Select(row => new UIFaceFrameItemTpl.OpenParam(
            row, frames.GetFrameItem(row.face_frame_id), AvatarPanelSystem.Counter(row.condition_id), self.OnSelectFrame)));
    }

    public static Task OnSelectFrame(this UIFaceFrameChangePanelTpl self, UserFaceFrameConfig config)
    {
        self.Select(config.face_frame_id, config.name);
        return UserFaceUtils.UpdateUserFaceFrame(self.img_face_frame, self.ui, config.face_frame_id);
    }

    public static Task OnClickbtn_dress(this UIFaceFrameChangePanelTpl self) => UserFaceFrameCommand.DressFace(self.selected_id);

    public static async Task OnClickbtn_activate(this UIFaceFrameChangePanelTpl self)
    {
        // The cells are rebuilt after success alone; a failed unlock leaves the list as it stands.
        if (await UserFaceFrameCommand.ActiveFace(self.selected_id).Succeeded()) await self._Refresh();
    }
}

[EventOrder(20)]
public sealed class UIFaceFrameChangePanelTpl_UserHeadChange : AUIEvent<UIFaceFrameChangePanelTpl, UserHeadChange>
{
    protected override Task Run(UIFaceFrameChangePanelTpl ui, UserHeadChange args) => UserFaceUtils.UpdateSelfFace(ui.img_face, ui.ui);
}

[EventOrder(30)]
public sealed class UIFaceFrameChangePanelTpl_UserFaceFrameChange : AUIEvent<UIFaceFrameChangePanelTpl, UserFaceFrameChange>
{
    protected override Task Run(UIFaceFrameChangePanelTpl ui, UserFaceFrameChange args)
    {
        // Wearing another frame redraws the detail of the selection; the cells are not rebuilt.
        ui._UpdateSelectDetail();
        return Task.CompletedTask;
    }
}

public sealed class UIFaceFrameChangePanelTpl_UserFaceFrameItemListChange : AUIEvent<UIFaceFrameChangePanelTpl, UserFaceFrameItemListChange>
{
    protected override Task Run(UIFaceFrameChangePanelTpl ui, UserFaceFrameItemListChange args) => ui._Refresh();
}

public sealed class UIFaceFrameChangePanelTpl_OwnConditionItemListChange : AUIEvent<UIFaceFrameChangePanelTpl, OwnConditionItemListChange>
{
    protected override Task Run(UIFaceFrameChangePanelTpl ui, OwnConditionItemListChange args) => ui._Refresh();
}
