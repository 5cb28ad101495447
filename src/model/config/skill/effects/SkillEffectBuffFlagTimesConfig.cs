namespace Zanpari.Model;

/// <summary>Fires an effect once for each mark, if there is one at all.</summary>
public sealed class SkillEffectBuffFlagTimesConfig
{
    [Key, Kind(SkillEffectType.BuffFlagTimes)] public int id;
    /// <summary>The marks on the caster count, else those on the target.</summary>
    public bool use_from;
    [Not(BuffFlag.None)] public BuffFlag flag;
    /// <summary>How often it fires at least, in spite of the name.</summary>
    public int max;
    [RefersByKind<SkillEffectType>] public int effect;
}

public sealed class SkillEffectBuffFlagTimesConfigCategory
    : KeyedCategory<SkillEffectBuffFlagTimesConfigCategory, int, SkillEffectBuffFlagTimesConfig>;
