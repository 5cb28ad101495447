/*
 * Draws and drives the parts of a hero's details that depend on growth: level-up with its price,
 * star progress, the two marks, and the purchase of a hero the player lacks.
 * RefreshLevelAndStarView is where drawing starts: it sets the shared nodes, then goes to
 * _RefreshLack when self.hero.owned is null, or to _RefreshLevelOwn and _RefreshStarOwn when there
 * is a record. The click methods check the same self.hero, then send a request or show a message,
 * and leave the redraw to the change of data.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Levels, stars, marks and the purchase. The requests' results come back as changes of the player's data.</summary>
public static partial class UIHeroInfoNormalTplSystem
{
    /// <summary>
    /// Needs an owned hero, as owned is read with "!". The hero is kept in a local before the wait,
    /// so the effect fits the one that was tapped even if self.hero has been replaced since;
    /// IsDisposed is asked because the view may be gone when the reply comes.
    /// </summary>
    public static async Task OnClickBtn_up(this UIHeroInfoNormalTpl self)
    {
        var hero = self.hero;
        if (hero.is_at_level_cap) UIUtils.AutoAlert("精灵等级已经到达上限".Text());
        else if (!hero.can_level_up) UIUtils.AutoAlert("升级材料不足".Text());
        else if (await HeroCommand.RequestLevelUp(hero.owned!.hid, hero.level_run) && !self.IsDisposed) self.effect.Play(hero.config.rare);
    }

    /// <summary>
    /// The collection's card buys through the same ShownHero.Buy, so a change there reaches both
    /// places.
    /// </summary>
    public static Task OnClickBtn_buy(this UIHeroInfoNormalTpl self) => self.hero.Buy();

    public static Task OnClicktoggle_collect(this UIHeroInfoNormalTpl self)
    {
        if (self.hero.owned is not { } owned) return Task.CompletedTask;
        // The mark is the server's: it changes with the reply.
        self.toggle_collect.IsOn = owned.collect;
        // The limit only stops new marks. With a limit of 5 and 5 marked, a tap on a marked hero
        // still sends the request, while an unmarked one gets the message. The request carries
        // just the hid, not the wanted state.
        if (owned.collect || ShownHero.Heroes.GetCollectCount() < GlobalConfigCategory.Single.hero_collect_max)
            return HeroCommand.RequestCollect(owned.hid);
        UIUtils.AutoAlert("收藏精灵数量已上限".Text());
        return Task.CompletedTask;
    }

    public static Task OnClicknomo_remind(this UIHeroInfoNormalTpl self)
    {
        if (self.hero.owned is not { } owned) return Task.CompletedTask;
        self.nomo_remind.IsOn = owned.no_tips;
        return HeroCommand.RequestNoTips(owned.hid);
    }

    private static Task RefreshLevelAndStarView(this UIHeroInfoNormalTpl self)
    {
        var hero = self.hero;
        var owned = self.hero.owned;
        // True only with a record, which is why "owned!" holds two lines below. The collect mark
        // also gives way while no_tips is set.
        var has_marks = owned != null && hero.is_mythic && !self.hide_btn;
        self.nomo_remind.Node.Active = has_marks;
        self.toggle_collect.Node.Active = has_marks && !owned!.no_tips;
        self.nomo_remind.IsOn = owned is { no_tips: true };
        self.toggle_collect.IsOn = owned is { collect: true };
        self.text_level.Value = owned == null ? $"Lv.{hero.level}" : $"{hero.level}<size=30>/{hero.star_row.starup_max}</size>";
        self.hero_cur_star_tpl.Refresh(hero.star);
        self.stone_node.Active = hero.is_mythic;
        self.text_count.Value = HeroViews.Short(HeroViews.Held(MoneyType.MythicStone));

        self.bottom_bg.Active = !self.hide_btn;
        self.own_node.Active = owned != null;
        // For a hero not owned, buy_lock decides between the two: null shows the button, any text
        // shows the lock instead.
        self.btn_buy.Node.Active = owned == null && hero.buy_lock == null;
        self.lock_bg.Active = owned == null && hero.buy_lock != null;
        return owned == null ? self._RefreshLack() : Task.WhenAll(self._RefreshLevelOwn(), self._RefreshStarOwn());
    }

    private static Task _RefreshLevelOwn(this UIHeroInfoNormalTpl self)
    {
        var hero = self.hero;
        var levels = HeroLevelConfigCategory.Instance;
        var run = self.hero.level_run;
        // The row of the present level, which must exist for this rarity. IsMax on it means the
        // table has ended and up_max replaces the button; is_at_level_cap leaves the button there
        // in grey, with a text that asks for more stars.
        var step = levels.Get(hero.config.rare, hero.level)!;
        var is_top = levels.IsMax(step);
        self.btn_up.Node.Active = !is_top;
        self.up_max.Active = is_top;
        self.btn_up.ShowGrey(hero.is_at_level_cap || !hero.can_level_up);
        self.text_level_up.Value = hero.is_at_level_cap ? "升星提升等级上限".Text()
            : run >= 2 ? string.Format("升{0}级".Text(), run)
            : "升级".Text();

        // The price is that of the whole run, which is what a tap pays.
        var steps = Enumerable.Range(hero.level, run).Select(level => levels.Get(hero.config.rare, level)!).ToList();
        // At level 10 with a run of 3 the rows 10, 11 and 12 are summed, so a level's row prices
        // the step up from it. The item's id comes from the first row only, so the rows of a run
        // must share one item.
        return Task.WhenAll(
            ShowCost(self.level_up_cost_thing, new ThingGoodsParam(step.GetCostId(), steps.Sum(row => row.GetCostCount()))),
            ShowCost(self.level_up_cost_coins, new ThingMoneyParam(MoneyType.Coin, steps.Sum(row => row.GetMoneyCount()))));

        // Shows goods as held/needed, such as 3/10, and coins as the price alone. A need of 0
        // hides the widget and loads nothing. The text is set without waiting for the first
        // UpdateView, whose task is handed back to the caller.
        Task ShowCost(UICostThingTpl widget, ThingParam cost)
        {
            var need = cost.GetCount();
            widget.ui.gameobject.Active = need > 0 && !is_top;
            if (need == 0) return Task.CompletedTask;
            var loading = widget.UpdateView(cost);
            var held = ThingUtil.GetUserCount(cost.thing_type, cost.GetThingId());
            var price = HeroViews.Short(need);
            widget.UpdateView(cost is ThingGoodsParam ? $"{HeroViews.Short(held)}/{price}" : price, held >= need);
            return loading;
        }
    }

    private static Task _RefreshStarOwn(this UIHeroInfoNormalTpl self)
    {
        var hero = self.hero;
        self.text_up_star.Value = hero.is_top_star ? "已满星".Text() : "升星".Text();
        // At the top the mark shows in place of the button, which still opens the stars' window.
        self.up_mask_star.Active = hero.is_top_star;
        self.text_up_star.Node.Active = !hero.is_top_star;
        self.btn_up_star.Picture().Color = Color.White.WithAlpha(hero.is_top_star ? 0 : 1);
        self.ige_progress.Swap(hero.is_mythic ? 1 : 0);
        if (hero.is_top_star)
        {
            self.text_progress.Value = "max";
            self.ige_progress.FillAmount = 1;
        }
        else self.ige_progress.ShowProgress(self.text_progress, hero.star_material, hero.star_row.DisplayNeedCount);
        // Taken from base_form, so the picture stays the same whichever form of the hero is shown.
        return self.debris_icon.ShowAsync(self, hero.base_form.avatar_path);
    }

    private static Task _RefreshLack(this UIHeroInfoNormalTpl self)
    {
        // Null for a hero without a price in money: the cost text is then empty, and null goes on
        // to the check and to the icon.
        var price = self.hero.unlock.money;
        self.text_lock.Value = self.hero.buy_lock;
        var can_pay = ThingUtil.CheckThingEnough(price);
        self.text_buy_cost.ShowPrice($"{price?.count}", can_pay);
        self.btn_buy.ShowGrey(!can_pay);
        return self.ige_buy_icon.ShowAsync(self, price?.GetIcon());
    }
}
