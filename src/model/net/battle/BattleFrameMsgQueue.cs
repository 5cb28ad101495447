using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// The jitter buffer. It turns each pushed server frame into its client frames and lets the newest of them out one a step, so that ten
/// pushes a second make thirty even frames.
/// </summary>
public static class BattleFrameMsgQueue
{
    private static readonly Dictionary<int, MsgBattleFrameCommand> _command = [];
    private static readonly Queue<int> _queue = [], _waiting = [];

    /// <summary>The first reload tells it. Until then every push is dropped.</summary>
    private static int _key;

    /// <summary>The server's record up to <paramref name="valid_frame"/>. All numbers are client frames.</summary>
    public readonly record struct ReloadResult(Dictionary<int, MsgBattleFrameCommand?>? commands, int valid_frame)
    {
        /// <summary>Of a frame that is listed twice the first stands: failing over it would fail every later reload too.</summary>
        public static ReloadResult Of(MsgBattleFrameList record) => new(
            record.list?.DistinctBy(frame => frame.frame)
                .ToDictionary(frame => MsgBattleFrame.ToClientFrame(frame.frame), frame => frame.command),
            record.valid_server_frame * GameConst.FrameStep);
    }

    public static void Recv(MsgBattleFrame msg_frame)
    {
        if (msg_frame.key != _key)
        {
            OnlineBattleStatistics.invalid_frame++;
            return;
        }
        OnlineBattleStatistics.total_frame++;
        var first = MsgBattleFrame.ToClientFrame(msg_frame.frame);
        if (msg_frame.command != null) _command[first] = msg_frame.command;
        for (var i = 0; i < GameConst.FrameStep; i++) _waiting.Enqueue(first + i);
    }

    /// <summary>Releases all but one server frame's worth; if that is nothing, one frame.</summary>
    public static void Prepare()
    {
        while (_waiting.Count > GameConst.FrameStep) _queue.Enqueue(_waiting.Dequeue());
        if (_queue.Count == 0 && _waiting.TryDequeue(out var frame)) _queue.Enqueue(frame);
    }

    public static bool Pick(out int frame, out MsgBattleFrameCommand? command)
    {
        var is_released = _queue.TryDequeue(out frame);
        command = is_released ? _command.GetValueOrDefault(frame) : null;
        return is_released;
    }

    public static void Clear()
    {
        _command.Clear();
        _queue.Clear();
        _waiting.Clear();
        _key = 0;
    }

    /// <summary>Whatever is asked for, the server answers with its whole record. A failure gives an empty result.</summary>
    /// <param name="client_frame_end">0 is the newest.</param>
    public static async Task<ReloadResult> Reload(int client_frame_start, int client_frame_end)
    {
        var end = MsgBattleFrame.ToServerFrame(client_frame_end);
        if (await BattleCommand.ReloadFrame(end, end) is not { } record) return default;
        _key = record.key;
        return ReloadResult.Of(record);
    }
}

[ProcHandler(ProcDefination.BattleFrame)]
public sealed class BattleFrameHandler : IProcHandler
{
    /// <summary>A frame that can't be read leaves a gap, which a reload closes.</summary>
    public Task Handle(NetData data)
    {
        if (MsgBattleFrame.Unpack(data.ReadRest()) is { } frame) BattleFrameMsgQueue.Recv(frame);
        return Task.CompletedTask;
    }
}
