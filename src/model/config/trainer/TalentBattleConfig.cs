using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>How a battle applies a talent.</summary>
public enum TalentParamType
{
    None = 0,
    /// <summary>To each of the player's heroes.</summary>
    NumericPlayer = 10,
    /// <summary>To each monster on the player's side.</summary>
    NumericMonster = 11,
    /// <summary>Only the last of the activated ones counts, so each does what the earlier ones did.</summary>
    Halo = 20,
    KeyValue = 30,
}

/// <summary>What a talent does in a battle. <see cref="TalentConfig"/> holds what players read about it.</summary>
public sealed class TalentBattleConfig
{
    [Key, Refers<TalentConfigCategory>, Covers<TalentConfigCategory>] public int id;
    public TalentParamType group_type;
    [NotEmpty] public ATalentParam param;

    public TalentConfig? id_ref => TalentConfigCategory.Instance.Get(id);
}

[Union(0, typeof(Talent_Numeric_Param))]
[Union(1, typeof(Talent_Halo_Param))]
[Union(2, typeof(Talent_ArtifactKV_Param))]
public abstract class ATalentParam;

public sealed class Talent_Numeric_Param(NumericType type, long value) : ATalentParam
{
    [Component] public NumericType type = type;
    public long value = value;
}

public sealed class Talent_Halo_Param(int id) : ATalentParam
{
    [Refers<SkillEffectHaloConfigCategory>] public int id = id;

    public SkillEffectHaloConfig? id_ref => SkillEffectHaloConfigCategory.Instance.Get(id);
}

/// <summary>Adds to one of the values that artifacts add to as well.</summary>
public sealed class Talent_ArtifactKV_Param(ArtifactStoredKeyType key, long value) : ATalentParam
{
    public ArtifactStoredKeyType key = key;
    public long value = value;
}

public sealed class TalentBattleConfigCategory : KeyedCategory<TalentBattleConfigCategory, int, TalentBattleConfig>
{
    private DicList<TalentParamType, TalentBattleConfig> _group => field ??= GetAll().Values.ToDicList(row => row.group_type);

    public IReadOnlyList<TalentBattleConfig> GetByGroup(TalentParamType type) => _group[type] ?? [];
}
