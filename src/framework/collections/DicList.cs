namespace Zanpari.Framework;

/// <summary>A list of values a key, in the order in which they were added. A key exists only while it holds a value.</summary>
public sealed class DicList<T, K> : Dictionary<T, List<K>> where T : notnull
{
    /// <summary>The stored list itself, or null.</summary>
    public new List<K>? this[T t] => TryGetValue(t, out var list) ? list : null;

    public void Add(T t, K k)
    {
        if (!TryGetValue(t, out var list)) base.Add(t, list = []);
        list.Add(k);
    }

    public bool Remove(T t, K k)
    {
        if (!TryGetValue(t, out var list) || !list.Remove(k)) return false;
        if (list.Count == 0) Remove(t);
        return true;
    }

    public K[] GetAll(T t) => TryGetValue(t, out var list) ? list.ToArray() : [];

    public List<K> GetAll()
    {
        var all = new List<K>();
        foreach (var list in Values) all.AddRange(list);
        return all;
    }

    public K? GetOne(T t) => TryGetValue(t, out var list) && list.Count > 0 ? list[0] : default;

    public bool Contains(T t, K k) => TryGetValue(t, out var list) && list.Contains(k);
}

public static class DicListExtensions
{
    public static DicList<T, K> ToDicList<T, K>(this IEnumerable<K> values, Func<K, T> key) where T : notnull =>
        values.ToDicList(key, value => value);

    public static DicList<T, K> ToDicList<T, K, V>(this IEnumerable<V> values, Func<V, T> key, Func<V, K> value) where T : notnull
    {
        var lists = new DicList<T, K>();
        foreach (var entry in values) lists.Add(key(entry), value(entry));
        return lists;
    }
}

/// <summary>A list of values a key, the keys in ascending order.</summary>
public sealed class SortedDicList<T, K> : SortedDictionary<T, List<K>> where T : notnull
{
    private readonly List<K> Empty = [];

    /// <summary>The stored list itself, or an empty one that nobody adds to.</summary>
    public new List<K> this[T t] => TryGetValue(t, out var list) ? list : Empty;

    public void Add(T t, K k)
    {
        if (!TryGetValue(t, out var list)) base.Add(t, list = []);
        list.Add(k);
    }

    public bool Remove(T t, K k)
    {
        if (!TryGetValue(t, out var list) || !list.Remove(k)) return false;
        if (list.Count == 0) Remove(t);
        return true;
    }

    public K[] GetAll(T t) => this[t].ToArray();

    public K? GetOne(T t) => TryGetValue(t, out var list) && list.Count > 0 ? list[0] : default;

    public bool Contains(T t, K k) => this[t].Contains(k);
}
