using System.Reflection;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Handles the pushes of one code. It must read the whole body before its first await: the packet is reused after that.</summary>
[FoundBy(typeof(ProcHandlerAttribute))]
public interface IProcHandler
{
    Task Handle(NetData data);
}

public sealed class ProcHandlerAttribute(ProcDefination def) : BaseAttribute
{
    public readonly ProcDefination def = def;
}

/// <summary>The base of handlers whose push holds one protocol message.</summary>
public abstract class ProcHandlerBase<T> : IProcHandler
{
    public Task Handle(NetData data) => Handle(NetUtils.ReadMessage<T>(data));

    protected abstract Task Handle(T message);
}

/// <summary>The push handlers by code, shared by the notify socket and the battle socket.</summary>
public static class ProcHandler
{
    private static readonly PerRegistry<Dictionary<int, IProcHandler>> Handlers = new(() =>
        EventSystem.Instance.GetTypes(typeof(ProcHandlerAttribute)).ToDictionary(
            type => (int)type.GetCustomAttribute<ProcHandlerAttribute>()!.def, type => (IProcHandler)Activator.CreateInstance(type)!));

    public static IProcHandler? GetHandler(int code) => Handlers.Value.GetValueOrDefault(code);

    /// <summary>Starts the push's handler without waiting for it. A push without a handler is dropped, with a warning; a failure is logged.</summary>
    public static void Dispatch(NetData data)
    {
        var code = data.getProc();
        if (GetHandler(code) is { } handler) Run(handler, data).ForgetLog("push");
        else Log.Warning($"[push] nothing handles {(ProcDefination)code} ({code})");

        // One that throws before it waits mustn't stop the pushes behind it.
        static async Task Run(IProcHandler handler, NetData data) => await handler.Handle(data);
    }
}

/// <summary>A table made from the event registry's types on first use, and again for each new registry.</summary>
internal sealed class PerRegistry<T>(Func<T> build)
{
    private EventSystem? _registry;
    private T _value;

    public T Value
    {
        get
        {
            if (_registry != EventSystem.Instance)
            {
                _value = build();
                _registry = EventSystem.Instance;
            }
            return _value;
        }
    }
}
