using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What a hero is at a star and a level.</summary>
public static class HeroStats
{
    /// <summary>Fills the component with the hero's attributes, and with nothing else.</summary>
    public static void LoadAttribute(this HeroConfig self, NumericComponent numeric, int star, int level)
    {
        level = Math.Max(level, 1);
        using var factors = ListComponent<long>.Create();
        self.GetFactors(factors.List, star, level);

        numeric.Reset();
        self.base_attribute.MultiplyNumericPct(numeric, factors.List, true);
        foreach (var node in HeroStarNodeConfigCategory.Instance.GetByHeroId(self.id))
            if (node.level <= star && node.result is LevelAttributeNode bonus)
                bonus.kv.AddNumeric(numeric, true);

        var attack = 0;
        foreach (var row in HeroLevelConfigCategory.Instance.GetAllHeroLevelConfigsByRare(self.rare))
            if (row.level <= level) attack += row.attack_damage_addon;
        numeric.Add(NumericType.AttackBasePct, attack, true);
    }

    /// <summary>
    /// The skill groups that the hero's page shows, and for those that are still to come the star that brings them. A hidden group
    /// gives way at once to the one that will replace it, a shown one only when its star is reached.
    /// </summary>
    public static (IReadOnlyList<int> groups, IReadOnlyDictionary<int, int> from_star) GetAllDisplaySkillId(
        this HeroConfig self, int star) =>
        GetAllDisplaySkillId(HeroStarNodeConfigCategory.Instance.GetByHeroId(self.id), star);

    /// <inheritdoc cref="GetAllDisplaySkillId(HeroConfig, int)"/>
    public static (IReadOnlyList<int> groups, IReadOnlyDictionary<int, int> from_star) GetAllDisplaySkillId(
        IEnumerable<HeroStarNodeConfig> nodes, int star)
    {
        var groups = new List<int>();
        var from_star = new Dictionary<int, int>();
        foreach (var node in nodes)
            switch (node.result)
            {
                case LevelInitNode start:
                    groups.AddRange(start.lst);
                    break;
                case LevelUnlockNode more:
                    groups.Add(more.unlock);
                    if (star < node.level) from_star[more.unlock] = node.level;
                    break;
                case LevelReplaceNode better:
                    foreach (var (old, next) in better.replace)
                    {
                        var appears = !IsShown(old) && IsShown(next);
                        if (star < node.level && !appears) continue;
                        if (star < node.level) from_star[next] = node.level;
                        if (groups.IndexOf(old) is >= 0 and var at) groups[at] = next;
                    }
                    break;
            }

        groups.RemoveAll(group => !IsShown(group));
        foreach (var hidden in from_star.Keys.Where(group => !IsShown(group)).ToList())
            from_star.Remove(hidden);
        groups.Sort();
        return (groups, from_star);

        static bool IsShown(int group) => UnitSkillGroupConfigCategory.Instance.Get(group) is { display: true };
    }

    /// <summary>Every skill group that the hero ever starts with or unlocks.</summary>
    public static IReadOnlyList<int> GetAllRandomSkillId(this HeroConfig self)
    {
        var groups = new List<int>();
        foreach (var node in HeroStarNodeConfigCategory.Instance.GetByHeroId(self.id))
            if (node.result is LevelInitNode start) groups.AddRange(start.lst);
            else if (node.result is LevelUnlockNode more) groups.Add(more.unlock);
        return groups;
    }

    /// <summary>By how much each attribute of the hero has grown, in thousandths. Without a factor it hasn't.</summary>
    private static void GetFactors(this HeroConfig self, List<long> factors, int star, int level)
    {
        var stars = HeroAttrGroupConfigCategory.Instance.Get(star)?.kv.value ?? [];
        var levels = HeroLevelAttrGroupConfigCategory.Instance.Get(level)?.kv.value ?? [];
        if (stars.Length != levels.Length)
            Log.Error("HeroAttrGroupConfig or  HeroLevelAttrGroupConfig is error!!");
        for (var i = 0; i < self.base_attribute.key.Length; i++)
            factors.Add(i < stars.Length && i < levels.Length ? stars[i] * levels[i] : 1000);
    }
}
