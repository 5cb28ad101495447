using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Shows how a battle has ended: why it was lost, and then the result. It stops when the battle is left meanwhile.</summary>
[EventOrder(110)]
public sealed class BattleWaveStageChange_FinishBattale : ABattleEndEvent
{
    private const int ChapterResultMs = 2000;

    protected override async Task Run(Room room, BattleWaveStage stage)
    {
        var page = UIBattlePage.Instance!;
        var shown = page.ui.token;
        var waves = room.GetComponent<BattleWaveComponent>();
        var success = stage == BattleWaveStage.Success;
        var passed_wave = waves.GetPassedWave();
        var ladder = CooperationRankComponent.Instance;
        var share = BattleStatisticComponent.Instance!.PlayerContributionPct();
        var before_score = ladder.score;
        // The battle counts for who leaves under the banner, too.
        var climb = room.level == BattleWaveLevel.Standalone ? Task.CompletedTask : ladder.CooperationRankUpdate(
            room.battle_id, AdventureConfigCategory.Instance.GetConfigByRoomCfgId(room.room_id)!.id, passed_wave,
            BattleRecordUtil.TenThousandths(share));

        // No push tells of the pass experience that the battle brings: home has to ask again.
        BattlePassComponent.Instance.initialize = false;
        page.CloseHeroPanels();
        AudioComponent.Play(SoundType.ingame_result_end);
        if (success) AudioComponent.Play(SoundType.ingame_result_popup_clear);
        await (stage switch
        {
            BattleWaveStage.MaxMonsterFailed => ShowBanner<UIBattleMaxCountFinishWindow>(),
            BattleWaveStage.BossTimeoutFailed => ShowBanner<UIBattleBossFinishWindow>(new OpenParamInt(waves.cur_config.monster_id)),
            BattleWaveStage.InGameTimeoutFailed => ShowBanner<UIBattleDungeonFinishWindow>(),
            _ => Task.CompletedTask,
        });
        if (shown.IsCancellationRequested) return;
        await (room.level == BattleWaveLevel.Standalone ? ShowChapter() : ShowAdventure());

        async Task ShowChapter()
        {
            await Wait.Milliseconds(ChapterResultMs, shown);
            await ShowResult<UIBattleStandaloneFinishWindow>(
                new UIBattleStandaloneFinishWindow.OpenParam(passed_wave, room.room_id, success));
        }

        async Task ShowAdventure()
        {
            await NetworkHelper.WaitForResult(climb);
            if (HasLeft()) return;
            await ShowResult<UIBattleFinishWindow>(new UIBattleFinishWindow.OpenParam(
                success, room.wave_group, passed_wave, [.. room.players.Select(player => player.info)], share, before_score, ladder.score));
        }

        // A result has no way to close but with the page, and a page that is leaving closes only the windows that are there already.
        async Task ShowResult<T>(IUIParam param) where T : Entity
        {
            if (HasLeft()) return;
            var result = await UIComponent.Instance.Open<T>(param);
            if (HasLeft()) await UIComponent.Instance.Close(result.ui);
        }

        bool HasLeft() => shown.IsCancellationRequested || !UIComponent.Instance.TakesTaps(page.ui);
    }

    private static async Task ShowBanner<T>(IUIParam? param = null) where T : Entity
    {
        AudioComponent.Play(SoundType.ingame_result_popup_fail);
        if (await UIComponent.Instance.Open<T>(param) is not { IsDisposed: false } banner) return;
        await banner.ui.gameobject.Get<Animator>()!.PlayToEnd("Show", banner.ui.token);
        await UIComponent.Instance.Close(banner.ui);
    }
}
