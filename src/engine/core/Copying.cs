using System.Collections;
using System.Linq.Expressions;
using System.Reflection;

namespace Zanpari.Engine;

/// <summary>
/// Says whether assets store a member of a component. Without it they store every public field and every public property
/// that can be read and set, and nothing private.
/// </summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class StoredAttribute(bool stored = true) : Attribute
{
    public bool Stored { get; } = stored;
}

/// <summary>One copy in the making: first all nodes and components, then what they store, then their hooks.</summary>
internal sealed class Copying
{
    private readonly Dictionary<object, object> _twins = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component From, Component To, bool IsNew)> _components = [];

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
        foreach (var (from, to, isNew) in _components)
        {
            if (!isNew) to.Restore();
            StoredState.Of(from).Copy(from, to, this);
        }
        foreach (var (_, to, isNew) in _components)
            if (isNew && !to.Destroyed)
                to.Create();
    }

    /// <summary>The same for the copy: its own part instead of the original's, its own list of the same things.</summary>
    public object? Twin(object? value)
    {
        switch (value)
        {
            case null or string:
                return value;
            case Array array:
                var items = (Array)array.Clone();
                for (var i = 0; i < items.Length; i++) items.SetValue(Twin(items.GetValue(i)), i);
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
}

/// <summary>What assets store of one class of components, as code that is made once.</summary>
internal sealed class StoredState
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, StoredState> Known = [];
    private static readonly MethodInfo Twin = typeof(Copying).GetMethod(nameof(Copying.Twin))!;

    public Func<Component> Create { get; }
    public Action<Component, Component, Copying> Copy { get; }

    public static StoredState Of(Component component)
    {
        var type = component.GetType();
        if (!Known.TryGetValue(type, out var state)) Known[type] = state = new StoredState(type);
        return state;
    }

    private StoredState(Type type)
    {
        Create = Expression.Lambda<Func<Component>>(Expression.New(type)).Compile();

        var (from, to, copying) = (Expression.Parameter(typeof(Component)), Expression.Parameter(typeof(Component)), Expression.Parameter(typeof(Copying)));
        var (source, target) = (Expression.Variable(type), Expression.Variable(type));
        var steps = new List<Expression> { Expression.Assign(source, Expression.Convert(from, type)), Expression.Assign(target, Expression.Convert(to, type)) };
        // A class before its base: a style that a text sets must not undo the colour that was written over it.
        for (var level = type; level != typeof(object); level = level.BaseType!)
            foreach (var member in level.GetMembers(Own).Where(IsStored).OrderBy(member => member.MetadataToken))
            {
                Expression value = Expression.MakeMemberAccess(source, member);
                if (MayReferToParts(value.Type)) value = Expression.Convert(Expression.Call(copying, Twin, value), value.Type);
                steps.Add(Expression.Assign(Expression.MakeMemberAccess(target, member), value));
            }
        Copy = Expression.Lambda<Action<Component, Component, Copying>>(Expression.Block([source, target], steps), from, to, copying).Compile();
    }

    private static bool IsStored(MemberInfo member)
    {
        var said = member.GetCustomAttribute<StoredAttribute>()?.Stored;
        return member switch
        {
            FieldInfo field => said ?? field is { IsPublic: true, IsInitOnly: false } && !IsListener(field.FieldType),
            PropertyInfo { CanRead: true, CanWrite: true } property when property.GetIndexParameters().Length == 0 =>
                said ?? property.GetMethod!.IsPublic && property.SetMethod!.IsPublic && !IsListener(property.PropertyType),
            _ => false
        };
    }

    private static bool IsListener(Type type) => type.IsAssignableTo(typeof(Delegate));

    private static bool MayReferToParts(Type type) =>
        type == typeof(Node) || type.IsAssignableTo(typeof(Component)) || type.IsInterface || type.IsAssignableTo(typeof(IEnumerable)) && type != typeof(string);
}
