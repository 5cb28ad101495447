namespace Zanpari.Model;

/// <summary>Fires one list of effects by chance, else the other.</summary>
public sealed class SkillEffectRandomConfig
{
    [Key, Kind(SkillEffectType.Random)] public int id;
    /// <summary>In a thousand.</summary>
    [Min(0), Max(1000)] public int chance;
    [RefersByKind<SkillEffectType>] public int[] success = [];
    [RefersByKind<SkillEffectType>] public int[] failed = [];
}

public sealed class SkillEffectRandomConfigCategory : KeyedCategory<SkillEffectRandomConfigCategory, int, SkillEffectRandomConfig>;
