namespace Zanpari.Model;

/// <summary>What an area does to the units in it.</summary>
public sealed class SkillEffectTriggerParam
{
    [RefersByKind<SkillEffectType>] public int effect_id;
    /// <summary>How often one unit suffers it at most, over the life of the area; 0 for no limit.</summary>
    [Min(0)] public int trigger_count;
}
