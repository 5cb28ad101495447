/*
 * Checks the lasting changes that surround a fight: who receives them, how they grow and whether
 * they are taken back. Tests usually place heroes by config id on the side of Me or Partner, cause
 * a change such as a loss, a stage or a payment, and read numerics or limits. Many compare the
 * partner's hero with the same hero of the own side to show where a bonus stops. Expected amounts
 * come from the config tables where possible, so that tuning a table does not break a test;
 * Trainer prepares the component for the last three.
 */
using Xunit;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

/// <summary>Halos, fetters, artifacts, talents, skins and the trainer.</summary>
public sealed class ModifierTests : SkillWorld
{
    [Fact]
    public void A_halo_reaches_later_monsters_too_and_leaves_with_its_hero()
    {
        var hero = Caster();
        // It begins on an empty road.
        Fire(hero, hero,
            Row(new SkillEffectHaloConfig { target_type = HaloTargetType.Monster, numeric_type = NumericType.TurtleBase, value = 70 }));
        var monster = Dummy();
        Assert.Equal(70, monster.numeric[NumericType.Turtle]);
        UnitFactory.Destroy(hero);
        // Tuple elements are evaluated from left to right, so the second Dummy enters after the
        // hero has gone and must find no halo either.
        Assert.Equal((0, 0), (monster.numeric[NumericType.Turtle], Dummy().numeric[NumericType.Turtle]));
    }

    [Fact]
    public void A_fetter_follows_its_mythic_hero()
    {
        var fetter = FetterBattleConfigCategory.Instance.Get(1)!;
        // The bonus of each layer is read through its effect id, so bonus[0] belongs to the first
        // layer and bonus[1] to the second.
        var bonus = fetter.effect_layers.Select(layer => FetterEffectNumericConfigCategory.Instance.Get(layer.effect_id)!.value).ToArray();
        var rare = AddHero(3001);
        var partners = AddHero(3001, Partner);
        AddHero(5016);
        // The partner's 3001 is already present, yet the own 5016 counts for the own side alone,
        // as the zero further down confirms.
        Assert.Equal(bonus[0], rare.numeric[NumericType.AttackPct]);
        var third = AddHero(5011);
        AddHero(5016);
        Assert.Equal((bonus[1], 0), (rare.numeric[NumericType.AttackPct], partners.numeric[NumericType.AttackPct]));
        UnitFactory.Destroy(third);
        // Without 5011 the fetter falls to layer 0 and not back to the first bonus, although 3001
        // and both 5016 are still there.
        Assert.Equal((0, 0), (rare.numeric[NumericType.AttackPct], Me.GetComponent<FetterComponent>().GetLayer(1)));
    }

    [Fact]
    public void A_fetter_gives_its_room_for_heroes_once()
    {
        var usual = Me.hero_count_max;
        AddHero(4002);
        AddHero(5009);
        var second = AddHero(5009);
        // Two 5009 raise the limit by one, not by two.
        Assert.Equal(usual + 1, Me.hero_count_max);
        UnitFactory.Destroy(second);
        // The extra place goes as soon as one of the two leaves, even though the other remains.
        Assert.Equal(usual, Me.hero_count_max);
    }

    [Fact]
    public void A_fetter_teaches_its_heroes_a_skill_and_keeps_the_strength_that_two_of_them_had()
    {
        Me.AddArtifactKey(ArtifactStoredKeyType.SpellCritFactor, 1);
        var pupil = AddHero(1001);
        AddHero(5015);
        // The crit is fired before AttackPct is read. With one 5015 the pupil has the strength but
        // gains no speed from the crit, so the skill is not taught yet.
        Assert.Equal((0, 150), (SpeedAfterCrit(), pupil.numeric[NumericType.AttackPct]));
        AddHero(1002);
        var second_egg = AddHero(5015);
        Tick(100);
        Assert.True(SpeedAfterCrit() > 0);
        // The second pair adds the skill and must not replace or double the 150.
        Assert.Equal(150, pupil.numeric[NumericType.AttackPct]);
        UnitFactory.Destroy(second_egg);
        Tick(5 * GameConst.FixUpdate);
        // The helper fires a fresh crit here, so a zero means that the skill is forgotten and that
        // the speed gained earlier is gone too.
        Assert.Equal((0, 0), (SpeedAfterCrit(), pupil.numeric[NumericType.AttackPct]));

        long SpeedAfterCrit()
        {
            // An extra crit of 1000 per mille makes this hit a sure crit, and each call uses a new
            // dummy as its target.
            Fire(pupil, Dummy(), Row(new SkillEffectExtraCritConfig { extra_crit = 1000, effect = Damage(1) }));
            return pupil.numeric[NumericType.AttackFrequencyPct];
        }
    }

