namespace Zanpari.Model;

/// <summary>A hero as an account brings it to a battle.</summary>
public sealed class HeroInfo(int id, int star, int skin, int level, bool no_tips)
{
    public readonly int id = id;
    public readonly int hero_star = star;
    /// <summary>0 is the hero's own look.</summary>
    public readonly int skin = skin;
    public readonly int hero_level = level;
    /// <summary>The player doesn't want to be reminded that this hero can be made.</summary>
    public readonly bool no_tips = no_tips;

    /// <summary>The skill groups that the hero has at its star.</summary>
    public IReadOnlyList<int> GetAllSkillId()
    {
        var groups = new List<int>();
        foreach (var node in HeroStarNodeConfigCategory.Instance.GetByHeroId(id))
        {
            if (node.level > hero_star) continue;
            switch (node.result)
            {
                case LevelInitNode init:
                    groups.AddRange(init.lst);
                    break;
                case LevelUnlockNode unlock:
                    groups.Add(unlock.unlock);
                    break;
                case LevelReplaceNode better:
                    foreach (var (old, next) in better.replace)
                        if (groups.IndexOf(old) is >= 0 and var place) groups[place] = next;
                    break;
            }
        }
        return groups;
    }
}
