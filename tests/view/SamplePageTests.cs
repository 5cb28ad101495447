using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View.Tests;

public sealed class SamplePageTests : Screens
{
    private static readonly (string Title, string Icon)[] Kinds =
        [("召唤 {0} 次", "crystal-ball"), ("击败 {0} 个首领", "ogre"), ("合成 {0} 次", "sparkles"), ("收集 {0} 金币", "coin")];

    /// <summary>Every third is done.</summary>
    private static UISamplePage Open(int count) => Finish(UI.Push<UISamplePage>(new UISamplePage.OpenParam([.. Enumerable.Range(0, count).Select(index =>
    {
        var ((title, icon), need) = (Kinds[index % Kinds.Length], 5 + index % 26);
        return new SampleQuest(title, icon, 10 + index % 9 * 5, need, index % 3 == 0 ? need : need * (index % 7) / 8);
    })])))!;

    private static List<UISampleQuestTpl> Rows(UISamplePage page) =>
        [.. page.list_quests.content!.Children.Select(node => page.GetParent<UIBase>().tpls[""]!.Find(tpl => tpl.gameobject == node)!.GetComponent<UISampleQuestTpl>())];

    [Fact]
    public void Ten_thousand_quests_need_only_the_rows_that_are_seen()
    {
        var page = Open(10_000);
        Shot("page");
        Assert.Same(page.quests[0], Rows(page)[0].quest);

        for (var place = 0; place <= 50; place++)
        {
            LoopScrollComponentSystem.SetVerticalNormalizedPosition(page.list_quests, place / 50f);
            Frame();
        }

        Assert.Same(page.quests[^1], Rows(page)[^1].quest);
        Assert.InRange(page.GetParent<UIBase>().tpls[""]!.Count, 8, 12);
    }

    [Fact]
    public void The_dot_shines_until_all_rewards_are_taken()
    {
        var page = Open(6);
        var dot = page.tab_done.Node.GetBelow<RedDot>()!.Node;
        Tap(page, "tab_done");
        Assert.Equal([page.quests[0], page.quests[3]], Rows(page).Select(row => row.quest));

        Tap(Rows(page)[0], "btn_take");
        Assert.True(dot.Active);
        Tap(Rows(page)[1], "btn_take");
        Assert.False(dot.Active);
        Assert.False(Rows(page)[1].btn_take.Interactable);

        Tap(page, "tab_all");
        Assert.Equal(6, Rows(page).Count);
    }

    [Fact]
    public void The_page_can_be_read_in_english()
    {
        var page = Open(20);
        Finish(LocalizeComponent.Instance.SwitchLanguage(SystemLanguage.English));
        Tap(page, "tab_all");
        Shot("english");
        Assert.Equal("All", page.tab_all.Node.GetBelow<Text>()!.Value);
        Assert.Equal("Summon 5 times", Rows(page)[0].text_title.Value);
    }

    [Fact]
    public void The_shop_opens_over_the_page()
    {
        var page = Open(20);
        Tap(page, "btn_shop");
        Shot("window");
        Assert.True(UI.IsOpening<UISampleWindow>() && UI.IsOpening<UISamplePage>());
        Tap(UI.GetOne<UISampleWindow>()!, "btn_close");
        Assert.False(UI.IsOpening<UISampleWindow>());
    }
}
