using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The client frames that have arrived, with their commands. It hands out none beyond a gap, which it reloads.</summary>
public sealed class OnlineBattleAdapterFrameCache
{
    private const int FramesPerPrepare = 1000, ReloadDelayMs = 200;

    private readonly Dictionary<int, MsgBattleFrameCommand> _command_cache = [];
    private readonly ValidRange _valid_range = new();
    private CancellationTokenSource _cts = new();
    private bool _reload_frame_setted;
    private int _last_recv_frame;

    public int GetMaxFrame() => _valid_range.GetLastRangeEnd();

    /// <summary>Takes over what the jitter buffer releases.</summary>
    public void Prepare()
    {
        BattleFrameMsgQueue.Prepare();
        for (var left = FramesPerPrepare; left > 0 && BattleFrameMsgQueue.Pick(out var frame, out var command); left--)
        {
            if (_last_recv_frame != 0 && frame != _last_recv_frame + 1) OnlineBattleStatistics.chaos_frame++;
            _last_recv_frame = frame;
            if (frame > GetMaxFrame() && _valid_range.Add(frame)) _CacheCommand(frame, command);
        }
    }

    /// <summary>Returns whether the frame may be run. Most frames have no commands.</summary>
    public bool Pick(int frame, out MsgBattleFrameCommand? commands)
    {
        var is_valid = _valid_range.IsInFirstRange(frame);
        commands = is_valid ? _command_cache.GetValueOrDefault(frame) : null;
        return is_valid;
    }

    /// <summary>Fetches all frames so far, and with them the battle's key.</summary>
    public async Task Load() => _AddFrameToCache(await BattleFrameMsgQueue.Reload(1, 0));

    /// <summary>Reloads unless the frame arrives in a moment. There is one such check at a time.</summary>
    public void StartReloadIfNeed(int frame)
    {
        if (!_reload_frame_setted) _StartReloadIfNeed(frame, _cts.Token).ForgetLog();
    }

    public void Reset()
    {
        OnlineBattleStatistics.Reset();
        BattleFrameMsgQueue.Clear();
        _valid_range.Clear();
        _command_cache.Clear();
        _reload_frame_setted = false;
        _last_recv_frame = 0;
        _cts.Cancel();
        _cts = new CancellationTokenSource();
    }

    private async Task _StartReloadIfNeed(int frame, CancellationToken battle)
    {
        var (start, end) = _valid_range.GetFirstGap(out var gap) && gap.begin < frame && frame < gap.end ? gap : (frame, 0);
        _reload_frame_setted = true;
        try
        {
            if (await Wait.Milliseconds(ReloadDelayMs, battle).OrCancelled()) return;
            if (_valid_range.IsInFirstRange(frame))
            {
                OnlineBattleStatistics.reload_stop++;
                return;
            }
            OnlineBattleStatistics.reload++;
            var record = await BattleFrameMsgQueue.Reload(start, end);
            if (!battle.IsCancellationRequested) _AddFrameToCache(record);
        }
        finally
        {
            // After a reset the mark is the next battle's.
            if (!battle.IsCancellationRequested) _reload_frame_setted = false;
        }
    }

    private void _AddFrameToCache(BattleFrameMsgQueue.ReloadResult record)
    {
        if (record.valid_frame < 1) return;
        _valid_range.Add(1, record.valid_frame);
        foreach (var (frame, command) in record.commands ?? []) _CacheCommand(frame, command);
    }

    /// <summary>The first record of a frame stands.</summary>
    private void _CacheCommand(int frame, MsgBattleFrameCommand? command)
    {
        if (command is { player1_uid: not null } or { player2_uid: not null }) _command_cache.TryAdd(frame, command);
    }
}
