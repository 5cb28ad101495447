using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>
/// What the contents of a gift would cost in the game. What nothing sells counts for nothing, so that no gift claims more than it holds.
/// </summary>
public static class Worth
{
    private const double CrystalsForOneYuan = 10;

    /// <summary>What the shops take coins or crystals for, what a choice box offers instead of its crystals, and stamina.</summary>
    private static readonly (ThingParam Thing, double Crystals)[] Prices = [.. OnShelves(), .. InChoiceBoxes(), .. Stamina()];

    /// <summary>In percent of the price.</summary>
    public static int Percent(int price, IEnumerable<ThingParam> things) => (int)Math.Round(100 * InYuan(things) / price);

    public static double InYuan(IEnumerable<ThingParam> things) =>
        things.Sum(thing => thing.GetCount() * CrystalsForOne(thing)) / CrystalsForOneYuan;

    private static double CrystalsForOne(ThingParam thing) => thing is ThingMoneyParam { money_type: MoneyType.Gold }
        ? 1
        : Prices.Where(price => Kind(price.Thing) == Kind(thing)).Select(price => price.Crystals).DefaultIfEmpty().Min();

    /// <summary>Heroes of one rarity cost the same.</summary>
    private static (ThingType, int) Kind(ThingParam thing) =>
        (thing.thing_type, thing is ThingHeroParam hero ? hero.cfg_id / 1000 : thing.GetThingId());

    private static IEnumerable<(ThingParam, double)> OnShelves()
    {
        var items = new Shops().Rows().OfType<ShopItemConfig>().ToList();
        var coins = items.Find(item => item is { thing: ThingMoneyParam { money_type: MoneyType.Coin }, cost_type: MoneyType.Gold })
            ?? throw new ArgumentException("no shop sells coins for crystals, by which gifts and offers are valued");
        var coin = (double)coins.cost_count / coins.thing!.GetCount();
        return
            from item in items
            where item.cost_type is MoneyType.Gold or MoneyType.Coin
            let crystals = item.cost_type == MoneyType.Gold ? item.cost_count : item.cost_count * coin
            select (item.thing!, crystals / item.thing!.GetCount());
    }

    private static IEnumerable<(ThingParam, double)> InChoiceBoxes() =>
        from box in new Goods().Rows().OfType<GoodsBoxConfig>()
        let things = box.thing_list.Select(choice => choice.thing!).ToList()
        from crystals in things.OfType<ThingMoneyParam>().Where(money => money.money_type == MoneyType.Gold)
        from thing in things
        select (thing, (double)crystals.count / thing.GetCount());

    private static IEnumerable<(ThingParam, double)> Stamina() =>
        from offer in new Shops().Rows().OfType<PowerBuyConfig>()
        where offer.buy_type == PowerBuyType.GOLD
        select ((ThingParam)new ThingPowerParam(1), (double)offer.buy_param / offer.power_count);
}
