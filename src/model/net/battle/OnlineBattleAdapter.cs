using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// Drives a battle by the server's frames. A command goes to the server and runs when a frame brings it back, so both clients run the
/// same commands in the same frames.
/// </summary>
public sealed class OnlineBattleAdapter : BattleAdapterBase
{
    private const float SECONDS_PER_FRAME = 1f / 30;

    /// <summary>A long way back is spread over many pictures instead of freezing one.</summary>
    private const int MostFramesPerStep = 21;

    /// <summary>Further behind than this, the player would act on a battle that is no longer so.</summary>
    private const int MostLagForCommands = 10;
    private const int TriesPerPopup = 4;

    /// <summary>Between two tries to get in. A server that restarts refuses at once, and may be back before the player is asked.</summary>
    private const int PauseMs = 500;

    private readonly OnlineBattleAdapterFrameCache _cache = new();
    private float _clock;
    private int _client_frame, _frame_per_update;
    private bool _ready, _reloading_frame;

    public static OnlineBattleAdapter Instance { get; } = new();

    private bool IsLagging => IsCurrent(_room) && GetMaxFrame() > frame + MostLagForCommands;

    /// <summary>The player has got into the battle, and it isn't over.</summary>
    internal bool is_ready => _ready && IsCurrent(_room);

    /// <summary>The next client frame to run.</summary>
    public int frame { get; set; }

    /// <summary>The number of ticks. At double speed a client frame has two.</summary>
    public override int GetFrame() => _client_frame;

    /// <summary>The newest client frame that has arrived.</summary>
    public int GetMaxFrame() => _cache.GetMaxFrame();

    public override bool IsReloadingFrame() => _reloading_frame;

    /// <summary>Also in the first frames of a step that has many to catch up on, or the computer's partner would command in them.</summary>
    public override bool IsChasingFrame() => _frame_per_update > 2 || IsLagging;

    /// <summary>
    /// Gives up the seat, but not in the frame that ends the battle: at that frame's end the reports are kept on the device. Without a seat
    /// and without them, the player would have lost his ticket and his pay.
    /// </summary>
    public override async Task Finish()
    {
        await Wait.NextFrame();
        await BattleCommand.Quit();
    }

    /// <summary>Keeps trying. False when the battle has ended, or the player doesn't want to try again.</summary>
    public override async Task<bool> Ready()
    {
        var room = _room;
        for (var tries = 1; IsCurrent(room); tries++)
        {
            if (await _TryReady(room) && IsCurrent(room)) return _ready = true;
            if (IsCurrent(room) && BattleConnectionComponent.Instance.is_closed)
            {
                await BattleNodeDisconnected_Listener.TellClosed();
                break;
            }
            await Wait.Milliseconds(PauseMs);
            if (tries % TriesPerPopup != 0 || !IsCurrent(room) || UIUtils.ui_popup == null) continue;
            if (!await UIUtils.Popup("网络异常", "进入战斗失败", enable_edge_hide: true)) break;
        }
        return false;
    }

    public override void Update()
    {
        if (!_ready || (_clock += (float)Time.Delta) < SECONDS_PER_FRAME) return;
        _clock %= SECONDS_PER_FRAME;
        _UpdateFrame();
    }

    protected override Task<bool> _InputCommand(string uid, ICommand command) =>
        _reloading_frame || IsLagging
            ? Task.FromResult(false)
            : BattleCommand.SendOperation(uid, command, command.idx);

    protected override void _OnFrame() => _client_frame++;

    protected override void _OnStart()
    {
        _ready = false;
        _reloading_frame = false;
        _client_frame = 0;
        _frame_per_update = 0;
        frame = 1;
        _cache.Reset();
    }

    protected override void _OnEnd()
    {
        // The room outlives the battle, and its view must not go on hurrying.
        _ready = false;
        _reloading_frame = false;
        _frame_per_update = 0;
        BattleConnectionComponent.Instance.SetGameReady(false);
        BattleConnectionComponent.Instance.Destroy();
    }

    private bool IsCurrent(Room? room) => room is { is_over: false } && room == _room;

    private async Task<bool> _TryReady(Room? room)
    {
        try
        {
            var link = BattleConnectionComponent.Instance;
            if (!link.connected) await link.Reconnect(BattleConnectionComponentSystem.TimeoutMs);
            if (!IsCurrent(room)) return false;
            link.SetGameReady(true);
            await _cache.Load();
            if (!IsCurrent(room)) return false;
            _reloading_frame = true;
            return await BattleCommand.Ready();
        }
        catch (Exception e)
        {
            Log.Error(e.Message);
            return false;
        }
    }

    private void _UpdateFrame()
    {
        if (!IsCurrent(_room)) return;
        _cache.Prepare();
        var applied = 0;
        for (; applied < MostFramesPerStep && IsCurrent(_room) && _cache.Pick(frame, out var commands); frame++)
        {
            _frame_per_update = applied++;
            _ApplyFrame(commands);
        }
        _frame_per_update = applied;

        // A battle may end in the middle of its replay, and the loading screen still has to go.
        if (_reloading_frame && (frame >= GetMaxFrame() || !IsCurrent(_room)))
        {
            _reloading_frame = false;
            EventSystem.Instance.PublishSync(new RoomFrameReloadFinish());
        }

        if (applied > 0)
        {
            EventSystem.Instance.Load();
            return;
        }
        OnlineBattleStatistics.empty_frame++;
        _cache.StartReloadIfNeed(frame);
    }

    private void _ApplyFrame(MsgBattleFrameCommand? commands)
    {
        QueueCommands(commands?.player1_uid, commands?.player1_command);
        QueueCommands(commands?.player2_uid, commands?.player2_command);
        _HandleFrame();
        if (_speed_up) _HandleFrame();
    }

    private void QueueCommands(string? uid, List<byte[]>? commands)
    {
        if (uid == null || commands == null) return;
        foreach (var bytes in commands)
            if (CommandComponent.Instance.Unpack(bytes) is { } command) _AddCommandToPlayerQueue(uid, command);
    }
}
