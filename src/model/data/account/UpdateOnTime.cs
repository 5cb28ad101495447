using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// Calls back with the keys whose server time has come. One delay serves all of them: that of the earliest. The player notices no request:
/// he may be in a battle.
/// </summary>
public sealed class UpdateOnTime<T> : IUpdateOnTime
{
    private const int Never = int.MaxValue, LongestWaitMs = 10_000;

    private readonly Func<HashSet<T>, Task>? _call_back;
    private readonly SortedList<int, HashSet<T>> _time = [];
    private int _min = Never;
    private CancellationTokenSource? _cts;

    public UpdateOnTime(Func<HashSet<T>, Task>? call_back)
    {
        _call_back = call_back;
        OnTimeInitialize.all.Add(this);
    }

    /// <summary>A time that has passed is ignored, and so is <see cref="int.MaxValue"/>.</summary>
    public void Regist(T key, int time)
    {
        if (time == Never || time < TimeUtil.Now()) return;
        if (!_time.TryGetValue(time, out var keys)) _time[time] = keys = [];
        if (keys.Add(key) && time < _min) Arm(time);
    }

    public void OnTimeIntialize() => Check();

    public void Destroy()
    {
        Disarm();
        _time.Clear();
        OnTimeInitialize.all.Remove(this);
    }

    private void Check()
    {
        Disarm();
        // Over a copy: what a callback registers for this very second waits for the next frame.
        var now = TimeUtil.Now();
        foreach (var time in _time.Keys.TakeWhile(time => time <= now).ToList())
            if (_time.Remove(time, out var keys) && _call_back != null) HttpComponent.InBackground(() => _call_back(keys)).ForgetLog();
        if (_time.Count > 0) Arm(_time.Keys[0]);
    }

    private void Arm(int time)
    {
        Disarm();
        _min = time;
        _cts = new CancellationTokenSource();
        CheckAfter(Math.Max(0, time - TimeUtil.Now()) * 1000L, _cts.Token).ForgetLog();
    }

    private void Disarm()
    {
        _cts?.Cancel();
        _min = Never;
        _cts = null;
    }

    private async Task CheckAfter(long milliseconds, CancellationToken token)
    {
        // Game time stands still while the device sleeps, and the server's doesn't.
        await Wait.Milliseconds(Math.Min(milliseconds, LongestWaitMs), token).OrCancelled();
        if (!token.IsCancellationRequested) Check();
    }
}
