using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>The room stands complete. The battle begins when all handlers have finished.</summary>
public readonly record struct RoomCreate(Room room);

/// <summary>An online battle has replayed the frames that it missed.</summary>
public readonly record struct RoomFrameReloadFinish;

/// <summary>A frame step has passed, also one in which the room was paused.</summary>
public readonly record struct BattleTickEvent(int frame);

public readonly record struct TimeScaleChanged(bool speed_up);

/// <summary>Comes before the new wave is stored. An id is -1 where there is no wave.</summary>
public readonly record struct BattleWaveIDChange(int old_id, int new_id);

/// <summary><paramref name="count"/> is the new wave's index, -1 before the first.</summary>
public readonly record struct BattleWaveCountChange(int count, int max);

/// <summary>The stage's countdown has reached a whole second.</summary>
public readonly record struct BattleWaveFrameChange(BattleWaveStage stage, int frame);

public readonly record struct BattleWaveStageChange(BattleWaveStage old_stage, BattleWaveStage new_stage);

public readonly record struct MonsterCountChange(int count);

/// <summary>Comes once for each reward of a hunted boss.</summary>
public readonly record struct SummonBossKill(InGameMoneyParam money);

/// <summary>A boss has died fast enough for the bonus.</summary>
public readonly record struct BossFactKill(IReadOnlyList<InGameMoneyParam>? kill_money, InGameMoneyParam? fast_money, bool in_dungeon);

/// <summary>
/// Comes once for each rewarded side; <paramref name="extra_rewards"/> is null for the mirror. Both lists have an entry for each boss
/// of the series, in which this one is at <paramref name="index"/>.
/// </summary>
public readonly record struct InGameBossDead(
    int monster_id, IReadOnlyList<InGameMoneyParam> kill_rewards, IReadOnlyList<InGameMoneyParam>? extra_rewards, int index);

/// <summary>Heroes have left the dungeon.</summary>
public readonly record struct InGameMoveOut;
