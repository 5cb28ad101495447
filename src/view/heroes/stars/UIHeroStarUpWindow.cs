/*
 * Shows the current and next star of a hero with their figures and costs, and carries out the
 * upgrade. BeforeShow sets the hero, RefreshView redraws everything from it, and AfterShow scrolls
 * the list. Changes of hero, money or things all lead to OnHeroChange, which redraws and scrolls
 * again only if the star has moved. A tap on the upgrade button requests the star, opens the
 * exchange of stones for fragments, or says what is missing.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The next star of one of the player's heroes: what it brings and what it costs.</summary>
[UIAlias]
[ShowHeroUI(typeof(UIHeroStarUpWindowSystem), nameof(UIHeroStarUpWindowSystem.OnHeroChange))]
[ShowMoneyUI(typeof(UIHeroStarUpWindowSystem), nameof(UIHeroStarUpWindowSystem.OnThingChange))]
[ThingChangeUI(typeof(UIHeroStarUpWindowSystem), nameof(UIHeroStarUpWindowSystem.OnThingChange))]
public sealed class UIHeroStarUpWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;
    [Ref("Btn_up_star"), Click] public Button btn_up_star;
    [Ref] public RedDot ige_reddot_star_new;
    [Ref] public Image img_hero;
    [Ref("Star_bg")] public Node star_bg;
    [Ref] public Node imag_star_arrow;
    [Ref] public Node img_level_arrow;
    [Ref] public Node hero_cur_star;
    [Ref] public Node hero_next_star;
    [Ref] public Text hero_cur_level;
    [Ref] public Text hero_next_level;
    [Ref] public Text hero_baoji_up;
    [Ref] public Node up_max;
    [Ref] public Node tpl_cost;
    [Ref] public Node ui_thing_1;
    [Ref] public Node ui_thing_2;
    [Ref] public Node stone_node;
    [Ref("Text_Count")] public Text text_count;
    [Ref] public Node figures_node;
    [Ref] public Node list_node;
    [Ref] public Node effect_node;

    public UIHeroStarTpl hero_cur_star_tpl;
    public UIHeroStarTpl hero_next_star_tpl;
    public UIThingTpl ui_thing_debris_tpl;
    public UIThingTpl ui_thing_gold_tpl;
    public UIHeroFiguresTpl figures;
    public UIHeroStarListTpl list;
    public UIHeroUpgradeEffectTpl effect;

    /// <summary>
    /// The source for each redraw and for the upgrade button. BeforeShow sets it, and the list's
    /// on_change replaces it when the form switches.
    /// </summary>
    public ShownHero hero;

    /// <summary>The star that the list has scrolled to.</summary>
    internal int shown_star;

    /// <param name="config">Either form of the hero.</param>
    public sealed record OpenParam(HeroConfig config) : IUIParam;
}

public static class UIHeroStarUpWindowSystem
{
    /// <summary>
    /// The redraw is handed to RedrawSoon and awaits its loading, so the window may be gone by the
    /// time it ends; hence the check. Comparing shown_star keeps the player's place in the list
    /// when only coins or stones have changed.
    /// </summary>
    public static void OnHeroChange(this UIHeroStarUpWindow self) => self.RedrawSoon(async () =>
    {
        await self.RefreshView();
        if (!self.IsDisposed && self.shown_star != self.hero.star) self.JumpToStar();
    });

    public static void OnThingChange(this UIHeroStarUpWindow self) => self.OnHeroChange();

    public static Task RefreshView(this UIHeroStarUpWindow self)
    {
        var hero = self.hero;
        var row = self.hero.star_row;
        var own = hero.owned != null;
        // Decides about everything that concerns a next star. A hero that isn't owned has none,
        // but isn't shown as complete either, because up_max also asks for ownership.
        var has_next = hero.owned != null && !hero.is_top_star;
        self.star_bg.Active = own;
        self.up_max.Active = own && !has_next;
        self.btn_up_star.Node.Active = self.tpl_cost.Active = has_next;
        self.imag_star_arrow.Active = self.hero_next_star.Active = has_next;
        self.img_level_arrow.Active = self.hero_next_level.Node.Active = has_next;
        self.hero_cur_star_tpl.Refresh(hero.star);
        // At the top star this node is hidden, and a number above 15 is ignored by the star
        // template.
        self.hero_next_star_tpl.Refresh(hero.star + 1);
        self.hero_cur_level.Value = $"{row.starup_max}";
        // If the table has no next row, the null becomes an empty text.
        self.hero_next_level.Value = $"{HeroStarConfigCategory.Instance.Get(row.rare, row.star + 1)?.starup_max}";
        self.hero_baoji_up.Value = hero.crit_step;
        // Stays in colour as long as a tap can lead to an upgrade or to the exchange. A grey
        // button still has its handler, which then explains what is short.
        self.btn_up_star.ShowGrey(!hero.can_star_up && !self.CanExchange());
        self.stone_node.Active = hero.is_mythic;
        self.text_count.Value = HeroViews.Short(HeroViews.Held(MoneyType.MythicStone));
        self.figures.Show(hero, more_stars: hero.can_show_next ? 1 : 0);
        return Task.WhenAll(self.ShowCosts(), self.img_hero.ShowAsync(self, hero.config.GetAvatarPath(hero.skin)), self.list.Show(hero));
    }

    public static async Task OnClickBtn_up_star(this UIHeroStarUpWindow self)
    {
        var hero = self.hero;
        // The pattern also yields the hid that both the upgrade and the exchange need.
        if (hero.owned is not { } owned || hero.is_top_star) return;
        if (hero.can_star_up)
        {
            // The effect plays only after a successful request, and not in a window that was
            // closed while waiting.
            if (await HeroCommand.RequestStarUp(owned.hid) && !self.IsDisposed) self.effect.Play(hero.config.rare);
        }
        else if (self.CanExchange())
            await UIComponent.Instance.Open<UIHeroDebrisExchangeWindow>(
                new UIHeroDebrisExchangeWindow.OpenParam(owned.hid, hero.base_form));
        else if (hero is { is_mythic: false, can_show_next: true })
            ThingUtil.CheckMoneyEnoughAndTips(MoneyType.Coin, hero.star_row.GetCostCount(MoneyType.Coin));
        else
            UIUtils.AutoAlert("升级材料不足".Text());
    }

    public static Task OnClickBtn_Close(this UIHeroStarUpWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_CloseLittle(this UIHeroStarUpWindow self) => self.OnClickBtn_Close();

    internal static void JumpToStar(this UIHeroStarUpWindow self)
    {
        // Remembers the star before scrolling, so that OnHeroChange can tell whether it has
        // changed since.
        self.shown_star = self.hero.star;
        self.list.JumpToStarSelect();
    }

    /// <summary>Only fragments are short, and there are stones to make some of.</summary>
    private static bool CanExchange(this UIHeroStarUpWindow self) =>
        self.hero is { is_mythic: true, can_show_next: false } && HeroViews.Held(MoneyType.MythicStone) > 0
        && HeroViews.Held(MoneyType.Coin) >= self.hero.star_row.GetCostCount(MoneyType.Coin);

    /// <summary>
    /// Fills both cost cells: fragments of the base form for a mythic hero or copies of the hero
    /// for others, and coins. The coin cell is hidden when the star costs none.
    /// </summary>
    private static Task ShowCosts(this UIHeroStarUpWindow self)
    {
        var hero = self.hero;
        var row = self.hero.star_row;
        var id = hero.base_form.id;
        var coins = row.GetCostCount(MoneyType.Coin);
        ThingParam material = hero.is_mythic ? new ThingHeroDebrisParam(id, row.starup_self) : new ThingHeroParam(id, row.starup_self);
        self.ui_thing_2.Active = coins > 0;
        var loading = Task.WhenAll(
            Show(self.ui_thing_debris_tpl, material, hero.star_material),
            Show(self.ui_thing_gold_tpl, new ThingMoneyParam(MoneyType.Coin, coins), HeroViews.Held(MoneyType.Coin)));
        // A hero's cell would open the hero's window, from which the player has just come.
        if (!hero.is_mythic)
            self.ui_thing_debris_tpl.SetThingAction((cell, thing) => ThingUtil.OpenThingDetailDefault(cell, thing.type, thing.id));
        return loading;

        static Task Show(UIThingTpl cell, ThingParam cost, long held)
        {
            var loading = cell.UpdateView(cost);
            var need = cost.GetCount();
            // Overwrites the count after UpdateView has been called, since the cell should show
            // held against needed. Holding 30 of 50 is red, and exactly 50 is green.
            cell.SetTextCount($"<color={(held < need ? "red" : "green")}>{HeroViews.Short(held)}/{HeroViews.Short(need)}</color>");
            cell.txt_count.Node.Active = true;
            return loading;
        }
    }
}

public sealed partial class UIHeroStarUpWindowLifeCycle : ATutorialLifeCycle<UIHeroStarUpWindow, UIHeroStarUpWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIHeroStarUpWindow self)
    {
        self.hero_cur_star_tpl = await self.ui.AddTpl<UIHeroStarTpl>(self.hero_cur_star);
        self.hero_next_star_tpl = await self.ui.AddTpl<UIHeroStarTpl>(self.hero_next_star);
        self.ui_thing_debris_tpl = await self.ui.AddTpl<UIThingTpl>(self.ui_thing_1);
        self.ui_thing_gold_tpl = await self.ui.AddTpl<UIThingTpl>(self.ui_thing_2);
        // Both cells must exist before they can share the style.
        self.ui_thing_debris_tpl.txt_count.Style = self.ui_thing_gold_tpl.txt_count.Style = Theme.Text("cost");
        self.figures = await self.ui.AddTpl<UIHeroFiguresTpl>(self.figures_node);
        self.effect = await self.ui.AddTpl<UIHeroUpgradeEffectTpl>(self.effect_node);
        self.list = await self.ui.AddTpl<UIHeroStarListTpl>(self.list_node);
        // A link for the other form swaps the hero and redraws the whole window, including the
        // list itself. A ShownHero from the form alone is enough here, as BeforeShow makes it the
        // same way.
        self.list.on_change = form =>
        {
            self.hero = new ShownHero(form);
            return self.RefreshView();
        };
    }

    public override Task BeforeShow(UIHeroStarUpWindow self, UIHeroStarUpWindow.OpenParam param)
    {
        self.hero = new ShownHero(param.config);
        // Grouped by the base form's id, so both forms share one red dot.
        self.ige_reddot_star_new.SetGroup($"{self.hero.base_form.id}");
        return self.RefreshView();
    }

    /// <summary>
    /// Sets shown_star for the first time in this showing, which later redraws compare with.
    /// </summary>
    public override Task AfterShow(UIHeroStarUpWindow self, UIHeroStarUpWindow.OpenParam param)
    {
        self.JumpToStar();
        return Task.CompletedTask;
    }
}
