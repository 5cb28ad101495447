namespace Zanpari.Server;

/// <summary>Tests the unlock rules as the client does.</summary>
public static class Unlocks
{
    public static bool HasUnlocked(this Player player, UnlockRule rule) =>
        (UnlockRuleConditionConfigCategory.Instance.Get(rule)?.conditions ?? []).All(condition => condition switch
        {
            UnlockRule_Level needs => player.Profile.level >= needs.level,
            UnlockRule_StandalonePass needs => player.Get<ChapterProgress>().IsPassed(needs.standalone_cfg_id),
            UnlockRule_AdventurePass needs => player.Get<AdventureProgress>().BestWave(needs.adventure_cfg_id) >= needs.wave,
            UnlockRule_CreateDays needs => player.Day >= needs.days,
            _ => false,
        });

    /// <summary>Refuses while the feature is locked. Not for loads: the login loads everything.</summary>
    public static void Require(this Player player, UnlockRule rule)
    {
        if (!player.HasUnlocked(rule)) throw Refuse.Because("server/locked");
    }
}
