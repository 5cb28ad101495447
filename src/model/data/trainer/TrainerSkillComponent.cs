using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The skills in the trainer's slots.</summary>
[SceneComponent(68)]
public sealed class TrainerSkillComponent : SceneComponent<TrainerSkillComponent>, IAccountData
{
    /// <summary>The screens show one slot more, locked.</summary>
    public const int UNLOCK_POS_COUNT = 2;

    /// <summary>The slots have been fetched.</summary>
    public bool initialize;

    /// <summary>By slot; 0 is an empty one.</summary>
    public readonly List<int> skill_id_list = [];

    /// <summary>The slot of each skill, counted from 1.</summary>
    public readonly Dictionary<int, int> skill_map = [];

    /// <param name="pos">Counted from 1.</param>
    public int GetSkillId(int pos) => skill_id_list.ElementAtOrDefault(pos - 1);

    public void Forget()
    {
        initialize = false;
        skill_id_list.Clear();
        skill_map.Clear();
    }
}

public static class TrainerSkillComponentSystem
{
    public static void UpdateAll(this TrainerSkillComponent self, MsgTrainerSkill result)
    {
        self.initialize = true;
        self.skill_id_list.Clear();
        self.skill_map.Clear();
        foreach (var id in result.skill_list)
        {
            self.skill_id_list.Add(id);
            self.skill_map[id] = self.skill_id_list.Count;
        }
        EventSystem.Instance.PublishSync(new TrainerDressedSkillChange());
        self.CheckRedDot();
    }

    /// <summary>On while a slot is empty and there is a skill to fill it.</summary>
    public static void CheckRedDot(this TrainerSkillComponent self)
    {
        var owned = TrainerSkinComponent.Instance?.own_skill_map ?? [];
        var dressed = self.skill_id_list.Count(owned.ContainsKey);
        var can_fill = self.initialize && dressed < TrainerSkillComponent.UNLOCK_POS_COUNT && owned.Count > dressed;
        RedDotManager.Set("TrainerSkill", can_fill && UnlockRuleComponent.Instance.Check(UnlockRule.TrainerSkill));
    }
}

public sealed class LoadData_TrainerSkillComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_TRAINER_SKILL_GET_ALL)
{
    public override Task Load() => TrainerSkillCommand.GetAll();
}
