using Zanpari.Model;
using static Zanpari.Model.SkillFieldType;
using Tag = Zanpari.Model.BattleUnitSkillFeature;

namespace Zanpari.Content;

/// <summary>
/// What the heroes can do. A skill group's id is the hero's id, then the skill's place (1 is the basic attack), then its grade, which
/// begins at 0 and rises by one with each upgrade: 300721 is what the second skill of hero 3007 becomes first.
/// </summary>
public sealed class HeroSkills() : SkillContent(block: 0)
{
    private const int Grades = 3;

    private static readonly HashSet<int> _groups = [.. new HeroSkills().Rows().OfType<UnitSkillGroupConfig>().Select(group => group.id)];

    /// <summary>The id of a hero's skill group, or 0 where the hero has none.</summary>
    public static int Group(int hero, int place, int grade = 0) =>
        _groups.TryGetValue(100 * hero + 10 * place + grade, out var group) ? group : 0;

    protected override void Write()
    {
        Add(new SkillFieldColorConfig { 晕眩 = "#c06bff" });
        Common();
        Uncommon();
        Rare();
        Legend();
        Mythic();
    }

    private void Common()
    {
        // Sproutling.
        Attack(100110, Near(2.4f), Throw("leaf-fluttering-in-wind", 9, Physical(100)));

        // Prickle.
        Attack(100210, Near(2.4f), Throw("pushpin", 11, Physical(100)));
        Passive(100220, new("扎到就是赚到", "coin", Tag.Economy,
            "每击败一个敌人，有{Chance}%的几率扎到{Count}枚幻晶球"),
            New(new DeadPassiveSkillConfig
            {
                passive_skill_param = Own(PassiveSelectType.Self, New(new SkillEffectRandomConfig
                {
                    chance = Say(Chance, 20) * 10,
                    success = [New(new SkillEffectAddThingConfig { reward = [new InGameCoinParam(Say(Count, 5))] })],
                })),
            }));
    }

    private void Uncommon()
    {
        // Bubblefin.
        Attack(200110, Near(2.4f), Throw("droplet", 9, Physical(100)));
        Skill(200120, new("粘粘泡泡", "bubbles", Tag.Slow,
            "有{Chance}%的几率吐出一个粘粘的大泡泡，造成{Physical}%攻击力的物理伤害，让敌人慢{Slow}%，持续{Duration}秒"),
            chance: 18, Near(2.4f),
            Throw("bubbles", 6, Physical(180), Buff(3, Slow(30))));

        // Flipside.
        Attack(200210, Near(2.4f), Throw("crescent-moon", 9, Physical(100)));
        Skill(200220, new("倒着唱歌", "musical-note", Tag.Break,
            "有{Chance}%的几率倒着唱一首歌，身边敌人的防御降低{Defence}%，持续{Duration}秒"),
            chance: 16, Near(2.4f),
            Around(Everyone(2.4f), Buff(5, Change(NumericType.DefencePct, -10 * Say(Defence, 25)))));
    }

    private void Rare()
    {
        // Flamescale.
        Attack(300110, Near(2.4f), Throw("fire", 9, Physical(100)));
        for (var grade = 0; grade < Grades; grade++)
            Skill(300120 + grade, new("辣椒喷嚏", "hot-pepper", Tag.damage,
                "有{Chance}%的几率打一个火辣辣的喷嚏，造成{Physical}%攻击力的物理伤害，再让敌人每秒受到{Spell}%攻击力的法术伤害，持续{Duration}秒"),
                chance: 18, Near(2.4f),
                Throw("hot-pepper", 8, Physical(200 + 50 * grade), New(new SkillEffectBuffIndependentConfig
                {
                    buff_param = new()
                    {
                        duration = Frames(Duration, 4),
                        interval = Frames(1),
                        duration_buff = Spell(40 + 10 * grade),
                    },
                    slot_param = new() { slot = UnitSlot.Foot, path = "fire" },
                })));

        // Crackle.
        Attack(300710, Near(2.4f), Throw("high-voltage", 12, Physical(100)));
        for (var grade = 0; grade < Grades; grade++)
            Skill(300720 + grade, new("跳跳闪电", "high-voltage", Tag.damage,
                "有{Chance}%的几率放出一道停不下来的闪电，在敌人之间跳{Count}次，每次造成{Spell}%攻击力的法术伤害"),
                chance: 15, Near(2.4f),
                New(new SkillEffectJumpConfig
                {
                    speed = 12000,
                    jump_chance = Say(Count, 4 + grade),
                    range = 2,
                    selector = Near(2, count: 3).Selector,
                    effect_ids = [Spell(120 + 30 * grade)],
                    path = "high-voltage",
                }));
    }

