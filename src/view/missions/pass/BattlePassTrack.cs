using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One column of the pass, as the player has it now.</summary>
/// <param name="picked">The highest level that he has claimed on it.</param>
public sealed record BattlePassTrack(bool is_owned, int picked, Func<BattlePassLevelConfig, ThingParam?> reward)
{
    private static BattlePassComponent Pass => BattlePassComponent.Instance;

    /// <summary>Free, advanced, luxury.</summary>
    public static BattlePassTrack[] All() =>
        [new(true, Pass.free_picked, row => row.normal_reward), Of(BattlePassType.AdvancedBattlePass), Of(BattlePassType.LuxuryBattlePass)];

    public static BattlePassTrack Of(BattlePassType type) => type == BattlePassType.AdvancedBattlePass
        ? new(Pass.if_advanced_unlock, Pass.advanced_picked, row => row.advanced_reward)
        : new(Pass.if_luxury_unlocked, Pass.luxury_picked, row => row.luxury_reward);

    public static IEnumerable<BattlePassLevelConfig> Reached() =>
        BattlePassLevelConfigCategory.Instance.GetAll().Values.Where(row => row.level <= Pass.level);

    public bool IsUnlocked(int level) => is_owned && level <= Pass.level;

    public bool CanClaim(int level) => IsUnlocked(level) && picked < level;

    /// <summary>The levels that a claim would pay.</summary>
    public IEnumerable<BattlePassLevelConfig> Due() => Reached().Where(row => CanClaim(row.level));
}
