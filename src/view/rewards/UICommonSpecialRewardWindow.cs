/*
 * Splits a reward into heroes and artifacts, shown here as cards, and the rest, which
 * OnClickBg_Btn opens in a second window. UpdateView fills both lists, hides both layouts and
 * returns the removal of the old cards, while the new ones are built by a separate delayed task.
 * That task picks the single layout for exactly one card and the grid otherwise. CellParam serves
 * both layouts and reads add_param_count, which BeforeShow stores.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The heroes and artifacts of a reward. The rest follows in <see cref="UICommonRewardWindow"/> when it closes.</summary>
[UIAlias]
public sealed class UICommonSpecialRewardWindow : Entity
{
    [Ref("Bg_Btn"), Click] public Empty4Raycast bg_btn;
    [Ref("Group_Item")] public Grid group_item;
    [Ref("Any_Area")] public Node any_area;
    [Ref("One_Area")] public Node one_area;
    [Ref] public Node thing_artifact;
    [Ref] public Node thing_hero;
    [Ref("Scroll_Area")] public ScrollView scroll_area;
    [Ref("Title_Text")] public Text title_text;

    public List<ThingParam> Common_Rewards = [];
    public List<ThingParam> Special_Rewards = [];
    public bool add_param_count;

    public sealed record OpenParam(IReadOnlyCollection<ThingParam> param, bool add_param_count = false) : IUIParam;
}

public static class UICommonSpecialRewardWindowSystem
{
    private const string Cells = nameof(UIThingTpl);

    public static async Task OnClickBg_Btn(this UICommonSpecialRewardWindow self)
    {
        // Taken before the window closes: UpdateView assigns a new list instead of changing this
        // one, so the second window gets the rest of the reward that was on screen.
        var rest = self.Common_Rewards;
        await self.CloseWithClick();
        if (rest.Count > 0) await UIComponent.Instance.Open<UICommonRewardWindow>(new UICommonRewardWindow.OpenParam(rest));
    }

    public static Task UpdateView(this UICommonSpecialRewardWindow self, IReadOnlyCollection<ThingParam> things)
    {
        // The rest keeps its given order, since UICommonRewardWindow sorts it by itself.
        self.Common_Rewards = [.. things.Where(thing => !thing.IsSpecialDisplayThing())];
        self.Special_Rewards = [.. things.Where(thing => thing.IsSpecialDisplayThing()).InDisplayOrder()];
        self.one_area.Active = self.any_area.Active = false;
        // Not awaited, so BeforeShow ends without waiting for the cards. The token ends a run that
        // is cancelled during the pause, before it builds anything.
        self.ui.Latest(Cells, async token =>
        {
            await Wait.Milliseconds(100, token);
            // UpdateOneView reads the first entry, so an empty list must go to the grid, which
            // then gets no cards.
            await (self.Special_Rewards.Count == 1 ? self.UpdateOneView() : self.UpdateAnyView());
        }).ForgetLog("[UI]");
        return self.ui.DestroyTplByGroupName(Cells);
    }

    /// <summary>
    /// Needs an entry in Special_Rewards. Only heroes and artifacts have a layout: CellParam casts
    /// whatever isn't a hero to ThingArtifactParam, and another type would throw.
    /// </summary>
    public static Task UpdateOneView(this UICommonSpecialRewardWindow self)
    {
        self.any_area.Active = false;
        self.one_area.Active = true;
        var thing = self.Special_Rewards[0];
        self.thing_hero.Active = thing is ThingHeroParam;
        self.thing_artifact.Active = thing is ThingArtifactParam;
        return thing is ThingHeroParam
            ? self.ui.AddTpl<UIThingHeroTpl>(self.thing_hero, self.CellParam(thing))
            : self.ui.AddTpl<UIThingArtifactTpl>(self.thing_artifact, self.CellParam(thing));
    }

    public static async Task UpdateAnyView(this UICommonSpecialRewardWindow self)
    {
        self.any_area.Active = true;
        self.one_area.Active = false;
        var ui = self.ui;
        // Read once, so that the check after each card asks about the token this run began with.
        var token = self.ui.token;
        var grid = self.group_item;
        foreach (var thing in self.Special_Rewards)
        {
            var type = thing is ThingHeroParam ? typeof(UIThingHeroTpl) : typeof(UIThingArtifactTpl);
            // Awaited one by one, so the cards join the grid in display order. The group name is
            // the one by which UpdateView removes them.
            await ui.CreateTpl(type, grid.Node, self.CellParam(thing), Cells);
            if (token.IsCancellationRequested) return;
        }
        // The list is only as high as its cards, so that they stand in the middle and a tap beside them closes the window.
        self.scroll_area.Node.SetHeight(Math.Min(self.any_area.Size.Y, grid.Measure(1).Preferred));
        // Runs after the loop, so the delays count from one moment: the first card starts at once,
        // the fourth after 0.12 s, the ninth and later ones after 0.32 s.
        grid.Node.PopChildren();
    }

    private static IUIParam CellParam(this UICommonSpecialRewardWindow self, ThingParam thing) => thing is ThingHeroParam hero
        ? new UIThingHeroTpl.OpenParam(hero, self.add_param_count)
        : new UIThingArtifactTpl.OpenParam((ThingArtifactParam)thing);
}

public sealed partial class UICommonSpecialRewardWindowLifeCycle
    : ATutorialLifeCycle<UICommonSpecialRewardWindow, UICommonSpecialRewardWindow.OpenParam>
{
    public override Task BeforeShow(UICommonSpecialRewardWindow self, UICommonSpecialRewardWindow.OpenParam param)
    {
        AudioComponent.Play(SoundType.outgame_get_hero);
        // Has to be set before UpdateView, whose delayed task reads it for the hero cards.
        self.add_param_count = param.add_param_count;
        return self.UpdateView(param.param);
    }

    public override Task AfterShow(UICommonSpecialRewardWindow self, UICommonSpecialRewardWindow.OpenParam param)
    {
        self.bg_btn.WaitUntilSeen(self.ui);
        return Task.CompletedTask;
    }
}
