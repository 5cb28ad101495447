/*
 * Holds the daily share panel and the invitation steps under two tabs. Both panels are added while
 * the window is being bound, and ShowGroup is the one way between them, for the tab buttons as
 * well as for the first showing. The panels load and refresh their own content, so the window only
 * switches and closes.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Two tabs: the daily reward for sharing the game, and the rewards for players who have followed an invitation.</summary>
[UIAlias]
public sealed class UIInviteRewardsWindow : Entity
{
    [Ref, Click] public Empty4Raycast btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref] public Tabs tabs;
    [Ref("Button_day"), Click] public ButtonWithAttachment button_day;
    [Ref("Button_main"), Click] public ButtonWithAttachment button_main;
    [Ref("DailyShareUITpl")] public Node dailyshareuitpl;
    [Ref("NewInviteUITpl")] public Node newinviteuitpl;
}

public static class UIInviteRewardsWindowSystem
{
    /// <summary>
    /// Tabs are chosen by name here, and the names are those in the Ref attributes of the two
    /// buttons; renaming a button means changing it in both places.
    /// </summary>
    public static Task ShowGroup(this UIInviteRewardsWindow self, bool is_day) => self.tabs.Select(is_day ? "Button_day" : "Button_main");

    public static Task OnClickButton_day(this UIInviteRewardsWindow self) => self.ShowGroup(is_day: true);
    public static Task OnClickButton_main(this UIInviteRewardsWindow self) => self.ShowGroup(is_day: false);
    public static Task OnClickbtn_close(this UIInviteRewardsWindow self) => self.CloseWithClick();
    public static Task OnClickClose_Btn(this UIInviteRewardsWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIInviteRewardsWindowLifeCycle : ATutorialLifeCycle<UIInviteRewardsWindow>
{
    public override async Task AwakeAfterBinding(UIInviteRewardsWindow self)
    {
        // Added inactive, so neither panel is on view until a tab is selected.
        await self.ui.AddTpl<DailyShareUITpl>(self.dailyshareuitpl, set_go_active: false);
        await self.ui.AddTpl<NewInviteUITpl>(self.newinviteuitpl, set_go_active: false);
    }

    /// <summary>
    /// Starts on the daily tab at each showing, whichever was open before.
    /// </summary>
    public override Task BeforeShow(UIInviteRewardsWindow self, IUIParam? param) => self.ShowGroup(is_day: true);
}
