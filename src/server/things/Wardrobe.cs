/*
 * Stores trainer skins and balls in one shape, copies beside a star level, and gives both kinds
 * one rule. The derived wardrobes add their section and message, the derived rules their table and
 * refusal. Giving and paying touch copies alone; the star level is left to Wearables.
 */
namespace Zanpari.Server;

/// <summary>A trainer skin or a ball. It stands at star 0 until the player activates it with some of its copies.</summary>
public sealed class Wearable
{
    public int star_level;
    public long count;
}

/// <summary>The trainer skins or the balls of a character, by the id of their row.</summary>
public abstract class Wardrobe : ISynced
{
    public Dictionary<int, Wearable> items = [];

    /// <summary>0 for none.</summary>
    public int worn;

    /// <summary>
    /// The id must be in items, because the overrides index it directly. Callers pass a key of
    /// items or an id that Raise has just made sure of.
    /// </summary>
    public abstract IMessage Record(int id);

    public IEnumerable<IMessage> Records() => items.Keys.Select(Record);
}

[Section("trainer_skins")]
public sealed class TrainerSkinWardrobe : Wardrobe
{
    /// <summary>
    /// The narrower return type lets Wearables put the record into its replies without a cast.
    /// </summary>
    public override MsgTrainerSkinItem Record(int id) => new() { skin_id = id, star_level = items[id].star_level, count = items[id].count };
}

[Section("balls")]
public sealed class SpriteBallWardrobe : Wardrobe
{
    public override MsgSpriteBallItem Record(int id) => new() { ball_id = id, star_level = items[id].star_level, count = items[id].count };
}

public abstract class WearableRule<TThing, TWardrobe> : ThingRule<TThing> where TThing : ThingParam where TWardrobe : Wardrobe, new()
{
    protected override long Held(Player player, TThing thing) =>
        player.Get<TWardrobe>().items.GetValueOrDefault(thing.GetThingId())?.count ?? 0;
    /// <summary>
    /// The entry stays even at 0 copies, and with it the star, so an activated item can still be
    /// worn after its copies are spent.
    /// </summary>
    protected override void Remove(Player player, TThing thing) =>
        player.Get<TWardrobe>().items[thing.GetThingId()].count -= thing.GetCount();

    protected override IEnumerable<ThingParam> Add(Player player, TThing thing)
    {
        var items = player.Get<TWardrobe>().items;
        // Adds an entry at star 0 without copies only if there is none; an existing one keeps its
        // star and count.
        items.TryAdd(thing.GetThingId(), new Wearable());
        items[thing.GetThingId()].count += thing.GetCount();
        return [thing];
    }
}

public sealed class TrainerSkinRule : WearableRule<ThingTrainerSkinParam, TrainerSkinWardrobe>
{
    protected override bool Exists(ThingTrainerSkinParam thing) => TrainerSkinConfigCategory.Instance.Get(thing.cfg_id) != null;
    protected override ResultCodeException Lack(ThingTrainerSkinParam thing) =>
        new(ResultCode.TrainerSkinNotEnough, "server/skin_copies_short");
}

public sealed class SpriteBallRule : WearableRule<ThingSpriteBallParam, SpriteBallWardrobe>
{
    protected override bool Exists(ThingSpriteBallParam thing) => SpriteBallConfigCategory.Instance.Get(thing.cfg_id) != null;
    protected override ResultCodeException Lack(ThingSpriteBallParam thing) =>
        new(ResultCode.SpriteBallNotEnough, "server/ball_copies_short");
}
