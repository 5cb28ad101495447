/*
 * Keeps a stock of goods per player and shop, sold for the game's own currencies. The endpoints
 * reach a shop through Of, which returns the stored one, or puts a new one in its place when its
 * cycle has ended. Stock fills the item list, both for a new shop and for a manual refresh. Buy
 * and Refresh change the stored shop and answer with its Record.
 */
namespace Zanpari.Server;

/// <summary>One shop as a player sees it until its cycle ends.</summary>
public sealed class ItemShop
{
    public int next_refresh_time, refresh_count, ad_count;
    public List<MsgShopItem> items = [];

    /// <summary>By item row. They outlast a manual refresh, which would otherwise buy free things back.</summary>
    public Dictionary<int, int> free_takes = [];

    public MsgShop Record(ShopType type) => new()
    {
        shop_type = type,
        next_refresh_time = next_refresh_time,
        refresh_count = refresh_count,
        ad_count = ad_count,
        items = items,
    };
}

/// <summary>The shops that take the game's currencies.</summary>
[Section("shops")]
public sealed class ItemShops
{
    private const int FullPrice = 100;

    /// <summary>By the number of the <see cref="ShopType"/>.</summary>
    public Dictionary<int, ItemShop> shops = [];

    /// <summary>Slots are numbered through, so a tap on old stock never buys what has taken its place.</summary>
    public long last_slot;

    private static IEnumerable<ShopTypeConfig> Open => ShopTypeConfigCategory.Instance.GetAll().Values.Where(row => row.enable);

    [Endpoint(ServerCommon.SERVER_API_SHOP_GET_ALL)]
    public static MsgShopResult GetAll(Player player) => new() { shops = [.. Open.Select(row => Of(player, row).Record(row.shop_type))] };

    [Endpoint(ServerCommon.SERVER_API_SHOP_GET)]
    public static MsgShop Get(Player player, ShopType shop_type) => Of(player, Row(shop_type)).Record(shop_type);

    [Endpoint(ServerCommon.SERVER_API_SHOP_BUY)]
    public static MsgShop Buy(Player player, ShopType shop_type, string id)
    {
        var shop = Of(player, Row(shop_type));
        // The slot is looked up in the present stock, after Of may have replaced it, so an id from
        // an earlier stock finds nothing and is refused as expired.
        if (shop.items.Find(item => item.id == id) is not { } slot || ShopItemConfigCategory.Instance.Get(slot.cfg_id) is not { } row)
            throw new ResultCodeException(ResultCode.ShopItemExpired, "shop/restocked");

        // Free takes are used up before anything is charged, and don't count against the stock:
        // free_chance 1 and stock 3 allow four takes in all. The copy in free_takes is what Stock
        // reads after a refresh.
        if (slot.free_count < row.free_chance)
        {
            shop.free_takes[row.id] = ++slot.free_count;
        }
        else
        {
            // A negative stock means no limit.
            if (row.stock >= 0 && slot.buy_count >= row.stock)
                throw new ResultCodeException(ResultCode.ShopItemStockNotEnough, "shop/sold_out");
            // The discount is the percentage still to pay: a cost of 250 at 80 comes to 200. The
            // division rounds down, so 99 at 50 costs 49. The cast comes before the
            // multiplication, which could otherwise overflow an int.
            player.Pay(new ThingMoneyParam(row.cost_type, (long)row.cost_count * slot.discount / FullPrice));
            slot.buy_count++;
        }
        player.Grant(ReasonId.SHOP, row.thing);
        player.Report(MissionConditionType.ShopPurchase);
        return shop.Record(shop_type);
    }

    [Endpoint(ServerCommon.SERVER_API_SHOP_REFRESH)]
    public static MsgShop Refresh(Player player, ShopType shop_type, bool ad)
    {
        var row = Row(shop_type);
        if (row is not { refresh_manual: true, refresh_param: { } terms }) throw Refuse.Because();
        var shop = Of(player, row);
        if (ad)
        {
            // Compares the count before this refresh: with a limit of 2, the calls that find 0 and
            // 1 pass, and the one that finds 2 is refused.
            if (shop.ad_count++ >= terms.free_refresh_count) throw Refuse.UsedUp();
            player.Report(MissionConditionType.WatchAd);
        }
        else
        {
            // The price list is also the limit. With costs of 10 and 20, the first refresh takes
            // 10, the second 20, and a third is refused.
            if (shop.refresh_count >= terms.cost_count.Length) throw Refuse.UsedUp();
            player.Pay(new ThingMoneyParam(terms.cost_type, terms.cost_count[shop.refresh_count++]));
        }
        Stock(player, row, shop);
        return shop.Record(shop_type);
    }

    private static ShopTypeConfig Row(ShopType type) => Open.FirstOrDefault(row => row.shop_type == type) ?? throw Refuse.Invalid();

    private static ItemShop Of(Player player, ShopTypeConfig row)
    {
        var shops = player.Get<ItemShops>().shops;
        if (shops.TryGetValue((int)row.shop_type, out var shop) && player.Now < shop.next_refresh_time) return shop;
        // A new object, not just new items: the refresh counts, the advertisement count and the
        // free takes all start from zero with the cycle.
        shops[(int)row.shop_type] = shop = new ItemShop { next_refresh_time = player.Clock.End(row.refresh_cycle) };
        Stock(player, row, shop);
        return shop;
    }

    private static void Stock(Player player, ShopTypeConfig row, ItemShop shop)
    {
        var drawn = row.shop_type switch
        {
            ShopType.Daily => DrawDaily(player.Call, row.item_count),
            ShopType.Coin => ShopItemCoinConfigCategory.Instance.GetAll().Keys.Select(id => (id, FullPrice)),
            _ => ShopItemMythicStoneConfigCategory.Instance.GetAll().Keys.Select(id => (id, FullPrice)),
        };
        shop.items.Clear();
        foreach (var (cfg_id, discount) in drawn)
        {
            var id = $"{++player.Get<ItemShops>().last_slot}";
            // Only the free takes are carried over. The paid count isn't, so a refresh also renews
            // the paid stock.
            shop.items.Add(new() { id = id, cfg_id = cfg_id, discount = discount, free_count = shop.free_takes.GetValueOrDefault(cfg_id) });
        }
    }

    /// <summary>
    /// Rows marked as certain come first, even if they exceed the count, and weighted draws fill
    /// what is left: a count of 6 with 2 certain rows draws 4.
    /// </summary>
    private static IEnumerable<(int Item, int Discount)> DrawDaily(Call call, int count)
    {
        var pool = ShopItemDailyConfigCategory.Instance.GetAll().Values;
        var chosen = pool.Where(row => row.certainly).ToList();
        var rest = pool.Where(row => !row.certainly && row.weight > 0).ToList();
        while (chosen.Count < count && rest.Count > 0)
        {
            chosen.Add(call.Draw(rest, row => row.weight));
            // A drawn row leaves the pool, so no row appears twice. If the pool runs dry, the shop
            // just has fewer items.
            rest.Remove(chosen[^1]);
        }
        return chosen.ConvertAll(row => (row.id, call.Draw(row.discount, choice => choice.weight).discount));
    }
}
