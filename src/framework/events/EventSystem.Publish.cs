namespace Zanpari.Framework;

public sealed partial class EventSystem
{
    /// <summary>Starts every handler of the event and completes when all of them have finished.</summary>
    public async Task Publish<T>(T a) where T : struct
    {
        if (!_all_events.TryGetValue(typeof(T), out var handlers)) return;

        using var tasks = ListComponent<Task>.Create();
        foreach (var handler in handlers)
            if (Accept<T>(handler) is { } accepted) tasks.Add(accepted.Handle(a));
        await Task.WhenAll(tasks.List);
    }

    /// <summary>Starts every handler of the event and waits for none.</summary>
    public void PublishSync<T>(T a) where T : struct
    {
        if (!_all_events.TryGetValue(typeof(T), out var handlers)) return;

        foreach (var handler in handlers) _ = Accept<T>(handler)?.Handle(a);
    }

    /// <summary>In the order in which a publish starts them.</summary>
    public IEnumerable<AEvent<T>> GetHandlers<T>() where T : struct =>
        _all_events.TryGetValue(typeof(T), out var handlers) ? handlers.OfType<AEvent<T>>() : [];

    private AEvent<T>? Accept<T>(object handler) where T : struct
    {
        if (handler is not AEvent<T> accepted)
        {
            Log.Error("event error: " + handler.GetType().Name);
            return null;
        }
        var banned = _ban_event_assemblies.Count > 0
            && _ban_event_assemblies.Contains(handler.GetType().Assembly)
            && !_no_ban_events.Contains(handler.GetType());
        return banned ? null : accepted;
    }
}
