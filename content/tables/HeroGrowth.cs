/*
 * Works out the growth tables of the heroes: attack factors, prices by rarity, level and star, and
 * what each star of each hero brings. The numbers come from short formulas over all rarities,
 * levels and stars, while the star nodes are built from the hero rows and from the skill groups
 * that HeroSkills knows. Rows only joins these parts. Check works later, on the loaded tables: it
 * follows the nodes to their skills and reports attributes that do nothing for a hero and improved
 * skills whose numbers stayed the same.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>What it takes to raise a hero, and what it brings.</summary>
public sealed class HeroGrowth : TableContent
{
    /// <summary>
    /// Levels, level factors and the level cap of the stars all follow this. The cap grows as 10 +
    /// 5 * star, which is 70 at star 12, so with a maximum above 70 the last levels would be out of
    /// reach unless that formula changes too.
    /// </summary>
    private const int MaxLevel = 60;
    private const int MaxStar = 12;

    /// <summary>They deal no physical damage, and spells are never critical by themselves.</summary>
    private static readonly int[] Casters = [1006, 2006, 3006, 5002, 5007];

    public override IEnumerable<object> Rows() => [.. Factors(), .. Rares(), .. Levels(), .. Stars(), .. Nodes()];

    public override IEnumerable<string> Check()
    {
        // Each kind of node has its own test, and nodes that start or unlock skills pass without
        // one. One node can give several problems, one for each useless attribute or unchanged
        // skill.
        foreach (var node in HeroStarNodeConfigCategory.Instance.GetAll().Values)
            foreach (var problem in node.result switch
            {
                LevelAttributeNode more => more.kv.key.Where(key => !Helps(node.id, key)).Select(key => $"{key} is of no use to it"),
                LevelReplaceNode better => better.replace.Values.Select(Unchanged).OfType<string>(),
                _ => [],
            })
                yield return $"hero {node.id}, star {node.level}: {problem}";
    }

    /// <summary>Whether the hero, with all the skills that it will ever have, gains anything by more of this.</summary>
    private static bool Helps(int hero, NumericType key) => key.Convert(NumericType.None) switch
    {
        NumericType.PhysicalCrit or NumericType.PhysicalCritGrowth or NumericType.PhysicalFactor or NumericType.DamageRift =>
            Deals(hero, DamageType.Physic),
        NumericType.SpellFactor => Deals(hero, DamageType.Spell),
        NumericType.SpellCrit or NumericType.SpellCritGrowth => false,
        _ => true,
    };

    /// <summary>
    /// Gathers the skill groups from every star of the hero, improved ones included, and follows
    /// each skill to the rows it reaches until one deals this type of damage. A hero thus passes
    /// even if the skill comes only at a later star than the attribute.
    /// </summary>
    private static bool Deals(int hero, DamageType type) =>
        HeroStarNodeConfigCategory.Instance.GetByHeroId(hero)
            .SelectMany(node => node.result switch
            {
                LevelInitNode start => start.lst,
                LevelUnlockNode more => [more.unlock],
                LevelReplaceNode better => better.replace.Values,
                _ => Enumerable.Empty<int>(),
            })
            .SelectMany(group => UnitSkillGroupConfigCategory.Instance.Get(group)!.flag_settings)
            .Select(skill => skill.is_passive
                ? (object?)PassiveSkillConfigCategory.Instance.Get(skill.skill_config_id)
                : SkillConfigCategory.Instance.Get(skill.skill_config_id))
            .SelectMany(skill => KindAttribute.Reached(skill!))
            .Any(row => row switch
            {
                SkillEffectDamageConfig damage => damage.damage_type == type,
                SkillEffectDamageBuffFlagConfig damage => damage.damage_type == type,
                _ => false,
            });

    /// <summary>An improved skill shows what it adds to each number that it has, so it has only those that change.</summary>
    private static string? Unchanged(int group)
    {
        var texts = UnitSkillGroupFieldConfigCategory.Instance;
        // The comparison is with the first grade, not the one just before, because an improved
        // skill shows its gain over the root.
        var root = HeroStarNodeConfigCategory.Instance.GetRootSkillGroup(group);
        if (texts.Get(group)?.upgrade.info is not { } now || texts.Get(root)?.upgrade.info is not { } first) return null;
        if (now.Count == 0) return $"nobody can read what skill {group} improves";
        // Pairs count as equal only if both field and value match. With no such pair
        // FirstOrDefault gives a default pair, whose key is None, and the result is null. If
        // several fields are unchanged, only the first is named.
        return now.Intersect(first).FirstOrDefault().Key is not SkillFieldType.None and var same
            ? $"the {same} of skill {group} is as it was" : null;
    }

    /// <summary>
    /// A level adds a twentieth to the attack and a star a tenth. Nothing else grows: factors of 10 and 100 leave it as it is.
    /// </summary>
    private static IEnumerable<object> Factors()
    {
        // Factors are relative to 10 here, so star 0 gives 10 (unchanged) and star 12 gives 22, or
        // 2.2 times the attack. Levels count from 100: level 1 gives 100 and level 60 gives 395.
        for (var star = 0; star <= MaxStar; star++)
            yield return new HeroAttrGroupConfig { star = star, kv = Of(10 + star, 10) };
        for (var level = 1; level <= MaxLevel; level++)
            yield return new HeroLevelAttrGroupConfig { level = level, kv = Of(100 + 5 * (level - 1), 100) };

        // The first entry of Heroes.Attributes has to be the attack, as only the first value
        // grows. The rest is repeated to keep keys and values equally long.
        static NumericKV Of(long attack, long others) =>
            new() { key = Heroes.Attributes, value = [attack, .. Enumerable.Repeat(others, Heroes.Attributes.Length - 1)] };
    }

    private static IEnumerable<object> Rares() =>
    [
        Rarity(UnitRare.Common, Unlock(10, 50), sold: new InGameSummon2CoinParam(1), merge_progress: 1),
        Rarity(UnitRare.Uncommon, Unlock(10, 100), sold: new InGameSummon2CoinParam(1), merge_progress: 2),
        Rarity(UnitRare.Rare, Unlock(20, 200), sold: new InGameChipParam(1), merge_progress: 4),
        Rarity(UnitRare.Legend, Unlock(30, 500), sold: new InGameChipParam(2), merge_progress: 8),
        Rarity(UnitRare.Mythic, Unlock(50, 1500), sold: null, merge_progress: 16),
    ];

    private static HeroRareConfig Rarity(UnitRare rare, HeroUnlock unlock, InGameMoneyParam? sold, int merge_progress) => new()
    {
        rare = rare,
        unlock = unlock,
        sold = sold,
        merge_progress = merge_progress,
        trail_prefab = "HeroTrail",
        incoming_vfx_prefab = rare switch { UnitRare.Mythic => "MythicArrival", UnitRare.Legend => "LegendArrival", _ => "HeroArrival" },
        enchance_vfx_prefab = "HeroEnhance",
    };

    private static HeroUnlock Unlock(int debris, long gold) => new() { self = debris, money = Crystals(gold) };

    /// <summary>Every tenth level is a break: it costs material instead of patience.</summary>
    private static IEnumerable<object> Levels() =>
        from rare in Enumerable.Range(1, 5)
        from level in Enumerable.Range(1, MaxLevel)
        let coins = Coins(50L * rare * level)
        select new HeroLevelConfig
        {
            // For rarity 3 at level 20 the break costs 3 * 20 / 10 = 6 stones and 50 * 3 * 20 =
            // 3000 coins. The division leaves no remainder, since breaks come only at multiples of
            // ten.
            rare = (UnitRare)rare,
            level = level,
            levelup_cost = level % 10 == 0 ? [Item(Goods.BreakMaterial, rare * level / 10), coins] : [coins],
            attack_damage_addon = level % 5 == 0 ? 20 : 0,
        };

    private static IEnumerable<object> Stars() =>
        from rare in Enumerable.Range(1, 5)
        from star in Enumerable.Range(0, MaxStar + 1)
        select new HeroStarConfig
        {
            // Star 0 has a row as well, with the price of the first star: 10 copies for a mythic
            // hero, 2 for others. The level cap runs from 10 at star 0 to 60 at star 10, where
            // Math.Min holds it for the last two stars.
            rare = (UnitRare)rare,
            star = star,
            starup_self = (UnitRare)rare == UnitRare.Mythic ? 10 * (star + 1) : 2 * (star + 1),
            starup_money = [new(MoneyType.Coin, 500L * rare * (star + 1))],
            starup_max = Math.Min(MaxLevel, 10 + 5 * star),
            critical_damage_addon = rare * star,
        };

    /// <summary>
    /// The first two skills are there from the start. More of them come with stars 3 and 6, and better ones with 5 and 9. Whatever star has
    /// nothing of the kind makes the hero stronger.
    /// </summary>
    private static IEnumerable<object> Nodes()
    {
        foreach (var hero in new Heroes().Rows().OfType<HeroConfig>())
        {
            // Group gives 0 where a hero has no such skill, and those zeros must not get into the
            // node.
            int[] start = [HeroSkills.Group(hero.id, 1), HeroSkills.Group(hero.id, 2)];
            yield return Node(0, "带着看家本领来了", new LevelInitNode { lst = [.. start.Where(group => group != 0)] });
            // The order of the cases matters. Star 3 asks for skill 3 and star 6 for skill 4, star
            // 5 for grade 1 and star 9 for grade 2, as 5 / 4 = 1 and 9 / 4 = 2. Without such a
            // skill the star falls through to the attributes: 6 to attack, the odd ones to spell
            // damage or critical chance. Attribute values are in thousandths, so 50 is the 5% of
            // the text.
            for (var star = 1; star <= MaxStar; star++)
                yield return star switch
                {
                    3 or 6 when HeroSkills.Group(hero.id, 2 + star / 3) is not 0 and var next =>
                        Node(star, SkillText(next, "学会新技能", "Learns "), new LevelUnlockNode { unlock = next }),
                    5 or 9 when Better(hero.id, star / 4) is { Count: > 0 } better =>
                        Node(star, SkillText(better.Keys.First(), "强化技能", "Improves "), new LevelReplaceNode { replace = better }),
                    _ when star % 2 == 0 => Node(star, "攻击力提高5%", Attribute(NumericType.AttackPct, 50)),
                    _ when Casters.Contains(hero.id) => Node(star, "法术伤害提高1%", Attribute(NumericType.SpellFactorBase, 10)),
                    _ => Node(star, "暴击率提高1%", Attribute(NumericType.PhysicalCritBaseAdd, 10)),
                };

            HeroStarNodeConfig Node(int star, string desc, LevelNode result) =>
                new() { id = hero.id, level = star, _desc_key = desc, result = result };
        }

        // A link counts the skills that the hero's window shows, which are all but the basic attack.
        static string SkillText(int group, string chinese, string english)
        {
            // The tens digit of a group is the skill's place: 500130 gives 3, and the link becomes
            // idx_2. The doubled braces leave a {0} in the text.
            var link = $"<link=idx_{group / 10 % 10 - 1}><color=#2b66cf>[{{0}}]</color></link>";
            return Text(chinese + link, english + link);
        }

        static LevelAttributeNode Attribute(NumericType key, long value) => new() { kv = new() { key = [key], value = [value] } };

        // Maps each skill's previous grade to the new one, relying on grades being consecutive
        // ids: for grade 2, 500131 leads to 500132. Places are kept in order, so the node's text
        // names the first improved skill even when several improve.
        OrderedDictionary<int, int> Better(int hero, int grade) =>
            new(from place in Enumerable.Range(1, 4)
                let next = HeroSkills.Group(hero, place, grade)
                where next != 0
                select KeyValuePair.Create(next - 1, next));
    }
}
