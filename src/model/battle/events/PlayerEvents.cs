using Zanpari.Model;

namespace Zanpari.EventType;

public enum DataSyncType
{
    Add = 0,
    Reduce = 1,
}

public enum MoneyChangeReason
{
    Init = 0,
    KillBossAward = 1,
    KillMonsterAward = 2,
    WaveAward = 3,
    SellHero = 4,
    EnchanceCost = 5,
    SummonCost = 6,
    GambleCost = 7,
    GambleRegret = 8,
    Skill = 9,
    Mission = 10,
    ArtifactGambleRestore = 11,
    ArtifactWaveAward = 12,
    ArtifactKillingCoin = 13,
    ArtifactInGameMoney = 14,
    HeroUpgrade = 15,
    Tutorial = 16,
    SpecialHero = 17,
}

public readonly record struct InGameMoneyChange4Mission(Player player, InGameMoneyType type, float change, float total);

/// <summary><paramref name="reason_unit_pos"/> is where to show it; zero when no unit caused it.</summary>
public readonly record struct InGameMoneyChange(
    Player player, InGameMoneyType money_type, DataSyncType sync_type, float count, MoneyChangeReason reason, TSVector reason_unit_pos);

/// <summary>A mission's reward has been paid.</summary>
public readonly record struct BattleMissionComplete(Player player, BattleMissionType type);

public readonly record struct SummonHero(Player player, Unit unit);

public readonly record struct SummonStatistic(Player player, UnitRare rare);

public readonly record struct SellHero(Player player, InGameMoneyParam cost);

public readonly record struct MergeHero(Vector2Int from_cell, Unit unit);

public readonly record struct MythicSpawn(Player player, Unit unit);

/// <summary>The own side has come nearer to a mythic hero or lost a material. With <paramref name="enable"/> it has them all.</summary>
public readonly record struct MythicHeroMerge(bool enable, int config_id);

/// <summary>Own side only. The list goes back to its pool after the publish: read it before the first wait.</summary>
public readonly record struct EnhanceUnits(IReadOnlyList<Unit> units);

public readonly record struct EnhanceSuccess(bool is_mirror);

public readonly record struct EnhanceSummonSuccess(bool is_mirror);

/// <summary>
/// The draw is decided; <paramref name="artifact"/> means lost, and <paramref name="info"/> is then a consolation or null.
/// </summary>
public readonly record struct GambleStart(Player player, UnitRare rare, HeroInfo? info, bool artifact);

public readonly record struct GambleFinish(Player player, Unit? unit);

/// <summary><paramref name="unit"/> is null after a lost draw, also when a consolation came.</summary>
public readonly record struct GambleStatistic(
    Player player, bool success, UnitRare rare, InGameMoneyType cost_type, float cost, Unit? unit);

/// <summary>The own side may choose among these cards. They are the player's own, not a copy.</summary>
public readonly record struct HeroCardRewards(IReadOnlyList<HeroCardSelect> cards);

public readonly record struct SelectCard(Player player, Unit unit);

/// <summary>Other heroes stand on the cell now.</summary>
public readonly record struct HeroCellChange(Vector2Int cell);

public readonly record struct CellMergeEnable(Vector2Int cell, bool enable);

public readonly record struct HeroRemove(Player player, int idx, int config_id);

/// <summary>A hero that was moved by hand from <paramref name="cell"/> has arrived.</summary>
public readonly record struct HeroSwapperMenuNotify(TSVector pos, Unit unit, Vector2Int cell);

public readonly record struct PlayerHeroCountChange(Player player, bool is_remove, int unit_config_id);

/// <summary>A fetter lets the own side have more heroes.</summary>
public readonly record struct PlayerMaxHeroCountChange;
