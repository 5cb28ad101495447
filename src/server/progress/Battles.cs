using static Zanpari.Model.MissionConditionType;

namespace Zanpari.Server;

/// <summary>What the ends of chapters and adventures have in common.</summary>
public static class Battles
{
    /// <summary>Won or lost, in any mode. Many features appear by this number.</summary>
    public static long Fought(Player player) => Counters.Value(player, MissionCondition.Battle_Main);

    /// <summary>What a battle is worth, as the finish window lists it.</summary>
    public static ThingParam[] EndRewards(int room_cfg_id, int passed_wave, bool win) =>
        BattleWaveConfigCategory.Instance
            .GetAwardByPassedWave(RoomWith(room_cfg_id, passed_wave).wave_group, passed_wave, win)!.end_rewards;

    /// <summary>Comes after every battle. Battles are counted here and nowhere else, each of them once.</summary>
    [Endpoint(ServerCommon.SERVER_API_ADVENTURE_REPORT_STATISTIC)]
    public static void Report(
        Player player, int room_cfg_id, int passed_wave, bool success, int summon = 0, int kill_monster = 0, int kill_boss = 0,
        int gamble = 0, int summon_rare = 0, int summon_legend = 0, int compose_mythic = 0, int battle_mission_complete = 0,
        int enhance_attack = 0, int enhance_summon_pool = 0, int summon_boss_kill = 0, string battle_key = "")
    {
        var room = RoomWith(room_cfg_id, passed_wave);
        if (!BattleResults.TryAdd(player, BattleReport.Counted, battle_key)) return;
        (MissionConditionType Deed, int Amount)[] deeds =
        [
            (Summon, summon), (KillMonster, kill_monster), (KillBoss, kill_boss), (Gamble, gamble), (SummonRare, summon_rare),
            (SummonLegend, summon_legend), (ComposeMythic, compose_mythic), (BattleMissionComplete, battle_mission_complete),
            (BattleEnhanceAttack, enhance_attack), (BattleEnhanceSummonPool, enhance_summon_pool), (BattleHuntingBoss, summon_boss_kill),
            (room.level == BattleWaveLevel.Adventure ? AdventureBattle : StandaloneBattle, 1), (MissionConditionType.Battle, 1),
        ];
        foreach (var (deed, amount) in deeds)
            if (amount > 0) player.Report(deed, amount);

        if (success) player.Report(PassBattle, sub_key: room.id);
        for (var (deed, wave) = (PassBattleWave20, 20); deed <= PassBattleWave80 && wave <= passed_wave; deed++, wave += 10)
            player.Report(deed, sub_key: room.id);
    }

    private static RoomConfig RoomWith(int room_cfg_id, int wave) =>
        RoomConfigCategory.Instance.Get(room_cfg_id) is { } room && wave <= BattleWaveConfigCategory.Instance.GetMaxWaveIdx(room.wave_group)
            ? room
            : throw Refuse.Invalid();
}
