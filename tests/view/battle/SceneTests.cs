/*
 * Checks that units are drawn as the model says, and that the drawing does not reach back into the
 * model. A test sets up a room, adds units, changes them through requests, events or their
 * numerics, and moves on with Tick in frames or Play in seconds. The result is read from the
 * nodes, by way of ModelOf for one unit and Shown for the number of nodes of an effect. DelayLoads
 * makes resources come late, to see that swaps and departures cope with loads still under way.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Model.Tests;

namespace Zanpari.View.Tests;

public sealed class SceneTests : SceneWorld
{
    private const int Bobo = 5009, Yina = 5012, Egg = 5015;

    private static int Common => HeroConfigCategory.Instance.GetRareToCidConfigs(UnitRare.Common)[0];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_battle_is_the_same_in_every_frame_with_and_without_the_view(bool slow_loads)
    {
        if (slow_loads) DelayLoads();
        var seen = Hashes(with_view: true);
        // From here on the view hears no events of the battle, which is why the run with the view
        // has to come first.
        EventSystem.Instance.BanEventAssembly(typeof(Global).Assembly.ManifestModule.Name);
        Assert.Equal(seen, Hashes(with_view: false));

        List<int> Hashes(bool with_view)
        {
            Start(DungeonRoom, Accounts.Plain("a", star: AllSkills, is_ai: true), Accounts.Plain("b", is_ai: true));
            foreach (var hero in HeroConfigCategory.Instance.GetAll().Values.Where(hero => hero.rare == UnitRare.Mythic).Take(12))
                AddHero(hero.id, star: AllSkills);
            var hashes = new List<int>();
            for (var frame = 0; frame < 1500; frame++)
            {
                Tick();
                // One hash a frame, so the index of the first difference tells the frame where the
                // runs part. The random draw is part of it, because a view that took a number from
                // the battle's generator would shift the draws that follow. HashCode is seeded per
                // process, so the hashes can be compared only within one run of the tests.
                var hash = HashCode.Combine(Room.frame, Room.unit_idx_generator, Room.Random(int.MaxValue, "hash"), Me.summon_times);
                foreach (var unit in UnitComponent.Instance.GetAll())
                    hash = HashCode.Combine(hash, unit.idx, unit.pos, unit.numeric[NumericType.Hp], unit.numeric[NumericType.Mp]);
                hashes.Add(hash);
            }

            // Makes sure that the two runs really differ: units are drawn in the first and not in
            // the second.
            Assert.Equal(with_view, Shown("RoleUnit") > 0);
            return hashes;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Leaving_in_the_middle_of_a_fight_leaves_nothing_behind(bool slow_loads)
    {
        if (slow_loads) DelayLoads();
        // It is made by the first skill, and serves all battles.
        _ = SkillEffectComponent.Instance;
        var entities = new HashSet<int>();
        for (var battle = 0; battle < 20; battle++)
        {
            Start(me: Accounts.Plain("Mia", is_ai: true), seed: (uint)battle);
            AddHero(Bobo, new Vector2Int(1, 1));
            // The battles stop at different points, from 90 to 223 ticks in and 0 to 4 ticks after
            // a summon, so that they are left with different effects and loads under way.
            Tick(90 + 7 * battle);
            _ = Me.SummonHero_Send();
            Tick(battle % 5);
            Leave();
            Assert.Equal(0, Global.root.ChildCount);
            Tick(3);
            // Taken after each battle and compared at the end: one entity left behind by a battle
            // would give the set a second value.
            entities.Add(EventSystem.Instance.entity_count);
        }

        Tick(90);
        Assert.Single(entities);
        Assert.Equal(0, Global.root.ChildCount);
    }

    [Fact]
    public void A_replay_shows_nothing_until_its_end_and_then_the_present_state()
    {
        StartEmpty();
        var early = AddMonster(level: 50);
        // While this is set the model goes on and the view stands still: late gets no model, and
        // the bar of early stays full although its health falls to a quarter.
        Adapter.Reloading = true;
        var late = AddMonster(level: 50);
        foreach (var monster in new[] { early, late })
            monster.numeric.Set(NumericType.HpBase, monster.numeric[NumericType.MaxHp] / 4, true);
        var thorn = SkillEffectBuffOverlayConfigCategory.Instance.GetAll().Values.First(static row => row.slot_param != null);
        new SkillEffectParam(AddHero(Common), late, 0, 0, SkillEffectSource.Skill, SkillEffectSource.Skill).Fire(thorn.id);
        Assert.Null(ModelOf(late));
        Assert.Equal(1, Progress(early));

        Adapter.Reloading = false;
        // The end of the reload draws both monsters as they are now, the quarter of health and the
        // lasting effect included. That effect must still end with its buff.
        EventSystem.Instance.PublishSync(new RoomFrameReloadFinish());
        Assert.All([early, late], monster => Assert.Equal(0.25, Progress(monster), 0.01));
        Assert.Equal(1, Count(ModelOf(late)!, static node => node.Name == "RoleLasting"));
        Tick(thorn.buff_param.duration + 1);
        Assert.Equal(0, Shown("RoleLasting"));

        static float Progress(Unit unit) => unit.GetComponent<BarComponent>().bar!._bar.LocalScale.X;
    }

    [Fact]
    public void A_common_monster_shows_its_bar_only_while_it_is_hurt()
    {
        StartEmpty();
        var (common, boss) = (AddMonster(), AddMonster(MonsterType.Boss));
        Assert.Equal((false, true), (HasBar(common), HasBar(boss)));
        common.numeric.Set(NumericType.HpBase, common.numeric[NumericType.MaxHp] - 1, true);
        Assert.True(HasBar(common));
        common.numeric.Set(NumericType.HpBase, common.numeric[NumericType.MaxHp], true);
        Assert.False(HasBar(common));

        static bool HasBar(Unit unit) => unit.GetComponent<BarComponent>().bar!._bar.ActiveInHierarchy;
    }

    [Theory]
    [InlineData(MonsterType.Normal, null, 0)]
    [InlineData(MonsterType.Summon, "7", 1)]
    [InlineData(MonsterType.Boss, "3", 0)]
    public void Bosses_show_their_health_and_their_own_clock(MonsterType type, string? seconds, int arrivals)
    {
        StartEmpty();
        var monster = AddMonster(type);
        // At 30 frames a second, rounded down, 95 / 30 gives 3 for the boss, which follows the
        // round, and 239 / 30 gives 7 for the summoned one, which follows cur_boss_live_frames. A
        // normal monster has neither clock nor figure.
        Room.GetComponent<BattleWaveComponent>().round_frame = 95;
        Me.cur_boss_live_frames = 239;
        monster.numeric.Set(NumericType.HpBase, 100, true);
        Frame();

        Assert.Equal(seconds, monster.GetComponent<BossCountdown>()?.tmp!.Value);
        Assert.Equal(seconds == null ? "" : "100", monster.GetComponent<BarComponent>().bar!._text.Value);
        Assert.Equal(arrivals, Shown("BossSpawn"));
        Assert.Equal(-monster.scale, ModelOf(monster)!.Child(0).LocalScale.X);
    }

    [Fact]
    public void Heroes_shrink_to_share_a_cell_and_a_boss_stands_before_the_crowd()
    {
        StartEmpty();
        var hero = AddHero(1001);
        var boss = AddMonster(MonsterType.Boss, level: 200);
        Tick(30);
        var alone = Body(hero).Node.LocalScale.Y;
        var second = AddHero(1001);
        var follower = AddMonster(level: 200);
        Tick(5);
        Assert.True(Body(hero).Node.LocalScale.Y < alone);
        Assert.Equal(Body(hero).Node.LocalScale, Body(second).Node.LocalScale);
        // The follower stands lower on the map than the boss and is drawn behind it all the same.
        Assert.True(follower.pos.y < boss.pos.y && Body(follower).SortingOrder < Body(boss).SortingOrder);

        _ = Me.SellHero_Send(second.idx);
        Tick(3);
        Assert.Equal(alone, Body(hero).Node.LocalScale.Y);

        static SpriteRenderer Body(Unit unit) => ModelOf(unit)!.Get<UnitPropertyBinder>()!.animator.Renderer;
    }

    [Fact]
    public void A_failed_hatching_shows_where_the_egg_stood_for_a_second()
    {
        StartEmpty();
        EventSystem.Instance.PublishSync(new GuGuDanLevelUpFailed(new TSVector(1, -2, 0), Me, 5015));
        Tick(5);
        Assert.Equal(new Vector3(1, -2, 0), Global.root.Find("RoleHit")!.Position);
        // 35 ticks in all, a little more than the second for which it is to be seen.
        Tick(30);
        Assert.Equal(0, Shown("RoleHit"));
    }

    [Fact]
    public void A_tick_listener_hears_every_frame_while_it_is_registered()
    {
        StartEmpty();
        var counter = new TickCounter();
        BattleTickListenerManager.Regist(counter);
        Tick(3);
        BattleTickListenerManager.Unregist(counter);
        Tick(2);
        Assert.Equal(3, counter.Ticks);
    }

    private sealed class TickCounter : IBattleTickListener
    {
        public int Ticks { get; private set; }

        public void OnTick() => Ticks++;
    }

    [Fact]
    public void Three_alike_are_outlined_until_one_leaves()
    {
        StartEmpty();
        Unit[] heroes = [AddHero(Common), AddHero(Common)];
        Tick(10);
        Assert.DoesNotContain(heroes, IsOutlined);

        heroes = [.. heroes, AddHero(Common)];
        Tick(10);
        Assert.All(heroes, hero => Assert.True(IsOutlined(hero)));

        _ = Me.SellHero_Send(heroes[2].idx);
        Tick(2);
        Assert.DoesNotContain(heroes[..2], IsOutlined);

        static bool IsOutlined(Unit unit) => ModelOf(unit)!.Find("Anchor/Animation/outline")!.ActiveInHierarchy;
    }

    /// <summary>
    /// The rows give a motion with the state and the attack number expected of it. Two attack flags
    /// at once fit no single attack and leave the hero idle with attack 0.
    /// </summary>
    [Theory]
    [InlineData(MotionType.Normal_2, AnimState.Attack, 1)]
    [InlineData(MotionType.Skill_3, AnimState.Attack, 4)]
    [InlineData(MotionType.Ultra_1, AnimState.Attack, 6)]
    [InlineData(MotionType.Normal_1 | MotionType.Normal_2, AnimState.Idle, 0)]
    [InlineData(MotionType.Walk, AnimState.Walk, 0)]
    public void A_motion_shows_the_hidden_hero_and_sets_its_drivers(MotionType motion, AnimState state, int attack)
    {
        StartEmpty();
        var animator = AddHero(Common).GetComponent<AnimatorComponent>();
        var player = animator.animator!;
        // The player is inactive until the first motion, and Play has to switch it on.
        Assert.False(player.Node.Active);

        animator.Play(motion);
        Assert.Equal((true, (int)state, attack), (player.Node.Active, player.Get(AnimDriver.State), player.Get(AnimDriver.AttackId)));
    }

    [Fact]
    public void A_swapped_model_keeps_place_size_bar_and_badge()
    {
        StartEmpty();
        DelayLoads();
        var hero = AddHero(Bobo, star: AllSkills);
        Tick(10);
        hero.scale = 1.5f;
        // The second level comes while the badge is still loading.
        EventSystem.Instance.PublishSync(new BaseballKidLevelChange(hero, 0, 1));
        EventSystem.Instance.PublishSync(new BaseballKidLevelChange(hero, 1, 3));
        Tick(3);

        // Swaps the drawing of a unit that is already on the map. The model has to be looked up
        // after this, and place, size, health bar and badge must have come over to it; the badge
        // shows the later level, +3.
        Finish(hero.GetComponent<GameObjectComponent>().ReInstantiate("mammoth", Global.root, ResGroupType.Hero));
        var model = ModelOf(hero)!;
        Assert.Equal(("mammoth", 1.5f), (hero.GetComponent<AnimatorComponent>().animator!.Sprite!.Name, model.Child(0).LocalScale.Y));
        Assert.Equal(hero.view_pos.ToVector(), model.Position);
        Assert.NotNull(model.GetBelow<HealthBar>(hidden: false));
        Assert.Equal("+3", model.GetBelow<Text>(hidden: false)?.Value);
    }

    [Theory]
    [InlineData(0, false, 1.2, 0, 0.1)]
    [InlineData(Yina, false, 1.2, 0, 0.1)]
    [InlineData(Bobo, false, 2, 35, 42)]
    [InlineData(Yina, true, 0.5, 1, 3)]
    public void The_killer_decides_how_a_victim_goes(int killer, bool is_hero, double seconds, double least_way, double most_way)
    {
        StartEmpty();
        var from = AddHero(killer == 0 ? Common : killer, new Vector2Int(3, 2));
        var victim = is_hero ? AddHero(Common, new Vector2Int(1, 2)) : AddMonster();
        var model = ModelOf(victim)!;
        var start = model.Position;
        // The victim is destroyed right after its death has begun, so the model is fetched
        // beforehand: it has to outlive its unit while the death plays.
        var death = SpecialHeroDeadComponent.Instance.Play(from, victim);
        UnitFactory.Destroy(victim);

        // Looks 0.1 seconds before the end, when the model must still be there, and 0.2 after it,
        // when it must be gone. For the row with 2 seconds that is at 1.9 and 2.2.
        Play(seconds - 0.1);
        Assert.True(model.ActiveInHierarchy);
        Assert.InRange(Vector3.Distance(start, model.Position), least_way, most_way);
        Play(0.3);
        Assert.True(death.IsCompletedSuccessfully);
        Assert.False(model.ActiveInHierarchy);
    }

    [Fact]
    public void Only_the_players_special_hero_is_marked_and_only_until_its_upgrade_is_pressed()
    {
        StartEmpty(DungeonRoom, Accounts.Plain("Leo"));
        var egg = AddHero(Egg);
        AddHero(Common);
        // The same special hero on the partner's side; with the common one above, three heroes
        // must give a single mark.
        UnitFactory.CreateHero(new HeroInfo(Egg, 1, 0, 1, false), Room.dir_player_dic[Room.mirror_dir], null);
        Tick(35);
        Assert.Equal(1, Shown("HeroMark"));

        EventSystem.Instance.PublishSync(new SpecialHeroUpgradeClicked(egg.cell));
        Tick(35);
        Assert.Equal(0, Shown("HeroMark"));
    }

    [Fact]
    public void The_mark_also_comes_when_the_view_sees_only_every_other_frame()
    {
        StartEmpty();
        AddHero(Egg);
        // Makes the frame odd: an even one needs one tick, an odd one two. In the loop Update and
        // Tick together move on by an even number, so the view looks when the frame is odd and
        // would miss a mark bound to even frames.
        Tick(Room.frame % 2 == 0 ? 1 : 2);
        for (var i = 0; i < 35; i++)
        {
            Adapter.Update();
            Tick();
            Assert.Equal(1, Room.frame % 2);
        }
        Assert.Equal(1, Shown("HeroMark"));
    }

    [Fact]
    public void The_elephant_wears_its_skin_again_after_a_rage_and_is_seen_all_the_time()
    {
        const int Titan = 5001, MudBath = 500101;
        StartEmpty();
        var hero = AddHero(Titan, skin: MudBath, star: AllSkills);
        AddMonster(level: 500);
        Tick(30);
        var skin = Drawing();
        Assert.Equal(HeroConfigCategory.Instance.Get(Titan)!.GetPrefabPath(MudBath), skin);
        // Fills the bar so that the rage can come. The first loop waits for another drawing and
        // the second for the skin's return, each with a limit so that a failure does not hang.
        hero.AddMp(hero.numeric[NumericType.MaxMp]);
        for (var frames = 0; Drawing() == skin; frames++)
        {
            Assert.True(frames < 900, "no rage");
            Tick();
        }
        // The sign of the skill outlives the change.
        Assert.Equal(1, Shown("RoleCast"));
        for (var frames = 0; Drawing() != skin; frames++)
        {
            Assert.True(frames < 400, $"still {Drawing()}");
            // Checked in each frame, because a gap between the old drawing and the new might last
            // for just one.
            Assert.True(ModelOf(hero)!.Get<UnitPropertyBinder>()!.animator.Node.ActiveInHierarchy, $"{frames}");
            Tick();
        }

        string Drawing() => ModelOf(hero)!.Get<UnitPropertyBinder>()!.animator.Sprite!.Name;
    }

    [Fact]
    public void The_player_hears_his_own_side_and_the_bosses()
    {
        StartEmpty(DungeonRoom, Accounts.Plain("Leo"));
        Tick(2); // The dungeon's own boss comes first.
        Game.Scene.AddComponent<AudioComponent>();
        var heard = new List<string>();
        Machine.Speaker.Heard = heard.Add;

        // Both players sell a hero, yet one sale is heard; the normal monster below makes no sound
        // and the boss does.
        foreach (var player in Room.players)
        {
            var hero = UnitFactory.CreateHero(new HeroInfo(Common, 1, 0, 1, false), player, null)!;
            _ = player.SellHero_Send(hero.idx);
        }

        Tick(2);
        AddMonster();
        AddMonster(MonsterType.Boss);
        Assert.Equal(["ingame_ui_selling", "ingame_boss_appear"], heard.Select(Path.GetFileName));
    }

    [Fact]
    public void A_stun_shows_once_and_ends_with_its_state()
    {
        StartEmpty();
        var monster = AddMonster();
        var stars = new UnitSlotParam { slot = UnitSlot.HealthBar, path = "dizzy" };
        monster.TryChangeState(UnitErrorState.Stun, null, 40, stars);
        // The same state again, which must not bring a second effect. The first look, after 35
        // ticks, lies within its 40, and the second, after 95, beyond.
        monster.TryChangeState(UnitErrorState.Stun, null, 40, stars);
        Tick(35);
        Assert.Equal(1, Shown("RoleLasting"));
        Tick(60);
        Assert.Equal(0, Shown("RoleLasting"));
    }

    [Fact]
    public void A_skin_brings_its_own_model_and_shots_which_point_at_their_target()
    {
        StartEmpty();
        var hero = AddHero(3007, new Vector2Int(1, 1), skin: 300701);
        var monster = AddMonster(level: 100);
        // The shot's direction is compared with the line between the two units, so the target must
        // not walk on.
        monster.RemoveComponent<MoveComponent>();
        Assert.Equal(HeroConfigCategory.Instance.Get(3007)!.GetPrefabPath(300701), ModelOf(hero)!.GetBelow<SpritePlayer>()!.Sprite!.Name);
        for (var frames = 0; Shown("RoleShot") == 0 && frames < 200; frames++) Tick();

        var shot = Global.root.Children.First(node => node.Name == "RoleShot");
        Assert.Contains(shot.GetAllBelow<Image>(), image => image.Sprite?.Name == "dashing-away");
        // The picture points along -X before it is turned. A dot product of 1 between two unit
        // vectors means the same direction.
        var tip = Vector3.Transform(-Vector3.UnitX, shot.Rotation);
        var way = Vector3.Normalize((monster.pos - hero.pos).ToVector());
        Assert.Equal(1, Vector3.Dot(tip, way), 0.01);
    }

    [Fact]
    public void A_page_shows_the_same_model_at_the_size_of_its_anchor()
    {
        var page = UIFiles.Read("Showcase", """<Box><ModelAnchor size="300" move="0 100"/></Box>""").Copy(Canvas.Create("Page", 30).Node);
        var anchor = page.GetBelow<Holder>()!.Node.Child(0).Child(0);
        var model = Game.Scene.AddComponent<GameObjectComponent>();
        foreach (var drawing in new[] { "fox", "owl" })
        {
            // The second pass puts an owl where the fox was; Assert.Single then shows that the fox
            // is no longer drawn.
            Finish(model.ReInstantiate(drawing, anchor, ResGroupType.UIHero));
            var drawn = Assert.Single(Settle(), drawn => drawn.Graphic is SpriteRenderer { SortingLayer: SortingLayer.Unit });
            Assert.Equal(drawing, ((SpriteRenderer)drawn.Graphic).Sprite!.Name);
            // The length of the Y axis is the scale on the screen; times the model's height it
            // must give the 300 of the anchor, within 12.
            Assert.Equal(300, drawn.Place.Y.Length() * UnitPropertyBinder.Height, 12.0);
            Assert.True(Vector2.Distance(drawn.Place.Origin, new Vector2(360, 690)) < 1);
        }
    }
}
