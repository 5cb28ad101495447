using System.Diagnostics.CodeAnalysis;

namespace Zanpari.Model;

/// <summary>A two-level map that is walked in the order of its keys. A first key exists only while it holds a value.</summary>
public sealed class SortedDicDic<T, M, N> : SortedDictionary<T, SortedDictionary<M, N>> where T : notnull where M : notnull
{
    public bool TryGetDic(T t, [NotNullWhen(true)] out SortedDictionary<M, N>? inner) => TryGetValue(t, out inner);

    public bool TryGetValue(T t, M m, [MaybeNullWhen(false)] out N n)
    {
        n = default;
        return TryGetValue(t, out var inner) && inner.TryGetValue(m, out n);
    }

    public void Add(T t, M m, N n)
    {
        if (!TryGetValue(t, out var inner)) Add(t, inner = []);
        inner.Add(m, n);
    }

    public bool Remove(T t, M m) => Remove(t, m, out _);

    public bool Remove(T t, M m, [MaybeNullWhen(false)] out N value) =>
        TryGetValue(t, m, out value) && this[t].Remove(m) && (this[t].Count > 0 || Remove(t));

    public bool ContainSubKey(T t, M m) => TryGetValue(t, m, out _);

    /// <summary>Whether <paramref name="m"/> exists under <paramref name="t"/> and any entry beside it has the value.</summary>
    public bool ContainValue(T t, M m, N n) => ContainSubKey(t, m) && this[t].ContainsValue(n);
}
