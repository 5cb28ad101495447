/*
 * Builds the rows of the hero table and those of the debris that unlock heroes or star them up.
 * Hero derives most of a row from the id and a Style; Mythic, FormOf and SummonedBy then fill in
 * more fields and hand the same hero on, so that they can wrap it inside All. Rows gives out All
 * and a Debris row for heroes that aren't hidden. Reach and Name look heroes up in All, and
 * HeroSkills aims by that reach. Check reads the loaded tables instead, and so also sees how
 * stars, skills, debris and pictures fit the heroes.
 */
using Zanpari.Model;
using static Zanpari.Model.BattleUnitDuty;
using static Zanpari.Model.BattleUnitFeature;

namespace Zanpari.Content;

/// <summary>
/// The heroes. An id begins with the rarity. Skills join them by the ids of their groups (see HeroSkills), and each hero's story is
/// among the texts as "story/ID".
/// </summary>
public sealed class Heroes : TableContent
{
    /// <summary>What every hero has, in this order: its attack, its mana, how often and how hard it hits, and its pace.</summary>
    public static readonly NumericType[] Attributes =
    [
        NumericType.AttackBase, NumericType.AttackFrequencyBase, NumericType.MaxMpBase, NumericType.MpRestoreBase,
        NumericType.PhysicalCritBase, NumericType.PhysicalCritGrowthBase, NumericType.SpellCritBase, NumericType.SpellCritGrowthBase,
        NumericType.MoveSpeedBase,
    ];

    // What a hero gives up in reach or pace, each of its hits makes up for.
    private static readonly Style Thrower = new(Reach: 2.4f, Rate: 1000, Power: 100);
    /// <summary>
    /// Rate times power gives 1.5 * 70 = 105, against 100 for a Thrower: about the same strength in
    /// smaller, faster hits.
    /// </summary>
    private static readonly Style Quick = new(Reach: 2.4f, Rate: 1500, Power: 70);
    /// <summary>
    /// Reaches three cells (3.6 / 1.2) and pays with a fifth of a Thrower's power.
    /// </summary>
    private static readonly Style Sniper = new(Reach: 3.6f, Rate: 1000, Power: 80);
    /// <summary>
    /// 1.25 * 125 makes about 156, half as much again as a Thrower, for a shorter reach.
    /// </summary>
    private static readonly Style Brawler = new(Reach: 1.9f, Rate: 1250, Power: 125, BattleUnitRange.Near);
    /// <summary>
    /// 1 * 155 nearly equals the Brawler, but in fewer and heavier hits.
    /// </summary>
    private static readonly Style Bruiser = new(Reach: 1.9f, Rate: 1000, Power: 155, BattleUnitRange.Near);

