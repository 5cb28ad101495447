using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The page to copy from: tabs, a list of any length, a red dot, an event and a window over it.</summary>
[UIAlias]
public sealed class UISamplePage : Entity
{
    [Ref] public LoopVerticalScrollRect list_quests;
    [Ref, Click] public ButtonWithAttachment tab_all;
    [Ref, Click] public ButtonWithAttachment tab_done;
    [Ref, Click] public Button btn_shop;

    public List<SampleQuest> quests = [];
    public List<SampleQuest> shown = [];

    public sealed record OpenParam(List<SampleQuest> quests) : IUIParam;
}

public static class UISamplePageSystem
{
    public static Task OnClicktab_all(this UISamplePage self) => self.Show(only_done: false);

    public static Task OnClicktab_done(this UISamplePage self) => self.Show(only_done: true);

    public static Task OnClickbtn_shop(this UISamplePage self) =>
        UIComponent.Instance.Open<UISampleWindow>(new UISampleWindow.OpenParam(SampleGoods.Today, seconds_left: 18_764));

    public static Task Show(this UISamplePage self, bool only_done)
    {
        (self.tab_all.active, self.tab_done.active) = (!only_done, only_done);
        self.shown = only_done ? self.quests.FindAll(quest => quest.can_take) : self.quests;
        self.list_quests.totalCount = self.shown.Count;
        return LoopScrollComponentSystem.Refresh(self.list_quests);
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
        LoopScrollComponentSystem.Init(
            self.list_quests, self.GetParent<UIBase>(), index => self.shown[index], UISamplePageSystem.RefreshRow, typeof(UISampleQuestTpl));
        return Task.CompletedTask;
    }

    public override Task BeforeShow(UISamplePage self, UISamplePage.OpenParam param)
    {
        self.quests = param.quests;
        self.RefreshDot();
        return Task.CompletedTask;
    }

    // A list fills the room that it has, so it is filled when it can be seen.
    public override Task AfterShow(UISamplePage self, UISamplePage.OpenParam param) => self.Show(only_done: false);
}

public sealed class UISamplePage_SampleQuestTaken : AUIEvent<UISamplePage, SampleQuestTaken>
{
    protected override Task Run(UISamplePage ui, SampleQuestTaken args)
    {
        ui.RefreshDot();
        return Task.CompletedTask;
    }
}
