using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A sorted set a key, the keys sorted too. Emptied sets are used again.</summary>
public sealed class SortedDicSet<T, K> where T : notnull
{
    private readonly SortedDictionary<T, SortedSet<K>> dictionary = [];
    private readonly Pool<SortedSet<K>> sets = new();

    /// <summary>The elements of all sets.</summary>
    public int Count => dictionary.Values.Sum(set => set.Count);

    /// <summary>The stored set itself; a key that has none gets one.</summary>
    public SortedSet<K> this[T t] => dictionary.TryGetValue(t, out var set) ? set : dictionary[t] = sets.Fetch();

    public SortedDictionary<T, SortedSet<K>> GetDictionary() => dictionary;
    public void Add(T t, K k) => this[t].Add(k);
    public bool Contains(T t, K k) => dictionary.TryGetValue(t, out var set) && set.Contains(k);
    public bool ContainsKey(T t) => dictionary.ContainsKey(t);
    public void Clear() => dictionary.Clear();

    public bool Remove(T t, K k) => dictionary.TryGetValue(t, out var set) && set.Remove(k) && (set.Count > 0 || Remove(t));

    public bool Remove(T t)
    {
        if (!dictionary.Remove(t, out var set)) return false;
        set.Clear();
        sets.Recycle(set);
        return true;
    }
}
