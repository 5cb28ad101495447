using MemoryPack;

namespace Zanpari.Server;

/// <summary>A battle until its last seat closes. It numbers frames and relays commands; the clients do the fighting.</summary>
internal sealed class LiveBattle
{
    public const string RobotUid = "ai";

    private static readonly TimeSpan BeatLength = TimeSpan.FromMilliseconds(100);

    private readonly GameServer _server;
    private readonly MsgBattleStart _start;
    private readonly int _key;

    /// <summary>The closed frames that have commands.</summary>
    private readonly List<MsgBattleFrame> _frames = [];

    /// <summary>The commands of the frame that is open.</summary>
    private MsgBattleFrameCommand? _commands;
    private int _last_frame;
    private long _begun, _beats;
    private long? _first_ready;

    public LiveBattle(GameServer server, MsgBattleStart start, int key)
    {
        _server = server;
        _start = start;
        _key = key;
        Seats = [.. start.player_list.Where(player => !player.is_ai).Select(player => new Seat(server, this, player.uid))];
    }

    public string Id => _start.room_id;
    public Seat[] Seats { get; }
    public bool HasRobot => Seats.Length == 1;

    /// <summary>It has only just been made, and everybody may still be loading it.</summary>
    public bool AwaitsPlayers => SecondsSince(0) < _server.Settings.Coop.partner_ready;

    private bool IsOver => !Array.Exists(Seats, seat => seat.IsOpen);

    public MsgBattleFrameList Record() => new() { list = _frames, valid_server_frame = _last_frame, key = _key };

    public MsgBattleRejoin Rejoin() => new() { room = _start, frame = Record() };

    public void Add(string uid, byte[] command)
    {
        var commands = _commands ??= new MsgBattleFrameCommand();
        if (uid == _start.player_list[0].uid)
        {
            commands.player1_uid = uid;
            commands.player1_command = [.. commands.player1_command ?? [], command];
        }
        else
        {
            commands.player2_uid = uid;
            commands.player2_command = [.. commands.player2_command ?? [], command];
        }
    }

    public void Begin()
    {
        _begun = _server.Time.GetTimestamp();
        _server.After(BeatLength, CatchUp);
    }

    /// <summary>Beats are counted from the beginning, so a timer that comes late causes no drift.</summary>
    private void CatchUp(Call call)
    {
        while (!IsOver && UntilNextBeat() <= TimeSpan.Zero) Beat();
        if (IsOver) End(call);
        // Timers count whole milliseconds, and one that came early would only have to be set again.
        else _server.After(TimeSpan.FromMilliseconds(Math.Ceiling(Math.Max(0, UntilNextBeat().TotalMilliseconds))), CatchUp);
    }

    private TimeSpan UntilNextBeat() => BeatLength * (_beats + 1) - _server.Time.GetElapsedTime(_begun);

    private double SecondsSince(long beat) => (BeatLength * (_beats - beat)).TotalSeconds;

    private void Beat()
    {
        _beats++;
        var times = _server.Settings.Coop;
        foreach (var seat in Seats)
        {
            if (seat.IsReady) seat.LastReady = _beats;
            else if (SecondsSince(seat.LastReady) >= times.seat_kept) seat.Close();
        }

        // With nobody watching, the clock stands still.
        if (!Array.Exists(Seats, seat => seat.IsReady)) return;
        _first_ready ??= _beats;
        var awaits_partner = _last_frame == 0 && Array.Exists(Seats, seat => seat is { IsOpen: true, IsReady: false });
        if (!awaits_partner || SecondsSince(_first_ready.Value) >= times.partner_ready) CloseFrame();
    }

    private void CloseFrame()
    {
        var frame = new MsgBattleFrame { frame = ++_last_frame, command = _commands, key = _key };
        if (_commands != null) _frames.Add(frame);
        _commands = null;
        var bytes = MemoryPackSerializer.Serialize(frame);
        foreach (var seat in Seats) seat.Link?.Push(ProcDefination.BattleFrame, bytes);
    }

    private void End(Call call)
    {
        _server.Area<Arena>().Forget(this);
        var has_run = _last_frame > 0;
        // Links may still ask. A record that is empty up to its last frame would be a lie, so it ends at 0.
        _frames.Clear();
        _last_frame = 0;
        foreach (var seat in Seats)
        {
            var player = call.Get(seat.Uid);
            // He may have left this battle for another.
            var paid = player.Get<PaidBattle>();
            if (paid.id == _key) paid.id = 0;
            if (!has_run) player.Give(BattleRecords.CallOff(player, _key));
        }
    }
}
