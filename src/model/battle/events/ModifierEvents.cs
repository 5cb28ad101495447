using Zanpari.Model;

namespace Zanpari.EventType;

public enum BaseballKidUpgradeState
{
    None = 0,
    Breaked = 1,
    Success = 2,
    Fail = 3,
    Immu = 4,
}

public readonly record struct BaseballKidUpgradeStateChange(Unit unit, BaseballKidUpgradeState state);

/// <summary>Comes before the new level is stored.</summary>
public readonly record struct BaseballKidLevelChange(Unit unit, int old_value, int new_value);

public readonly record struct BaseballKidBreakdownChange(Unit unit, bool breakdown);

/// <summary>The hero at <paramref name="pos"/> is destroyed right after it.</summary>
public readonly record struct GuGuDanLevelUpFailed(TSVector pos, Player player, int hero_id);

/// <summary><paramref name="to_unit"/> is destroyed right after it.</summary>
public readonly record struct YiNaShuangKillHero(Unit from_unit, Unit to_unit);

/// <summary><paramref name="halo"/> is the room's own table of totals, not a copy.</summary>
public readonly record struct HaloValueChanged(IReadOnlyDictionary<(HaloTargetType, NumericType), long> halo);

public readonly record struct LeadingSkinTriggered(bool is_mirror, TrainerSkinSkillConfig config);

public readonly record struct LeadingBallTriggered(bool is_mirror, SpriteBallSkillConfig config);
