using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>One trigger of a passive skill.</summary>
public sealed class PassiveSkill : LSEntity
{
    public Unit unit;
    public PassiveSkillConfig config;
    public int effect_id;
    public int root_id;

    /// <summary>Null for the triggers that run on a clock.</summary>
    public PassiveSkillParam? param;

    /// <summary>Uses left.</summary>
    public int count;

    public int config_id => config.id;
    public BattleTiming when => (BattleTiming)(effect_id / (int)BattleTiming.Division);
    public bool is_unlimit => param?.max_time == -1;
}

/// <summary>A hero's passive skills.</summary>
public sealed class PassiveSkillComponent : LSEntity
{
    /// <summary>The triggers of each passive skill. A skill that was removed keeps its empty entry.</summary>
    internal readonly Dictionary<int, List<PassiveSkill>> all_skills = [];

    /// <summary>The triggers that wait for an event, in the order in which they came.</summary>
    internal readonly List<PassiveSkill> when_skills = [];
}

public static class PassiveSkillComponentSystem
{
    public static void AddPassiveSkill(this Unit unit, int root_id, int config_id) =>
        unit.GetComponent<PassiveSkillComponent>()?._Add(root_id, config_id);

    public static void RemovePassiveSkill(this Unit unit, int config_id) => unit.GetComponent<PassiveSkillComponent>()?._Remove(config_id);

    /// <summary>Whether the unit has or had the skill.</summary>
    public static bool HavePassiveSkill(this Unit unit, int config_id) =>
        unit.GetComponent<PassiveSkillComponent>()?.all_skills.ContainsKey(config_id) == true;

    /// <summary>
    /// Replaces the first of <paramref name="from_ids"/> that the unit has by the skill at the same place of the other list.
    /// </summary>
    public static void ModifyPassiveSkill(this Unit unit, int root_id, IReadOnlyList<int> from_ids, IReadOnlyList<int> to_ids)
    {
        for (var i = 0; i < from_ids.Count; i++)
        {
            if (!unit.HavePassiveSkill(from_ids[i])) continue;
            if (from_ids[i] <= 0 || i >= to_ids.Count || to_ids[i] <= 0) return;
            unit.RemovePassiveSkill(from_ids[i]);
            unit.AddPassiveSkill(root_id, to_ids[i]);
            return;
        }
    }

    public static void _Add(this PassiveSkillComponent self, int root_id, int config_id)
    {
        if (PassiveSkillConfigCategory.Instance.Get(config_id) is not { } config) return;
        if (!self.all_skills.TryGetValue(config_id, out var triggers)) self.all_skills.Add(config_id, triggers = []);

        foreach (var effect_id in config.passive_effects)
        {
            if (triggers.Exists(trigger => trigger.effect_id == effect_id)) continue;
            var passive = self.AddBattleChild<PassiveSkill>(pooled: false);
            passive.unit = self.GetParent<Unit>();
            passive.config = config;
            passive.root_id = root_id;
            passive.effect_id = effect_id;
            if (!passive.Start())
            {
                Log.Error($"[Passive] id={config_id}, effect_id={effect_id}, timming={passive.when}, param is null!");
                passive.Dispose();
                continue;
            }
            triggers.Add(passive);
            if (passive.param != null) self.when_skills.Add(passive);
        }
    }

    private static void _Remove(this PassiveSkillComponent self, int config_id)
    {
        if (!self.all_skills.TryGetValue(config_id, out var triggers)) return;
        foreach (var passive in triggers)
        {
            self.when_skills.Remove(passive);
            passive.Dispose();
        }
        triggers.Clear();
    }
}

public sealed class PassiveSkillComponentDestroySystem : DestroySystem<PassiveSkillComponent>
{
    protected override void Destroy(PassiveSkillComponent self)
    {
        self.all_skills.Clear();
        self.when_skills.Clear();
    }
}