    /// <summary>
    /// Must stay below Attributes and the styles: static fields are set in the order of the text,
    /// and Hero reads both while this array is built. Ids have to be unique, since Find stops at
    /// the first match. The first digit of an id decides the rarity, and with it attack and reach.
    /// </summary>
    private static readonly HeroConfig[] All =
    [
        Hero(1001, "嫩芽芽", "Sproutling", "seedling", Grass, Thrower, RangeDps),
        Hero(1002, "滚滚刺", "Prickle", "hedgehog", Normal, Thrower, Economy),
        Hero(1003, "火苗鸡", "Cinder", "baby-chick", Fire, Thrower, SingleDps),
        Hero(1004, "夹夹蟹", "Pincher", "crab", Water, Bruiser, Control),
        Hero(1005, "嗡嗡蜂", "Buzzy", "honeybee", Electricity, Quick, OutbreakDps),
        Hero(1006, "发呆菇", "Dozy Cap", "brown-mushroom", SuperPower, Sniper, Slow),

        Hero(2001, "泡泡鱼", "Bubblefin", "tropical-fish", Water, Thrower, Slow),
        Hero(2002, "倒挂蝠", "Flipside", "bat", SuperPower, Thrower, Break),
        Hero(2003, "抱抱掌", "Hugsy", "cactus", Grass, Sniper, SingleDps),
        Hero(2004, "爆竹狐", "Fizzle", "fox", Fire, Thrower, RangeDps),
        Hero(2005, "拳拳袋鼠", "Boomer", "kangaroo", Normal, Brawler, RangeDps),
        Hero(2006, "麻麻水母", "Tingle", "jellyfish", Electricity, Quick, Control),

        Hero(3001, "炎甲兽", "Flamescale", "lizard", Fire, Thrower, SingleDps),
        Hero(3002, "竹棍熊猫", "Bamboozle", "panda", Grass, Brawler, RangeDps),
        Hero(3003, "水枪海豚", "Splash", "dolphin", Water, Sniper, Slow, RangeDps),
        Hero(3005, "招财喵", "Lucky Paw", "cat", Normal, Quick, Economy),
        Hero(3007, "噼啪鼠", "Crackle", "mouse", Electricity, Thrower, RangeDps),
        Hero(3006, "数羊羊", "Woolgather", "ewe", SuperPower, Thrower, ControlDps),

        Hero(4001, "跑调雪人", "Frosty Tenor", "snowman", Water, Thrower, Control),
        Hero(4002, "熬夜枭", "Night Shift", "owl", SuperPower, Sniper, AssistMpRecovery, DamageAddAura),
        Hero(4003, "大嘴鳄", "Gulp", "crocodile", Grass, Bruiser, SingleDps),
        Hero(4004, "烈鬃狮", "Blazemane", "lion", Fire, Brawler, OutbreakDps),
        Hero(4005, "雷鼓猩", "Thunderdrum", "gorilla", Electricity, Thrower, BreakDps, SpeedAura),

        Mythic(Hero(5001, "泰坦", "Titan", "elephant", Normal, Bruiser, ControlDps), chapter: 3, 4003, 3005, 2005),
        Mythic(Hero(5002, "泡泡豚", "Puffball", "blowfish", Water, Thrower, Slow, RangeDps), chapter: 2, 4001, 3003, 1004),
        Mythic(Hero(5003, "树灵鹿特", "Elderhorn", "deer", Grass, Thrower, Control), chapter: 4, 4003, 3002, 2003),
        Mythic(Hero(5006, "忍者蛙", "Shadowhop", "ninja-frog", Grass, Quick, Crit), chapter: 5, 4005, 3003, 1005),
        Mythic(Hero(5007, "巫羽鹅", "Odette", "swan", SuperPower, Sniper, PercentDps, Slow), chapter: 6, 4002, 3006, 1006),
        Mythic(Hero(5009, "波波", "Bobo", "bear", Normal, Thrower, OutbreakDps, Crit), chapter: 0, 4004, 3002, 1002),
        Mythic(Hero(5011, "赤克斯", "Rexy", "t-rex", Fire, Thrower, SingleDps), chapter: 0, 4004, 3001, 2004),
        Mythic(Hero(5012, "伊娜霜", "Yina Frost", "polar-bear", Water, Thrower, Control, phagocytosis), chapter: 0, 4001, 3007, 2001),
        Mythic(Hero(5013, "电光鼠", "Megavolt", "chipmunk", Electricity, Thrower, RangeDps), chapter: 0, 4005, 3007, 2006),
        Mythic(Hero(5015, "咕咕蛋", "Gugu Egg", "gugu-egg", Normal, Thrower, PercentDps), chapter: 0, 4002, 2002, 1001),
        Mythic(Hero(5016, "菲尼克斯", "Fenix", "phoenix-bird", Fire, Thrower, RangeDps), chapter: 0, 4001, 3001, 2002),

        FormOf(5015, Hero(5115, "咕咕龙", "Gugu Dragon", "dragon", Normal, Sniper with { Power = 150 }, PercentDps)),
        SummonedBy(5003, Hero(3103, "小树苗", "Sapling", "potted-plant", Grass, Thrower, SingleDps)),
    ];

    /// <param name="Reach">In map units; a cell has 1.2 of them.</param>
    /// <param name="Rate">Attacks in a thousand seconds. No hero can be slower than one a second.</param>
    /// <param name="Power">Its attack, in percent of what is usual for its rarity.</param>
    private sealed record Style(float Reach, int Rate, int Power, BattleUnitRange Range = BattleUnitRange.Far);

    /// <summary>
    /// Debris runs anew at each call, after All is complete, which it needs in order to look up
    /// names. The same test of Hide stands in Check, where a visible hero without debris is
    /// reported: keep the two alike.
    /// </summary>
    public override IEnumerable<object> Rows() => [.. All, .. All.Where(hero => !hero.Hide).Select(Debris)];

    // An id that is nobody's does no harm here: the rules of the tables name it.

    /// <summary>How far a hero's skills reach.</summary>
    public static float Reach(int hero) => Find(hero)?.attack_range ?? 1;

