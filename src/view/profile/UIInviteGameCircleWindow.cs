/*
 * Shows a window with two tabs, one for WeChat and one for the WeChat group. The tabs are chosen
 * by the names of their buttons, so the strings passed to Select must match the names in the UI
 * file.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Tells where players meet outside the game. All that it says is in its file.</summary>
[UIAlias]
public sealed class UIInviteGameCircleWindow : Entity
{
    [Ref, Click] public Empty4Raycast btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref] public Tabs tabs;
    [Ref("Button_WeChat"), Click] public ButtonWithAttachment button_wechat;
    [Ref("Button_WeChatGroup"), Click] public ButtonWithAttachment button_wechatgroup;
}

public static class UIInviteGameCircleWindowSystem
{
    /// <summary>
    /// Runs at each showing and selects the first tab, so a tab chosen earlier does not carry over.
    /// </summary>
    public static Task UIRefresh(this UIInviteGameCircleWindow self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return self.OnClickButton_WeChat();
    }

    public static Task OnClickButton_WeChat(this UIInviteGameCircleWindow self) => self.tabs.Select("Button_WeChat");
    public static Task OnClickButton_WeChatGroup(this UIInviteGameCircleWindow self) => self.tabs.Select("Button_WeChatGroup");
    /// <summary>
    /// This button closes through CloseWithClick, while Close_Btn asks UIComponent directly.
    /// </summary>
    public static Task OnClickbtn_close(this UIInviteGameCircleWindow self) => self.CloseWithClick();
    public static Task OnClickClose_Btn(this UIInviteGameCircleWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIInviteGameCircleWindowLifeCycle : ATutorialLifeCycle<UIInviteGameCircleWindow>
{
    public override Task BeforeShow(UIInviteGameCircleWindow self, IUIParam? param) => self.UIRefresh();
}
