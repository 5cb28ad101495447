/*
 * Keeps each pooled instance in two linked lists at once: one over all keys, newest first, and one
 * for its own key, newest last. AddToLru enters it in both and then evicts from the tail of the
 * first; TryGet takes the newest of a key out of both. Either way it leaves through Remove, which
 * keeps the lists in step.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>
/// The given-back instances of one group. The last one given back is the first to be used again, the oldest goes when there are too many.
/// </summary>
public sealed class LeastRecentlyUsed(int size, string name, bool _log_enable)
{
    private readonly int _lru_size = size;
    private readonly string _name = name;
    private readonly bool _log_enable = _log_enable;
    private readonly LinkedList<LruItemInfo> _least_recently_used_list = [];
    private readonly Dictionary<string, LinkedList<LruItemInfo>> _type_group = [];

    public void AddToLru(string? key, Node? value)
    {
        if (key == null || value == null) return;
        if (!_type_group.TryGetValue(key, out var group)) _type_group.Add(key, group = []);
        var item = new LruItemInfo { key = key, value = value };
        item.node = _least_recently_used_list.AddFirst(item);
        item.type_node = group.AddLast(item);

        // With size 2, a third item pushes out the one given back first; with size 0 even the item
        // just added is released.
        while (_least_recently_used_list.Count > _lru_size)
        {
            var oldest = _least_recently_used_list.Last!.Value;
            Remove(oldest);
            if (!oldest.value.Destroyed) YooAssetsEx.ReleaseInstance(oldest.value);
        }
    }

    public bool TryGet(string key, out Node? asset)
    {
        asset = null;
        // An emptied group stays in the dictionary, so a known key may have nothing to give.
        if (!_type_group.TryGetValue(key, out var group) || group.Last == null) return false;
        var item = group.Last.Value;
        Remove(item);
        asset = item.value;
        return true;
    }

    private void Remove(LruItemInfo item)
    {
        _least_recently_used_list.Remove(item.node);
        _type_group[item.key].Remove(item.type_node);
    }

    private sealed class LruItemInfo
    {
        public string key;
        public Node value;
        public LinkedListNode<LruItemInfo> node;
        public LinkedListNode<LruItemInfo> type_node;
    }
}
