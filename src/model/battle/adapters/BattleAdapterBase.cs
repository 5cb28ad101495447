using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What all adapters share: they number commands, wait for their execution, and step the room.</summary>
public abstract class BattleAdapterBase : IBattleAdapter
{
    private readonly Dictionary<(string uid, int idx), TaskCompletionSource<bool>> _tcs_dic = [];
    private int _input_command_tcs_idx, _paused_steps;

    protected Room? _room { get; private set; }
    protected bool _speed_up { get; private set; }

    public abstract int GetFrame();
    public abstract Task<bool> Ready();

    /// <summary>Runs the frames that are due. The client's main loop calls it.</summary>
    public abstract void Update();

    public virtual void WriteLockStepLog(string category, string data) { }
    public virtual bool IsReloadingFrame() => false;
    public virtual bool IsChasingFrame() => false;
    public virtual Task Finish() => Task.CompletedTask;

    public string GetBattleId() => _room?.battle_id ?? "";
    public bool IsSpeedUp() => _speed_up;

    public void Set(Room room)
    {
        Reset();
        _room = room;
        _OnStart();
    }

    public void Reset()
    {
        // The room goes first: its end answers the commands that are on their way.
        var has_run = _room != null;
        _room = null;
        if (has_run) _OnEnd();
        _input_command_tcs_idx = 0;
        _speed_up = false;
        Time.Scale = 1;

        var waiting = _tcs_dic.Values.ToArray();
        _tcs_dic.Clear();
        foreach (var source in waiting) source.TrySetResult(false);
    }

    public void SpeedUp(bool value)
    {
        _speed_up = value;
        Time.Scale = value ? 2 : 1;
        EventSystem.Instance.PublishSync(new TimeScaleChanged(value));
    }

    public async Task<bool> InputCommand(string uid, ICommand command, int timeout_ms)
    {
        // The field is still seen when the battle is over, but no frame will come that could run a command.
        if (_room is not { } room) return false;
        command.idx = ++_input_command_tcs_idx;
        var key = (uid, command.idx);
        // The wait is there before the command leaves, as it may run before the sending is confirmed.
        var executed = _tcs_dic[key] = new TaskCompletionSource<bool>();
        using var timeout = new CancellationTokenSource();
        try
        {
            if (!await _InputCommand(uid, command)) return Fail("return false");
            // A pause may last any time, as may the wait for a partner who is still loading. The command runs when it ends, so only a
            // battle that goes on can let it time out.
            int paused_before;
            do
            {
                paused_before = _paused_steps;
                await Task.WhenAny(Executed(), Wait.Milliseconds(timeout_ms, timeout.Token));
            } while (!executed.Task.IsCompleted && (_paused_steps != paused_before || GetFrame() == 0));
            // The sender resumes after the frame, never in the middle of it.
            await Task.Yield();
            return executed.Task.IsCompleted ? executed.Task.Result : Fail("timeout");
        }
        catch (Exception e)
        {
            Log.Error($"[BattleAdapterBase] InputCommand catch exception: {e}");
            return false;
        }
        finally
        {
            timeout.Cancel();
            // After a reset the number may be a command's of the next battle.
            if (_tcs_dic.GetValueOrDefault(key) == executed) _tcs_dic.Remove(key);
        }

        // Awaited here it ends on the main thread. WhenAny alone would hear of it on the thread pool, any number of frames later.
        async Task Executed() => await executed.Task;

        bool Fail(string why)
        {
            // Nobody misses a command in a battle that is over or has been left.
            if (room == _room && !room.is_over)
                Log.Error($"[BattleAdapterBase] InputCommand {why}: {uid}, {command.idx}, {command.GetType().Name}!");
            return false;
        }
    }

    public void ExcuteCommand(Player player, ICommand command)
    {
        // Taken first: the command may end the battle, and the reset would report it as not executed.
        _tcs_dic.Remove((player.info.uid, command.idx), out var waiting);
        try
        {
            CommandComponent.Instance.Execute(player, command);
        }
        finally
        {
            waiting?.TrySetResult(true);
        }
    }

    /// <summary>Sends the command on its way to a frame; false refuses it.</summary>
    protected abstract Task<bool> _InputCommand(string uid, ICommand command);

    /// <summary>Counts the adapter's own frame.</summary>
    protected abstract void _OnFrame();

    protected virtual void _OnStart() { }
    protected virtual void _OnEnd() { }

    protected void _HandleFrame()
    {
        if (_room == null) return;
        if (_room.stage == BattleWaveStage.Pause) _paused_steps++;
        _OnFrame();
        _room?.TickFrame();
        EventSystem.Instance.PublishSync(new BattleTickEvent(GetFrame()));
    }

    protected bool _AddCommandToPlayerQueue(string uid, ICommand cmd)
    {
        if (Room.Instance?.GetPlayer(uid) is not { } player)
        {
            Log.Error("[BattleAdapterBase] AddCommandToPlayerQueue cannot find target player, uid: " + uid);
            return false;
        }
        player.cmd_queue.Enqueue(cmd);
        WriteLockStepLog("command", $"uid: {uid}, idx: {cmd.idx}, type: {cmd.GetType()}");
        return true;
    }
}

[EventOrder(10)]
public sealed class BattleAdapter_FinishBattale : AEvent<BattleWaveStageChange>
{
    protected override async Task Run(BattleWaveStageChange args)
    {
        if (args.new_stage < BattleWaveStage.Finish || Room.Instance is not { adapter: { } adapter } room) return;
        await adapter.Finish();
        // Meanwhile the room may have gone, and the adapter may serve the next.
        if (!room.IsDisposed) adapter.Reset();
    }
}
