using System.Reflection;

namespace Zanpari.Framework;

/// <summary>Marks every window and template class. Its UI asset has the class's name, unless the mark gives another.</summary>
public sealed class UIAliasAttribute(string? alias = null) : BaseAttribute
{
    public string? alias { get; } = alias;
}

/// <summary>Marks a life-cycle handler with the name of the window or template class that it serves.</summary>
public sealed class UILifeCycleAttribute(string target_name) : BaseAttribute
{
    public string target_name { get; } = target_name;
}

/// <summary>Keeps the asset of a window or template class in a cache group of its own.</summary>
public sealed class UILruAttribute(string lru_name) : BaseAttribute
{
    public string lru_name { get; } = lru_name;
}

/// <summary>
/// Ties a window or template class to an event: while it is shown, the event calls the named public static method with the
/// window and, if it takes one, the event. Each event has its own attribute below this one.
/// </summary>
public abstract class UIAttribute(Type method_from, string method_name) : BaseAttribute
{
    private readonly MethodInfo _method_info = method_from.GetMethod(method_name, BindingFlags.Public | BindingFlags.Static)
        ?? throw new MissingMethodException("函数不存在");

    /// <summary>Calls the method and waits for the task that it returns, if it returns one.</summary>
    public async Task Invoke<EventType>(Entity entity, EventType e) where EventType : struct
    {
        object?[] arguments = _method_info.GetParameters().Length switch
        {
            1 => [entity],
            2 => [entity, e],
            _ => throw new InvalidOperationException("参数个数不合法"),
        };
        var result = _method_info.Invoke(null, arguments);
        if (_method_info.ReturnType == typeof(Task)) await (Task)result!;
    }
}
