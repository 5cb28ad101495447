namespace Zanpari.Model;

/// <summary>
/// A level of the baseball kid's bat. Level 0 is a broken or repaired one and has to be there: it takes the old bonus off.
/// </summary>
public sealed class BaseballKidConfig
{
    [Key, NoGap(0), Max(20)] public int level;
    /// <summary>The chance of an attempt to reach this level, in thousandths.</summary>
    public int success;
    /// <summary>The chance that a failure breaks the bat, in thousandths. 0 still breaks one in a thousand, -1 none.</summary>
    public int breakdown;
    public NumericType numeric_type;
    /// <summary>The whole bonus of this level.</summary>
    public long value;
    [RefersByKind<SkillEffectType>] public int effect_id;
    /// <summary>Paid for every attempt.</summary>
    [NotEmpty, InGameCost] public InGameMoneyParam cost;
}

public sealed class BaseballKidConfigCategory : KeyedCategory<BaseballKidConfigCategory, int, BaseballKidConfig>;
