/*
 * Runs the menu bar that switches between the main pages. BeforeShow marks the tab of the page
 * that holds the bar and then decides which tabs are visible. A tap goes through _OpenIfNeed,
 * which resets the stack to the wanted page and remembers it in the static last_ui, shared by all
 * bars.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// The values serve as indexes into the tabs in ShowTab, so both must keep the same order.
/// </summary>
public enum MainMenuType { Shop, Guardian, Fight, GamePlay, Trainer }

/// <summary>The bottom menu of the main pages. A tab makes its page the only one on the stack.</summary>
[UIAlias]
public sealed class UIMainMenuTpl : Entity
{
    [Ref("Btn_Fight"), Click] public Button btn_fight;
    [Ref("Btn_Artifact"), Click] public ButtonLock btn_artifact;
    [Ref("Btn_Gameplay"), Click] public ButtonLock btn_gameplay;
    [Ref("Btn_Guardian"), Click] public ButtonLock btn_guardian;
    [Ref("Btn_Shop"), Click] public ButtonLock btn_shop;
    [Ref("Btn_Trainer"), Click] public ButtonLock btn_trainer;

    /// <summary>The page that a tab of any bar opened last.</summary>
    public static EntityRef<Entity> last_ui;

    /// <param name="page">The tab of the page that holds the bar.</param>
    public sealed record OpenParam(MainMenuType page = MainMenuType.Shop) : IUIParam;
}

public static class UIMainMenuTplSystem
{
    public static Task OnClickBtn_Fight(this UIMainMenuTpl self) => _OpenIfNeed<UIHomePage>();
    public static Task OnClickBtn_Guardian(this UIMainMenuTpl self) => _OpenIfNeed<UIHeroPage>();
    public static Task OnClickBtn_Shop(this UIMainMenuTpl self) => _OpenIfNeed<UIShopPage>();
    public static Task OnClickBtn_Artifact(this UIMainMenuTpl self) => _OpenIfNeed<UIArtifactPage>();
    public static Task OnClickBtn_Gameplay(this UIMainMenuTpl self) => _OpenIfNeed<UIGamePlayPage>();
    public static Task OnClickBtn_Trainer(this UIMainMenuTpl self) => _OpenIfNeed<UITrainerNewPage>();

    public static void ShowTab(this UIMainMenuTpl self, MainMenuType page)
    {
        // Fight is 2 and so selects the third tab, btn_fight. The artifact tab has no value in the
        // enum and is left untouched here.
        Button[] tabs = [self.btn_shop, self.btn_guardian, self.btn_fight, self.btn_gameplay, self.btn_trainer];
        for (var i = 0; i < tabs.Length; i++) tabs[i].Node.Get<MenuTab>()!.selected = i == (int)page;
    }

    /// <summary>The trainer's tab appears after the player's first few battles.</summary>
    public static bool has_trainer => MissionComponent.Instance.GetConditionValue(MissionCondition.Battle_Main, 0)
        >= GlobalConfigCategory.Single.trainer_challenge_limit;

    /// <summary>
    /// Reads which tab is selected, so ShowTab has to come first. If the trainer's page is open
    /// before the player has fought enough battles, its tab stays visible because it is selected.
    /// </summary>
    public static void SetBtnState(this UIMainMenuTpl self)
    {
        self.btn_trainer.Node.Active = has_trainer || IsShown(self.btn_trainer);
        // The artifact tab follows the shop tab: both appear once the tour has brought the shop,
        // or while the shop is selected.
        self.btn_shop.Node.Active = self.btn_artifact.Node.Active = TutorialMain.has_brought_shop || IsShown(self.btn_shop);

        // A link may lead to a page before its tab has appeared.
        static bool IsShown(Button tab) => tab.Node.Get<MenuTab>()!.selected;
    }

    private static async Task _OpenIfNeed<TPage>() where TPage : Entity
    {
        // Does nothing if the last page opened from a tab is of the wanted class and still active.
        // An empty reference, another class or an inactive page leads to a reset of the stack.
        if ((Entity?)UIMainMenuTpl.last_ui is TPage { ui.is_active: true }) return;
        UIMainMenuTpl.last_ui = await UIComponent.Instance.ResetStack<TPage>();
    }
}

public sealed partial class UIMainMenuTplLifeCycle : ATutorialLifeCycle<UIMainMenuTpl>
{
    public override Task BeforeShow(UIMainMenuTpl self, IUIParam? param)
    {
        // Without a parameter the tabs keep their selection and visibility, and only the error is
        // logged.
        if (param == null)
        {
            Log.Error("Create UIHomePageBottomTpl needed HomePageType parameter");
            return Task.CompletedTask;
        }
        // A parameter of another kind selects no tab, but the visibility is still brought up to
        // date.
        if (param is UIMainMenuTpl.OpenParam open) self.ShowTab(open.page);
        self.SetBtnState();
        return Task.CompletedTask;
    }
}