    [Fact]
    public void A_growing_fetter_adds_at_each_stage_but_not_at_a_pause()
    {
        var fish = AddHero(2001);
        AddHero(5012);
        Room.stage = BattleWaveStage.NormalSpawn;
        Room.stage = BattleWaveStage.Pause;
        Room.stage = BattleWaveStage.NormalSpawn;
        Room.stage = BattleWaveStage.Prepare;
        // The stage changes four times but two layers result, so pausing and resuming must not
        // count like a full stage.
        Assert.Equal(2, fish.GetComponent<FetterWaveLayer>().layer);
        Assert.True(fish.numeric[NumericType.AttackPct] > 0);
    }

    [Fact]
    public void Artifacts_act_at_their_own_moments()
    {
        const int shoes = 13, trolley = 14, hourglass = 15, receipt = 16, lollipop = 17, peel = 21;
        // All six are owned together, so each check below reads a value that the others should
        // leave alone.
        foreach (var id in new[] { shoes, trolley, hourglass, receipt, lollipop, peel }) Me.AddArtifact(new ArtifactInfo(id, 0, 1));

        var mine = AddHero(5016);
        var partners = AddHero(5016, Partner);
        // The tables hold percent and the numerics per mille, hence the factor 10.
        Assert.Equal((10 * (long)Told(shoes), 0),
            (mine.numeric[NumericType.AttackFrequencyPct], partners.numeric[NumericType.AttackFrequencyPct]));
        Assert.True(partners.numeric[NumericType.AttackBasePct] > 0);

        // One life point makes the next hit a kill, which is the moment that fills the mana.
        var monster = Dummy(hp: 1);
        Assert.Equal(-10 * Told(peel), monster.numeric[NumericType.MoveSpeedPct]);
        Fire(mine, monster, Damage(1000));
        Assert.Equal(1000 * Told(lollipop), mine.numeric[NumericType.Mp]);

        var coins = Me.GetMoneyCount(InGameMoneyType.Coin);
        // The sale itself is worth 0 coins, so the whole gain comes from the artifact.
        EventSystem.Instance.PublishSync(new SellHero(Me, new InGameCoinParam(0)));
        Assert.Equal(coins + Told(trolley), Me.GetMoneyCount(InGameMoneyType.Coin));

        foreach (var success in new[] { true, false })
            EventSystem.Instance.PublishSync(new GambleStatistic(Me, success, UnitRare.Rare, InGameMoneyType.Chip, 2, null));
        // A won and a lost gamble of 2 chips are published, but the share is paid for one of them:
        // with 50 percent it would be 2 * 50 / 100 = 1 chip. The tolerance allows for fractional
        // amounts.
        Assert.Equal(2 * Told(receipt) / 100, Me.GetMoneyCount(InGameMoneyType.Chip), 0.001);

        // Setting the frame by hand brings the moment of the round within two ticks instead of a
        // long wait.
        Waves.round_frame = 1;
        Tick(2);
        Assert.Equal(10 * Told(hourglass), Me.GetArtifactKey(ArtifactStoredKeyType.SkillChance), 0.001);

        // Reads the table at star 0, the grade at which the artifacts are given above.
        static float Told(int artifact) => ArtifactStarLevelConfigCategory.Instance.Get(artifact, 0)!.value0;
    }

