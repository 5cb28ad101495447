namespace Zanpari.Model;

/// <summary>Has the target's model make a motion.</summary>
public sealed class SkillEffectPlayAnimConfig
{
    [Key, Kind(SkillEffectType.PlayAnim)] public int id;
    [Not(MotionType.None)] public MotionType motion;
}

public sealed class SkillEffectPlayAnimConfigCategory : KeyedCategory<SkillEffectPlayAnimConfigCategory, int, SkillEffectPlayAnimConfig>;
