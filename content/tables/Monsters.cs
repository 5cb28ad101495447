/*
 * Builds the monster table from two choices per monster, an element and a Build. Common, Hunted,
 * Boss and Guard set the rank's type and its usual speed and health, and Monster scales these by
 * the build and writes the finished row. The rows are made once, when the static fields are
 * initialised, and Rows hands out that same array. Level turns a wanted toughness into a level,
 * and Armour reads a row back to tell its armour at one. Level 11, for instance, is three times as
 * tough as level 1, since each level adds a fifth.
 */
using Zanpari.Model;
using static Zanpari.Model.BattleUnitDuty;

namespace Zanpari.Content;

/// <summary>The balls that try to get away. Each has an element and a build, which together tell what to bring against it.</summary>
public sealed class Monsters : TableContent
{
    // Common ones.
    public const int Ladyball = 101;
    /// <summary>
    /// The ids are grouped by hundreds for readers only: 1xx common, 2xx hunted, 3xx bosses of
    /// waves, 4xx the dungeon. The rank in the table comes from the helper that builds the row, not
    /// from the id.
    /// </summary>
    public const int Slowball = 102;
    public const int Batball = 103;
    public const int Webball = 104;
    public const int Booball = 105;
    public const int Sporeball = 106;
    public const int Boarball = 107;
    public const int Stingball = 108;
    public const int Shuffleball = 109;
    public const int Emberball = 110;
    public const int Rockball = 111;
    public const int Pinchball = 112;
    public const int Jellyball = 113;
    public const int Slideball = 114;
    public const int Woolball = 115;
    public const int Beepball = 116;
    public const int Starball = 117;

    // Bosses that a player hunts.
    public const int Gobbler = 201;
    public const int Pilferer = 202;
    public const int Sleepwalker = 203;
    public const int Shellback = 204;

    // Bosses of waves.
    public const int DoubleDozer = 301;
    public const int BlazeBully = 302;
    public const int DeepDunker = 303;
    public const int GrandGoblin = 304;
    public const int KingCroak = 305;
    public const int MistHowler = 306;
    public const int CountNibble = 307;
    public const int IronHorn = 308;
    public const int OldTusk = 309;
    public const int Mothership = 310;

    // Bosses of the dungeon, in the order in which they come.
    public const int Doorkeeper = 401;
    /// <summary>
    /// Rooms lists these three in the same order and pairs them by position with growing rewards.
    /// </summary>
    public const int Bonepile = 402;
    public const int Hoarder = 403;

    /// <summary>Each level adds a fifth of the first one's health.</summary>
    private const int LevelsToDouble = 5;

    /// <summary>
    /// The builds must stand above All. Static fields are initialised from top to bottom, so a
    /// build declared below it would still be null when the rows are made.
    /// </summary>
    private static readonly Build Plain = new(Speed: 100, Health: 100, Armour: 4);
    /// <summary>
    /// The warning is Chinese text that is also the key to its English wording in Texts, so a build
    /// needs to store only the one string.
    /// </summary>
    private static readonly Build Swift = new(Speed: 170, Health: 70, Armour: 0, Warning: Text("跑得飞快", "Very fast"));
    private static readonly Build Giant = new(Speed: 65, Health: 140, Armour: 0, Warning: Text("血特别厚", "Has lots of health"));
    private static readonly Build Armoured =
        new(Speed: 75, Health: 80, Armour: 40, Warning: Text("硬壳能挡物理伤害", "Its shell blunts physical damage"));
    /// <summary>
    /// Resistances are added behind the four attributes that grow, so they stay the same at every
    /// level.
    /// </summary>
    private static readonly Build Slippery = new(
        Speed: 125, Health: 85, Armour: 4, Warning: Text("很难被减速", "Hard to slow"), (NumericType.SlowDownResistanceBase, 700));
    private static readonly Build Stubborn = new(
        Speed: 90, Health: 105, Armour: 10, Warning: Text("很难被晕眩", "Hard to stun"), (NumericType.ErrorStateResistanceBase, 700));
    private static readonly Build Hollow = new(
        Speed: 90, Health: 100, Armour: 0, Warning: Text("不怕生命百分比伤害", "Resists max-health damage"), (NumericType.HpPctReduceBase, 600));

