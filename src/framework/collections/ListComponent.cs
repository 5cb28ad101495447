namespace Zanpari.Framework;

/// <summary>
/// A scratch list, borrowed from the pool for as long as one operation runs: <c>using var list = ListComponent&lt;T&gt;.Create();</c>
/// </summary>
public sealed class ListComponent<T> : Object
{
    private bool is_dispose;

    public List<T> List { get; } = [];
    public int Count => List.Count;
    public int Length => List.Count;

    public T this[int index]
    {
        get => List[index];
        set => List[index] = value;
    }

    public static ListComponent<T> Create()
    {
        var list = ObjectPool.Instance.Fetch<ListComponent<T>>();
        list.is_dispose = false;
        return list;
    }

    public void Add(T t) => List.Add(t);
    public void Clear() => List.Clear();

    public override void Dispose()
    {
        if (is_dispose) return;
        is_dispose = true;
        List.Clear();
        ObjectPool.Instance.Recycle(this);
    }
}

/// <summary>A pooled list that owns its elements: they are disposed with it.</summary>
public class ListComponentDisposeChildren<T> : Object where T : Object
{
    public readonly List<T> List = [];
    private bool is_dispose;

    public static ListComponentDisposeChildren<T> Create()
    {
        var list = ObjectPool.Instance.Fetch<ListComponentDisposeChildren<T>>();
        list.is_dispose = false;
        return list;
    }

    public override void Dispose()
    {
        if (is_dispose) return;
        is_dispose = true;
        foreach (var child in List) child.Dispose();
        List.Clear();
        ObjectPool.Instance.Recycle(this);
    }
}
