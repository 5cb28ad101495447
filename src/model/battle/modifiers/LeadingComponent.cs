/*
 * Counts waves and spending for a player's trainer and fires the matching bonus when a counter is
 * full. Init picks both configs and must run first, since without a config either half does
 * nothing. After that three events drive it: a new wave leads to WaveChanged, while reduced money
 * and gambles of Rare or better both lead to BallValueChanged.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// The trainer in a battle: the outfit strengthens electric heroes every few waves, the ball summons a hero for what is spent.
/// </summary>
public sealed class LeadingComponent : Entity
{
    public TrainerSkinSkillConfig? skin_config;
    public SpriteBallSkillConfig? ball_config;

    /// <summary>Waves since the outfit last fired.</summary>
    public int skin_changed_wave;

    /// <summary>What has been spent towards the ball's next summon, and what that takes.</summary>
    public int ball_changed_value;
    public int ball_max_value;

    public int ball_triggered_times;

    public bool is_mirror => GetParent<Player>().is_mirror;
}

public static class LeadingComponentSystem
{
    public static void Init(this LeadingComponent self, int main_skin_id, int main_skin_level, int sprite_ball_id, int sprite_ball_level)
    {
        self.skin_config = TrainerSkinSkillConfigCategory.Instance.Get(main_skin_id, main_skin_level);
        self.ball_config = SpriteBallStarLevelConfigCategory.Instance.Get(sprite_ball_id, sprite_ball_level)?.ball_skill_id_ref;
        // The first price above 0 in the order coin, gamble, chip sets the goal: coin 0 and gamble
        // 10 give 10.
        self.ball_max_value = self.ball_config switch
        {
            null => 0,
            { coin: > 0 } ball => ball.coin,
            { gamble: > 0 } ball => ball.gamble,
            var ball => ball.chip,
        };
        self.skin_changed_wave = self.ball_changed_value = self.ball_triggered_times = 0;
    }

    public static void WaveChanged(this LeadingComponent self)
    {
        // With wave 3 the counter goes to 1 and 2 and returns; at 3 it fires and starts again from
        // 0.
        if (self.skin_config is not { } skin || ++self.skin_changed_wave < skin.wave) return;
        self.skin_changed_wave = 0;
        foreach (var hero in SkillUnits.HeroesOf(self.is_mirror))
            if (hero.duty == BattleUnitDuty.Electricity) hero.AddAttribute(NumericType.AttackBase, skin.atk);
        EventSystem.Instance.PublishSync(new LeadingSkinTriggered(self.is_mirror, skin));
    }

    /// <param name="money_type">None counts gambles.</param>
    public static void BallValueChanged(this LeadingComponent self, int count, InGameMoneyType money_type)
    {
        // After max_count summons nothing is counted any more.
        if (self.ball_config is not { } ball || self.ball_triggered_times >= ball.max_count) return;
        // A kind of spending that the ball has no price for comes out as 0 and leaves the progress
        // untouched.
        var counted = money_type switch
        {
            InGameMoneyType.Coin => ball.coin,
            InGameMoneyType.Chip => ball.chip,
            InGameMoneyType.None => ball.gamble,
            _ => 0,
        };
        if (counted < 1 || (self.ball_changed_value += count) < self.ball_max_value) return;

        // What goes beyond the goal is dropped: 90 of 100 plus 30 makes one summon and leaves 0.
        // Clearing before SummonHero lets spending raised within it count towards the next.
        self.ball_changed_value = 0;
        self.ball_triggered_times++;
        self.GetParent<Player>().SummonHero(ball.hero_id, true);
        EventSystem.Instance.PublishSync(new LeadingBallTriggered(self.is_mirror, ball));
    }
}

[EventOrder(10)]
public sealed class WaveChanged_TriggerLeading : AEvent<BattleWaveIDChange>
{
    protected override Task Run(BattleWaveIDChange args)
    {
        foreach (var player in Room.Instance.players) player.GetComponent<LeadingComponent>()?.WaveChanged();
        return Task.CompletedTask;
    }
}

[EventOrder(10)]
public sealed class MoneyChanged_TriggerLeading : AEvent<InGameMoneyChange>
{
    protected override Task Run(InGameMoneyChange args)
    {
        if (args.sync_type == DataSyncType.Reduce)
            args.player.GetComponent<LeadingComponent>()?.BallValueChanged((int)args.count, args.money_type);
        return Task.CompletedTask;
    }
}

[EventOrder(40)]
public sealed class Gamble_TriggerLeading : AEvent<GambleStatistic>
{
    protected override Task Run(GambleStatistic args)
    {
        // Each such gamble counts as 1, whatever it cost.
        if (args.rare >= UnitRare.Rare) args.player.GetComponent<LeadingComponent>()?.BallValueChanged(1, InGameMoneyType.None);
        return Task.CompletedTask;
    }
}