    /// <summary>
    /// Armour searches this array by id and takes the first match, so each id may be used only
    /// once.
    /// </summary>
    private static readonly MonsterConfig[] All =
    [
        Common(Ladyball, "瓢虫球球", "lady-beetle", Grass, Plain, "一滚起来就停不下来"),
        Common(Slowball, "蜗牛球球", "snail", Water, Armoured, "慢吞吞的，壳可硬了"),
        Common(Batball, "蝙蝠球球", "batball", Normal, Swift, "飞得飞快，轻轻一碰就掉"),
        Common(Webball, "蜘蛛球球", "spider", Electricity, Slippery, "八条腿，跑起来像一阵风"),
        Common(Booball, "幽灵球球", "ghost", SuperPower, Hollow, "你看不见它，它看得见你"),
        Common(Sporeball, "蘑菇球球", "spore-ball", Grass, Giant, "一下雨就长胖一圈"),
        Common(Boarball, "野猪球球", "boar", Normal, Stubborn, "撞了树也不回头"),
        Common(Stingball, "蝎子球球", "scorpion", Fire, Armoured, "尾巴比脾气还辣"),
        Common(Shuffleball, "僵尸球球", "man-zombie", Grass, Stubborn, "本来就晕乎乎的"),
        Common(Emberball, "火星球球", "comet", Fire, Swift, "屁股着火了，能不快吗"),
        Common(Rockball, "石头球球", "rock", Normal, Armoured, "它觉得自己是一座山"),
        Common(Pinchball, "龙虾球球", "lobster", Water, Stubborn, "举着两只大钳子，谁也不让"),
        Common(Jellyball, "鱿鱼球球", "squid", Electricity, Hollow, "肚子里全是海水和电"),
        Common(Slideball, "企鹅球球", "penguin", Water, Slippery, "用肚皮滑着走"),
        Common(Woolball, "牦牛球球", "bison", Normal, Giant, "毛底下还是毛"),
        Common(Beepball, "机器球球", "robot", Electricity, Armoured, "哔哔，正在重新规划路线"),
        Common(Starball, "外星球球", "alien-monster", SuperPower, Swift, "只是路过，顺便捣乱"),

        Hunted(Gobbler, "贪吃魔球", "sauropod", Grass, Giant, "把大家的零食都吃光了"),
        Hunted(Pilferer, "偷金魔球", "raccoon", Electricity, Swift, "口袋里装满了幻晶球"),
        Hunted(Sleepwalker, "梦游魔球", "sloth", SuperPower, Stubborn, "睡着了也在往前走"),
        Hunted(Shellback, "铁甲魔球", "turtle", Water, Armoured, "把宝贝全藏在壳里"),

        Boss(DoubleDozer, "双呆魔球", "ogre", Normal, Plain, "两个脑袋，谁也想不出主意"),
        Boss(BlazeBully, "烈焰魔球", "lava-dragon", Fire, Plain, "打个喷嚏就能烤熟一片草地"),
        Boss(DeepDunker, "深海魔球", "octopus", Water, Slippery, "八只手同时捣乱"),
        Boss(GrandGoblin, "魔球大王", "goblin", SuperPower, Stubborn, "所有的球球都听它的"),
        Boss(KingCroak, "呱呱魔球", "blackbird", Grass, Giant, "一口气能把自己吹成气球"),
        Boss(MistHowler, "迷雾魔球", "wolf", Normal, Swift, "听见叫声时，它已经跑远了"),
        Boss(CountNibble, "伯爵魔球", "man-vampire", SuperPower, Hollow, "披风里面什么也没有"),
        Boss(IronHorn, "铁角魔球", "rhinoceros", Electricity, Armoured, "角上还挂着上次的路牌"),
        Boss(OldTusk, "冰河魔球", "mammoth", Water, Giant, "睡了一万年，起床气很大"),
        Boss(Mothership, "飞碟魔球", "flying-saucer", Electricity, Hollow, "原来球球是从这里掉下来的"),

        // They always come at level 1.
        Guard(Doorkeeper, "守门石像", "moai", Normal, Armoured, "站了一千年，一步也没让过", health: 12_000),
        Guard(Bonepile, "骷髅看守", "skull", SuperPower, Stubborn, "散了架也能自己拼回去", health: 60_000),
        Guard(Hoarder, "宝库灯神", "man-genie", Fire, Giant, "三个愿望全留给了自己", health: 150_000),
    ];

    /// <param name="Speed">In percent of what is usual for its rank, as is the health.</param>
    /// <param name="Armour">In points at level 1.</param>
    /// <param name="Warning">What players are told.</param>
    private sealed record Build(int Speed, int Health, int Armour, string Warning = "", params (NumericType Key, long Value)[] Resistances);

    /// <summary>
    /// Waves, hunts and the dungeon refer to these rows by id, and Rooms checks that the rank suits
    /// the place.
    /// </summary>
    public override IEnumerable<object> Rows() => All;

    /// <summary>The level at which a monster has so many times the health of the first.</summary>
    public static int Level(double toughness) => Math.Max(1, 1 + (int)Math.Round((toughness - 1) * LevelsToDouble));

    /// <summary>A monster's armour at a level, in points.</summary>
    public static int Armour(int id, int level)
    {
        // An unknown id throws here, so a mistyped monster stops the caller instead of passing as
        // one without armour.
        var monster = Array.Find(All, monster => monster.id == id) ?? throw new ArgumentException($"there is no monster {id}");
        // The position found among the keys is used for the growth too. That works because Monster
        // puts armour fourth, within the four attributes that have a growth.
        var at = Array.IndexOf(monster.base_attribute.key, NumericType.DefenceBase);
        // Base and growth are in thousandths of a point, and the cast drops the fraction. Armoured
        // has a base of 40,000 and grows by 40 / 4 = 10, so level 101 gives 41,000 / 1000 = 41
        // points.
        return (int)((monster.base_attribute.value[at] + (level - 1) * monster.value_growth[at]) / 1000);
    }

