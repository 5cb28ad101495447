/*
 * Stores a character's heroes, skins and fragments in one section, and holds the three rules by
 * which they are given. HeroRule and HeroSkinRule turn certain repeats into another thing through
 * player.Give, so that thing's own rule books it. What Add returns can therefore differ from what
 * was asked for.
 */
namespace Zanpari.Server;

/// <summary>The heroes, skins and fragments that a character owns. A hero's count is its spare copies.</summary>
[Section("heroes")]
public sealed class HeroCollection : ISynced
{
    /// <summary>By the id of their row.</summary>
    public Dictionary<int, MsgHero> heroes = [];
    public List<int> skins = [];

    /// <summary>By the hero's row.</summary>
    public Dictionary<int, long> debris = [];

    /// <summary>The hero that a request names, or a refusal.</summary>
    public MsgHero ByHid(string hid) => heroes.Values.FirstOrDefault(hero => hero.hid == hid) ?? throw Refuse.Invalid();

    /// <summary>
    /// All skins share one record: 101 and 205 are sent as "101|205".
    /// </summary>
    public MsgHeroSkins SkinRecord() => new() { skins = string.Join('|', skins) };
    /// <summary>
    /// An id without an entry gives a record with count 0.
    /// </summary>
    public MsgUserHeroDebris DebrisRecord(int config_id) => new() { config_id = config_id, count = debris.GetValueOrDefault(config_id) };

    public IEnumerable<IMessage> Records() => [.. heroes.Values, SkinRecord(), .. debris.Keys.Select(DebrisRecord)];
}

public sealed class HeroRule : ThingRule<ThingHeroParam>
{
    protected override bool Exists(ThingHeroParam thing) => HeroConfigCategory.Instance.Get(thing.cfg_id) != null;

    protected override long Held(Player player, ThingHeroParam thing) =>
        player.Get<HeroCollection>().heroes.GetValueOrDefault(thing.cfg_id)?.count ?? 0;

    /// <summary>
    /// Counts on Take having compared the price with Held: a hero that isn't owned holds 0, so a
    /// positive price is refused before the indexer could throw.
    /// </summary>
    protected override void Remove(Player player, ThingHeroParam thing) =>
        player.Get<HeroCollection>().heroes[thing.cfg_id].count -= (int)thing.count;

    protected override IEnumerable<ThingParam> Add(Player player, ThingHeroParam thing)
    {
        var row = HeroConfigCategory.Instance.Get(thing.cfg_id)!;
        // A hidden hero is not stored, and the empty result says that nothing was received.
        if (row.Hide) return [];
        var heroes = player.Get<HeroCollection>().heroes;
        var is_new = heroes.TryAdd(row.id, new MsgHero { hid = $"{player.Uid}-{row.id}", config_id = row.id, level = 1 });
        // The copy that unlocks a hero is not a spare one: three copies of a new hero leave 2,
        // three of an owned hero leave 3.
        var spare = thing.count - (is_new ? 1 : 0);
        if (row.rare != UnitRare.Mythic)
        {
            heroes[row.id].count += (int)spare;
            return [thing];
        }
        // Mythic heroes keep no spare copies. Three copies of a new one at a rate of 10 become the
        // hero and 20 fragments; for an owned one they become 30 fragments alone.
        var debris =
            player.Give(new ThingHeroDebrisParam(row.id, spare * GlobalConfigCategory.Single.repeat_get_hero_convert_to_debris_count));
        return is_new ? [thing.Clone(1), .. debris] : debris;
    }
}

public sealed class HeroDebrisRule : StockRule<ThingHeroDebrisParam>
{
    protected override Dictionary<int, long> Stock(Player player) => player.Get<HeroCollection>().debris;
    protected override bool Exists(ThingHeroDebrisParam thing) => HeroDebrisConfigCategory.Instance.Get(thing.cfg_id) != null;
    protected override ResultCodeException Lack(ThingHeroDebrisParam thing) => Refuse.Lack(ResultCode.HERO_DEBRIS_NOT_ENOUGH);
}

/// <summary>
/// Held and Remove stay as in the base, which hold 0 and refuse, so a skin can't be paid with.
/// </summary>
public sealed class HeroSkinRule : ThingRule<ThingHeroSkinParam>
{
    protected override bool Exists(ThingHeroSkinParam thing) => HeroSkinConfigCategory.Instance.Get(thing.cfg_id) != null;

    protected override IEnumerable<ThingParam> Add(Player player, ThingHeroSkinParam thing)
    {
        var skins = player.Get<HeroCollection>().skins;
        // A skin is owned once or not at all. A repeat pays the amount that its quality's row
        // sets, or 0 if there is no such row.
        if (skins.Contains(thing.cfg_id))
            return player.Give(
                new ThingMoneyParam(MoneyType.SkinCurrency, HeroSkinQualityConfigCategory.Instance.Get(thing.GetQuality())?.repeat ?? 0));
        skins.Add(thing.cfg_id);
        return [thing];
    }
}
