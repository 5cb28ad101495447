/*
 * Lists five game modes with their rewards and leads into them. Buttons and content nodes are
 * numbered from 1, and that number is looked up in GamePlayConfigCategory both for the rewards and
 * for the click. The top bar and main menu are added once, while the rewards are rebuilt at each
 * show.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The game modes, each with what it gives. The number of an entry is the id of its row.</summary>
[UIAlias]
public sealed class UIGamePlayPage : Entity
{
    [Ref] public Node top_ui;
    [Ref] public Node main_menu;
    [Ref("Button_1"), Click] public Button button_1;
    [Ref("Button_2"), Click] public Button button_2;
    [Ref("Button_3"), Click] public Button button_3;
    [Ref("Button_4"), Click] public Button button_4;
    [Ref("Button_5"), Click] public Button button_5;
    [Ref("Content_1")] public Node content_1;
    [Ref("Content_2")] public Node content_2;
    [Ref("Content_3")] public Node content_3;
    [Ref("Content_4")] public Node content_4;
    [Ref("Content_5")] public Node content_5;

    /// <summary>
    /// The order matters: the position in this array decides which row's rewards a node receives.
    /// </summary>
    public Node[] contents => [content_1, content_2, content_3, content_4, content_5];
}

public static class UIGamePlayPageSystem
{
    public static async Task Refresh(this UIGamePlayPage self)
    {
        // All five nodes share the group "thing", so it is emptied once before the loop; clearing
        // it inside would remove the icons of the nodes already filled.
        await self.ui.DestroyTplByGroupName("thing");
        // The index starts at 0 and the ids at 1, so content_3 at index 2 gets the rewards of row
        // 3. A missing row leaves its node empty.
        foreach (var (i, row) in self.contents.Index())
            await self.ui.CreateTpls<UIThingTpl>(row, GamePlayConfigCategory.Instance.Get(i + 1)?.reward ?? [], "thing");
    }

    public static Task OnClickButton_1(this UIGamePlayPage self) => OnClickButtonCommon(1);
    public static Task OnClickButton_2(this UIGamePlayPage self) => OnClickButtonCommon(2);
    public static Task OnClickButton_3(this UIGamePlayPage self) => OnClickButtonCommon(3);
    public static Task OnClickButton_4(this UIGamePlayPage self) => OnClickButtonCommon(4);
    public static Task OnClickButton_5(this UIGamePlayPage self) => OnClickButtonCommon(5);

    /// <summary>A mode with an unlock rule is only announced so far.</summary>
    private static async Task OnClickButtonCommon(int id)
    {
        // A button whose row is missing does nothing.
        if (GamePlayConfigCategory.Instance.Get(id) is not { } mode) return;
        // Only a mode without a rule opens its link. With a rule that isn't met and a tip in the
        // row, the tip is shown; a rule that is met, or a row without a tip, gives the general
        // notice.
        if (mode.type == UnlockRule.None) await UILinkHelper.Open(mode.link, mode.link_param);
        else if (!UnlockRuleComponent.Instance.Check(mode.type) && mode.alert_tip is { } tip) UIUtils.AutoAlert(tip);
        else UIUtils.AutoAlert(LocalizeKey.COMING_SOON);
    }
}

public sealed partial class UIGamePlayPageLifeCycle : ATutorialLifeCycle<UIGamePlayPage>
{
    public override async Task AwakeAfterBinding(UIGamePlayPage self)
    {
        await self.ui.AddTpl<UIUserTopInfoTpl>(self.top_ui);
        await self.ui.AddTpl<UIMainMenuTpl>(self.main_menu, new UIMainMenuTpl.OpenParam(MainMenuType.GamePlay));
    }

    public override Task BeforeShow(UIGamePlayPage self, IUIParam? param) => self.Refresh();
}
