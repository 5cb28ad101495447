namespace Zanpari.Framework;

/// <summary>Lets tasks wait until somebody notifies the entity of a result, one wait a type of result.</summary>
public sealed class ObjectWait : Entity
{
    internal readonly Dictionary<Type, IDestroyRun> tcss = [];

    /// <summary>Completes with the notified result, or with the default when the entity ends first.</summary>
    public Task<T?> Wait<T>(CancellationTokenSource? cancellation_token_source = null)
    {
        var wait = new ResultCallback<T>();
        tcss.Add(typeof(T), wait);
        cancellation_token_source?.Token.Register(() =>
        {
            if (tcss.GetValueOrDefault(typeof(T)) == wait)
                tcss.Remove(typeof(T));
            wait.tcs.TrySetCanceled();
        });
        return wait.tcs.Task;
    }

    public void Notify<T>(T obj)
    {
        if (tcss.Remove(typeof(T), out var wait))
            ((ResultCallback<T>)wait).tcs.TrySetResult(obj);
    }
}

/// <summary>A wait that can be ended without a result.</summary>
public interface IDestroyRun
{
    void TrySetResult();
}

public sealed class ResultCallback<T> : IDestroyRun
{
    public readonly TaskCompletionSource<T?> tcs = new();

    public void TrySetResult() => tcs.TrySetResult(default);
}

public sealed class ObjectWaitAwakeSystem : AwakeSystem<ObjectWait>
{
    protected override void Awake(ObjectWait self) => self.tcss.Clear();
}

public sealed class ObjectWaitDestroySystem : DestroySystem<ObjectWait>
{
    protected override void Destroy(ObjectWait self)
    {
        var waits = self.tcss.Values.ToArray();
        self.tcss.Clear();
        foreach (var wait in waits)
            wait.TrySetResult();
    }
}