    private void Legend()
    {
        // Frosty Tenor.
        Attack(400110, Near(2.8f), Throw("snowflake", 8, Physical(100)));
        Skill(400120, new("跑调冰雹", "cloud-with-snow", Tag.Control,
            "有{Chance}%的几率唱来一场冰雹，{Duration}秒内每{Interval}秒对范围内的敌人造成{Spell}%攻击力的法术伤害，最后晕眩{Stun}秒"),
            chance: 14, Near(2.8f),
            Area("cloud-with-snow", Everyone(1.8f), seconds: 3, every: 0.5f, Spell(70), end: Stun(1)));
        Passive(400130, new("越唱越嗨", "musical-notes", Tag.Speed,
            "每次打出暴击，攻击速度提高{AttackFrequency}%，持续{Duration}秒"),
            New(new DamageCritPassiveSkillConfig
            {
                passive_skill_param = Own(PassiveSelectType.Self,
                    Buff(4, Change(NumericType.AttackFrequencyPct, 10 * Say(AttackFrequency, 25)))),
            }));

        // Night Shift.
        Attack(400210, Near(2.8f), Throw("star", 9, Physical(100)));
        Skill(400220, new("夜宵时间", "bento-box", Tag.MpRecovery,
            "有{Chance}%的几率请身边的伙伴吃夜宵，每位恢复{Count}点法力"),
            chance: 14, Near(2.8f),
            Around(Friends(2.8f), New(new SkillEffectMpConfig
            {
                numeric_param = new(),
                fixed_value = 1000 * Say(Count, 12),
                slot_param = new() { slot = UnitSlot.HealthBar, path = "bento-box" },
            })));
        Passive(400230, new("通宵达旦", "crescent-moon", Tag.DamageAdd,
            "只要它醒着，全场伙伴的攻击力提高{Attack}%"),
            New(new IntervalPassiveSkillConfig
            {
                interval_frames = 1,
                max_time = 1,
                effect_ids =
                [
                    New(new SkillEffectHaloConfig
                    {
                        target_type = HaloTargetType.Hero,
                        numeric_type = NumericType.AttackPct,
                        value = 10 * Say(SkillFieldType.Attack, 8),
                    }),
                ],
            }));
    }

