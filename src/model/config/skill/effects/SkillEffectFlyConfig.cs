namespace Zanpari.Model;

/// <summary>Follows the target and does its effects on arrival. After 20 seconds it gives up.</summary>
public sealed class SkillEffectFlyConfig
{
    [Key, Kind(SkillEffectType.Fly)] public int id;
    /// <summary>Thousandths of a map unit a second.</summary>
    [Min(1)] public int speed;
    [RefersByKind<SkillEffectType>] public int[] effect_ids = [];
    [Picture] public string? path;
}

public sealed class SkillEffectFlyConfigCategory : KeyedCategory<SkillEffectFlyConfigCategory, int, SkillEffectFlyConfig>;
