using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One side's counters in a record, and what follows from them. Without a record all are 0.</summary>
public sealed class RankRecordStatisticData(MsgBattleRecordeStatistic? record)
{
    public readonly MsgBattleRecordeStatistic counts = record ?? new();

    public int total_kill => counts.normal_kill + counts.boss_kill + counts.summon_boss_kill;
    public float uncommon_gamble_pct => Rate(counts.uncommon_gamble_success, counts.uncommon_gamble_count);
    public float rare_gamble_pct => Rate(counts.rare_gamble_success, counts.rare_gamble_count);
    public float legend_gamble_pct => Rate(counts.legend_gamble_success, counts.legend_gamble_count);

    private static float Rate(int won, int made) => made == 0 ? 0 : (float)won / made;
}