    private void Mythic()
    {
        // Bobo.
        Attack(500910, Near(2.8f), Throw("baseball", 14, Physical(100)));
        Skill(500920, new("一棒入魂", "baseball", Tag.Crit,
            "有{Chance}%的几率使出全力一棒，造成{Physical}%攻击力的物理伤害，这一棒的暴击率提高{Crit}%"),
            chance: 18, Near(2.8f),
            Throw("baseball", 18, New(new SkillEffectExtraCritConfig { extra_crit = 10 * Say(Crit, 40), effect = Physical(450) })));
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(500930 + grade, new("再见全垒打", "shooting-star", Tag.damage,
                "一记直线球飞过整条路，撞到的敌人都受到{Physical}%攻击力的物理伤害"),
                Near(2.8f),
                New(new SkillEffectFlyAOEConfig
                {
                    speed = 9000,
                    duration = Frames(1),
                    interval = 2,
                    range = 1.2f,
                    selector = Everyone(1.2f).Selector,
                    duration_effect = new() { effect_id = Physical(900 + 200 * grade), trigger_count = 1 },
                    path = "baseball",
                }));

        // Rexy.
        Attack(501110, Near(2.8f), Throw("bone", 10, Physical(100)));
        Skill(501120, new("小短手连拳", "oncoming-fist", Tag.damage,
            "有{Chance}%的几率挥舞小短手连打{Count}拳，每拳造成{Physical}%攻击力的物理伤害"),
            chance: 18, Near(2.8f),
            New(new SkillEffectDelayIntervalConfig
            {
                times = Say(Count, 4),
                interval_frames = 4,
                first_frame_release = true,
                effects = [Physical(140)],
                slot_param = new() { slot = UnitSlot.Strike, path = "oncoming-fist" },
            }));
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(501130 + grade, new("今天练腿", "foot", Tag.Strength,
                "狠狠跺一脚，身边的敌人受到{Physical}%攻击力的物理伤害，晕眩{Stun}秒。每跺一次，它都会长大一点"),
                Near(2.8f),
                Around(Self, New(new SkillEffectAddScaleConfig { add = 0.04f, max_scale = 1.6f })),
                Around(Everyone(2.8f), Physical(700 + 150 * grade), Stun(1.5f)));

        // Yina Frost.
        Attack(501210, Near(2.8f), Throw("snowflake", 9, Physical(100)));
        Skill(501220, new("冻成冰棍", "ice", Tag.Control,
            "有{Chance}%的几率呼出寒气，造成{Spell}%攻击力的法术伤害，让敌人慢{Slow}%，持续{Duration}秒。叠到{Count}层，敌人就会冻住{Stun}秒"),
            chance: 24, Near(2.8f),
            Throw("dashing-away", 9, Spell(220), New(new SkillEffectBuffOverlayConfig
            {
                buff_param = new() { duration = Frames(Duration, 5), start_buff = Slow(15) },
                max_layers = 3,
                layer = Say(Count, 3),
                layer_buff_id = Freeze(2),
                layer_clear_current = true,
                slot_param = new() { slot = UnitSlot.Foot, path = "snowflake" },
            })));
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(501230 + grade, new("开饭前别动", "fork-and-knife-with-plate", Tag.Control,
                "冻住身边的敌人{Stun}秒，并造成{Spell}%攻击力的法术伤害。已经冻住的敌人受到{Spell_2}%"),
                Near(2.8f),
                Around(Everyone(2.8f), Shatter(Spell(500 + 100 * grade), Spell(900 + 150 * grade)), Freeze(2)));

        // Megavolt.
        Attack(501310, Near(2.8f), Throw("high-voltage", 14, Physical(100)));
        Skill(501320, new("一插到底", "electric-plug", Tag.damage,
            "有{Chance}%的几率放出一束电光，路上被照到的敌人都受到{Spell}%攻击力的法术伤害"),
            chance: 18, Near(2.8f),
            New(new SkillEffectLaserConfig
            {
                duration = Frames(0.4f),
                target_count = 12,
                start_effect = Spell(260),
                path = "high-voltage",
            }));
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(501330 + grade, new("别在树下躲雨", "cloud-with-lightning", Tag.damage,
                "召来一片雷云，{Duration}秒内每{Interval}秒劈中{Count}个敌人，每次造成{Spell}%攻击力的法术伤害"),
                Near(2.8f),
                Area("cloud-with-lightning", Anywhere(2.4f, Say(Count, 3 + grade)), seconds: 4, every: 0.5f, Spell(220)));

        // Gugu Egg, and the dragon in it.
        Attack(501510, Near(2.8f), Throw("cooking", 9, Physical(100)));
        Skill(501520, new("鸡蛋碰石头", "rock", Tag.damage,
            "有{Chance}%的几率不顾一切地撞上去，敌人失去生命上限的{HpMax}%"),
            chance: 18, Near(2.8f),
            Throw("egg", 10, Bite(3)));
        Attack(511510, Near(2.8f), Throw("fire", 12, Physical(100)));
        Skill(511520, new("会回家的火球", "comet", Tag.damage,
            "有{Chance}%的几率吐出一个认得回家路的火球，一来一回，碰到的敌人每次失去生命上限的{HpMax}%"),
            chance: 20, Near(2.8f),
            New(new SkillEffectFlyBackAOEConfig
            {
                speed = 6000,
                interval = 4,
                stay = 6,
                range = 1.2f,
                selector = Everyone(1.2f).Selector,
                duration_effect = new() { effect_id = Bite(2), trigger_count = 2 },
                path = "comet",
            }));

        // Fenix.
        Attack(501610, Near(2.8f), Throw("fire", 10, Physical(100)));
        Skill(501620, new("滚烫的拥抱", "heart-on-fire", Tag.Control,
            "有{Chance}%的几率给敌人一个滚烫的拥抱，造成{Physical}%攻击力的物理伤害，并让它晕眩{Stun}秒"),
            chance: 16, Near(2.8f),
            Throw("heart-on-fire", 8, Physical(320), Stun(1.5f)));
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(501630 + grade, new("火烧一条街", "volcano", Tag.damage,
                "大火沿着道路烧出{Count}格，持续{Duration}秒，每{Interval}秒对踩在火上的敌人造成{Spell}%攻击力的法术伤害"),
                Near(2.8f),
                New(new SkillEffectCellAOEConfig
                {
                    duration = Frames(Duration, 5),
                    interval = Frames(Interval, 0.5f),
                    range = Say(Count, 5 + grade),
                    extend_interval = 4,
                    selector = new() { target_type = SkillTargetType.AllEnemy, selector_type = SkillSelectorType.Cell },
                    duration_effects = [new() { effect_id = Spell(90 + 20 * grade) }],
                    path = "fire",
                }));
        Passive(501640, new("篝火晚会", "fire", Tag.Strength,
            "场上每有一位火系伙伴陪着它，攻击力提高{Attack}%"),
            New(new IntervalTimesPassiveSkillConfig
            {
                condition = New(new UnitRaceConditionConfig { duty = BattleUnitDuty.Fire }),
                effect_id = Change(NumericType.AttackPct, 10 * Say(SkillFieldType.Attack, 6)),
            }));
    }

    /// <summary>One effect for enemies that move, another one for frozen ones.</summary>
    private int Shatter(int moving, int frozen) => New(new SkillEffectConditionConfig
    {
        condition_param = new() { condition = New(new ErrorStateConditionConfig { error_state = UnitErrorState.Frozen }) },
        valid_effect_ids = [frozen],
        invalid_effect_ids = [moving],
    });

    /// <summary>Takes a share of the target's full health, whatever its defence.</summary>
    private int Bite(int percent) => New(new SkillEffectDamageConfig
    {
        damage_param = new() { numeric_source = NumericType.MaxHp, param = 10 * Say(HpMax, percent) },
    });
}
