using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What makes a unit a hero, of either side.</summary>
public sealed class Hero : LSEntity
{
    public bool is_mirror;
    public HeroInfo info;
    /// <summary>How often each active skill triggers, in percent, with the bonus of the hero's skin.</summary>
    public readonly Dictionary<int, int> chance = [];
    public int total_kill;
}

public static class HeroSystem
{
    public static void AddSkill(this Hero self, int root_id, int skill_id)
    {
        var skin = self.info.skin == 0 ? null : HeroSkinConfigCategory.Instance.Get(self.info.skin);
        var bonus = skin?.skills_chance.GetValueOrDefault(HeroStarNodeConfigCategory.Instance.GetRootSkillGroup(root_id)) ?? 0;
        self.chance[skill_id] = SkillConfigCategory.Instance.Get(skill_id)!.chance + bonus;
    }

    public static int GetChance(this Hero self, int skill) => self.chance.GetValueOrDefault(skill);
}

public sealed class HeroAwakeSystem : AwakeSystem<Hero, bool, HeroInfo>
{
    protected override void Awake(Hero self, bool is_mirror, HeroInfo info)
    {
        self.is_mirror = is_mirror;
        self.info = info;
        self.total_kill = 0;
        self.chance.Clear();
    }
}
