/*
 * Keeps a hash set of values under each key and lets new keys reuse the sets of removed ones. Add
 * takes a waiting set for a new key. Remove by key, which the other Remove calls once a set is
 * empty, passes the set to RecycleList. A set got from the indexer or GetDictionary must not be
 * used after its key is removed, as it may by then serve another key.
 */
namespace Zanpari.Framework;

/// <summary>A set of values a key. Emptied sets are kept for the next new keys.</summary>
public sealed class DicSet<T, K> where T : notnull
{
    private const int MaxSpare = 101;

    private readonly Dictionary<T, HashSet<K>> dictionary = [];
    private readonly Queue<HashSet<K>> queue = [];

    /// <summary>The number of values under all keys.</summary>
    public int Count
    {
        get
        {
            var count = 0;
            foreach (var set in dictionary.Values) count += set.Count;
            return count;
        }
    }

    /// <summary>The stored set; an absent key gets a new, empty one.</summary>
    public HashSet<K> this[T t]
    {
        get
        {
            // Even a read adds the key, so ContainsKey is true afterwards while Count is
            // unchanged.
            if (!dictionary.TryGetValue(t, out var set)) dictionary.Add(t, set = []);
            return set;
        }
    }

    public Dictionary<T, HashSet<K>> GetDictionary() => dictionary;

    public void Add(T t, K k)
    {
        if (!dictionary.TryGetValue(t, out var set)) dictionary.Add(t, set = FetchList());
        set.Add(k);
    }

    public bool Remove(T t, K k)
    {
        if (!dictionary.TryGetValue(t, out var set) || !set.Remove(k)) return false;
        if (set.Count == 0) Remove(t);
        return true;
    }

    public bool Remove(T t)
    {
        if (!dictionary.Remove(t, out var set)) return false;
        RecycleList(set);
        return true;
    }

    public bool Contains(T t, K k) => dictionary.TryGetValue(t, out var set) && set.Contains(k);
    public bool ContainsKey(T t) => dictionary.ContainsKey(t);
    public void Clear() => dictionary.Clear();

    private HashSet<K> FetchList() => queue.TryDequeue(out var set) ? set : [];

    private void RecycleList(HashSet<K> set)
    {
        if (queue.Count >= MaxSpare) return;
        // Remove by key can bring a set that still has values, and FetchList hands sets out as
        // they are.
        set.Clear();
        queue.Enqueue(set);
    }
}
