using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Zanpari.Engine;

/// <summary>
/// Says whether assets store a member of a component. Without it they store every public field and every public property
/// that can be read and set, and nothing private. Parts of its own tree are in the member itself, in a list, an array or a map, not inside
/// other objects. What code listens to is never stored.
/// </summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class StoredAttribute(bool stored = true) : Attribute
{
    public bool Stored { get; } = stored;
}

/// <summary>One copy in the making: first all nodes and components, then what they store, then their hooks.</summary>
internal sealed class Copying
{
    /// <summary>A larger one isn't kept: clearing its table would slow down every small copy after it.</summary>
    private const int MostKept = 64;

    private static Copying? _spare;

    private readonly Dictionary<object, object> _twins = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component From, Component To, bool IsNew)> _components = [];

    public static Copying Begin()
    {
        var copying = _spare ?? new Copying();
        _spare = null;
        return copying;
    }

    public void Pair(Node from, Node to) => _twins[from] = to;

    public void Add(Component from, Node to)
    {
        var twin = StoredState.Of(from).Create();
        to.Attach(twin);
        _twins[from] = twin;
        _components.Add((from, twin, true));
    }

    public void Restore(Component from, Component to)
    {
        _twins[from] = to;
        _components.Add((from, to, false));
    }

    public void Finish()
    {
        foreach (var (_, to, isNew) in _components)
            if (!isNew)
                to.Restore();
        foreach (var (from, to, _) in _components) StoredState.Of(from).Copy(from, to, this);
        foreach (var (_, to, isNew) in _components)
        {
            if (to.Destroyed) continue;
            if (isNew) to.Create();
            else to.Restored();
        }

        if (_twins.Count > MostKept) return;
        _twins.Clear();
        _components.Clear();
        _spare = this;
    }

    /// <summary>The same for the copy: its own part instead of the original's, its own list of the same things.</summary>
    public object? Twin(object? value)
    {
        switch (value)
        {
            case Delegate:
                return null;
            case null or string:
                return value;
            case Array array:
                var items = (Array)array.Clone();
                if (StoredState.IsOwn(items.GetType().GetElementType()!))
                    foreach (ref var item in References(items))
                        item = Twin(item);
                return items;
            case IDictionary map:
                var entries = (IDictionary)Activator.CreateInstance(map.GetType())!;
                foreach (DictionaryEntry entry in map) entries[Twin(entry.Key)!] = Twin(entry.Value);
                return entries;
            case IList list:
                var copy = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (var item in list) copy.Add(Twin(item));
                return copy;
            default:
                return _twins.GetValueOrDefault(value, value);
        }
    }

    /// <summary>All references in an array of any shape.</summary>
    private static Span<object?> References(Array array) =>
        MemoryMarshal.CreateSpan(ref Unsafe.As<byte, object?>(ref MemoryMarshal.GetArrayDataReference(array)), array.Length);
}

/// <summary>What assets store of one class of components.</summary>
internal sealed class StoredState
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, StoredState> Known = [];

    private readonly Type _type;
    private readonly List<Member> _members = [];

    public static StoredState Of(Component component)
    {
        var type = component.GetType();
        if (!Known.TryGetValue(type, out var state)) Known[type] = state = new StoredState(type);
        return state;
    }

    private StoredState(Type type)
    {
        _type = type;
        // A class before its base: a style that a text sets must not undo the colour that was written over it.
        for (var level = type; level != typeof(object); level = level.BaseType!)
            foreach (var member in level.GetMembers(Own).Where(IsStored).OrderBy(member => member.MetadataToken))
                _members.Add(member is FieldInfo field ? new Field(field) : Member.Of((PropertyInfo)member));
    }

    public Component Create() => (Component)Activator.CreateInstance(_type)!;

    public void Copy(Component from, Component to, Copying copying)
    {
        foreach (var member in _members) member.Copy(from, to, copying);
    }

    private static bool IsStored(MemberInfo member)
    {
        var said = member.GetCustomAttribute<StoredAttribute>()?.Stored;
        return member switch
        {
            FieldInfo field => said ?? field is { IsPublic: true, IsInitOnly: false },
            PropertyInfo { CanRead: true, CanWrite: true } property when property.GetIndexParameters().Length == 0 =>
                said ?? property.GetMethod!.IsPublic && property.SetMethod!.IsPublic,
            _ => false
        };
    }

    // Parts of the tree and what may hold some: each copy has its own. All copies share what can't change, such as sprites.
    public static bool IsOwn(Type type) =>
        type == typeof(Node) || type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(Delegate)) ||
        type.IsAssignableTo(typeof(IEnumerable)) && type != typeof(string)
            ? !type.Name.StartsWith("IReadOnly") || type.GenericTypeArguments.Any(IsOwn)
            : type.IsInterface;

    private abstract class Member
    {
        public abstract void Copy(Component from, Component to, Copying copying);

        public static Member Of(PropertyInfo property) => (Member)Activator.CreateInstance(
            typeof(Property<,>).MakeGenericType(property.DeclaringType!, property.PropertyType), property)!;
    }

    /// <summary>Calls the property itself: there is one of these for each, but thousands of copies.</summary>
    private sealed class Property<TComponent, TValue>(PropertyInfo property) : Member where TComponent : Component
    {
        private readonly Func<TComponent, TValue> _get = property.GetMethod!.CreateDelegate<Func<TComponent, TValue>>();
        private readonly Action<TComponent, TValue> _set = property.SetMethod!.CreateDelegate<Action<TComponent, TValue>>();
        private readonly bool _isOwn = IsOwn(typeof(TValue));

        public override void Copy(Component from, Component to, Copying copying)
        {
            var value = _get(Unsafe.As<TComponent>(from));
            if (_isOwn) value = (TValue)copying.Twin(value)!;
            _set(Unsafe.As<TComponent>(to), value);
        }
    }

    private sealed class Field(FieldInfo field) : Member
    {
        public override void Copy(Component from, Component to, Copying copying) => field.SetValue(to, copying.Twin(field.GetValue(from)));
    }
}
