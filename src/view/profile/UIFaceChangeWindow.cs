/*
 * Switches between the avatar panel and the frame panel, with cur_tab saying which is open. The
 * life cycle creates both panels, loads the player's conditions, avatars and frames, and only then
 * calls Refresh, which fills the open panel alone. A tab change sets cur_tab and goes through the
 * same Refresh. The platform's own button needs care, as it lies above the window and has to be
 * removed by hand.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// The values serve as tab indexes, FACE as 0 and FRAME as 1, so their order must match that of the
/// tabs.
/// </summary>
public enum FaceChangeTab { FACE, FRAME }

/// <summary>Two tabs: the player's avatar, and its frame.</summary>
[UIAlias]
public sealed class UIFaceChangeWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref("Close_btn"), Click] public Button close_btn;
    [Ref] public Tabs tabs;
    [Ref, Click] public ButtonWithAttachment btn_face;
    [Ref, Click] public ButtonWithAttachment btn_face_frame;
    [Ref] public Node panel_face;
    [Ref] public Node panel_frame;

    public FaceChangeTab cur_tab;
    public UIFaceChangePanelTpl face_panel;
    public UIFaceFrameChangePanelTpl frame_panel;
}

public static class UIFaceChangeWindowSystem
{
    public static async Task Refresh(this UIFaceChangeWindow self)
    {
        // Comes before anything else, or the button would still cover the frame tab. The avatar
        // panel asks for it again when it needs it.
        U8SDKManager.DestoryUserInfoButton();
        var is_face = self.cur_tab == FaceChangeTab.FACE;
        // A tap on the open tab does nothing, and sounds like it.
        self.btn_face.Silent = is_face;
        self.btn_face_frame.Silent = !is_face;
        await self.tabs.Select((int)self.cur_tab);
        await (is_face ? self.face_panel.Refresh() : self.frame_panel.Refresh());
    }

    public static void UpdateListPosition(this UIFaceChangeWindow self) =>
        (self.cur_tab == FaceChangeTab.FACE ? (AvatarPanel)self.face_panel : self.frame_panel)._JumpToSelect();

    public static Task OnClickBtn_Close(this UIFaceChangeWindow self) => self.CloseWithClick();
    public static Task OnClickClose_btn(this UIFaceChangeWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickbtn_face(this UIFaceChangeWindow self) => self._UpdateTab(FaceChangeTab.FACE);
    public static Task OnClickbtn_face_frame(this UIFaceChangeWindow self) => self._UpdateTab(FaceChangeTab.FRAME);

    private static Task _UpdateTab(this UIFaceChangeWindow self, FaceChangeTab tab)
    {
        // Without this, a tap on the open tab would fill its panel again and drop the player's
        // selection.
        if (tab == self.cur_tab) return Task.CompletedTask;
        self.cur_tab = tab;
        return self.Refresh();
    }
}

public sealed partial class UIFaceChangeWindowLifeCycle : ATutorialLifeCycle<UIFaceChangeWindow>
{
    public override async Task AwakeAfterBinding(UIFaceChangeWindow self)
    {
        // Set here and not in BeforeShow, so showing the same window again keeps the last tab.
        self.cur_tab = FaceChangeTab.FACE;
        self.face_panel = await self.ui.AddTpl<UIFaceChangePanelTpl>(self.panel_face);
        self.frame_panel = await self.ui.AddTpl<UIFaceFrameChangePanelTpl>(self.panel_frame);
    }

    public override async Task BeforeShow(UIFaceChangeWindow self, IUIParam? param)
    {
        // The three don't depend on each other and run together, but all must finish before
        // Refresh reads their data.
        await Task.WhenAll(
            UserOwnConditionCommand.CheckInitialize(), UserFaceCommand.CheckInitialize(), UserFaceFrameCommand.CheckInitialize());
        await self.Refresh();
    }

    public override Task AfterShow(UIFaceChangeWindow self, IUIParam? param)
    {
        // Scrolls to the selection once more, now that the window is shown.
        self.UpdateListPosition();
        return Task.CompletedTask;
    }

    public override Task BeforeHide(UIFaceChangeWindow self)
    {
        // The button belongs to the platform and wouldn't go away with the window.
        U8SDKManager.DestoryUserInfoButton();
        return Task.CompletedTask;
    }
}
