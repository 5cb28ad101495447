/*
 * Submits the outcome of a finished battle in one of two forms, chosen by the room's level. A
 * standalone battle goes to StandaloneComponent with the player's record alone; another goes to
 * AdventureComponent with a record for the player and one for the partner. BattleRecordUtil builds
 * the records, and Record adds the uid and share that a pair needs.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Reports a battle with the records of those who fought it. From here on it counts, whatever ends the game.</summary>
[EventOrder(130)]
public sealed class BattleWaveStageChange_Settlement : ABattleEndEvent
{
    protected override Task Run(Room room, BattleWaveStage stage)
    {
        var statistics = BattleStatisticComponent.Instance!;
        var passed_wave = room.GetComponent<BattleWaveComponent>().GetPassedWave();
        if (room.level == BattleWaveLevel.Standalone)
        {
            TADataSubmitUtils.SendGuankaLevel(room.room_id, passed_wave);
            // The task is stored as well as returned, because UIBattleStandaloneFinishWindow
            // awaits the same one to learn how the settlement went.
            return StandaloneComponent.Instance.settlement = StandaloneComponent.Instance.Settlement(
                room.room_id, passed_wave, stage == BattleWaveStage.Success, statistics.GetScore(), "standalone",
                new MsgBattleRecordDetailList { list = [BattleRecordUtil.Of(PlayerCurrent.player)] }, room.battle_id);
        }
        if (room.players.LastOrDefault(player => player.is_mirror) is not { info: var info } partner) return Task.CompletedTask;

        var share = statistics.PlayerContributionPct();
        // Each share is cut to whole ten-thousandths by itself: a third gives 3333 and 6666, so
        // the two may add up to 9999.
        var records = new MsgBattleRecordDetailList { list = [Record(PlayerCurrent.player, share), Record(partner, 1 - share)] };
        // All computer players have one uid. The time keeps their teams apart in the rank list.
        var (another_uid, ai_info) =
            info.is_ai ? ($"{info.uid}_{TimeUtil.Now()}", $"{info.name}|{info.level}|{info.icon}") : (info.uid, "");
        return AdventureComponent.Instance.AdventureEnd(
            room.battle_id, another_uid, AdventureConfigCategory.Instance.GetConfigByRoomCfgId(room.room_id)!.id, passed_wave,
            statistics.GetScore(), ai_info, records, stage == BattleWaveStage.Success);
    }

    private static MsgBattleRecordDetail Record(Player player, float share)
    {
        var record = BattleRecordUtil.Of(player);
        record.uid = player.info.uid;
        record.percent = BattleRecordUtil.TenThousandths(share);
        return record;
    }
}
