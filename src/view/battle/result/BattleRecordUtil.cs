using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One side of the running battle, as the server keeps it for the rank lists.</summary>
public static class BattleRecordUtil
{
    public static MsgBattleRecordDetail Of(Player player) =>
        new() { hero = GetOnePlayerHeros(player), statistic = Pack(BattleStatisticComponent.Instance!.GetSide(player.is_mirror)) };

    public static int TenThousandths(float share) => (int)(share * 10000);

    /// <summary>
    /// One entry for each cell with heroes on it. Those in the dungeon count on the cell that they have left, unless others stand there.
    /// </summary>
    public static List<MsgBattleRecordHero> GetOnePlayerHeros(Player player)
    {
        List<Unit> heroes = [.. player.GetAllUnits()];
        return [.. heroes.GroupBy(unit => unit.cell, (cell, stack) =>
        {
            var kind = stack.MinBy(unit => unit.in_dungeon)!.config_id;
            var count = Math.Min(stack.Count(unit => unit.config_id == kind), RoomSystem.StackSize);
            return new MsgBattleRecordHero { config_id = kind, count = count, cell_x = cell.x, cell_y = cell.y };
        })];
    }

    public static MsgBattleRecordeStatistic Pack(BattleStatistic statistic) => new()
    {
        damage = statistic.damage,
        normal_kill = statistic.normal_kill,
        boss_kill = statistic.boss_kill,
        summon_boss_kill = statistic.summon_boss_kill,
        common_summon = statistic.common_summon,
        uncommon_summon = statistic.uncommon_summon,
        rare_summon = statistic.rare_summon,
        legend_summon = statistic.legend_summon,
        mythic_summon = statistic.mythic_summon,
        uncommon_gamble_count = statistic.uncommon_gamble_count,
        uncommon_gamble_success = statistic.uncommon_gamble_success,
        rare_gamble_count = statistic.rare_gamble_count,
        rare_gamble_success = statistic.rare_gamble_success,
        legend_gamble_count = statistic.legend_gamble_count,
        legend_gamble_success = statistic.legend_gamble_success,
        attack_level = statistic.attack_level,
        summon_level = statistic.summon_level,
        mission_complete_count = statistic.mission_complete_count,
    };
}
