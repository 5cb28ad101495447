/*
 * Answers a monster's death with up to three kinds of payment: its kill rewards, a bonus for a
 * fast boss kill, and coins from each player's own artifacts. They all go through UpdateMoney, and
 * the two boss cases also raise the statistic score and publish events. Deaths of other units are
 * ignored.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Pays for a kill: every player gets the whole reward, whoever made it and on whichever lane.</summary>
[EventOrder(50)]
public sealed class UnitDead_AddCoin : AEvent<UnitDead>
{
    protected override Task Run(UnitDead args)
    {
        var dead = args.to_unit;
        if (dead.monster is not { } monster) return Task.CompletedTask;

        var rewards = monster.kill_rewards ?? [];
        var reason = monster.monster_type == MonsterType.Normal ? MoneyChangeReason.KillMonsterAward : MoneyChangeReason.KillBossAward;
        for (var i = 0; i < rewards.Count; i++)
        {
            PayAll(rewards[i], reason, dead);
            if (monster.monster_type != MonsterType.Summon) continue;
            EventSystem.Instance.PublishSync(new SummonBossKill(rewards[i]));
            BattleStatisticComponent.Instance?.score += monster.config.hunt_boss_kill_point;
        }

        // The time limit includes its last frame: a boss that entered at frame 100 with 200 frames
        // allowed still counts at frame 300.
        if (IsFastKill(dead) && Room.Instance.boss_fast_kill is { } bonus)
        {
            PayAll(bonus, MoneyChangeReason.KillBossAward, dead);
            BattleStatisticComponent.Instance?.score += monster.config.boss_fast_kill_point;
            EventSystem.Instance.PublishSync(new BossFactKill(rewards, bonus, dead.in_dungeon));
        }

        foreach (var player in Room.Instance.players)
        {
            // There is no test for 0, so UpdateMoney publishes its events even when the artifacts
            // give nothing.
            var coins = player.GetArtifactFloatKey(ArtifactStoredKeyType.KillingCoin);
            player.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Add, coins, MoneyChangeReason.ArtifactKillingCoin);
        }
        return Task.CompletedTask;
    }

    /// <summary>Only the last boss of a wave counts. It is still among the bosses while its death is announced.</summary>
    private static bool IsFastKill(Unit dead) =>
        dead.GetComponent<UnitSummonFrame>() is { } entered
        && UnitComponent.Instance.boss_count <= 1
        && Room.Instance.frame <= entered.frame + Room.Instance.boss_kill_fast_frames;

    private static void PayAll(InGameMoneyParam reward, MoneyChangeReason reason, Unit dead)
    {
        // The amount is worked out per player, so a Summon2Coin reward differs with each one's
        // summon_times.
        foreach (var player in Room.Instance.players) player.UpdateMoney(reward, DataSyncType.Add, reason, dead);
    }
}
