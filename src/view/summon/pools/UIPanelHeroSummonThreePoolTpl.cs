/*
 * Draws the dealt heroes, the lucky score, the multiples and the price of the next draw, and sends
 * the player's choices to HeroSummonComponent. That component holds the state: handlers start
 * requests on it, and the refresh and summon events lead back to UpdateInfo, which redraws from
 * it. Changes of goods or money take the shorter way through CheckCostEnough. AwakeAfterBinding
 * builds the counters, slots and choices that these methods use, and BeforeShow starts the timer
 * that asks for a new deal when time runs out.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The pool that deals three heroes face up. Each draw takes one of them and costs more than the last.</summary>
[UIAlias]
[ThingChangeUI(typeof(UIPanelHeroSummonThreePoolTplSystem), nameof(UIPanelHeroSummonThreePoolTplSystem._OnGoodsChange))]
[ShowMoneyUI(typeof(UIPanelHeroSummonThreePoolTplSystem), nameof(UIPanelHeroSummonThreePoolTplSystem._OnMoneyChange))]
[HeroSummonThreePoolRefreshUI(typeof(UIPanelHeroSummonThreePoolTplSystem), nameof(UIPanelHeroSummonThreePoolTplSystem.UpdateInfo))]
[HeroSummonThreePoolSummonUI(typeof(UIPanelHeroSummonThreePoolTplSystem), nameof(UIPanelHeroSummonThreePoolTplSystem.UpdateInfo))]
public sealed class UIPanelHeroSummonThreePoolTpl : Entity
{
    [Ref, Click] public Button btn_giveup;
    [Ref, Click] public Button btn_reset;
    [Ref, Click] public Button btn_rule;
    [Ref, Click] public Button btn_summon;
    [Ref("Image_score")] public Image image_score;
    [Ref] public Node btn_pos_1;
    [Ref] public Node btn_pos_2;
    [Ref] public Node currency_goods;
    [Ref] public Node currency_money;
    [Ref("MultipleTpl_1")] public Node multipletpl_1;
    [Ref("MultipleTpl_2")] public Node multipletpl_2;
    [Ref("MultipleTpl_3")] public Node multipletpl_3;
    [Ref("SlotTpl_1")] public Node slottpl_1;
    [Ref("SlotTpl_2")] public Node slottpl_2;
    [Ref("SlotTpl_3")] public Node slottpl_3;
    [Ref] public Node summon_cost;
    [Ref("Text_floor_tips")] public Text text_floor_tips;
    [Ref("Text_refresh_time")] public Text text_refresh_time;
    [Ref("Text_score")] public Text text_score;
    [Ref, Click] public Toggle toggle_skip_anime;

    /// <summary>
    /// The lucky score at which the bar is full. It is 0 if the pool has no floor row for legends,
    /// and the bar then stays empty.
    /// </summary>
    public int floor_num;
    public readonly List<UIItemHeroSummonThreePoolSlotTpl> slot_list = [];
    public readonly List<UIItemHeroSummonThreePoolMultipleTpl> multiple_list = [];

    /// <summary>Null if no draw is paid with such things.</summary>
    public UICurrencyTpl? goods_tpl, money_tpl;
    public UICostThingTpl cost_tpl;

    /// <summary>One for all that changes the deal: nobody pays for a deal or a multiple that he hasn't seen yet.</summary>
    internal readonly SingleRequest request = new();
}

public static class UIPanelHeroSummonThreePoolTplSystem
{
    private static HeroSummonComponent Pools => HeroSummonComponent.Instance;

    /// <summary>
    /// Takes the cost row after the draws already made and scales it by the multiple: after 1 draw
    /// it reads row 2, and a cost of 50 at multiple 3 becomes 150. The scaled count goes into a
    /// clone, because the config row serves later calls too. Null means there is no row for a
    /// further draw.
    /// </summary>
    private static ThingParam? NextPrice =>
        HeroSummonThreePoolCostConfigCategory.Instance.Get(Pools.ThreePoolSummonIndex + 1)?.summon_cost is { } cost
            ? cost.Clone(cost.GetCount() * Pools.ThreePoolSelectMultiple)
            : null;

    public static Task OnClickbtn_rule(this UIPanelHeroSummonThreePoolTpl self) => UIComponent.Instance.Open<UIThreePoolProbabilityWindow>(
        new UIThreePoolProbabilityWindow.OpenParam(HeroSummonPoolConfigCategory.Instance.GetThreePoolRewardPoolId()));

    public static Task OnClickbtn_reset(this UIPanelHeroSummonThreePoolTpl self) => UIComponent.Instance.Open<UIPoolRefreshWindow>();
    public static void OnClickbtn_giveup(this UIPanelHeroSummonThreePoolTpl self) => self.request.Start(Pools.ThreePoolAbandon);

    public static void OnClicktoggle_skip_anime(this UIPanelHeroSummonThreePoolTpl self) =>
        Pools.IsSkipThreeAnime = self.toggle_skip_anime.IsOn;

    /// <summary>
    /// Checks in order: no next price ends silently, a price the player can't pay gives an alert,
    /// and a draw count at the limit sends nothing.
    /// </summary>
    public static void OnClickbtn_summon(this UIPanelHeroSummonThreePoolTpl self)
    {
        if (NextPrice is not { } price) return;
        if (!ThingUtil.CheckThingEnough(price)) UIUtils.AutoAlert("道具不足".Text());
        else if (Pools.ThreePoolSummonIndex < HeroSummonConstConfigCategory.Single.three_pool_max_summon_num)
            self.request.Start(Pools.ThreePoolSummon);
    }

    /// <summary>
    /// The multiple may change only before the first draw, so the draws of one deal share one rate.
    /// Picking the current multiple sends nothing. The marks aren't touched here, since UpdateInfo
    /// sets them from the component.
    /// </summary>
    public static void SelectMultiple(this UIPanelHeroSummonThreePoolTpl self, int multiple)
    {
        if (Pools.ThreePoolSummonIndex == 0 && multiple != Pools.ThreePoolSelectMultiple)
            self.request.Start(() => Pools.ThreePoolMultiple(multiple));
    }

    public static Task UpdateInfo(this UIPanelHeroSummonThreePoolTpl self)
    {
        var score = Pools.ThreePoolLuckyScore;
        var is_first = Pools.ThreePoolSummonIndex == 0;
        // The test for a floor above 0 avoids a division by zero, and the cast keeps the fraction:
        // 30 of 40 fills 0.75, while 50 of 40 is capped at 1.
        self.image_score.FillAmount = self.floor_num > 0 ? Math.Min(1, (float)score / self.floor_num) : 0;
        self.text_score.Value = $"{score}";
        self.text_floor_tips.Value = LocalizeKey.HERO_SUMMON_FLOOR_LEGEND.Format(Math.Max(self.floor_num - score, 0));
        // Exactly one of these two buttons shows: a deal can be reset before its first draw and
        // given up after it. The summon button moves to the place that goes with each case.
        self.btn_reset.Node.Active = is_first;
        self.btn_giveup.Node.Active = !is_first;
        self.btn_summon.Node.LocalPosition = (is_first ? self.btn_pos_1 : self.btn_pos_2).LocalPosition;
        self.toggle_skip_anime.IsOn = Pools.IsSkipThreeAnime;
        // The lock follows the same condition as SelectMultiple, so a choice looks locked exactly
        // when a click on another would be ignored.
        foreach (var choice in self.multiple_list) choice.SetState(choice.multiple == Pools.ThreePoolSelectMultiple, !is_first);
        // Positions in the deal count from 1, the list from 0. A position without a slot, or with
        // a reward that isn't a hero, leaves its item as it was.
        foreach (var (i, slot) in self.slot_list.Index())
            if (Pools.GetOneSlotByPos(i + 1) is { } dealt && ThingParamUtil.ParseFromString(dealt.Reward) is ThingHeroParam hero)
                slot.Open(new(hero, dealt.Is_Got > 0));
        self.text_refresh_time.Value = TimeUtil.GetColdDownText(Pools.GetThreePoolLeftRefreshTime());
        return self.CheckCostEnough();
    }

    /// <summary>
    /// Brings balances, price and button look in line with what the player owns. The returned task
    /// is that of the price view alone; the button is set without waiting for it.
    /// </summary>
    public static Task CheckCostEnough(this UIPanelHeroSummonThreePoolTpl self)
    {
        self.goods_tpl?.UpdateCount();
        self.money_tpl?.UpdateCount();
        var loading = self.cost_tpl.UpdateView(NextPrice);
        // Grey needs a price that can't be paid. Without a next price the button keeps its normal
        // look.
        self.btn_summon.ShowGrey(NextPrice is { } price && !ThingUtil.CheckThingEnough(price));
        return loading;
    }

    /// <summary>
    /// Without a goods counter its id is null, which equals no changed id, so nothing is redrawn.
    /// </summary>
    public static Task _OnGoodsChange(this UIPanelHeroSummonThreePoolTpl self, ThingChangeEvent change) =>
        change.Thing_Type == ThingType.Goods && change.Thing_Id == self.goods_tpl?.id ? self.CheckCostEnough() : Task.CompletedTask;

    /// <summary>
    /// For a money counter the id is the number of its MoneyType, hence the cast before the lookup
    /// among the changed kinds.
    /// </summary>
    public static Task _OnMoneyChange(this UIPanelHeroSummonThreePoolTpl self, UserMoneyChange change) =>
        self.money_tpl is { } counter && change.info.ContainsKey((MoneyType)counter.id) ? self.CheckCostEnough() : Task.CompletedTask;

    /// <summary>
    /// Called by the timer each second. While the time left is 0 or less it asks for a new deal on
    /// each call, and going through request keeps this in line with draws and changes of the
    /// multiple.
    /// </summary>
    public static void CheckRefreshTime(this UIPanelHeroSummonThreePoolTpl self)
    {
        var left = Pools.GetThreePoolLeftRefreshTime();
        self.text_refresh_time.Value = TimeUtil.GetColdDownText(left);
        if (left <= 0) self.request.Start(() => Pools.ThreePoolPull());
    }
}

public sealed partial class UIPanelHeroSummonThreePoolTplLifeCycle : ATutorialLifeCycle<UIPanelHeroSummonThreePoolTpl>
{
    public override async Task AwakeAfterBinding(UIPanelHeroSummonThreePoolTpl self)
    {
        // The counters are chosen from the whole cost table, not from the next price, so they stay
        // the same from draw to draw. Each shows one kind of thing, that of the last row paid in
        // goods or in money. FindLast gives null if there is no such row, and Counter then creates
        // nothing.
        var prices = HeroSummonThreePoolCostConfigCategory.Instance.GetAll().Values.Select(row => row.summon_cost).ToList();
        self.goods_tpl = await Counter(self.currency_goods, prices.FindLast(price => price is ThingGoodsParam));
        self.money_tpl = await Counter(self.currency_money, prices.FindLast(price => price is ThingMoneyParam));
        self.cost_tpl = await self.ui.AddButtonPrice(self.summon_cost);
        var pool_id = HeroSummonPoolConfigCategory.Instance.GetThreePoolRewardPoolId();
        self.floor_num = HeroSummonPoolFloorConfigCategory.Instance.Get(pool_id, UnitRare.Legend)?.floor_num ?? 0;

        // Emptied first, so that a repeated run leaves no old items beside the new ones. The order
        // of the nodes counts, since UpdateInfo maps index 0 to position 1.
        self.slot_list.Clear();
        foreach (var node in new[] { self.slottpl_1, self.slottpl_2, self.slottpl_3 })
            self.slot_list.Add(await self.ui.AddTpl<UIItemHeroSummonThreePoolSlotTpl>(node));
        self.multiple_list.Clear();
        // The three items stand for the multiples 1, 2 and 3, and each hands its number to
        // SelectMultiple when clicked.
        foreach (var (i, node) in new[] { self.multipletpl_1, self.multipletpl_2, self.multipletpl_3 }.Index())
            self.multiple_list.Add(await self.ui.AddTpl<UIItemHeroSummonThreePoolMultipleTpl>(
                node, new UIItemHeroSummonThreePoolMultipleTpl.OpenParam(i + 1, self.SelectMultiple)));

        async Task<UICurrencyTpl?> Counter(Node node, ThingParam? price) =>
            price == null ? null : await self.ui.ShowCounter(null, node, price);
    }

    public override Task BeforeShow(UIPanelHeroSummonThreePoolTpl self, IUIParam? param)
    {
        self.ui.EverySecond(self.CheckRefreshTime);
        return self.UpdateInfo();
    }
}
