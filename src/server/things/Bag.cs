/*
 * Holds the goods of a character as a number for each row id; GoodsRule hands that very dictionary
 * to StockRule, which counts and changes it in place.
 */
namespace Zanpari.Server;

[Section("bag")]
public sealed class Bag : ISynced
{
    public Dictionary<int, long> counts = [];

    public IEnumerable<IMessage> Records() => counts.Select(goods => new MsgUserGoods { cfg_id = goods.Key, count = goods.Value });
}

public sealed class GoodsRule : StockRule<ThingGoodsParam>
{
    protected override Dictionary<int, long> Stock(Player player) => player.Get<Bag>().counts;
    protected override bool Exists(ThingGoodsParam thing) => GoodsConfigCategory.Instance.Get(thing.cfg_id) != null;
}
