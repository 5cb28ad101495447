namespace Zanpari.Model;

/// <summary>Attributes with their values, in thousandths.</summary>
public sealed class NumericKV
{
    [Component] public NumericType[] key = [];
    [AsLongAs(nameof(key))] public long[] value = [];

    public void AddNumeric(NumericComponent? numeric, bool notify)
    {
        for (var i = 0; i < key.Length; i++) numeric?.Add(key[i], value[i], notify);
    }

    /// <summary>Adds what a unit of this level has: each level above the first adds the growth, where there is one.</summary>
    public void AddLevelNumeric(NumericComponent? numeric, int level, long[] growth, bool notify)
    {
        for (var i = 0; i < key.Length; i++)
            numeric?.Add(key[i], value[i] + (i < growth.Length ? growth[i] * (level - 1) : 0), notify);
    }

    /// <summary>Adds the values times the factors, which are in thousandths.</summary>
    public void MultiplyNumericPct(NumericComponent? numeric, IReadOnlyList<long> factors, bool notify)
    {
        for (var i = 0; i < key.Length; i++) numeric?.Add(key[i], value[i] * factors[i] / 1000, notify);
    }
}
