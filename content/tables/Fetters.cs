using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>
/// Heroes that are stronger together. A mythic one among them has to come to the field or leave it before anything happens. A fetter's
/// effects are numbered after it: the second of fetter 3 is 32.
/// </summary>
public sealed class Fetters : TableContent
{
    private static readonly (int Id, int[] Heroes)[] Members =
    [
        (1, [5016, 5011, 3001]),
        (2, [5013, 3007, 4001]),
        (3, [5012, 2001]),
        (4, [5009, 4002]),
        (5, [5015, 1001, 1002]),
        (6, [5003, 4003, 3002, 2003]),
        (7, [5002, 3003, 1004]),
        (8, [5001, 4004, 4005]),
        (9, [5006, 5007, 3006]),
    ];

    /// <summary>The fetters of a hero.</summary>
    public static int[] Of(int hero) => [.. from fetter in Members where fetter.Heroes.Contains(hero) select fetter.Id];

    public override IEnumerable<object> Rows() =>
    [
        Fetter(1, "篝火晚会", "fire", "火苗聚在一起，就成了篝火", all: false,
            (FetterType.Numeric, "攻击力提高10%"), (FetterType.Numeric, "攻击力提高25%")),
        new FetterEffectNumericConfig { id = Effect(FetterType.Numeric, 1, 1), key = NumericType.AttackPct, value = 100 },
        new FetterEffectNumericConfig { id = Effect(FetterType.Numeric, 1, 2), key = NumericType.AttackPct, value = 250 },

        Fetter(2, "雷雨乐团", "musical-notes", "雷声打拍子，雪人来主唱", all: true,
            (FetterType.SkillChance, "全队技能概率提高3%"), (FetterType.SkillChance, "全队技能概率提高6%")),
        new FetterEffectSkillChanceConfig { id = Effect(FetterType.SkillChance, 2, 1), chance = 30 },
        new FetterEffectSkillChanceConfig { id = Effect(FetterType.SkillChance, 2, 2), chance = 60 },

        Fetter(3, "冰镇海鲜", "fish-cake-with-swirl", "泡泡鱼说它只是来游泳的", all: false,
            (FetterType.WaveNumeric, "每一波开始和结束时，攻击力都提高1%")),
        new FetterEffectWaveNumericConfig { id = Effect(FetterType.WaveNumeric, 3, 1), key = NumericType.AttackPct, value = 10 },

        Fetter(4, "深夜训练", "baseball", "有人挥棒，有人数星星", all: true,
            (FetterType.HeroCount, "可以多上场一只精灵")),
        new FetterEffectHeroCountConfig { id = Effect(FetterType.HeroCount, 4, 1), hero_count = 1 },

        Fetter(5, "孵蛋互助会", "nest-with-eggs", "大家轮流保暖", all: false,
            (FetterType.Numeric, "攻击力提高15%"), (FetterType.Passive, "学会雪人的“越唱越嗨”")),
        new FetterEffectNumericConfig { id = Effect(FetterType.Numeric, 5, 1), key = NumericType.AttackPct, value = 150 },
        new FetterEffectPassiveConfig { id = Effect(FetterType.Passive, 5, 2), skill_id = HeroSkills.Group(4001, 3) },

        .. Numeric(6, "森林防卫队", "evergreen-tree", "根连着根，谁也推不倒", NumericType.AttackPct,
            (100, "攻击力提高10%"), (250, "攻击力提高25%"), (500, "攻击力提高50%")),
        .. Numeric(7, "水上乐园", "water-wave", "今天谁也别想干着回家", NumericType.SkillFactorBase,
            (200, "技能伤害提高20%"), (450, "技能伤害提高45%")),
        .. Numeric(8, "重量级选手", "1st-place-medal", "只跟块头大的过招", NumericType.BossFactorBase,
            (250, "对首领的伤害提高25%"), (600, "对首领的伤害提高60%")),
        .. Numeric(9, "月下池塘", "lotus", "一个跳舞，一个跳水，一个睡着了", NumericType.AttackFrequencyPct,
            (150, "攻击速度提高15%"), (350, "攻击速度提高35%")),
    ];

    public override IEnumerable<string> Check()
    {
        var heroes = HeroConfigCategory.Instance;
        foreach (var fetter in FetterBattleConfigCategory.Instance.GetAll().Values)
        {
            if (!fetter.hero_ids.Any(id => heroes.Get(id)!.rare == UnitRare.Mythic))
                yield return $"{fetter.id} has no mythic hero, so it never does anything";
            var members = heroes.GetAll().Values.Where(hero => hero.fetter.Contains(fetter.id)).Select(hero => hero.id);
            if (!members.Order().SequenceEqual(fetter.hero_ids.Order()))
                yield return $"{fetter.id} and its heroes disagree about who belongs to it";
        }
    }

    /// <summary>The first layer takes two of the heroes, each further one another hero.</summary>
    private static FetterBattleConfig Fetter(
        int id, string name, string icon, string desc, bool all, params (FetterType Type, string Desc)[] layers)
    {
        var effects = layers.Select((layer, i) =>
            new FetterEffectLayer { layer = i + 2, effect_id = Effect(layer.Type, id, i + 1), _desc_key = layer.Desc });
        return new()
        {
            id = id,
            _name_key = name,
            icon = icon,
            _desc_key = desc,
            hero_ids = Members.First(fetter => fetter.Id == id).Heroes,
            effect_all = all,
            effect_layers = [.. effects],
            reward = Crystals(100),
        };
    }

    /// <summary>A fetter that raises one attribute of its own heroes, more with each layer.</summary>
    private static IEnumerable<object> Numeric(
        int id, string name, string icon, string desc, NumericType key, params (long Value, string Desc)[] layers) =>
    [
        Fetter(id, name, icon, desc, all: false, [.. layers.Select(layer => (FetterType.Numeric, layer.Desc))]),
        .. layers.Select((layer, i) =>
            new FetterEffectNumericConfig { id = Effect(FetterType.Numeric, id, i + 1), key = key, value = layer.Value }),
    ];

    private static int Effect(FetterType type, int fetter, int layer) => (int)type * (int)FetterType.Division + 10 * fetter + layer;
}
