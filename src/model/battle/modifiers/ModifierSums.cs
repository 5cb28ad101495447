namespace Zanpari.Model;

/// <summary>Modifiers add up their bonuses by key, and hand the sums to each new unit.</summary>
internal static class ModifierSums
{
    public static void Sum<TKey>(this IDictionary<TKey, long> sums, TKey key, long value) =>
        sums[key] = sums.TryGetValue(key, out var sum) ? sum + value : value;

    public static void AddAttributes(this Unit unit, OrderedDictionary<NumericType, long> sums)
    {
        foreach (var (key, value) in sums) unit.AddAttribute(key, value);
    }
}
