/*
 * Builds the rows for three currency shops, for the items they sell and for buying power. The
 * static Items list is the source for both halves: Rows files it as it stands and once more as
 * pool rows made by InPool, while Check looks for mistakes in it. An item's shop comes from its id
 * alone, so a new shop needs a Shop row, a case in InPool and items with its hundreds. Check also
 * reads the loaded item and hero tables, so these have to be in place before it is run.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The shops that take the game's currencies, and what they may sell.</summary>
public sealed class Shops : TableContent
{
    /// <summary>An item's hundreds are the number of its shop.</summary>
    private static readonly ShopItemConfig[] Items =
    [
        Item(101, Crystals(30), MoneyType.Coin, 2000, stock: 1, free: 1, ads: 2, "每天一小把，攒起来就是一座山", "crystals-handful"),
        Item(102, Coins(5000), MoneyType.Gold, 50, stock: 2, free: 0, ads: 1, "口袋空空的时候来一袋", "money-bag"),
        Item(103, Money(MoneyType.TalentPart, 20), MoneyType.Coin, 5000, stock: 3, desc: "总有一块正好拼得上", icon: "talent-shard"),
        Item(104, Money(MoneyType.ArtifactBox, 2), MoneyType.Gold, 60, stock: 2, desc: "今早刚熬好，还冒着泡", icon: "potion"),
        Item(105, Money(MoneyType.RecruitToken, 2), MoneyType.Gold, 80, stock: 2, desc: "精灵们隔着老远就能看见", icon: "crystal-ball"),
        Item(106, new ThingArtifactParam(1, 1), MoneyType.Coin, 8000, stock: 1),
        Item(107, new ThingArtifactParam(3, 1), MoneyType.Gold, 150, stock: 1),
        Item(108, new ThingHeroParam(3001, 1), MoneyType.Gold, 200, stock: 1),
        Item(109, new ThingHeroParam(1003, 5), MoneyType.Coin, 2500, stock: 2),
        Item(110, new ThingHeroParam(1004, 5), MoneyType.Coin, 2500, stock: 2),
        Item(111, new ThingHeroParam(2004, 3), MoneyType.Coin, 6000, stock: 1),
        Item(112, new ThingHeroParam(2006, 3), MoneyType.Coin, 6000, stock: 1),
        Item(113, new ThingHeroParam(3002, 1), MoneyType.Gold, 200, stock: 1),
        Item(114, new ThingHeroParam(4004, 1), MoneyType.Gold, 500, stock: 1),

        Item(201, Money(MoneyType.TalentPart, 10), MoneyType.Coin, 3000, stock: 5, desc: "总有一块正好拼得上", icon: "talent-shard"),
        Item(202, Money(MoneyType.ArtifactBox, 1), MoneyType.Coin, 5000, stock: 3, desc: "小小一管，够挖一次", icon: "potion"),
        Item(203, new ThingArtifactParam(2, 1), MoneyType.Coin, 8000, stock: 1),
        Item(204, new ThingArtifactParam(4, 1), MoneyType.Coin, 20000, stock: 1),
        Item(205, new ThingHeroParam(2002, 3), MoneyType.Coin, 6000, stock: 2),
        Item(206, new ThingHeroParam(3005, 1), MoneyType.Coin, 15000, stock: 1),

        Item(301, Coins(5000), MoneyType.MythicStone, 5, stock: -1, desc: "碎片换金币，要多少有多少", icon: "money-bag"),
        Item(302, Money(MoneyType.SkinCurrency, 10), MoneyType.MythicStone, 20, stock: 5, desc: "攒够了就去挑新衣服", icon: "fashion-coupon"),
        Item(303, new ThingArtifactParam(10, 1), MoneyType.MythicStone, 60, stock: 1),
        Item(304, new ThingArtifactParam(11, 1), MoneyType.MythicStone, 80, stock: 1),
        Item(305, new ThingArtifactParam(12, 1), MoneyType.MythicStone, 80, stock: 1),
        Item(306, new ThingArtifactParam(18, 1), MoneyType.MythicStone, 80, stock: 1),
    ];

    /// <summary>
    /// An item gives two rows with the same id: the ShopItemConfig itself and the pool row of its
    /// shop. OfType drops the nulls that InPool returns for unknown shops, so such an item is still
    /// filed but sits in no pool. Shops have an item_count of 6; the hundreds 2 and 3 hold just six
    /// items, the first holds fourteen.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        Shop(ShopType.Daily, RefreshCycle.Daily, 20, 50, 100),
        Shop(ShopType.Coin, RefreshCycle.Daily, 10, 20, 50),
        Shop(ShopType.MythicStone, RefreshCycle.Weekly, 50, 100),

        .. Items,
        .. Items.Select(InPool).OfType<object>(),

        new PowerBuyConfig { id = 1, buy_type = PowerBuyType.AD, daily_limit_count = 3, power_count = 20 },
        new PowerBuyConfig { id = 2, buy_type = PowerBuyType.GOLD, daily_limit_count = 5, buy_param = 50, power_count = 60 },
        new PowerBuyConfig { id = 3, buy_type = PowerBuyType.FREE, daily_limit_count = 1, power_count = 30 },
    ];

    /// <summary>
    /// An iterator: nothing is checked until the caller enumerates it, and each problem comes out
    /// as one message.
    /// </summary>
    public override IEnumerable<string> Check()
    {
        // The message takes one from the number of enum members, which is right as long as
        // ShopType has a single member that is no shop and the others count up from 1.
        foreach (var item in Items.Where(item => InPool(item) == null))
            yield return $"shop item {item.id} is in no shop: the shops are numbered 1 to {Enum.GetValues<ShopType>().Length - 1}";

        // Hero items are grouped by the rarity in the hero table, since the item row doesn't hold
        // it. ToLookup reads everything at once, so both checks below use the same result.
        var heroes = ShopItemConfigCategory.Instance.GetAll().Values.Where(item => item.thing is ThingHeroParam)
            .ToLookup(item => HeroConfigCategory.Instance.Get(item.thing!.GetThingId())!.rare);
        // A lookup gives an empty sequence for a key it lacks, so no mythic hero means no message.
        foreach (var item in heroes[UnitRare.Mythic])
            yield return $"shop item {item.id} is a mythic hero: his owners would pay as much for a few fragments";
        // Prices are compared per copy, and only within one rarity and one currency, as coins and
        // gold can't be compared. Item 109 asks 2500 for 5 copies, which is 500 each, and item 111
        // asks 6000 for 3, which is 2000 each; if both heroes had one rarity, a single message
        // would name the whole group.
        foreach (var copies in heroes.SelectMany(rarity => rarity.GroupBy(item => (rarity.Key, item.cost_type))))
            if (copies.Select(item => item.cost_count / item.thing!.GetCount()).Distinct().Count() > 1)
                yield return $"the shops ask several prices for a copy of one rarity: items {string.Join(", ", copies.Select(item => item.id))}";
    }

    /// <summary>A shop, and what it costs in crystals to change its items.</summary>
    private static ShopTypeConfig Shop(ShopType type, RefreshCycle cycle, params int[] changes) => new()
    {
        id = (int)type,
        shop_type = type,
        enable = true,
        refresh_cycle = cycle,
        refresh_manual = true,
        item_count = 6,
        refresh_param = new ShopRefreshParam { cost_type = MoneyType.Gold, cost_count = changes, free_refresh_count = 1 },
    };

    /// <summary>
    /// The price is for the whole thing, not for one copy of it. A stock of -1 stands at item 301,
    /// whose text promises as much as one wants. Artifacts and heroes leave desc and icon empty
    /// here.
    /// </summary>
    private static ShopItemConfig Item(
        int id, ThingParam thing, MoneyType currency, int price, int stock, int free = 0, int ads = 0, string desc = "", string icon = "")
    {
        // The ad_chance does more than its own column: InPool reads it to mark daily items as
        // certain.
        return new()
        {
            id = id,
            thing = thing,
            cost_type = currency,
            cost_count = price,
            stock = stock,
            free_chance = free,
            ad_chance = ads,
            _desc_key = desc,
            icon_img = icon,
        };
    }

    /// <summary>
    /// Whole division finds the shop: 205 / 100 is 2. Null means no shop has this number, which
    /// Rows skips and Check reports. Only daily items carry a weight and discounts; those with an
    /// ad chance, 101 and 102, are marked certain as well. The weights are alike, so no daily item
    /// is favoured by its weight.
    /// </summary>
    private static object? InPool(ShopItemConfig item) => (ShopType)(item.id / 100) switch
    {
        ShopType.Daily => new ShopItemDailyConfig
        {
            id = item.id,
            certainly = item.ad_chance > 0,
            weight = 10,
            discount = [Discount(100, 70), Discount(80, 20), Discount(50, 10)],
        },
        ShopType.Coin => new ShopItemCoinConfig { id = item.id },
        ShopType.MythicStone => new ShopItemMythicStoneConfig { id = item.id },
        _ => null,
    };

    /// <summary>
    /// The three weights in use add up to 100, so each reads as a share: 70 for 100 percent, 20 for
    /// 80 and 10 for 50. Both parameters are plain ints, so mind their order.
    /// </summary>
    private static ShopWeightParam Discount(int percent, int weight) => new() { discount = percent, weight = weight };
}
