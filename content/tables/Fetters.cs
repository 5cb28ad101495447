/*
 * Builds the fetters and the effects of their layers, and checks that they make sense together.
 * Members alone says which heroes belong to a fetter: Of reads it from the hero's side, and the
 * method Fetter from the other. A layer and its effect row are joined by the id that Effect
 * computes for both. Check runs on the loaded categories, and uses Brings and Taught to compare
 * what neighbouring layers give.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>
/// Heroes that are stronger together. A mythic one among them has to come to the field or leave it before anything happens. A fetter's
/// effects are numbered after it: the second of fetter 3 is 32.
/// </summary>
public sealed class Fetters : TableContent
{
    /// <summary>The window of a fetter has a line for each of so many layers.</summary>
    private const int LayersShown = 2;

    /// <summary>
    /// The thousands of a hero's id are its rarity, by which Fetter finds the mythic ones. Each
    /// fetter that Rows makes needs an entry here with at least one mythic hero in it.
    /// </summary>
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

    /// <summary>
    /// An effect row has to repeat the type, fetter and layer of the description it belongs to, or
    /// the layer points to an id that no row has. Numeric sees to this by itself for fetters 6 to
    /// 9. Values are in thousandths: 100 goes with 10%, and a chance of 30 with 3%.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        Fetter(1, "篝火晚会", "fire", "火苗聚在一起，就成了篝火", "Enough little flames make a bonfire", all: false,
            (FetterType.Numeric, "攻击力提高10%"), (FetterType.Numeric, "攻击力提高25%")),
        new FetterEffectNumericConfig { id = Effect(FetterType.Numeric, 1, 1), key = NumericType.AttackPct, value = 100 },
        new FetterEffectNumericConfig { id = Effect(FetterType.Numeric, 1, 2), key = NumericType.AttackPct, value = 250 },

        Fetter(2, "雷雨乐团", "musical-notes", "雷声打拍子，雪人来主唱", "Thunder keeps the beat, and the snowman sings", all: true,
            (FetterType.SkillChance, "全队释放技能的概率提高3%"), (FetterType.SkillChance, "全队释放技能的概率提高6%")),
        new FetterEffectSkillChanceConfig { id = Effect(FetterType.SkillChance, 2, 1), chance = 30 },
        new FetterEffectSkillChanceConfig { id = Effect(FetterType.SkillChance, 2, 2), chance = 60 },

        Fetter(3, "冰镇海鲜", "fish-cake-with-swirl", "泡泡鱼说它只是来游泳的", "Bubblefin says it only came to swim", all: false,
            (FetterType.WaveNumeric, "每波开始和结束时，攻击力各提高1%，可叠加")),
        new FetterEffectWaveNumericConfig { id = Effect(FetterType.WaveNumeric, 3, 1), key = NumericType.AttackPct, value = 10 },

        Fetter(4, "深夜训练", "baseball", "有人挥棒，有人数星星", "One swings the bat, one counts the stars", all: true,
            (FetterType.HeroCount, "可以多上场一只精灵")),
        new FetterEffectHeroCountConfig { id = Effect(FetterType.HeroCount, 4, 1), hero_count = 1 },

        Fetter(5, "孵蛋互助会", "nest-with-eggs", "大家轮流保暖", "They take turns keeping it warm", all: false,
            (FetterType.Numeric, "攻击力提高15%"), (FetterType.Passive, "攻击力提高15%，并学会雪人的“越唱越嗨”")),
        new FetterEffectNumericConfig { id = Effect(FetterType.Numeric, 5, 1), key = NumericType.AttackPct, value = 150 },
        new FetterEffectPassiveConfig { id = Effect(FetterType.Passive, 5, 2), skill_id = HeroSkills.EncoreAndStrength },

        .. Numeric(6, "森林防卫队", "evergreen-tree", "根连着根，谁也推不倒", "Root to root, nothing can push them over", NumericType.AttackPct,
            (250, "攻击力提高25%"), (500, "攻击力提高50%")),
        .. Numeric(7, "水上乐园", "water-wave", "今天谁也别想干着回家", "Nobody goes home dry today", NumericType.SkillFactorBase,
            (200, "技能伤害提高20%"), (450, "技能伤害提高45%")),
        .. Numeric(8, "重量级选手", "1st-place-medal", "只跟块头大的过招", "They only pick on somebody their own size", NumericType.BossFactorBase,
            (250, "对首领的伤害提高25%"), (600, "对首领的伤害提高60%")),
        .. Numeric(9, "月下池塘", "lotus", "一个跳舞，一个跳水，一个睡着了", "One dances, one dives, one has dozed off", NumericType.AttackFrequencyPct,
            (150, "攻击速度提高15%"), (350, "攻击速度提高35%")),
    ];

    public override IEnumerable<string> Check()
    {
        var heroes = HeroConfigCategory.Instance;
        foreach (var fetter in FetterBattleConfigCategory.Instance.GetAll().Values)
        {
            if (!fetter.hero_ids.Any(id => heroes.Get(id)!.rare == UnitRare.Mythic))
                yield return $"{fetter.id} has no mythic hero, so it never does anything";
            // Once loaded, membership is held twice, in the hero rows and in the fetter rows. Both
            // lists are sorted before they are compared, so a missing or surplus hero counts but
            // the order doesn't.
            var members = heroes.GetAll().Values.Where(hero => hero.fetter.Contains(fetter.id)).Select(hero => hero.id);
            if (!members.Order().SequenceEqual(fetter.hero_ids.Order()))
                yield return $"{fetter.id} and its heroes disagree about who belongs to it";
            if (fetter.effect_layers.Length > LayersShown)
                yield return $"{fetter.id} has {fetter.effect_layers.Length} layers, but its window shows {LayersShown}";
            // Each layer is compared with the one above it. A fetter with a single layer has no
            // pairs and passes.
            foreach (var (lower, layer) in fetter.effect_layers.Zip(fetter.effect_layers.Skip(1)))
            {
                var (before, after) = (Brings(lower.effect_id), Brings(layer.effect_id));
                // A key that the upper layer lacks counts as 0, so leaving out an attribute is a
                // loss. Fetter 1 goes from 100 to 250 of AttackPct and passes. In fetter 5 the
                // upper layer teaches a skill, so what that skill changes has to include at least
                // the 150 of the layer below.
                if (before.Any(gain => after.GetValueOrDefault(gain.Key) < gain.Value))
                    yield return $"{fetter.id} loses something when {layer.layer} of its heroes are there";
                // An upper layer that brings nothing at all is reported too, since All is true of
                // an empty collection.
                if (after.All(gain => gain.Value <= before.GetValueOrDefault(gain.Key)))
                    yield return $"{fetter.id} gains nothing when {layer.layer} of its heroes are there";
            }
        }
    }

    /// <summary>What an effect gives, and how much of each.</summary>
    private static Dictionary<object, long> Brings(int effect_id) => KindAttribute.Find(typeof(FetterType), effect_id) switch
    {
        FetterEffectNumericConfig row => new() { [row.key] = row.value },
        FetterEffectWaveNumericConfig row => new() { [row.key] = row.value },
        FetterEffectSkillChanceConfig row => new() { [FetterType.SkillChance] = row.chance },
        FetterEffectHeroCountConfig row => new() { [FetterType.HeroCount] = row.hero_count },
        FetterEffectPassiveConfig row => Taught(row),
        _ => [],
    };

    /// <summary>The end of a skill's id is its grade. What it changes counts as well.</summary>
    private static Dictionary<object, long> Taught(FetterEffectPassiveConfig row)
    {
        // Collects the numeric effects that can be reached from the skill, by the attribute they
        // change. The reference to the skill has to be resolved by now. ToDictionary throws on a
        // repeated key, so an attribute may occur only once among them.
        var gains = KindAttribute.Reached(row.skill_id_ref!).OfType<SkillEffectNumericConfig>()
            .ToDictionary(effect => (object)effect.numeric_param.numeric_source, effect => (long)effect.numeric_param.param);
        // Dividing by 10 drops the grade, so the grades of a skill share one key and can be
        // compared. Adding 1 makes grade 0 count for more than not having the skill: an id ending
        // in 0 gives 1, one ending in 2 gives 3.
        gains[row.skill_id / 10] = 1 + row.skill_id % 10;
        return gains;
    }

    /// <summary>
    /// The last layer takes all of the heroes, each one before it a hero less. A layer takes the place of the one below, so it has to
    /// bring more of the same.
    /// </summary>
    private static FetterBattleConfig Fetter(
        int id, string name, string icon, string desc, string english, bool all, params (FetterType Type, string Desc)[] layers)
    {
        // For an unknown id, Find returns a default tuple whose Heroes is null, and that leads to
        // the exception.
        var heroes = Array.Find(Members, fetter => fetter.Id == id).Heroes ?? throw new ArgumentException($"fetter {id} has no members");
        // Fetter 6 has four heroes and two layers: 4 - 2 + 1 = 3, so its layers are for 3 and for
        // 4 heroes.
        var first = heroes.Length - layers.Length + 1;
        var effects = layers.Select((layer, i) =>
            new FetterEffectLayer { layer = first + i, effect_id = Effect(layer.Type, id, i + 1), _desc_key = layer.Desc });
        // Whole division leaves the rarity: 5016 gives 5. If there are two mythic heroes, as in
        // fetter 9, the description names both, joined by "or".
        var mythics = heroes.Where(hero => hero / 1000 == (int)UnitRare.Mythic).Select(Heroes.Name).ToArray();
        return new()
        {
            id = id,
            _name_key = name,
            icon = icon,
            _desc_key = Text(
                $"{desc}<br>{string.Join('或', mythics.Select(name => name.Chinese))}上场时，按在场的成员生效",
                $"{english}<br>Members are counted when {string.Join(" or ", mythics.Select(name => name.English))} arrives"),
            hero_ids = heroes,
            effect_all = all,
            effect_layers = [.. effects],
            reward = Crystals(100),
        };
    }

    /// <summary>A fetter that raises one attribute of its own heroes, more with each layer.</summary>
    private static IEnumerable<object> Numeric(
        int id, string name, string icon, string desc, string english, NumericType key, params (long Value, string Desc)[] layers) =>
    [
        Fetter(id, name, icon, desc, english, all: false, [.. layers.Select(layer => (FetterType.Numeric, layer.Desc))]),
        .. layers.Select((layer, i) =>
            new FetterEffectNumericConfig { id = Effect(FetterType.Numeric, id, i + 1), key = key, value = layer.Value }),
    ];

    /// <summary>
    /// Layer 2 of fetter 3 adds 32 to the type's part. Layers have to stay below 10, as layer 11 of
    /// fetter 3 would be 41, the same as layer 1 of fetter 4, and the sum has to stay below
    /// Division. The type is part of the id because Brings has only the id to find the row by.
    /// </summary>
    private static int Effect(FetterType type, int fetter, int layer) => (int)type * (int)FetterType.Division + 10 * fetter + layer;
}
