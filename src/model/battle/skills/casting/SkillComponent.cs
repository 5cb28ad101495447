using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A hero's active skills. Whenever its attack interval has run out, it casts one of them.</summary>
public sealed class SkillComponent : LSEntity
{
    public Unit unit;

    /// <summary>The skills of all slots. Those of one slot are tried in this order.</summary>
    public readonly List<Skill> skills = [];

    public Skill? running_skill;

    /// <summary>Frames until the next cast may be chosen.</summary>
    public int attack_frame;

    /// <summary>How often any of the skills comes by chance, in percent.</summary>
    public int skill_chance_sum =>
        Math.Min(100, skills.Concat(add_caching).Except(remove_caching).Sum(skill => unit.hero!.GetChance(skill.skill_id)));

    // Effects swap skills in the middle of a cast, so changes wait until the set isn't being walked.
    internal readonly List<Skill> add_caching = [];
    internal readonly List<Skill> remove_caching = [];

    // The result of the last search for targets, and what was asked.
    internal readonly List<EntityRef<Unit>> last_select_units = [];
    internal FP last_range;
    internal SkillSelectorParam? last_param;
}

public static class SkillComponentSystem
{
    public static Skill? AddSkill(this Unit unit, int root_id, int skill_id, SkillSlot slot) =>
        unit.GetComponent<SkillComponent>()?._Add(root_id, skill_id, slot);

    /// <summary>Returns null if the slot has the skill already, or if there is no such skill.</summary>
    public static Skill? _Add(this SkillComponent self, int root_id, int skill_id, SkillSlot slot)
    {
        if (SkillConfigCategory.Instance.Get(skill_id) is not { } config) return null;
        if (Find(self.skills, slot, skill_id) != null || Find(self.add_caching, slot, skill_id) != null) return null;

        var skill = self.AddBattleChild<Skill>(pooled: false);
        skill.owner = self;
        skill.config = config;
        skill.range = config.range;
        skill.skill_slot = slot;
        skill.root_id = root_id;
        self.add_caching.Add(skill);
        return skill;
    }

    public static void RemoveSkill(this Unit unit, SkillSlot slot, int skill_id)
    {
        if (unit.GetComponent<SkillComponent>() is { } self && Find(self.skills, slot, skill_id) is { } skill) self._RemoveSkill(skill);
    }

    /// <summary>
    /// Replaces the first of <paramref name="from_ids"/> that the unit has by the skill at the same place of the other list.
    /// </summary>
    public static void ModifySkill(this Unit unit, int root_id, IReadOnlyList<int> from_ids, IReadOnlyList<int> to_ids)
    {
        if (unit.GetComponent<SkillComponent>() is not { } self) return;
        self._CheckCachingSkill();
        for (var i = 0; i < from_ids.Count; i++)
        {
            if (Find(self.skills, null, from_ids[i]) is not { } old) continue;
            if (i >= to_ids.Count || SkillConfigCategory.Instance.Get(to_ids[i]) == null) return;
            self._RemoveSkill(old);
            self._Add(root_id, to_ids[i], old.skill_slot);
            return;
        }
    }

    public static int SkillCount(this Unit unit, SkillSlot slot) =>
        unit.GetComponent<SkillComponent>() is { } self ? Count(self.skills, slot) + Count(self.add_caching, slot) : 0;

    public static bool IsNormalSkill(this Unit? unit, int skill_id) =>
        unit?.GetComponent<SkillComponent>() is { } self && Find(self.skills, SkillSlot.Normal, skill_id) != null;

    public static void ClearSkillTarget(this Unit unit) => unit.GetComponent<SkillComponent>()?.last_select_units.Clear();

    public static void Update(this SkillComponent self)
    {
        self.attack_frame--;
        if (self.running_skill is { } running)
        {
            if (self.attack_frame > 0)
            {
                running.Update();
                return;
            }
            running.ForceFire();
            // The release may have turned the hero into another one.
            if (self.IsDisposed) return;
        }

        self._CheckCachingSkill();
        if (self.attack_frame < 1 && self._Run()) self.attack_frame = self.unit.AttackFrequency();
    }