    /// <summary>
    /// The weakest rank: a Swift one gets speed 1700 and 70 health at level 1.
    /// </summary>
    private static MonsterConfig Common(int id, string name, string drawing, BattleUnitDuty duty, Build build, string nature) =>
        Monster(id, MonsterType.Normal, name, drawing, duty, build, nature, speed: 1000, health: 100);

    /// <summary>
    /// The Summon type is what Rooms demands of the monster in a hunt, and it brings the hunt's
    /// kill points.
    /// </summary>
    private static MonsterConfig Hunted(int id, string name, string drawing, BattleUnitDuty duty, Build build, string nature) =>
        Monster(id, MonsterType.Summon, name, drawing, duty, build, nature, speed: 600, health: 700);

    /// <summary>
    /// Slower than common ones but with ten times their health, before the build changes both. A
    /// Giant boss has 1400 health and speed 390.
    /// </summary>
    private static MonsterConfig Boss(int id, string name, string drawing, BattleUnitDuty duty, Build build, string nature) =>
        Monster(id, MonsterType.Boss, name, drawing, duty, build, nature, speed: 600, health: 1000);

    /// <summary>
    /// Speed 0 stays 0 whatever the build, so guards stand still. Their health is still scaled:
    /// Doorkeeper's 12,000 becomes 9,600 by Armoured's 80 percent. The type is Boss, as Rooms
    /// requires of the dungeon.
    /// </summary>
    private static MonsterConfig Guard(int id, string name, string drawing, BattleUnitDuty duty, Build build, string nature, int health) =>
        Monster(id, MonsterType.Boss, name, drawing, duty, build, nature, speed: 0, health);

    /// <summary>Speed is in thousandths of a map unit a second. Health is in plain points, as damage is.</summary>
    private static MonsterConfig Monster(
        int id, MonsterType type, string name, string drawing, BattleUnitDuty duty, Build build, string nature, int speed, int health)
    {
        // The pair serves both the numbers and the texts, so the two can't disagree. Grass gives
        // Fire and Water: the attribute for Fire gets 300, the one for Water -300.
        var (weak, strong) = Opponents(duty);
        // A build without a warning adds nothing, not even the comma or full stop that would join
        // it to the sentence on resistance.
        var (warning, warning_english) = build.Warning == "" ? ("", "") : ("，" + build.Warning, ". " + Texts[build.Warning]);
        // It multiplies before it divides, as whole numbers would otherwise lose the percentage.
        // The result is the base for the growth as well, so every build doubles its health after
        // five more levels: 1000 grows by 200 each, to 2000 at level 6.
        health = health * build.Health / 100;
        (NumericType Key, long Value)[] attributes =
        [
            (NumericType.MoveSpeedBase, speed * build.Speed / 100), (NumericType.MaxHpBase, health), (NumericType.HpBase, health),
            (NumericType.DefenceBase, build.Armour * 1000), (Taken(weak), 300), (Taken(strong), -300), .. build.Resistances,
        ];
        // The entries of value_growth match the first four attributes by position: speed, maximum
        // health, health, armour. Reordering those means reordering the growth. For the scale,
        // rank goes before build: a Giant boss is drawn at 1.6, and only a common Giant at 1.2.
        return new()
        {
            id = id,
            _name_key = name,
            prefab_path = drawing,
            avatar_path = drawing,
            _desc_main_key = nature,
            _desc_weak_key = Text($"最怕{Sprites(weak).Chinese}", $"Can't stand {Sprites(weak).English}"),
            _desc_resist_key = Text($"不怕{Sprites(strong).Chinese}{warning}", $"Shrugs off {Sprites(strong).English}{warning_english}"),
            _desc_key = type == MonsterType.Normal ? "" : nature,
            duty = duty,
            monster_type = type,
            scale = type != MonsterType.Normal ? 1.6f
                : build == Giant ? 1.2f
                : build == Swift ? 0.85f
                : 1,
            base_attribute = new() { key = [.. attributes.Select(pair => pair.Key)], value = [.. attributes.Select(pair => pair.Value)] },
            // Levels go into the thousands: armour must grow slowly, or physical damage and armour breaking would come to nothing.
            value_growth = [0, health / LevelsToDouble, health / LevelsToDouble, build.Armour / 4],
            boss_fast_kill_point = type == MonsterType.Boss ? 100 : 0,
            hunt_boss_kill_point = type == MonsterType.Summon ? 50 : 0,
        };
    }

    /// <summary>Who hurts it more, and who less.</summary>
    private static (BattleUnitDuty Weak, BattleUnitDuty Strong) Opponents(BattleUnitDuty duty) => duty switch
    {
        Grass => (Fire, Water),
        Fire => (Water, Grass),
        Water => (Electricity, Fire),
        Electricity => (Grass, Electricity),
        SuperPower => (Normal, SuperPower),
        _ => (SuperPower, Normal),
    };

    /// <summary>The attribute that changes the damage from heroes of an element.</summary>
    private static NumericType Taken(BattleUnitDuty duty) => NumericType.DutyNormalBase + 10 * (duty - Normal);
}
