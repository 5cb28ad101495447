/*
 * Hosts two reward templates under two tabs, one for collecting the game and one for subscribing
 * to reminders. Both templates are added at binding, and each showing starts on the game circle
 * tab. The tab buttons go through ShowGroup, which skips the switch if the wanted tab is already
 * on.
 */
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Two rewards for keeping the game at hand: among the favourites, and by its reminders.</summary>
[UIAlias]
public sealed class UIInviteSubscribeWindow : Entity
{
    [Ref, Click] public Empty4Raycast btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref] public Tabs tabs;
    [Ref("Button_GameCircle"), Click] public ButtonWithAttachment button_gamecircle;
    [Ref("Button_WeChat"), Click] public ButtonWithAttachment button_wechat;
    [Ref("UICollectUITpl")] public Node uicollectuitpl;
    [Ref("UISubscribeUITpl")] public Node uisubscribeuitpl;

    public UICollectUITpl collet_tpl;
    public UISubscribeUITpl sub_tpl;

    /// <summary>
    /// Read from the button itself, so there is no second record of the current tab to keep in
    /// step.
    /// </summary>
    public bool is_collet => button_gamecircle.active;
}

public static class UIInviteSubscribeWindowSystem
{
    /// <summary>
    /// Selects directly and not through ShowGroup, which would do nothing if the button were
    /// already active.
    /// </summary>
    public static Task RefreshUI(this UIInviteSubscribeWindow self) => self.tabs.Select("Button_GameCircle");

    /// <summary>
    /// With the game circle tab on, true returns at once and false selects Button_WeChat; with it
    /// off, the reverse holds.
    /// </summary>
    public static Task ShowGroup(this UIInviteSubscribeWindow self, bool is_collet) =>
        is_collet == self.is_collet ? Task.CompletedTask : self.tabs.Select(is_collet ? "Button_GameCircle" : "Button_WeChat");

    public static Task OnClickButton_GameCircle(this UIInviteSubscribeWindow self) => self.ShowGroup(is_collet: true);
    public static Task OnClickButton_WeChat(this UIInviteSubscribeWindow self) => self.ShowGroup(is_collet: false);
    public static Task OnClickbtn_close(this UIInviteSubscribeWindow self) => self.CloseWithClick();
    public static Task OnClickClose_Btn(this UIInviteSubscribeWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIInviteSubscribeWindowLifeCycle : ATutorialLifeCycle<UIInviteSubscribeWindow>
{
    public override async Task AwakeAfterBinding(UIInviteSubscribeWindow self)
    {
        self.collet_tpl = await self.ui.AddTpl<UICollectUITpl>(self.uicollectuitpl);
        self.sub_tpl = await self.ui.AddTpl<UISubscribeUITpl>(self.uisubscribeuitpl);
    }

    public override Task BeforeShow(UIInviteSubscribeWindow self, IUIParam? param) => self.RefreshUI();
}