    /// <summary>A hero's name, in Chinese and English.</summary>
    public static (string Chinese, string English) Name(int hero)
    {
        // The key is the Chinese name itself, and Texts leads from it to the English one. An
        // unknown hero gives empty names, not an exception.
        var name = Find(hero)?._name_key ?? "";
        return (name, Texts.GetValueOrDefault(name, ""));
    }

    /// <summary>
    /// Gives null for an unknown id. Reach and Name each replace that with a default, so callers
    /// see no failure.
    /// </summary>
    private static HeroConfig? Find(int id) => Array.Find(All, hero => hero.id == id);

    /// <summary>
    /// Each message is one broken rule, and no messages means that the tables pass. As an iterator
    /// it does nothing until it is enumerated, and the tables must be loaded by then.
    /// </summary>
    public override IEnumerable<string> Check()
    {
        // Star and level rows are of different types but both carry a kv, so they can be tested as
        // one sequence.
        var factors = HeroAttrGroupConfigCategory.Instance.GetAll().Values.Select(row => row.kv)
            .Concat(HeroLevelAttrGroupConfigCategory.Instance.GetAll().Values.Select(row => row.kv));
        // Factors belong to attributes by their place, so a row needs exactly as many as
        // Attributes has: nine. Any stops at the first bad row, hence one message that names none.
        if (factors.Any(row => row.value.Length != Attributes.Length))
            yield return "some star or level hasn't a factor for each attribute";

        var settings = GlobalConfigCategory.Single;
        foreach (var hero in HeroConfigCategory.Instance.GetAll().Values)
        {
            // The order counts too, not just the set. The second test relies on the first: it
            // takes the pace from the place that MoveSpeedBase has in Attributes, which holds only
            // when the keys match.
            if (!hero.base_attribute.key.SequenceEqual(Attributes))
                yield return $"{hero.id} has other attributes than all heroes";
            else if (hero.base_attribute.value[Array.IndexOf(Attributes, NumericType.MoveSpeedBase)] <= 0)
                yield return $"{hero.id} can't walk to another cell";
            // The pattern wants a first star node whose result is a LevelInitNode with a list that
            // isn't empty; no nodes at all fail too. Only then is the skill at place 2 looked up,
            // for 3001 the group 300120, where 0 means none.
            if (HeroStarNodeConfigCategory.Instance.GetByHeroId(hero.id) is not [{ result: LevelInitNode { lst.Length: > 0 } }, ..])
                yield return $"{hero.id} has no skills to start with";
            else if (!hero.Hide && HeroSkills.Group(hero.id, 2) == 0)
                yield return $"{hero.id} has no skill besides its basic attack";
            // Catches a call of Mythic without heroes after the chapter, which the params array
            // would accept silently.
            if (hero is { rare: UnitRare.Mythic, Hide: false, compose.Length: 0 })
                yield return $"{hero.id} can't be made: no heroes merge into it";
            // Mythic computes this value by adding to an enum, which can yield a number without a
            // name. Heroes that don't pass through Mythic keep the default, which has to be
            // defined as well.
            if (!Enum.IsDefined(hero.statistics_type))
                yield return $"{hero.id} has no number of its own in {nameof(StatType)}";
            // Missing debris gives null, which differs from any rarity, so this reports both
            // absent and mismatched rows.
            if (!hero.Hide && HeroDebrisConfigCategory.Instance.Get(hero.id)?.rare != hero.rare)
                yield return $"{hero.id} has no debris of its rarity";
            // These two paths are put together from settings and names and stand in no field of
            // the row, so they are tested here.
            string[] pictures = [settings.hero_duty_icon_path + hero.DutyIconName(), settings.hero_rare_bg_path + hero.RareBgName()];
            if (PictureAttribute.Missing(pictures) is { } missing) yield return $"{hero.id}: {missing}";
        }
    }

