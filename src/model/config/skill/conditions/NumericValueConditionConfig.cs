namespace Zanpari.Model;

/// <summary>An attribute of the unit, in thousandths.</summary>
public sealed class NumericValueConditionConfig
{
    [Key, Kind(SkillConditionType.NumericValue)] public int id;
    [Not(NumericType.None)] public NumericType numeric;
    /// <summary>What halos add to it doesn't count. Only for a component, such as <see cref="NumericType.AttackPct"/>.</summary>
    public bool without_halos;
    [Not(CompareType.None)] public CompareType compare;
    public long value;
}

public sealed class NumericValueConditionConfigCategory
    : KeyedCategory<NumericValueConditionConfigCategory, int, NumericValueConditionConfig>;
