/*
 * Checks what the shops sell, at what price and how often: the daily shop with its draws, free
 * takes and refreshes, an unlimited shop, hero skins and power. Expected prices and limits are
 * read from the configuration, so changed numbers there need no change here. Gain gives how much a
 * currency changed during a call, which makes a price show up as a negative number.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class ItemShopTests : ShopRules
{
    private static ShopItemConfig Row(MsgShopItem slot) => ShopItemConfigCategory.Instance.Get(slot.cfg_id)!;

    private MsgShop Shop(ShopType shop_type = ShopType.Daily) => Me.Post<MsgShop>(SERVER_API_SHOP_GET, new { shop_type });
    /// <summary>
    /// A slot is bought by its own id, not by its configuration's. That is why a slot kept from an
    /// earlier day can be told apart and refused.
    /// </summary>
    private ResultCode Take(MsgShopItem slot, ShopType shop_type = ShopType.Daily) =>
        Me.Try(SERVER_API_SHOP_BUY, new { shop_type, slot.id });
    private ResultCode Refresh(bool ad) => Me.Try(SERVER_API_SHOP_REFRESH, new { shop_type = ShopType.Daily, ad });
    /// <summary>
    /// Reads the shop anew on each call, so the counts in the slot are the present ones. First
    /// throws if no item with a free take is on offer.
    /// </summary>
    private MsgShopItem FreeSlot() => Shop().items.First(slot => Row(slot).free_chance > 0);

    [Fact]
    public void The_daily_shop_is_drawn_anew_each_day_with_its_certain_items_and_without_repeats()
    {
        var pool = ShopItemDailyConfigCategory.Instance.GetAll().Values;
        List<MsgShopItem> seen = [];
        for (var day = 0; day < 40; day++, Server.SkipToNextDay())
        {
            var items = Shop().items;
            // Asking twice on one day must not draw again.
            Assert.Equal(items.Select(slot => (slot.id, slot.cfg_id)), Shop().items.Select(slot => (slot.id, slot.cfg_id)));
            Assert.Equal(
                ShopTypeConfigCategory.Instance.Get((int)ShopType.Daily)!.item_count, items.DistinctBy(slot => slot.cfg_id).Count());
            Assert.All(pool.Where(row => row.certainly), row => Assert.Contains(items, slot => slot.cfg_id == row.id));
            // The first day has no earlier slot to try; from then on the last one of the day
            // before must have expired.
            if (seen.Count > 0) Assert.Equal(ResultCode.ShopItemExpired, Take(seen[^1]));
            seen.AddRange(items);
        }
        // Over the forty days each row of the pool has to turn up at least once, and so does each
        // discount.
        Assert.Equal(pool.Select(row => row.id), seen.Select(slot => slot.cfg_id).Distinct().Order());
        Assert.Equal([50, 80, 100], seen.Select(slot => slot.discount).Distinct().Order());
    }

    [Fact]
    public void An_item_is_free_first_then_costs_its_discounted_price_until_it_is_sold_out()
    {
        while (FreeSlot().discount == 100) Server.SkipToNextDay();
        var slot = FreeSlot();
        var row = Row(FreeSlot());
        // Multiplies before dividing, in whole numbers: 150 at a discount of 80 costs 120, so the
        // discount is the percentage still to be paid.
        var price = new ThingMoneyParam(row.cost_type, row.cost_count * slot.discount / 100);
        // One short of the price: the free take must succeed without touching the money, and the
        // next one must fail for lack of it.
        Me.Set(price.Clone(price.count - 1));
        Assert.Equal(0, Gain(row.cost_type, () => Assert.Equal(ResultCode.Success, Take(slot))));
        Assert.Equal([(ReasonId.SHOP, ThingText.Write(row.thing))], Me.Rewards);
        Assert.Equal(ResultCode.GoodsNotEnough, Take(slot));

        Me.Set(price.Times(10));
        // The free take didn't count against the stock, since the full stock can still be bought.
        // Ten prices are enough only while the stock is no more than ten.
        for (var i = 0; i < row.stock; i++) Assert.Equal(-price.count, Gain(row.cost_type, () => Take(slot)));
        Assert.Equal(ResultCode.ShopItemStockNotEnough, Take(slot));
    }

    [Fact]
    public void A_refresh_gets_dearer_runs_out_and_gives_no_free_take_back()
    {
        Me.Set(Gold(1000));
        Take(FreeSlot());
        var end = Shop().next_refresh_time;
        Assert.Equal(0, Gain(MoneyType.Gold, () => Assert.Equal(ResultCode.Success, Refresh(ad: true))));
        Assert.Equal(ResultCode.Reject, Refresh(ad: true));
        // The prices are charged in the order of the list, one step a refresh, and the end of the
        // list is the day's limit. The 1000 gold must cover their sum.
        foreach (var price in ShopTypeConfigCategory.Instance.Get((int)ShopType.Daily)!.refresh_param!.cost_count)
            Assert.Equal(-price, Gain(MoneyType.Gold, () => Refresh(ad: false)));
        Assert.Equal(ResultCode.Reject, Refresh(ad: false));
        // The free take stays used although the slots were drawn anew, and refreshing by hand
        // doesn't move the time of the daily change.
        Assert.Equal((1, end), (FreeSlot().free_count, Shop().next_refresh_time));

        Server.SkipToNextDay();
        Assert.Equal((0, 0, 0), (FreeSlot().free_count, Shop().refresh_count, Shop().ad_count));
    }

    [Fact]
    public void An_item_without_a_limit_never_sells_out()
    {
        // A negative stock stands for no limit.
        var slot = Shop(ShopType.MythicStone).items.First(slot => Row(slot).stock < 0);
        Me.Set(new ThingMoneyParam(Row(slot).cost_type, 3 * Row(slot).cost_count));
        for (var i = 0; i < 3; i++) Assert.Equal(ResultCode.Success, Take(slot, ShopType.MythicStone));
        Assert.Equal(0, Me.Count(Row(slot).cost_type));
    }

    [Fact]
    public void Only_a_skin_that_is_priced_in_its_currency_is_sold_for_it_and_only_once()
    {
        Me.Set(new ThingMoneyParam(MoneyType.SkinCurrency, 10_000));
        foreach (var row in ShopHeroSkinConfigCategory.Instance.GetAll().Values)
        {
            if (row.param is HeroSkinBuyParam_SkinCurrency terms)
                Assert.Equal(-terms.count, Gain(MoneyType.SkinCurrency, () => Me.Post(SERVER_API_SHOP_BUY_SKIN, new { row.id })));
            // For a skin just bought this is the second purchase, for the others the first; both
            // must be refused.
            Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_SHOP_BUY_SKIN, new { row.id }));
            Assert.Equal(row.param is HeroSkinBuyParam_SkinCurrency, Me.Get<HeroCollection>().skins.Contains(row.skin_id));
        }
    }

    [Fact]
    public void Power_is_sold_beyond_the_cap_up_to_the_days_limit()
    {
        var rows = PowerBuyConfigCategory.Instance.GetAll().Values.ToDictionary(row => row.buy_type);
        var row = rows[PowerBuyType.GOLD];
        Me.Set(Gold(row.buy_param - 1));
        // One gold short. This and the refused advertisement row don't use up the daily limit, as
        // the loop below can still buy the full number.
        Assert.Equal(ResultCode.MoneyNotEnough, Me.Try(SERVER_API_POWER_BUY, new { row.id }));
        Assert.Equal(ResultCode.InvalidParam, Me.Try(SERVER_API_POWER_BUY, new { rows[PowerBuyType.AD].id }));

        Me.Set(Gold(10_000));
        for (var i = 0; i < row.daily_limit_count; i++)
            Assert.Equal(-row.buy_param, Gain(MoneyType.Gold, () => Me.Post(SERVER_API_POWER_BUY, new { row.id })));
        Assert.Equal(ResultCode.PowerBuyCountLimit, Me.Try(SERVER_API_POWER_BUY, new { row.id }));
        // The player begins with full power, so each purchase goes on top of the cap.
        Assert.Equal(Global.max_power + row.daily_limit_count * row.power_count, Me.Get<Power>().count);
    }
}
