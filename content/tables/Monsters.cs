using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The balls that try to get away. Everything about them grows by the same step each level.</summary>
public sealed class Monsters : TableContent
{
    // Common ones, in the order in which waves send them.
    public const int Ladyball = 101;
    public const int Slowball = 102;
    public const int Batball = 103;
    public const int Webball = 104;
    public const int Booball = 105;

    // Bosses that a player hunts.
    public const int Gobbler = 201;
    public const int Pilferer = 202;
    public const int Sleepwalker = 203;

    // Bosses of waves.
    public const int DoubleDozer = 301;
    public const int BlazeBully = 302;
    public const int DeepDunker = 303;
    public const int GrandGoblin = 304;

    private static readonly MonsterConfig[] All =
    [
        Monster(Ladyball, "瓢虫球球", "lady-beetle", BattleUnitDuty.Grass, "一滚起来就停不下", speed: 1000, health: 400, armour: 4),
        Monster(Slowball, "蜗牛球球", "snail", BattleUnitDuty.Water, "慢吞吞的，壳可硬了", speed: 700, health: 600, armour: 12),
        Monster(Batball, "蝙蝠球球", "bat", BattleUnitDuty.Normal, "飞得飞快，轻轻一碰就掉", speed: 1400, health: 260, armour: 0),
        Monster(Webball, "蜘蛛球球", "spider", BattleUnitDuty.Electricity, "八条腿，跑起来像一阵风", speed: 1200, health: 340, armour: 6),
        Monster(Booball, "幽灵球球", "ghost", BattleUnitDuty.SuperPower, "你看不见它，它看得见你", speed: 900, health: 500, armour: 2),

        Boss(Gobbler, MonsterType.Summon, "贪吃魔球", "t-rex", BattleUnitDuty.Grass, "把大家的零食都吃光了", speed: 500, health: 5000, armour: 10),
        Boss(Pilferer, MonsterType.Summon, "偷金魔球", "raccoon", BattleUnitDuty.Electricity, "口袋里装满了幻晶球", speed: 800, health: 4000, armour: 5),
        Boss(Sleepwalker, MonsterType.Summon, "梦游魔球", "sloth", BattleUnitDuty.SuperPower, "睡着了也在往前走", speed: 400, health: 7000, armour: 15),

        Boss(DoubleDozer, MonsterType.Boss, "双呆魔球", "ogre", BattleUnitDuty.Normal, "两个脑袋，谁也想不出主意", speed: 500, health: 6000, armour: 10),
        Boss(BlazeBully, MonsterType.Boss, "烈焰魔球", "dragon-face", BattleUnitDuty.Fire, "打个喷嚏就能烤熟一片草地", speed: 600, health: 7000, armour: 8),
        Boss(DeepDunker, MonsterType.Boss, "深海魔球", "octopus", BattleUnitDuty.Water, "八只手同时捣乱", speed: 500, health: 8000, armour: 12),
        Boss(GrandGoblin, MonsterType.Boss, "魔球大王", "goblin", BattleUnitDuty.SuperPower, "所有的球球都听它的", speed: 400, health: 9000, armour: 20),
    ];

    public override IEnumerable<object> Rows() => All;

    /// <summary>A monster's armour at a level, in points.</summary>
    public static int Armour(int id, int level)
    {
        var monster = Array.Find(All, monster => monster.id == id)!;
        var at = Array.IndexOf(monster.base_attribute.key, NumericType.DefenceBase);
        return (int)((monster.base_attribute.value[at] + (level - 1) * monster.value_growth[at]) / 1000);
    }

    private static MonsterConfig Boss(
        int id, MonsterType type, string name, string drawing, BattleUnitDuty duty, string nature, int speed, int health, int armour)
    {
        var boss = Monster(id, name, drawing, duty, nature, speed, health, armour);
        (boss.monster_type, boss.scale, boss._desc_key) = (type, 1.6f, nature);
        (boss.boss_fast_kill_point, boss.hunt_boss_kill_point) = type == MonsterType.Boss ? (100, 0) : (0, 50);
        return boss;
    }

    /// <summary>
    /// Speed is in thousandths of a map unit a second. Health is in plain points, as damage is. Each level adds a fifth to the health and
    /// a tenth to the armour.
    /// </summary>
    private static MonsterConfig Monster(
        int id, string name, string drawing, BattleUnitDuty duty, string nature, int speed, int health, int armour)
    {
        var (weak, strong) = Opponents(duty);
        return new()
        {
            id = id,
            _name_key = name,
            prefab_path = drawing,
            avatar_path = drawing,
            _desc_main_key = nature,
            _desc_weak_key = Text($"最怕{Sprites(weak).Chinese}", $"Can't stand {Sprites(weak).English}"),
            _desc_resist_key = Text($"不怕{Sprites(strong).Chinese}", $"Shrugs off {Sprites(strong).English}"),
            duty = duty,
            monster_type = MonsterType.Normal,
            scale = 1,
            base_attribute = new()
            {
                key =
                [
                    NumericType.MoveSpeedBase, NumericType.MaxHpBase, NumericType.HpBase, NumericType.DefenceBase,
                    Taken(weak), Taken(strong),
                ],
                value = [speed, health, health, armour * 1000, 300, -300],
            },
            value_growth = [0, health / 5, health / 5, armour * 100],
        };
    }

    /// <summary>Who hurts it more, and who less.</summary>
    private static (BattleUnitDuty Weak, BattleUnitDuty Strong) Opponents(BattleUnitDuty duty) => duty switch
    {
        BattleUnitDuty.Grass => (BattleUnitDuty.Fire, BattleUnitDuty.Water),
        BattleUnitDuty.Fire => (BattleUnitDuty.Water, BattleUnitDuty.Grass),
        BattleUnitDuty.Water => (BattleUnitDuty.Electricity, BattleUnitDuty.Fire),
        BattleUnitDuty.Electricity => (BattleUnitDuty.Grass, BattleUnitDuty.Electricity),
        BattleUnitDuty.SuperPower => (BattleUnitDuty.Normal, BattleUnitDuty.SuperPower),
        _ => (BattleUnitDuty.SuperPower, BattleUnitDuty.Normal),
    };

    /// <summary>The attribute that changes the damage from heroes of an element.</summary>
    private static NumericType Taken(BattleUnitDuty duty) => NumericType.DutyNormalBase + 10 * (duty - BattleUnitDuty.Normal);
}
