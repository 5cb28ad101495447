/*
 * Shows quests in a recycled list behind two tabs and an offers panel behind a third. The life
 * cycle wires the list and the panel once, takes the quests before each show, and fills the list
 * after it. Both quest tabs go through ShowQuests, which decides what `shown` holds; the list
 * reads its rows from there. When a row publishes that its reward was taken, the event class at
 * the end refreshes the red dot.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The page to copy from: tabs with panels, a list of any length, a red dot, an event and a window over it.</summary>
[UIAlias]
public sealed class UISamplePage : Entity
{
    [Ref] public Text text_greeting;
    [Ref] public Tabs tabs;
    [Ref] public Node panel_offers;
    [Ref] public LoopVerticalScrollRect list_quests;
    [Ref, Click] public ButtonWithAttachment tab_all;
    [Ref, Click] public ButtonWithAttachment tab_done;
    [Ref, Click] public ButtonWithAttachment tab_offers;
    [Ref, Click] public Button btn_shop;

    public List<SampleQuest> quests = [];
    /// <summary>
    /// What the list indexes into: on "tab_all" the very list in `quests`, on "tab_done" a new one
    /// from FindAll.
    /// </summary>
    public List<SampleQuest> shown = [];

    public sealed record OpenParam(string player, List<SampleQuest> quests) : IUIParam;
}

public static class UISamplePageSystem
{
    public static Task OnClicktab_all(this UISamplePage self) => self.ShowQuests("tab_all");

    public static Task OnClicktab_done(this UISamplePage self) => self.ShowQuests("tab_done");

    public static Task OnClicktab_offers(this UISamplePage self) => self.tabs.Select("tab_offers");

    public static Task OnClickbtn_shop(this UISamplePage self) =>
        UIComponent.Instance.Open<UISampleWindow>(new UISampleWindow.OpenParam(SampleGoods.Today, TimeUtil.Now() + 18_764));

    public static async Task ShowQuests(this UISamplePage self, string tab)
    {
        await self.tabs.Select(tab);
        // The filter runs only here, so a quest whose reward is taken on "tab_done" keeps its row
        // until a quest tab is selected again.
        self.shown = tab == "tab_done" ? self.quests.FindAll(quest => quest.can_take) : self.quests;
        // Must match `shown` before the refresh, since row indexes are looked up in that list.
        self.list_quests.totalCount = self.shown.Count;
        await LoopScrollComponentSystem.Refresh(self.list_quests);
    }

    public static void RefreshDot(this UISamplePage self) => RedDotManager.Set("quest", self.quests.Exists(quest => quest.can_take));

    public static Task RefreshRow(Entity row, IUIParam? quest)
    {
        ((UISampleQuestTpl)row).Refresh((SampleQuest)quest!);
        return Task.CompletedTask;
    }
}

public sealed partial class UISamplePageLifeCycle : ATutorialLifeCycle<UISamplePage, UISamplePage.OpenParam>
{
    public override Task AwakeAfterBinding(UISamplePage self)
    {
        // The lambda reads `self.shown` at each call, so ShowQuests can swap the list without
        // another Init.
        LoopScrollComponentSystem.Init(
            self.list_quests, self.ui, index => self.shown[index], UISamplePageSystem.RefreshRow, typeof(UISampleQuestTpl));
        return self.ui.AddTpl<UISampleOffersTpl>(self.panel_offers, set_go_active: false);
    }

    public override Task BeforeShow(UISamplePage self, UISamplePage.OpenParam param)
    {
        // Kept by reference: a row that marks its quest as taken changes the caller's object too.
        self.quests = param.quests;
        self.text_greeting.Value = new LocalizeKey("欢迎，<color=yellow>{0}</color>").Format(param.player.Literal());
        self.RefreshDot();
        return Task.CompletedTask;
    }

    // A list fills the room that it has, so it is filled when it can be seen.
    public override Task AfterShow(UISamplePage self, UISamplePage.OpenParam param) => self.ShowQuests("tab_all");
}

public sealed class UISamplePage_SampleQuestTaken : AUIEvent<UISamplePage, SampleQuestTaken>
{
    protected override Task Run(UISamplePage ui, SampleQuestTaken args)
    {
        ui.RefreshDot();
        return Task.CompletedTask;
    }
}