    /// <summary>
    /// Makes a whole row from the id and a style. For 1005, a Quick hero, rarity 1 has a base
    /// attack of 10,000, so its own is 10,000 * 70 / 100 = 7000; its first skill group is 100510
    /// and its story "story/1005". The values must keep the order of Attributes, as nothing else
    /// ties a number to its meaning.
    /// </summary>
    private static HeroConfig Hero(
        int id, string name, string english, string drawing, BattleUnitDuty duty, Style style, params BattleUnitFeature[] feature)
    {
        // Whole division keeps the thousands: 3103 gives 3 and 5115 gives 5. From Legend upwards
        // the reach grows by 0.4, and the rounding removes the noise of float addition, so that
        // 2.4 becomes 2.8.
        var rare = (UnitRare)(id / 1000);
        return new()
        {
            id = id,
            _name_key = Text(name, english),
            base_attribute = new()
            {
                key = Attributes,
                value = [Attack(rare) * style.Power / 100, style.Rate, 100_000, 5000, 50, 1500, 50, 1500, 6000],
            },
            attack_range = rare < UnitRare.Legend ? style.Reach : MathF.Round(style.Reach + 0.4f, 1),
            rare = rare,
            range = style.Range,
            skill_group = 100 * id + 10,
            recruit_scale = 1,
            scale = 1,
            prefab_path = drawing,
            preview_scale = 1,
            avatar_path = drawing,
            duty = duty,
            feture = feature,
            fetter = Fetters.Of(id),
            _story_key = $"story/{id}",
            _thing_describe_key = "一位等着和你冒险的精灵",
        };
    }

    /// <summary>Three of a rarity are worth a little less than one of the next.</summary>
    private static long Attack(UnitRare rare) => (long)(10_000 * Math.Pow(3.2, (int)rare - 1));

    /// <param name="chapter">After which it can be bought; without one it takes a week of logins.</param>
    private static HeroConfig Mythic(HeroConfig hero, int chapter, params int[] compose)
    {
        // Changes the row it was given and returns it, so it must wrap a hero that has just been
        // made.
        hero.compose = compose;
        // Counts from the last two digits of the id: 5001 gets Merge_TaiTan itself, 5016 the value
        // 15 further on. Unused ids leave gaps, and a new mythic hero needs a value at its place,
        // or Check complains.
        hero.statistics_type = StatType.Merge_TaiTan + hero.id % 100 - 1;
        // Chosen by the drawing that Hero stored as prefab_path. A new drawing without a case in
        // Call gets SoundType.None.
        hero.sound_type = Call(hero.prefab_path);
        (hero.unlock_chapter, hero.unlock_day) = chapter > 0 ? (Chapters.First + chapter - 1, 0) : (0, 7);
        // One of the two conditions is 0 by now: chapter 3 gives Chapters.First + 2 and day 0,
        // chapter 0 gives no chapter and day 7.
        return hero;
    }

    /// <summary>What is heard of it over the fanfare that greets every mythic hero.</summary>
    private static SoundType Call(string drawing) => drawing switch
    {
        "elephant" => SoundType.ingame_hunt_golem_summon,
        "t-rex" => SoundType.ingame_hunt_golem_summon_vox,
        "bear" => SoundType.ingame_myth_summon_bamba_vox,
        "blowfish" or "polar-bear" or "gugu-egg" => SoundType.ingame_myth_summon_coldy_vox,
        "deer" => SoundType.ingame_myth_summon_lancelot_vox,
        "ninja-frog" or "chipmunk" => SoundType.ingame_myth_summon_ninja_vox,
        "swan" => SoundType.ingame_myth_vayne_summon_vox,
        "phoenix-bird" => SoundType.ingame_myth_glimwing_summon,
        _ => SoundType.None,
    };

    /// <summary>
    /// The form keeps its own id, and with it its own stats and skills. It doesn't pass through
    /// Mythic, so it gets no merge recipe, call or unlock condition there.
    /// </summary>
    private static HeroConfig FormOf(int parent, HeroConfig hero)
    {
        hero.parent = parent;
        return hero;
    }

    /// <summary>
    /// Attack and reach follow the summoned hero's own id, not the summoner's: 3103 is as strong as
    /// rarity 3, though 5003 is mythic.
    /// </summary>
    private static HeroConfig SummonedBy(int summoner, HeroConfig hero)
    {
        hero.summon_from = summoner;
        return hero;
    }

    /// <summary>
    /// Shares the hero's id and rarity, by which Check pairs the two rows.
    /// </summary>
    private static HeroDebrisConfig Debris(HeroConfig hero)
    {
        // Goes through Find, so the hero must be in All. It reads back the names that Hero passed
        // to Text, to build the debris' own from them.
        var (name, english) = Name(hero.id);
        return new()
        {
            face_id = hero.id,
            _name_key = Text(name + "碎片", english + " shards"),
            // Those of mythic heroes come from copies of what the player has already. Others star up with the copies themselves.
            _desc_key = hero.rare == UnitRare.Mythic
                ? Text($"集齐了就能让{name}升星", $"Collect them to star up {english}")
                : Text($"集齐了就能获得{name}", $"Collect them to unlock {english}"),
            rare = hero.rare,
            icon = hero.avatar_path,
        };
    }
}
