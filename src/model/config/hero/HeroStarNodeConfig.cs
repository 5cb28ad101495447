using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What a hero gets at a star. The first node of a hero gives the skills that it starts with.</summary>
public sealed class HeroStarNodeConfig
{
    [Key, Refers<HeroConfigCategory>] public int id;
    /// <summary>The star.</summary>
    [Key, Rising(Per = nameof(id))] public int level;
    [NotEmpty] public string _desc_key;
    [Replaces] public LevelNode? result;

    public HeroConfig? id_ref => HeroConfigCategory.Instance.Get(id);

    /// <summary>"{0}" in its text is the name of the skill that it brings.</summary>
    public string desc => _desc_key.Text().Replace("{0}", UnitSkillGroupConfigCategory.Instance.Get(skill_group)?.name);

    private int skill_group => result switch
    {
        LevelUnlockNode more => more.unlock,
        LevelReplaceNode better => better.replace.Values.FirstOrDefault(),
        _ => 0,
    };

    /// <summary>No two groups are replaced by the same one, and none leads back to itself: each has one root.</summary>
    private sealed class ReplacesAttribute : RuleAttribute
    {
        public override IEnumerable<string> Check(IReadOnlyList<Cell> column)
        {
            var replaced = new Dictionary<int, int>();
            foreach (var cell in column)
                if (cell.Value is LevelReplaceNode node)
                    foreach (var (old, next) in node.replace)
                    {
                        if (!replaced.TryAdd(next, old))
                            yield return $"{cell.Row}: {next} replaces {replaced[next]} already";
                        for (var group = old; replaced.TryGetValue(group, out group);)
                            if (group == old || group == next)
                            {
                                yield return $"{cell.Row}: {next} leads back to itself";
                                yield break;
                            }
                    }
        }
    }
}

/// <summary>What happens at a star. Skills are given as groups.</summary>
[Union(0, typeof(LevelNoneNode))]
[Union(1, typeof(LevelInitNode))]
[Union(2, typeof(LevelAttributeNode))]
[Union(3, typeof(LevelUnlockNode))]
[Union(4, typeof(LevelReplaceNode))]
public abstract class LevelNode;

/// <summary>Nothing but the growth that every star brings.</summary>
public sealed class LevelNoneNode : LevelNode;

/// <summary>The skills to start with.</summary>
public sealed class LevelInitNode : LevelNode
{
    [Refers<UnitSkillGroupConfigCategory>] public int[] lst = [];
}

/// <summary>Better attributes from now on.</summary>
public sealed class LevelAttributeNode : LevelNode
{
    [NotEmpty] public NumericKV kv;
}

/// <summary>One more skill.</summary>
public sealed class LevelUnlockNode : LevelNode
{
    [Refers<UnitSkillGroupConfigCategory>] public int unlock;
}

/// <summary>Skills that others replace: the old one, then the new one.</summary>
public sealed class LevelReplaceNode : LevelNode
{
    [NotEmpty, Refers<UnitSkillGroupConfigCategory>] public OrderedDictionary<int, int> replace = [];
}

public sealed class HeroStarNodeConfigCategory : PairCategory<HeroStarNodeConfigCategory, int, int, HeroStarNodeConfig>
{
    private DicList<int, HeroStarNodeConfig> _hero_node_map => field ??= GetAll().Values.ToDicList(row => row.id);
    private Dictionary<int, int> _replace_skill => field ??= Replacements();

    /// <summary>All nodes of the hero, from the first star to the last.</summary>
    public IReadOnlyList<HeroStarNodeConfig> GetByHeroId(int hero_id) => _hero_node_map[hero_id] ?? [];

    public HeroStarNodeConfig? GetByHeroId(int hero_id, int level) => Get(hero_id, level);

    /// <summary>The group that stood where this one stands now, before anything replaced it.</summary>
    public int GetRootSkillGroup(int skill_group_id)
    {
        // Each step leads to another replacement, unless they go round in a circle.
        for (var left = _replace_skill.Count; left > 0 && _replace_skill.TryGetValue(skill_group_id, out var replaced); left--)
            skill_group_id = replaced;
        return skill_group_id;
    }

    /// <summary>Each group that replaces another one, with that one.</summary>
    private Dictionary<int, int> Replacements()
    {
        var replaced = new Dictionary<int, int>();
        foreach (var row in GetAll().Values)
            if (row.result is LevelReplaceNode node)
                foreach (var (old, next) in node.replace) replaced[next] = old;
        return replaced;
    }
}