    [Fact]
    public void Talents_and_owned_skins_help_only_their_own_side()
    {
        // The room starts anew for a player with talents and a skin; the owned heroes are read
        // from the old Me before it is replaced.
        StartEmpty(me: new PlayerInfo("me", "me", 1, "", Me.owned_hero, talent_level: 4, owned_heroskin: [300701]));
        var mine = AddHero(3007);
        var partners = AddHero(3007, Partner);
        Assert.True(mine.numeric[NumericType.AttackBaseAdd] > 0 && mine.numeric[NumericType.AttackPct] > 0);
        Assert.Equal((0, 0), (partners.numeric[NumericType.AttackBaseAdd], partners.numeric[NumericType.AttackPct]));
        // The skin belongs to 3007, so another hero of the same player gets no AttackPct from it.
        Assert.Equal((0, 0), (mine.numeric[NumericType.AttackFrequencyPct], AddHero(3001).numeric[NumericType.AttackPct]));
        // The talent weakens monsters on the own lane, which shows as a lower defence than on the
        // partner's.
        Assert.True(AddMonster().numeric[NumericType.Defence] < AddMonster(lane: Partner).numeric[NumericType.Defence]);
        Assert.Equal(1000, Me.GetArtifactKey(ArtifactStoredKeyType.MonsterCount));
    }

    [Fact]
    public void The_outfit_strengthens_electric_heroes_every_few_waves()
    {
        var trainer = Trainer();
        var electric = AddHero(3007);
        var other = AddHero(3001);
        var before = electric.numeric[NumericType.AttackBase];
        var others = other.numeric[NumericType.AttackBase];
        // The loop stops one call short of the third period, so the bonus comes exactly twice:
        // with a period of 4 waves there are 11 calls and it falls on the 4th and the 8th.
        for (var wave = 1; wave < 3 * trainer.skin_config!.wave; wave++) trainer.WaveChanged();
        Assert.Equal((before + 2 * trainer.skin_config.atk, others),
            (electric.numeric[NumericType.AttackBase], other.numeric[NumericType.AttackBase]));
    }

    [Fact]
    public void The_ball_summons_for_what_is_spent_up_to_its_limit()
    {
        var ball = Trainer().ball_config!;
        Me.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Add, 100_000, MoneyChangeReason.Skill);
        // One coin short of the price gives nothing, and the next single coin completes it, so
        // spending adds up over several payments.
        Spend(ball.coin - 1);
        Assert.Equal(0, Units.hero_count);
        Spend(1);
        Assert.Equal(1, Units.GetHeroCount(false, ball.hero_id));
        // Ten more full prices are meant to exceed max_count, so the limit and not the money ends
        // the summoning.
        for (var i = 0; i < 10; i++) Spend(ball.coin);
        Assert.Equal(ball.max_count, Units.hero_count);

        static void Spend(int coins) => Me.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Reduce, coins, MoneyChangeReason.EnchanceCost);
    }

    [Fact]
    public void The_ball_leaves_the_last_place_to_the_summon_that_set_it_off()
    {
        var trainer = Trainer();
        // One unit below the threshold, the cost of the next summon is enough to set off the ball.
        trainer.ball_changed_value = trainer.ball_max_value - 1;
        while (Units.hero_count < Me.hero_count_max - 1) AddHero(1001);
        // One place is free and both the paid summon and the ball want it; the result must not be
        // null, so the paid hero gets it.
        Assert.NotNull(Me.SummonHero(Me.owned_hero[3001]));
        // The ball counts as triggered even though it could not place a hero, and the total stays
        // at the limit.
        Assert.Equal((1, Me.hero_count_max), (trainer.ball_triggered_times, Units.hero_count));
    }

    /// <summary>
    /// Call this before spending or changing waves, since Init sets the skin and ball configs that
    /// the tests read.
    /// </summary>
    private static LeadingComponent Trainer()
    {
        var trainer = Me.GetComponent<LeadingComponent>();
        trainer.Init(main_skin_id: 1, main_skin_level: 1, sprite_ball_id: 1, sprite_ball_level: 1);
        return trainer;
    }
}
