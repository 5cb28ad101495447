namespace Zanpari.Framework;

/// <summary>Lets tasks wait until somebody notifies the entity of a result, one wait a type of result.</summary>
public sealed class ObjectWait : Entity
{
    internal readonly Dictionary<Type, IDestroyRun> tcss = [];

    /// <summary>Returns the notified result, or the default when the entity ends first.</summary>
    public Task<T?> Wait<T>(CancellationToken token = default) => Wait<T>(Timeout.Infinite, token);

    /// <summary>Fails with a <see cref="TimeoutException"/> after so many milliseconds.</summary>
    public async Task<T?> Wait<T>(int timeout, CancellationToken token = default)
    {
        var wait = new ResultCallback<T>();
        tcss.Add(typeof(T), wait);
        try
        {
            return await wait.tcs.Task.WaitAsync(TimeSpan.FromMilliseconds(timeout), TimeInfo.Clock, token);
        }
        finally
        {
            if (tcss.GetValueOrDefault(typeof(T)) == wait) tcss.Remove(typeof(T));
        }
    }

    public void Notify<T>(T obj)
    {
        if (tcss.Remove(typeof(T), out var wait)) ((ResultCallback<T>)wait).tcs.SetResult(obj);
    }
}

/// <summary>A wait that can be ended without a result.</summary>
internal interface IDestroyRun
{
    void TrySetResult();
}

internal sealed class ResultCallback<T> : IDestroyRun
{
    public readonly TaskCompletionSource<T?> tcs = new();

    public void TrySetResult() => tcs.TrySetResult(default);
}

public sealed class ObjectWaitDestroySystem : DestroySystem<ObjectWait>
{
    protected override void Destroy(ObjectWait self)
    {
        var waits = self.tcss.Values.ToArray();
        self.tcss.Clear();
        foreach (var wait in waits) wait.TrySetResult();
    }
}
