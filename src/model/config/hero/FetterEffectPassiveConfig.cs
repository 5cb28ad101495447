namespace Zanpari.Model;

/// <summary>The heroes have one more passive skill while the effect lasts.</summary>
public sealed class FetterEffectPassiveConfig
{
    [Key, Kind(FetterType.Passive)] public int id;
    [Refers<PassiveSkillConfigCategory>] public int skill_id;

    public PassiveSkillConfig? skill_id_ref => PassiveSkillConfigCategory.Instance.Get(skill_id);
}

public sealed class FetterEffectPassiveConfigCategory : KeyedCategory<FetterEffectPassiveConfigCategory, int, FetterEffectPassiveConfig>;
