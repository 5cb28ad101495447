namespace Zanpari.Framework;

/// <summary>
/// Mutual exclusion between tasks. A lock has a type and a key; one task holds it, the others wait in the order of their
/// coming. The holder disposes the <see cref="UniTaskLock"/> that it got, and the next one has it in the next frame.
/// </summary>
public sealed class UniTaskLockComponent : Entity
{
    /// <summary>The lock type of windows.</summary>
    public const int UI = 0;

    internal static readonly Pool<Queue<UniTaskLockInfo>> queues = new();

    /// <summary>The waiters of every held key, a map for each lock type.</summary>
    internal Dictionary<long, Queue<UniTaskLockInfo>>[] list = [];

    /// <summary>Keys that go to their next waiter in this frame's pass.</summary>
    internal readonly Queue<(int type, long key, int level)> next_frame_run = [];

    internal readonly PriorityQueue<UniTaskLockTimer, long> timers = new();
    internal long id_generator;

    public static UniTaskLockComponent Instance { get; internal set; } = null!;

    /// <summary>The number of lock types. As a lock's own type it says that the lock has timed out.</summary>
    public static int TYPE_MAX { get; internal set; }
}

/// <summary>A held lock; disposing it releases the key.</summary>
public sealed class UniTaskLock : Entity
{
    public int lock_type { get; internal set; }
    public long key { get; internal set; }

    /// <summary>How many have held the key in a row since it was last free.</summary>
    public int level { get; internal set; }

    /// <summary>What the lock guards, for the log.</summary>
    internal string name = "";

    /// <summary>Somebody was waiting for the key when the lock timed out.</summary>
    internal bool stalled;
}

/// <summary>A caller that waits for a key, and how many milliseconds it may hold the lock.</summary>
internal readonly record struct UniTaskLockInfo(
    TaskCompletionSource<UniTaskLock> tcs, int time, string name, CancellationTokenRegistration cancelling);

/// <summary>A lock and the life of it that the deadline is for.</summary>
internal readonly record struct UniTaskLockTimer(UniTaskLock uni_task_lock, long instance_id);

public static class UniTaskLockComponentSystem
{
    /// <summary>
    /// Completes with the lock once it is free. Held for longer than <paramref name="time"/> milliseconds, it goes to
    /// the next one all the same; 0 sets no limit. A cancelled waiter leaves the queue.
    /// </summary>
    public static Task<UniTaskLock> Wait(
        this UniTaskLockComponent self, int type, long key, CancellationToken ct = default, int time = 60000, string name = "")
    {
        var held = self.list[type];
        if (held.TryGetValue(key, out var waiters))
        {
            var tcs = new TaskCompletionSource<UniTaskLock>();
            var cancelling = ct.UnsafeRegister(static (tcs, ct) => ((TaskCompletionSource<UniTaskLock>)tcs!).TrySetCanceled(ct), tcs);
            waiters.Enqueue(new UniTaskLockInfo(tcs, time, name, cancelling));
            return tcs.Task;
        }

        held.Add(key, UniTaskLockComponent.queues.Fetch());
        return Task.FromResult(self.CreateUniTaskLock(type, key, time, name, 1));
    }

    internal static void Update(this UniTaskLockComponent self)
    {
        self._TimeoutCheck();
        while (self.next_frame_run.TryDequeue(out var next)) self.Notify(next.type, next.key, next.level);
    }

    internal static void RunNextUniTask(this UniTaskLockComponent self, int type, long key, int level) =>
        self.next_frame_run.Enqueue((type, key, level));

    private static UniTaskLock CreateUniTaskLock(this UniTaskLockComponent self, int type, long key, int time, string name, int level)
    {
        var uni_task_lock = self.AddChildWithId<UniTaskLock, int, long, int>(++self.id_generator, type, key, level, true);
        uni_task_lock.name = name;
        if (time > 0)
            self.timers.Enqueue(
                new UniTaskLockTimer(uni_task_lock, uni_task_lock.InstanceId), TimeInfo.Instance.steady_now + time);
        return uni_task_lock;
    }

    /// <summary>Hands the key to its next waiter, or frees it.</summary>
    private static void Notify(this UniTaskLockComponent self, int type, long key, int level)
    {
        var held = self.list[type];
        if (!held.TryGetValue(key, out var waiters)) return;
        while (waiters.TryDequeue(out var waiter))
        {
            if (waiter.tcs.Task.IsCompleted) continue;
            waiter.cancelling.Dispose();
            waiter.tcs.SetResult(self.CreateUniTaskLock(type, key, waiter.time, waiter.name, level));
            return;
        }
        held.Remove(key);
        UniTaskLockComponent.queues.Recycle(waiters);
    }

    private static void _TimeoutCheck(this UniTaskLockComponent self)
    {
        if (self.timers.Count == 0) return;
        var now = TimeInfo.Instance.steady_now;
        while (self.timers.TryPeek(out var timer, out var deadline) && deadline <= now)
        {
            self.timers.Dequeue();
            var uni_task_lock = timer.uni_task_lock;
            if (uni_task_lock.InstanceId != timer.instance_id) continue;
            uni_task_lock.stalled = self.list[uni_task_lock.lock_type][uni_task_lock.key].Any(waiter => !waiter.tcs.Task.IsCompleted);
            self.RunNextUniTask(uni_task_lock.lock_type, uni_task_lock.key, uni_task_lock.level + 1);
            uni_task_lock.lock_type = UniTaskLockComponent.TYPE_MAX;
        }
    }
}

public sealed class UniTaskLockComponentAwakeSystem : AwakeSystem<UniTaskLockComponent, int>
{
    protected override void Awake(UniTaskLockComponent self, int max)
    {
        UniTaskLockComponent.Instance = self;
        UniTaskLockComponent.TYPE_MAX = max;
        self.list = new Dictionary<long, Queue<UniTaskLockInfo>>[max];
        for (var type = 0; type < max; type++) self.list[type] = [];
    }
}

public sealed class UniTaskLockComponentUpdateSystem : UpdateSystem<UniTaskLockComponent>
{
    protected override void Update(UniTaskLockComponent self) => self.Update();
}

public sealed class UniTaskLockAwakeSystem : AwakeSystem<UniTaskLock, int, long, int>
{
    protected override void Awake(UniTaskLock self, int lock_type, long key, int level)
    {
        self.lock_type = lock_type;
        self.key = key;
        self.level = level;
    }
}

public sealed class UniTaskLockDestroySystem : DestroySystem<UniTaskLock>
{
    protected override void Destroy(UniTaskLock self)
    {
        // A long hold that delayed nobody is no fault: a tap may await a question for as long as the player reads it.
        if (self.lock_type != UniTaskLockComponent.TYPE_MAX)
            UniTaskLockComponent.Instance.RunNextUniTask(self.lock_type, self.key, self.level + 1);
        else if (self.stalled)
            Log.Error($"[UniTaskLock] timed out! {self.lock_type} {self.key} {self.level} {self.name}");
        self.stalled = false;
        self.lock_type = 0;
        self.key = 0;
        self.level = 0;
    }
}
