namespace Zanpari.Framework;

/// <summary>The base of every attribute by which the registry finds classes.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public abstract class BaseAttribute : Attribute
{
    protected BaseAttribute() => AttributeType = GetType();

    public Type AttributeType { get; }
}

/// <summary>
/// On the base of handlers that are looked up by an attribute of their own: one without it would never be called, so it doesn't build.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Interface)]
public sealed class FoundByAttribute(Type mark) : Attribute
{
    public Type Mark { get; } = mark;
}

/// <summary>Sits on the system bases: whatever derives from them is a system.</summary>
public sealed class ObjectSystemAttribute : BaseAttribute;

/// <summary>Sits on <see cref="AEvent{A}"/>: whatever derives from it is an event handler.</summary>
public sealed class EventAttribute : BaseAttribute;

/// <summary>
/// A handler's place among the handlers of its event: lower numbers start first, a handler without the attribute has 0, and equal
/// numbers go by full name. Neither file names nor the compiler decide it, since a lock-step battle depends on the order.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class EventOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>The handler runs even while its module is banned.</summary>
public sealed class NoBanEventAttribute : BaseAttribute;

/// <summary>The key under which an invoke handler is registered; one attribute a key.</summary>
public sealed class InvokeAttribute(long type) : BaseAttribute
{
    public long Type { get; } = type;
}

/// <summary>Marks a config table.</summary>
public sealed class ConfigAttribute : BaseAttribute;
