namespace Zanpari.Model;

/// <summary>Several effects as one: what they change is taken back together.</summary>
public sealed class SkillEffectBuffConfig
{
    [Key, Kind(SkillEffectType.Buff)] public int id;
    [RefersByKind<SkillEffectType>] public int[] effects = [];
    public bool show_hud;
    public StrikeParam? strike_param;
}

public sealed class SkillEffectBuffConfigCategory : KeyedCategory<SkillEffectBuffConfigCategory, int, SkillEffectBuffConfig>;