    /// <summary>The targets for a cast. The last ones are kept while the first of them stays in range.</summary>
    public static List<EntityRef<Unit>> GetSelectTarget(this Skill skill)
    {
        var self = skill.owner;
        var selector = skill.config.selector;
        var targets = self.last_select_units;
        if (targets.Count > 0 && self.last_param == selector && self.last_range == skill.range
            && targets[0].UnWrap is { } first && TSVectorUtil.InDistance(self.unit.pos, first.pos, skill.range))
            return targets;

        self.last_param = selector;
        self.last_range = skill.range;
        targets.Clear();
        SkillSelector.Select(self.unit, self.unit.cell, skill.range, selector, targets, self.unit.in_dungeon);
        return targets;
    }

    private static void _RemoveSkill(this SkillComponent self, Skill skill)
    {
        if (!self.remove_caching.Contains(skill)) self.remove_caching.Add(skill);
    }

    private static void _CheckCachingSkill(this SkillComponent self)
    {
        if (self.remove_caching.Count == 0 && self.add_caching.Count == 0) return;
        foreach (var skill in self.remove_caching)
        {
            if (skill == self.running_skill) skill.ForceEnd();
            self.skills.Remove(skill);
            skill.Dispose();
        }
        self.remove_caching.Clear();
        self.skills.AddRange(self.add_caching);
        self.add_caching.Clear();
    }

    private static bool _Run(this SkillComponent self) =>
        self.TryFirst(SkillSlot.Ultimate) || self.TryChance() || self.TryFirst(SkillSlot.Normal);

    private static bool TryFirst(this SkillComponent self, SkillSlot slot)
    {
        if (SkillLifeCycle.HasLimit(self.unit, slot)) return false;
        foreach (var skill in self.skills)
            if (skill.skill_slot == slot && skill.CanFire() && self.TryStart(skill)) return true;
        return false;
    }

    /// <summary>One roll serves all chance skills: each takes the next stretch of it.</summary>
    private static bool TryChance(this SkillComponent self)
    {
        if (Count(self.skills, SkillSlot.Skill) == 0 || SkillLifeCycle.HasLimit(self.unit, SkillSlot.Skill)) return false;

        var player = self.unit.ToPlayer();
        var roll = Room.Instance.Random(1000, "SkillChance")
            - player.GetArtifactKey(ArtifactStoredKeyType.SkillChance) - player.GetFetterSkillChance();
        var chances = self.unit.hero!.chance;
        foreach (var skill in self.skills)
        {
            if (skill.skill_slot != SkillSlot.Skill) continue;
            var window = chances.TryGetValue(skill.skill_id, out var percent) ? 10 * percent : 0;
            if (roll > window) roll -= window;
            else if (self.TryStart(skill)) return true;
        }
        return false;
    }

    private static bool TryStart(this SkillComponent self, Skill skill)
    {
        if (skill.GetSelectTarget() is not [var first, ..]) return false;
        skill.to_unit = first;
        skill.pendding_state = SkillPenddingState.Start;
        self.running_skill = skill;
        return true;
    }

    private static Skill? Find(List<Skill> skills, SkillSlot? slot, int skill_id)
    {
        foreach (var skill in skills)
            if (skill.skill_id == skill_id && (slot == null || skill.skill_slot == slot)) return skill;
        return null;
    }

    private static int Count(List<Skill> skills, SkillSlot slot)
    {
        var count = 0;
        foreach (var skill in skills)
            if (skill.skill_slot == slot) count++;
        return count;
    }
}

public sealed class SkillComponentAwakeSystem : AwakeSystem<SkillComponent>
{
    protected override void Awake(SkillComponent self) => self.unit = self.GetParent<Unit>();
}

public sealed class SkillComponentDestroySystem : DestroySystem<SkillComponent>
{
    protected override void Destroy(SkillComponent self)
    {
        self.skills.Clear();
        self.add_caching.Clear();
        self.remove_caching.Clear();
        self.last_select_units.Clear();
        self.running_skill = null;
        self.last_param = null;
        self.attack_frame = 0;
    }
}

public sealed class SkillComponentLSUpdate : LSUpdateSystem<SkillComponent>
{
    protected override void Update(SkillComponent self) => self.Update();
}

[EventOrder(20)]
public sealed class BattleTimingResult_MoveEnd_ClearLastTarget : AEvent<BattleTimingResult>
{
    protected override Task Run(BattleTimingResult args)
    {
        if (args.when == BattleTiming.MoveEnd) args.from_unit?.ClearSkillTarget();
        return Task.CompletedTask;
    }
}
