/*
 * Gives, counts and takes things by changing the dictionary that Stock returns, so a derived rule
 * must return the stored one and not a copy. An id without an entry counts as 0.
 */
namespace Zanpari.Server;

/// <summary>A kind that is nothing but a number for each id.</summary>
public abstract class StockRule<T> : ThingRule<T> where T : ThingParam
{
    protected abstract Dictionary<int, long> Stock(Player player);

    protected override long Held(Player player, T thing) => Stock(player).GetValueOrDefault(thing.GetThingId());
    protected override void Remove(Player player, T thing) => Stock(player)[thing.GetThingId()] -= thing.GetCount();

    protected override IEnumerable<ThingParam> Add(Player player, T thing)
    {
        Stock(player)[thing.GetThingId()] = Held(player, thing) + thing.GetCount();
        return [thing];
    }
}
