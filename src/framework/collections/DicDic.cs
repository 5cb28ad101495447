using System.Diagnostics.CodeAnalysis;

namespace Zanpari.Framework;

/// <summary>A two-level map. A first key exists only while it holds a value.</summary>
public sealed class DicDic<T, M, N> : Dictionary<T, Dictionary<M, N>> where T : notnull where M : notnull
{
    public bool TryGetDic(T t, [NotNullWhen(true)] out Dictionary<M, N>? k) => TryGetValue(t, out k);

    public bool TryGetValue(T t, M m, [MaybeNullWhen(false)] out N n)
    {
        n = default;
        return TryGetValue(t, out var dic) && dic.TryGetValue(m, out n);
    }

    public void Add(T t, M m, N n)
    {
        if (!TryGetValue(t, out var dic)) base.Add(t, dic = []);
        dic.Add(m, n);
    }

    public bool Remove(T t, M m) => Remove(t, m, out _);

    public bool Remove(T t, M m, [MaybeNullWhen(false)] out N value)
    {
        value = default;
        if (!TryGetValue(t, out var dic) || !dic.Remove(m, out value)) return false;
        if (dic.Count == 0) Remove(t);
        return true;
    }

    public bool ContainSubKey(T t, M m) => TryGetValue(t, out var dic) && dic.ContainsKey(m);

    /// <summary>Whether <paramref name="m"/> exists under <paramref name="t"/> and any entry beside it has the value.</summary>
    public bool ContainValue(T t, M m, N n) => TryGetValue(t, out var dic) && dic.ContainsKey(m) && dic.ContainsValue(n);
}
