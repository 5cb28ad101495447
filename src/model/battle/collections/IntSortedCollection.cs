using System.Diagnostics.CodeAnalysis;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// Values under integer keys, walked in the order in which they were added and without allocating. It is no <see cref="IEnumerable{T}"/>
/// on purpose: that would box the enumerator.
/// </summary>
public abstract class ReadOnlyIntSortedCollection<T>
{
    private protected readonly Dictionary<int, Node> _node_cache = [];

    /// <summary>Holds no value; it closes the ring of nodes.</summary>
    private protected readonly Node _end = new();

    private protected ReadOnlyIntSortedCollection() => _end.prev = _end.next = _end;

    public int Count => _node_cache.Count;

    public bool ContainsKey(int k) => _node_cache.ContainsKey(k);

    public bool TryGetValue(int k, [MaybeNullWhen(false)] out T t)
    {
        var found = _node_cache.TryGetValue(k, out var node);
        t = found ? node!.value : default;
        return found;
    }

    public T First() => Count > 0 ? _end.next.value : throw new InvalidOperationException("列表为空");

    /// <summary>Appends all values: a snapshot for a walk that may remove the value that it stands on.</summary>
    public void CopyTo(List<T> list)
    {
        foreach (var value in this) list.Add(value);
    }

    public Enumerator GetEnumerator() => new(this);

    /// <summary>Reaches what is added meanwhile. Removing any value but the current one does no harm.</summary>
    public struct Enumerator(ReadOnlyIntSortedCollection<T> collection)
    {
        private Node _node = collection._end;
        private int _removals;

        public readonly T Current => _node.value;

        public bool MoveNext()
        {
            if (_node.removals != _removals)
            {
                Log.Error("居然空了,有BUG");
                return false;
            }
            _node = _node.next;
            _removals = _node.removals;
            return _node != collection._end;
        }
    }

    private protected sealed class Node
    {
        public Node prev;
        public Node next;
        public T value;

        /// <summary>Nodes are reused; this tells a walk that its node has left since.</summary>
        public int removals;
    }
}

public sealed class IntSortedCollection<T> : ReadOnlyIntSortedCollection<T>
{
    private Node? _free;

    /// <summary>False when the key is taken.</summary>
    public bool Add(int k, T t)
    {
        if (ContainsKey(k)) return false;
        var node = _free ?? new Node();
        _free = _free?.next;
        node.value = t;
        node.prev = _end.prev;
        node.next = _end;
        _end.prev = _end.prev.next = node;
        _node_cache.Add(k, node);
        return true;
    }

    public bool Remove(int k) => Remove(k, out _);

    public bool Remove(int k, [MaybeNullWhen(false)] out T t)
    {
        t = default;
        if (!_node_cache.Remove(k, out var node)) return false;
        t = node.value;
        Free(node);
        return true;
    }

    public void Clear()
    {
        while (_end.next != _end) Free(_end.next);
        _node_cache.Clear();
    }

    private void Free(Node node)
    {
        (node.prev.next, node.next.prev) = (node.next, node.prev);
        node.value = default!;
        node.next = _free!;
        node.removals++;
        _free = node;
    }
}
