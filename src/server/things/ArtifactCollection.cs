/*
 * Stores a character's artifacts and defines how they are held, taken and given as things.
 * ArtifactRule works on the collection through player.Get, so its edits land in the section that
 * the document later compares and stores. The first copy unlocks an artifact, and only further
 * ones count as spares.
 */
namespace Zanpari.Server;

/// <summary>The artifacts that a character has unlocked. An artifact's count is its spare copies.</summary>
[Section("artifacts")]
public sealed class ArtifactCollection : ISynced
{
    public Dictionary<int, MsgArtifactUnlock> artifacts = [];

    /// <summary>Those that the player hasn't looked at yet.</summary>
    public List<int> new_ids = [];

    public IEnumerable<IMessage> Records() => artifacts.Values;
}

public sealed class ArtifactRule : ThingRule<ThingArtifactParam>
{
    protected override bool Exists(ThingArtifactParam thing) => ArtifactConfigCategory.Instance.Get(thing.cfg_id) != null;

    /// <summary>
    /// An artifact without spares gives 0, just like one that isn't unlocked.
    /// </summary>
    protected override long Held(Player player, ThingArtifactParam thing) =>
        player.Get<ArtifactCollection>().artifacts.GetValueOrDefault(thing.cfg_id)?.count ?? 0;

    /// <summary>
    /// The entry stays at a count of 0, so the artifact remains unlocked. One that was never
    /// unlocked throws here.
    /// </summary>
    protected override void Remove(Player player, ThingArtifactParam thing) =>
        player.Get<ArtifactCollection>().artifacts[thing.cfg_id].count -= (int)thing.count;

    /// <summary>
    /// Three copies of a locked artifact unlock it at level 1 with 2 spares. Three of an unlocked
    /// one add 3 spares, unless its stars are at the maximum for its quality: then the count stays,
    /// and three times the row's replacement is given instead.
    /// </summary>
    protected override IEnumerable<ThingParam> Add(Player player, ThingArtifactParam thing)
    {
        var row = ArtifactConfigCategory.Instance.Get(thing.cfg_id)!;
        var owned = player.Get<ArtifactCollection>();
        if (!owned.artifacts.TryGetValue(row.id, out var artifact))
        {
            owned.artifacts[row.id] = new MsgArtifactUnlock { id = row.id, level = 1, count = (int)thing.count - 1 };
            owned.new_ids.Add(row.id);
        }
        else if (artifact.star_level >= ArtifactStarLevelUpgradeConfigCategory.Instance.GetQualityMaxStarLevel(row.quality))
            return player.Give(row.max_star_level_replace?.Times(thing.count));
        else
            artifact.count += (int)thing.count;
        return [thing];
    }
}
