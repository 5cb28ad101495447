using System.Text.Json.Serialization;

namespace Zanpari.Server;

/// <summary>
/// A character's eggs. Unlike all else, the client adds a synced record to what it holds, so only differences are synced.
/// </summary>
[Section("eggs")]
public sealed class EggBasket : ISynced
{
    public Dictionary<int, long> counts = [];

    [JsonIgnore] private bool _in_reply;

    /// <summary>
    /// All eggs, for a reply that replaces the client's. Call it last: the turn then syncs none, or they would count twice.
    /// </summary>
    public List<MsgUserHatchEggItem> ForReply()
    {
        _in_reply = true;
        return [.. counts.Select(eggs => new MsgUserHatchEggItem { cid = eggs.Key, count = eggs.Value })];
    }

    public IEnumerable<IMessage> Records() => [];

    public IEnumerable<IMessage> ChangesSince(ISynced before) =>
        from eggs in counts
        let gain = eggs.Value - ((EggBasket)before).counts.GetValueOrDefault(eggs.Key)
        where gain != 0 && !_in_reply
        select new MsgUserHatchEggItem { cid = eggs.Key, count = gain };
}

public sealed class EggRule : StockRule<ThingHatchEggParam>
{
    protected override Dictionary<int, long> Stock(Player player) => player.Get<EggBasket>().counts;
    protected override bool Exists(ThingHatchEggParam thing) => HatchConfigCategory.Instance.Get(thing.cfg_id) != null;
}
