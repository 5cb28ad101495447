namespace Zanpari.Framework;

/// <summary>
/// A list whose array is open to its users, for what is rebuilt every frame: it grows and is never given back until asked.
/// The items are the first <see cref="size"/> slots of <see cref="buffer"/>; what lies behind them is stale.
/// </summary>
public class BetterList<T>
{
    private const int FirstLength = 32;

    public T[]? buffer;
    public int size;

    public delegate int custom_compare<A, P>(A left, A right, P param);

    public T this[int i]
    {
        get => buffer![i];
        set => buffer![i] = value;
    }

    public Span<T>.Enumerator GetEnumerator() => Items.GetEnumerator();

    private Span<T> Items => buffer.AsSpan(0, size);

    public void Add(T item)
    {
        if (buffer == null || size == buffer.Length) Resize(Math.Max(FirstLength, size * 2));
        buffer![size++] = item;
    }

    public void Insert(int index, T item)
    {
        Add(item);
        if (index >= size - 1) return;
        Array.Copy(buffer!, index, buffer!, index + 1, size - 1 - index);
        buffer![index] = item;
    }

    /// <summary>Makes room for this many items.</summary>
    public void PreAllocate(int nSize)
    {
        if (buffer == null || buffer.Length < nSize) Resize(Math.Max(0, nSize));
    }

    /// <summary>Empties the list and makes room for what will be written straight into its array.</summary>
    public void CleanPreWrite(int nSize)
    {
        size = 0;
        PreAllocate(nSize);
    }

    public void Clear() => size = 0;

    /// <summary>Lets go of what the items refer to, too.</summary>
    public void ClearAnSetNull()
    {
        Items.Clear();
        size = 0;
    }

    /// <summary>Closes the gaps that <see cref="SetItemNull"/> has left.</summary>
    public void ClearNullItem()
    {
        var kept = 0;
        foreach (var item in Items)
            if (item is not null) buffer![kept++] = item;
        Items[kept..].Clear();
        size = kept;
    }

    public void Release()
    {
        buffer = null;
        size = 0;
    }

    public bool Contains(T item) => IndexOf(item) >= 0;

    public bool Remove(T item)
    {
        var index = IndexOf(item);
        if (index < 0) return false;
        RemoveAt(index);
        return true;
    }

    public void RemoveAt(int index, int nCount = 1)
    {
        if (index >= size) return;
        var end = index + Math.Min(nCount, size - index);
        Items[end..].CopyTo(Items[index..]);
        Items[(size - (end - index))..].Clear();
        size -= end - index;
    }

    public bool SetItemNull(T item)
    {
        var index = IndexOf(item);
        if (index < 0) return false;
        buffer![index] = default!;
        return true;
    }

    public T? Pop()
    {
        if (size == 0) return default;
        var last = buffer![--size];
        buffer[size] = default!;
        return last;
    }

    public void Reverse() => Items.Reverse();

    /// <summary>Gives back the room that isn't used.</summary>
    public void Trim()
    {
        if (size == 0) buffer = null;
        else if (size < buffer!.Length) Resize(size);
    }

    /// <summary>The list's own array, trimmed; null for an empty list.</summary>
    public T[]? ToArray()
    {
        Trim();
        return buffer;
    }

    /// <summary>Keeps the order of equal items. Returns whether any had to move.</summary>
    public bool Sort(Comparison<T> comparer) => Sort(static (left, right, comparer) => comparer(left, right), comparer);

    /// <summary>The same with a parameter for the comparison, so that it needs no closure.</summary>
    public bool Sort<P>(custom_compare<T, P> comparer, P param)
    {
        var moved = false;
        for (var next = 1; next < size; next++)
        {
            var item = buffer![next];
            var place = next;
            for (; place > 0 && comparer(buffer[place - 1], item, param) > 0; place--) buffer[place] = buffer[place - 1];
            if (place == next) continue;
            buffer[place] = item;
            moved = true;
        }
        return moved;
    }

    private int IndexOf(T item) => buffer == null ? -1 : Array.IndexOf(buffer, item, 0, size);

    private void Resize(int length)
    {
        var larger = new T[length];
        Items.CopyTo(larger);
        buffer = larger;
    }
}
