/*
 * Lets a player draw rewards from the artifact pool and raise the level or the stars of artifacts
 * that he owns. Dig, LevelUp and StarUp check the request first, then take the price, then change
 * the player's state and report to the missions. The artifacts themselves are in
 * ArtifactCollection; this section keeps the count of watched ads, which belongs to an ad day.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>Digging for artifacts and raising them.</summary>
[Section("digs")]
public sealed class Artifacts
{
    public AdCounter ads = new();

    private static GlobalConfig Global => GlobalConfigCategory.Single;

    [Endpoint(SERVER_API_ARTIFACT_GET)]
    public static MsgArtifact State(Player player)
    {
        var owned = player.Get<ArtifactCollection>();
        return new()
        {
            msg_unlocks = [.. owned.artifacts.Values],
            new_info = new() { msg_new_ids = owned.new_ids },
            day_ad_count = player.Get<Artifacts>().ads.On(AdDay(player)),
            ad_refresh_time = player.Clock.NextHour(Global.artifact_ad_refresh_hour),
        };
    }

    /// <summary>The reply names the rows of the reward pool that were drawn.</summary>
    [Endpoint(SERVER_API_ARTIFACT_DIG)]
    public static MsgArtifactDig Dig(Player player, bool ad, int count)
    {
        // Allowed are one dig for an ad and one or ten for boxes; ten for an ad are refused.
        if (count != 1 && (ad || count != 10)) throw Refuse.Invalid();
        if (ad) player.Get<Artifacts>().ads.Watch(player, AdDay(player), Global.artifact_ad_free_count);
        else player.Pay(new ThingMoneyParam(MoneyType.ArtifactBox, count));

        var pool = RewardPoolConfigCategory.Instance.GetPoolCfgs(Global.artifact_reward_pool);
        // The list must be made at once: it is read for the reward and again for the reply, and a
        // lazy query would draw other rows the second time.
        var finds = Enumerable.Range(0, count).Select(_ => player.Call.Draw(pool, row => row.weight)).ToList();
        player.Give(finds.SelectMany(row => row.reward));
        player.Report(MissionConditionType.ArtifactDig, count);
        // State is read after the reward was given, so the reply already shows it.
        return new() { msg = State(player), reward_ids = [.. finds.Select(row => row.id)] };
    }

    [Endpoint(SERVER_API_ARTIFACT_UPGRADE_LEVEL)]
    public static MsgArtifactUnlock LevelUp(Player player, int id)
    {
        var ((artifact, quality), levels) = (Unlocked(player, id), ArtifactLevelUpgradeConfigCategory.Instance);
        // The next level's row only has to exist; the price is in the current one. From level 4 to
        // 5, row 5 is looked for and row 4's cost is paid.
        if (levels.Get(artifact.level + 1, quality) == null) throw Refuse.Because("server/at_top");
        player.Pay(levels.Get(artifact.level, quality)!.cost);
        artifact.level++;
        player.Report(MissionConditionType.ArtifactLevelUp);
        return artifact;
    }

    [Endpoint(SERVER_API_ARTIFACT_UPGRADE_STAR_LEVEL)]
    public static MsgArtifactUnlock StarUp(Player player, int id)
    {
        var ((artifact, quality), stars) = (Unlocked(player, id), ArtifactStarLevelUpgradeConfigCategory.Instance);
        if (artifact.star_level >= stars.GetQualityMaxStarLevel(quality)) throw Refuse.Because("server/at_top");
        var step = stars.Get(artifact.star_level, quality)!;
        // The price is partly the same artifact, by its id, and partly money.
        player.Pay(new ThingArtifactParam(id, step.levelup_self), step.levelup_money);
        artifact.star_level++;
        player.Report(MissionConditionType.ArtifactStarUp);
        return artifact;
    }

    [Endpoint(SERVER_API_ARTIFACT_REMOVE_NEW)]
    public static void MarkSeen(Player player, int id)
    {
        if (ArtifactConfigCategory.Instance.Get(id) == null) throw Refuse.Invalid();
        player.Get<ArtifactCollection>().new_ids.Remove(id);
    }

    /// <summary>
    /// The latest refresh hour marks the ad day. If that hour is 5, an ad watched at 4 still counts
    /// for the day that began the morning before.
    /// </summary>
    private static int AdDay(Player player) => player.Clock.LastHour(Global.artifact_ad_refresh_hour);

    /// <summary>
    /// Returns the collection's own object, so what the callers raise is the player's state. An id
    /// that the table lacks is invalid, a known one that he does not own is locked.
    /// </summary>
    private static (MsgArtifactUnlock Artifact, QualityType Quality) Unlocked(Player player, int id)
    {
        var row = ArtifactConfigCategory.Instance.Get(id) ?? throw Refuse.Invalid();
        return (player.Get<ArtifactCollection>().artifacts.GetValueOrDefault(id) ?? throw Refuse.Because("server/locked"), row.quality);
    }
}
