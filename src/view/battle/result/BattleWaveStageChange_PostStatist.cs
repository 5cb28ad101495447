/*
 * Sends the player's counters to the server once a battle on the screen has ended, and posts a
 * battle_over event if there was a partner. ABattleEndEvent calls Run with the room and its final
 * stage. Run first gathers what the event needs, then awaits the report, and posts the event last.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Tells the server what the player has done in a battle. His missions count by it.</summary>
[EventOrder(120)]
public sealed class BattleWaveStageChange_PostStatist : ABattleEndEvent
{
    /// <summary>"1001:2|1005:1".</summary>
    public static string EncodeDictionary<TKey, TValue>(IReadOnlyDictionary<TKey, TValue>? entries) =>
        string.Join('|', entries?.Select(entry => $"{entry.Key}:{entry.Value}") ?? []);

    protected override async Task Run(Room room, BattleWaveStage stage)
    {
        var statistics = BattleStatisticComponent.Instance!;
        var own = statistics.player;
        var other = statistics.mirror;
        var waves = room.GetComponent<BattleWaveComponent>();
        // The room may be gone when the server has answered.
        var partner = room.players.FirstOrDefault(player => player.is_mirror);
        // Stays null without a partner: the report below still goes out, but no event follows it.
        // output_percentage is a whole number: 300 damage against 100 gives 30000 / 400 = 75. With
        // no damage on either side the divisor is 1 and the result 0.
        var battle_over = partner == null ? null : new Dictionary<string, object?>
        {
            ["battle_mode"] = room.param.type,
            ["battle_type"] = room.level,
            ["guanka_level"] = waves.cur_wave_index,
            ["output_percentage"] = 100 * own.damage / Math.Max(own.damage + other.damage, 1),
            ["opponent_id"] = partner.info.uid,
            ["opponent_levlel"] = partner.info.level,
        };

        // The kill, summon and gamble counters are the player's own, except summon_boss_kill,
        // which adds up both sides.
        await AdventureCommand.ReportStatistic(room.battle_id, ParamUtils.PackHttpParams().With(
            ("summon", own.total_summon), ("kill_monster", own.normal_kill), ("kill_boss", own.boss_kill), ("gamble", own.total_gamble),
            ("summon_rare", own.rare_summon), ("summon_legend", own.legend_summon), ("compose_mythic", own.mythic_summon),
            ("battle_mission_complete", own.mission_complete_count), ("enhance_attack", own.attack_level),
            ("enhance_summon_pool", own.summon_level), ("summon_boss_kill", own.summon_boss_kill + other.summon_boss_kill),
            ("mythic_hero_times", EncodeDictionary(own.mythic_hero_times)), ("contribution_percent", statistics.PlayerContributionPct()),
            ("passed_wave", waves.GetPassedWave()), ("room_cfg_id", room.room_id),
            ("success", stage == BattleWaveStage.Success ? 1 : 0)));
        if (battle_over != null) U8SDKManager.PostTAEvent("battle_over", battle_over);
    }
}
