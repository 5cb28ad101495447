/*
 * Keeps comparisons of a unit's attribute with a fixed number.
 */
namespace Zanpari.Model;

/// <summary>An attribute of the unit, in thousandths.</summary>
public sealed class NumericValueConditionConfig
{
    [Key, Kind(SkillConditionType.NumericValue)] public int id;
    [Not(NumericType.None)] public NumericType numeric;
    /// <summary>
    /// The attribute stands on the left: Great with value 1500 needs more than 1.5.
    /// </summary>
    [Not(CompareType.None)] public CompareType compare;
    public long value;
}

public sealed class NumericValueConditionConfigCategory
    : KeyedCategory<NumericValueConditionConfigCategory, int, NumericValueConditionConfig>;
