/*
 * Drives the common part of a ticket pool's page. _UpdateInfo takes the server's state of a pool,
 * looks up its config rows and fills the counters, the guarantee text and the prices; until it has
 * done so, the buttons and change handlers find null fields and do nothing. Summon works out how
 * many draws the held tickets cover, and either sends the request, asks the player to pay the rest
 * with money, or leads to the shop. The skip toggle writes straight into the summon component,
 * which keeps one flag for rate-up pools and one for the others.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What the permanent and the rate-up pool share: counters, prices, the guarantee, and summons paid with tickets.</summary>
[UIAlias]
[ThingChangeUI(typeof(UITicketSummonTplSystem), nameof(UITicketSummonTplSystem._OnGoodsChange))]
[ShowMoneyUI(typeof(UITicketSummonTplSystem), nameof(UITicketSummonTplSystem._OnMoneyChange))]
public sealed class UITicketSummonTpl : Entity
{
    [Ref, Click] public Button btn_rule;
    [Ref, Click] public Button btn_summon;
    [Ref, Click] public Button btn_summon_10;
    [Ref] public Node currency_goods;
    [Ref] public Node currency_money;
    [Ref] public Node summon_cost;
    [Ref] public Node summon_cost_10;
    [Ref("Text_floor_tips")] public Text text_floor_tips;
    [Ref, Click] public Toggle toggle_skip_anime;

    public HeroSummonPoolConfig? pool_config;

    /// <summary>Null until a pool has been shown.</summary>
    public HeroSummonCommonPoolCostConfig? pool_cost_config;
    public int floor_num;
    public UICurrencyTpl? goods_tpl;
    public UICurrencyTpl? money_tpl;
    public UICostThingTpl one_cost_tpl;
    public UICostThingTpl ten_cost_tpl;

    /// <summary>
    /// One for both summon buttons. Summon also reads its IsRunning, to keep the buy window shut
    /// while a request is under way.
    /// </summary>
    internal readonly SingleRequest request = new();

    /// <summary>
    /// A pool counts as rate-up if it has an open time. Before a pool is shown this is false, so
    /// SkipFlag then picks the common flag.
    /// </summary>
    internal bool IsUpPool => !string.IsNullOrEmpty(pool_config?.open_time);
}

public static class UITicketSummonTplSystem
{
    private static HeroSummonComponent Pools => HeroSummonComponent.Instance;

    public static void OnClickbtn_summon(this UITicketSummonTpl self) => self.Summon(1);
    public static void OnClickbtn_summon_10(this UITicketSummonTpl self) => self.Summon(10);

    public static Task OnClickbtn_rule(this UITicketSummonTpl self) => self.pool_config is { } pool
        ? UIComponent.Instance.Open<UICommonPoolProbabilityWindow>(new UICommonPoolProbabilityWindow.OpenParam(pool.pool_id, pool.up_hero))
        : Task.CompletedTask;

    /// <summary>
    /// SkipFlag returns a reference, so this assignment changes the component's own flag for the
    /// current kind of pool.
    /// </summary>
    public static void OnClicktoggle_skip_anime(this UITicketSummonTpl self) => self.SkipFlag() = self.toggle_skip_anime.IsOn;

    /// <summary>Shows a pool. Without one, or without its rows, it stays as it is.</summary>
    public static async Task _UpdateInfo(this UITicketSummonTpl self, MsgUserHeroSummonCommonPoolInfo? pool)
    {
        // All rows are looked up before any field is assigned, so a missing one leaves the pool
        // shown before intact instead of mixing two pools.
        if (pool == null || HeroSummonPoolConfigCategory.Instance.Get(pool.pool_id) is not { } row
            || HeroSummonCommonPoolCostConfigCategory.Instance.Get(row.pool_id) is not { } price
            || HeroSummonPoolFloorConfigCategory.Instance.Get(row.pool_id, UnitRare.Mythic) is not { } floor) return;
        // Has to be set before SkipFlag is read below, because the kind of pool decides which flag
        // the toggle shows.
        self.pool_config = row;
        self.pool_cost_config = price;
        self.floor_num = floor.floor_num;
        self.goods_tpl = await self.ui.ShowCounter(self.goods_tpl, self.currency_goods, price.summon_cost);
        self.money_tpl = await self.ui.ShowCounter(self.money_tpl, self.currency_money, price.summon_cost_money);
        // Draws left until the guarantee, never below 0: a floor of 60 with a score of 45 gives
        // 15, and a score of 62 gives 0.
        self.text_floor_tips.Value = LocalizeKey.HERO_SUMMON_FLOOR_MYTHIC.Format(Math.Max(self.floor_num - pool.lucky_score, 0));
        self.toggle_skip_anime.IsOn = self.SkipFlag();
        await self.CheckCostEnough();
    }

    /// <summary>
    /// Only this pool's ticket matters. While goods_tpl is null its id compares as null, so the
    /// event is ignored.
    /// </summary>
    public static Task _OnGoodsChange(this UITicketSummonTpl self, ThingChangeEvent change) =>
        change.Thing_Type == ThingType.Goods && change.Thing_Id == self.goods_tpl?.id
            ? Task.WhenAll(self.goods_tpl.UpdateView(), self.CheckCostEnough())
            : Task.CompletedTask;

    /// <summary>
    /// Refreshes the counter alone: the prices on the summon buttons are in tickets, which a change
    /// of money doesn't affect.
    /// </summary>
    public static Task _OnMoneyChange(this UITicketSummonTpl self, UserMoneyChange change) =>
        self.money_tpl is { } counter && change.info.ContainsKey((MoneyType)counter.id) ? counter.UpdateView() : Task.CompletedTask;

    /// <summary>
    /// The tenfold price is a clone with its own count, so the config row keeps the price of a
    /// single draw.
    /// </summary>
    public static Task CheckCostEnough(this UITicketSummonTpl self) => self.pool_cost_config?.summon_cost is { } ticket
        ? Task.WhenAll(self.one_cost_tpl.UpdateView(ticket), self.ten_cost_tpl.UpdateView(ticket.Clone(ticket.count * 10)))
        : Task.CompletedTask;

    /// <summary>Money makes up for missing tickets, once the player has agreed.</summary>
    public static void Summon(this UITicketSummonTpl self, int count)
    {
        // The count must be above 0 because it divides the held tickets below. A pool_cost_config
        // also implies a pool_config, since _UpdateInfo sets both together.
        if (self.pool_cost_config is not { summon_cost: { count: > 0 } ticket, summon_cost_money: var money }) return;
        var pool_id = self.pool_config!.id;
        var request = self.request;
        var tickets = Held(ticket);
        var held = Held(money);
        // Only whole draws count. At 2 tickets a draw, 7 tickets cover 3 of 10 draws, so 7 are
        // missing and need is 7 times the money price.
        var missing = count - Math.Min(tickets / ticket.count, count);
        var need = money.count * missing;
        // Fixes pool and count now, so a later confirmation in the buy window summons what the
        // player was asked about. With too little money the same confirmation opens the shop
        // instead. If nothing is missing, need is 0.
        Action confirm = held >= need ? () => request.Start(() => Pools.CommonPoolSummon(pool_id, count)) : OpenShop;
        // Enough tickets, or the player's wish to skip the question, go ahead at once. Otherwise
        // the buy window opens, unless it is open already or a summon is running, so that quick
        // taps don't stack windows.
        if (missing == 0 || Pools.IsSkipNotEnoughTipsWindows) confirm();
        else if (!request.IsRunning && !UIComponent.Instance.IsOpening<UIPoolBuyWindow>())
            UIComponent.Instance.Open<UIPoolBuyWindow>(new UIPoolBuyWindow.OpenParam(
                ticket, money,
                LocalizeKey.HERO_SUMMON_BUY_TIPS_1.Format(need, held < need ? $"<color=#ff0000>{held}</color>" : $"{held}"),
                LocalizeKey.HERO_SUMMON_BUY_TIPS_2.Format(ticket.count * missing, tickets, count),
                confirm)).ForgetLog("[UI]");

        static long Held(ThingParam thing) => ThingUtil.GetUserCount(thing.thing_type, thing.GetThingId());

        static void OpenShop() =>
            UILinkHelper.Open(LinkType.Shop, new LinkTypeParam_Shop(ShopLinkParamType.Diamond, LinkType.Shop)).ForgetLog("[UI]");
    }

    /// <summary>Makes a pool's counter, or updates the one that there is. Tickets aren't sold, so they get no plus.</summary>
    internal static async Task<UICurrencyTpl> ShowCounter(this UIBase ui, UICurrencyTpl? counter, Node node, ThingParam thing)
    {
        counter ??= await ui.AddTpl<UICurrencyTpl>(node, new UICurrencyTpl.OpenParam(thing.thing_type, thing.GetThingId()));
        counter.SetBtnAddEnable(thing is ThingMoneyParam);
        await counter.UpdateView();
        return counter;
    }

    private static ref bool SkipFlag(this UITicketSummonTpl self) =>
        ref self.IsUpPool ? ref Pools.IsSkipUpAnime : ref Pools.IsSkipCommonAnime;
}

public sealed partial class UITicketSummonTplLifeCycle : ATutorialLifeCycle<UITicketSummonTpl>
{
    public override async Task AwakeAfterBinding(UITicketSummonTpl self)
    {
        // With these null, a change event that comes before the first pool does nothing;
        // CheckCostEnough, above all, doesn't reach for cost templates that are still being made.
        self.pool_config = null;
        self.pool_cost_config = null;
        self.goods_tpl = null;
        self.money_tpl = null;
        self.one_cost_tpl = await self.ui.AddButtonPrice(self.summon_cost);
        self.ten_cost_tpl = await self.ui.AddButtonPrice(self.summon_cost_10);
    }
}
