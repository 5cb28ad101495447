namespace Zanpari.Model;

/// <summary>Fires one effect for a hero in a certain skin, else the other.</summary>
public sealed class SkillEffectSkinStationConfig
{
    [Key, Kind(SkillEffectType.SkinStation)] public int id;
    [Refers<HeroSkinConfigCategory>] public int skin;
    /// <summary>It only works for skills of this group. An upgraded group needs a row of its own.</summary>
    [Refers<UnitSkillGroupConfigCategory>] public int root_id;
    [RefersByKind<SkillEffectType>] public int origin;
    [RefersByKind<SkillEffectType>] public int redirect;

    public UnitSkillGroupConfig? root_id_ref => UnitSkillGroupConfigCategory.Instance.Get(root_id);
}

public sealed class SkillEffectSkinStationConfigCategory
    : KeyedCategory<SkillEffectSkinStationConfigCategory, int, SkillEffectSkinStationConfig>;
