namespace Zanpari.Framework;

/// <summary>
/// Keeps disposed objects for reuse, one queue a type. An object disposes itself before it is recycled, and whoever fetches it
/// sets it up anew.
/// </summary>
public sealed class ObjectPool : Object
{
    private static ObjectPool? instance;
    private readonly Dictionary<Type, ComponentQueue> dictionary = [];

    public static ObjectPool Instance => instance ??= new ObjectPool();

    public T Fetch<T>(bool non_public = false) where T : Object => (T)Fetch(typeof(T), non_public);

    public Object Fetch(Type type, bool non_public = false) =>
        dictionary.TryGetValue(type, out var queue) && queue.Count > 0
            ? queue.Dequeue()
            : (Object)Activator.CreateInstance(type, non_public)!;

    public void Recycle(Object obj)
    {
        var type = obj.GetType();
        if (!dictionary.TryGetValue(type, out var queue))
            dictionary.Add(type, queue = new ComponentQueue(type.Name));
        queue.Enqueue(obj);
    }

    public void Clear()
    {
        foreach (var queue in dictionary.Values) queue.Dispose();
        dictionary.Clear();
    }

    public override void Dispose()
    {
        Clear();
        instance = null;
    }
}

/// <summary>The waiting objects of one type, the longest waiting first.</summary>
public sealed class ComponentQueue(string typeName) : Object
{
    private readonly Queue<Object> queue = [];

    public string TypeName { get; } = typeName;
    public Queue<Object> Queue => queue;
    public int Count => queue.Count;

    public void Enqueue(Object obj) => queue.Enqueue(obj);
    public Object Dequeue() => queue.Dequeue();
    public Object Peek() => queue.Peek();

    public override void Dispose()
    {
        while (queue.TryDequeue(out var obj)) obj.Dispose();
    }
}

/// <summary>Keeps plain objects that their users have emptied.</summary>
public sealed class Pool<T> where T : new()
{
    private readonly Queue<T> pool = [];

    public T Fetch() => pool.TryDequeue(out var t) ? t : new T();
    public void Recycle(T t) => pool.Enqueue(t);
    public void Clear() => pool.Clear();
}
