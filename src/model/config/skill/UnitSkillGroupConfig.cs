namespace Zanpari.Model;

/// <summary>What a skill is good for. The hundreds choose the colour of its tag.</summary>
public enum BattleUnitSkillFeature
{
    None = 0,
    Slow = 101,
    Control = 102,
    Break = 103,
    Special = 201,
    Economy = 202,
    DamageAdd = 203,
    Speed = 204,
    dream = 205,
    MpRecovery = 206,
    Strength = 207,
    Repair = 208,
    damage = 301,
    Crit = 302,
}

/// <summary>A skill as the player sees it. It may give a unit several active and passive skills at once.</summary>
public sealed class UnitSkillGroupConfig
{
    [Key] public int id;
    /// <summary>The hero's list of skills shows it.</summary>
    [Described] public bool display;
    /// <summary>The list calls it passive, unless it is an ultimate.</summary>
    public bool passive;
    public string _name_key;
    /// <summary>Where its active skills go.</summary>
    [Not(SkillSlot.None)] public SkillSlot slot;
    [NotEmpty] public SkillFlagSettingParam[] flag_settings = [];
    public BattleUnitSkillFeature feture;
    [Picture] public string icon;

    public string name => _name_key.Text();

    /// <summary>The tag's text.</summary>
    public string LangFeature() => (feture switch
    {
        BattleUnitSkillFeature.Slow => "减速",
        BattleUnitSkillFeature.Control => "控制",
        BattleUnitSkillFeature.Break => "破甲",
        BattleUnitSkillFeature.Special => "特性",
        BattleUnitSkillFeature.Economy => "经济",
        BattleUnitSkillFeature.DamageAdd => "增伤",
        BattleUnitSkillFeature.Speed => "攻速",
        BattleUnitSkillFeature.dream => "入梦",
        BattleUnitSkillFeature.MpRecovery => "回复",
        BattleUnitSkillFeature.Strength => "强化",
        BattleUnitSkillFeature.Repair => "修复",
        BattleUnitSkillFeature.damage => "伤害",
        BattleUnitSkillFeature.Crit => "暴击",
        _ => "",
    }).Text();

    /// <summary>A group in the hero's list has a name, an icon and a description.</summary>
    private sealed class DescribedAttribute : RuleAttribute
    {
        protected override string? Check(Cell cell)
        {
            var group = (UnitSkillGroupConfig)cell.Record;
            return !group.display || (group is { _name_key: not (null or ""), icon: not (null or "") }
                && UnitSkillGroupFieldConfigCategory.Instance.Has(group.id)) ? null : "lacks a name, an icon or a description";
        }
    }
}

/// <summary>A skill that a group gives: the id of an active or of a passive one.</summary>
public sealed class SkillFlagSettingParam
{
    public bool is_passive;
    [SkillId] public int skill_config_id;
}

/// <summary>The id of a skill, or a map of such ids; the column is_passive tells which kind of skill.</summary>
public sealed class SkillIdAttribute : RuleAttribute
{
    protected override string? Check(Cell cell)
    {
        ACategory skills = cell.Beside("is_passive").Value is true ? PassiveSkillConfigCategory.Instance : SkillConfigCategory.Instance;
        IEnumerable<int> ids = cell.Value is OrderedDictionary<int, int> pairs ? pairs.Keys.Concat(pairs.Values) : cell.Values.Cast<int>();
        return ids.FirstOrDefault(id => !skills.Has(id)) is not 0 and var missing ? $"{skills.GetType().Name} has no row {missing}" : null;
    }
}

public sealed class UnitSkillGroupConfigCategory : KeyedCategory<UnitSkillGroupConfigCategory, int, UnitSkillGroupConfig>;
