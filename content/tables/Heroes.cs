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

    private static readonly HeroConfig[] All =
    [
        Hero(1001, "嫩芽芽", "Sproutling", "seedling", Grass, RangeDps),
        Hero(1002, "滚滚刺", "Prickle", "hedgehog", Normal, Economy),
        Hero(2001, "泡泡鱼", "Bubblefin", "tropical-fish", Water, Slow),
        Hero(2002, "倒挂蝠", "Flipside", "bat", SuperPower, Break),
        Hero(3001, "炎甲兽", "Flamescale", "lizard", Fire, SingleDps),
        Hero(3007, "噼啪鼠", "Crackle", "mouse", Electricity, RangeDps),
        Hero(4001, "跑调雪人", "Frosty Tenor", "snowman", Water, Control),
        Hero(4002, "熬夜枭", "Night Shift", "owl", SuperPower, AssistMpRecovery, DamageAddAura),
        Mythic(Hero(5009, "波波", "Bobo", "bear", Normal, OutbreakDps, Crit), 4002, 3001, 1002),
        Mythic(Hero(5011, "赤克斯", "Rexy", "t-rex", Fire, SingleDps), 4002, 3001, 3001),
        Mythic(Hero(5012, "伊娜霜", "Yina Frost", "polar-bear", Water, Control, phagocytosis), 4001, 3007, 2001),
        Mythic(Hero(5013, "电光鼠", "Megavolt", "chipmunk", Electricity, RangeDps), 4001, 3007, 3007),
        Mythic(Hero(5015, "咕咕蛋", "Gugu Egg", "egg", Normal, PercentDps), 4002, 2002, 1001),
        Mythic(Hero(5016, "菲尼克斯", "Fenix", "eagle", Fire, RangeDps), 4001, 3001, 2002),
    ];

    public override IEnumerable<object> Rows()
    {
        var dragon = Hero(5115, "咕咕龙", "Gugu Dragon", "dragon", Normal, PercentDps);
        dragon.parent = 5015;
        return [.. All, dragon, .. All.Select(Debris)];
    }

    /// <summary>A hero's name, in Chinese and English.</summary>
    public static (string Chinese, string English) Name(int hero)
    {
        var name = All.First(row => row.id == hero)._name_key;
        return (name, Texts[name]);
    }

    public override IEnumerable<string> Check()
    {
        var factors = HeroAttrGroupConfigCategory.Instance.GetAll().Values.Select(row => row.kv)
            .Concat(HeroLevelAttrGroupConfigCategory.Instance.GetAll().Values.Select(row => row.kv));
        if (factors.Any(row => row.value.Length != Attributes.Length))
            yield return "some star or level hasn't a factor for each attribute";

        var settings = GlobalConfigCategory.Single;
        foreach (var hero in HeroConfigCategory.Instance.GetAll().Values)
        {
            if (!hero.base_attribute.key.SequenceEqual(Attributes))
                yield return $"{hero.id} has other attributes than all heroes";
            else if (hero.base_attribute.value[Array.IndexOf(Attributes, NumericType.MoveSpeedBase)] <= 0)
                yield return $"{hero.id} can't walk to another cell";
            if (HeroStarNodeConfigCategory.Instance.GetByHeroId(hero.id) is not [{ result: LevelInitNode { lst.Length: > 0 } }, ..])
                yield return $"{hero.id} has no skills to start with";
            if (!hero.Hide && HeroDebrisConfigCategory.Instance.Get(hero.id)?.rare != hero.rare)
                yield return $"{hero.id} has no debris of its rarity";
            string[] pictures = [settings.hero_duty_icon_path + hero.DutyIconName(), settings.hero_rare_bg_path + hero.RareBgName()];
            if (PictureAttribute.Missing(pictures) is { } missing) yield return $"{hero.id}: {missing}";
        }
    }

    private static HeroConfig Hero(
        int id, string name, string english, string drawing, BattleUnitDuty duty, params BattleUnitFeature[] feature)
    {
        var rare = (UnitRare)(id / 1000);
        return new()
        {
            id = id,
            _name_key = Text(name, english),
            base_attribute = new() { key = Attributes, value = [Attack(rare), 1000, 100_000, 5000, 50, 1500, 50, 1500, 6000] },
            attack_range = rare < UnitRare.Legend ? 2.4f : 2.8f,
            rare = rare,
            range = BattleUnitRange.Far,
            skill_group = HeroSkills.Group(id, 1),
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

    private static HeroConfig Mythic(HeroConfig hero, params int[] compose)
    {
        hero.compose = compose;
        hero.statistics_type = StatType.Merge_TaiTan + hero.id % 100 - 1;
        hero.sound_type = SoundType.ingame_myth_summon;
        hero.unlock_day = 7;
        return hero;
    }

    private static HeroDebrisConfig Debris(HeroConfig hero)
    {
        var (name, english) = Name(hero.id);
        return new()
        {
            face_id = hero.id,
            _name_key = Text(name + "碎片", english + " Shard"),
            _desc_key = Text($"集齐了就能召唤{name}，或者让它升星", $"Collect them to call {english}, or to give it another star"),
            rare = hero.rare,
            icon = hero.avatar_path,
        };
    }
}
