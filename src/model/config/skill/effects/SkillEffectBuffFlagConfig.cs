namespace Zanpari.Model;

/// <summary>Puts a mark on the target, until the buff that did it ends.</summary>
public sealed class SkillEffectBuffFlagConfig
{
    [Key, Kind(SkillEffectType.BuffFlag)] public int id;
    [Not(BuffFlag.None)] public BuffFlag buff_flag;
}

public sealed class SkillEffectBuffFlagConfigCategory : KeyedCategory<SkillEffectBuffFlagConfigCategory, int, SkillEffectBuffFlagConfig>;
