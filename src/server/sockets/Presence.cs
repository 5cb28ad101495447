namespace Zanpari.Server;

/// <summary>Who is online, and the way of pushes to them. What an account misses while its link is down waits for the next one.</summary>
internal sealed class Presence : Area
{
    private const int MostHeld = 200;
    private static readonly TimeSpan HeldFor = TimeSpan.FromSeconds(60);

    private readonly Dictionary<string, Seat> _seats = [];
    private TimeProvider _time;

    public override int Order => -100;

    public IEnumerable<string> Online => _seats.Keys.Where(IsOnline);

    public override void OnStart(Call call) => _time = call.Server.Time;

    /// <summary>A login's reply tells the client everything, so nothing that an earlier one missed is owed any more.</summary>
    public override void OnLogin(Player player, string inviter) => player.Call.AfterCommit(() =>
    {
        var seat = SeatOf(player.Uid);
        seat.Held.Clear();
        seat.Eggs.Clear();
        seat.Joining = true;
        seat.InStep = true;
    });

    public bool IsOnline(string uid) => _seats.GetValueOrDefault(uid)?.Link != null;
    public bool IsNewest(NotifyLink link) => _seats.GetValueOrDefault(link.Uid!)?.Link == link;

    public void Sync(string uid, List<IMessage> records)
    {
        var seat = SeatOf(uid);
        seat.Link?.Push(ProcDefination.UserDataSync, NetUtils.WriteMessages(records));
        if (seat.Link != null && !seat.Joining) return;
        seat.InStep = false;
        foreach (var eggs in records.OfType<MsgUserHatchEggItem>())
            seat.Eggs[eggs.cid] = seat.Eggs.GetValueOrDefault(eggs.cid) + eggs.count;
    }

    public void Push(string uid, ProcDefination code, byte[] body)
    {
        var seat = SeatOf(uid);
        seat.Link?.Push(code, body);
        if (seat.Link != null && !seat.Joining) return;
        seat.Held.Enqueue((_time.GetTimestamp(), code, body));
        if (seat.Held.Count > MostHeld) seat.Held.Dequeue();
    }

    /// <summary>
    /// The link gets all pushes from now on. The client is sent every total, and asks again for what only replies tell it.
    /// </summary>
    public void Arrive(Player player, NotifyLink link)
    {
        var seat = SeatOf(player.Uid);
        if (!seat.InStep) player.SyncAll(seat.Eggs.Select(eggs => new MsgUserHatchEggItem { cid = eggs.Key, count = eggs.Value }));
        foreach (var (time, code, body) in seat.Held)
            if (_time.GetElapsedTime(time) <= HeldFor)
                player.Call.AfterCommit(() => link.Push(code, body));
        _seats[player.Uid] = new Seat { Link = link };
        foreach (var area in player.Call.Server.Areas) area.OnPresence(player, online: true);
    }

    public void Leave(Call call, NotifyLink link)
    {
        if (!IsNewest(link)) return;
        _seats[link.Uid!].Link = null;
        var player = call.Get(link.Uid!);
        player.Profile.last_offline_time = call.Now;
        foreach (var area in call.Server.Areas) area.OnPresence(player, online: false);
    }

    private Seat SeatOf(string uid) => _seats.TryGetValue(uid, out var seat) ? seat : _seats[uid] = new Seat();

    private sealed class Seat
    {
        public readonly Queue<(long Time, ProcDefination Code, byte[] Body)> Held = [];
        public readonly Dictionary<int, long> Eggs = [];
        public NotifyLink? Link;

        /// <summary>A client has logged in and has no link yet; one that is open belongs to an earlier client.</summary>
        public bool Joining;

        /// <summary>Nothing has changed since that login.</summary>
        public bool InStep;
    }
}
