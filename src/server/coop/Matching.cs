using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>The queue of those who want any partner. Whoever stays alone in it gets the computer's.</summary>
public sealed class Matching : Area
{
    private static readonly TimeSpan SweepPeriod = TimeSpan.FromMilliseconds(200);

    /// <summary>The oldest first.</summary>
    private readonly List<Entry> _queue = [];
    private IDisposable? _sweep;

    /// <summary>The matching window closes with the link, without a request.</summary>
    public override void OnPresence(Player player, bool online)
    {
        if (!online) Cancel(player);
    }

    public override void OnLogin(Player player, string inviter) => Cancel(player);

    /// <summary>Answers the address of a seat that the player still has; else he is queued.</summary>
    [Endpoint(SERVER_API_MATCH_START)]
    public string Start(Call call, Player player, int adventure_cfg_id, string client_version)
    {
        if (call.Server.Area<Arena>().Address(player) is not "" and var seat) return seat;
        var entry = new Entry(player.Uid, Adventures.Admit(player, adventure_cfg_id), client_version, call.Server.Time.GetTimestamp());
        Arena.Withdraw(player);
        call.AfterCommit(() =>
        {
            _queue.Add(entry);
            _sweep ??= call.Server.Every(SweepPeriod, Sweep);
        });
        return "";
    }

    [Endpoint(SERVER_API_MATCH_CANCEL)]
    public void Cancel(Player player) => player.Call.AfterCommit(() => _queue.RemoveAll(entry => entry.Uid == player.Uid));

    private void Sweep(Call call)
    {
        if (_queue.Count == 0)
        {
            _sweep!.Dispose();
            _sweep = null;
            return;
        }

        var times = call.Server.Settings.Coop;
        var waiting = _queue.ToList();
        foreach (var entry in _queue)
        {
            // The matching window opens after the reply, and a battle that began before it would not close it.
            if (!waiting.Contains(entry) || Waited(entry) < times.match_delay) continue;
            var partner = waiting.Find(other => other != entry && Fit(call, entry, other));
            if (partner == null ? Waited(entry) < times.robot_after : Waited(partner) < times.match_delay) continue;

            Player[] players = partner == null ? [call.Get(entry.Uid)] : [call.Get(entry.Uid), call.Get(partner.Uid)];
            foreach (var player in Seat(players, entry.Adventure))
            {
                waiting.RemoveAll(other => other.Uid == player.Uid);
                Cancel(player);
            }
        }

        double Waited(Entry entry) => call.Server.Time.GetElapsedTime(entry.Since).TotalSeconds;
    }

    private static bool Fit(Call call, Entry one, Entry other) =>
        one.Adventure == other.Adventure && one.Version == other.Version && !Blacklist.Between(call, one.Uid, other.Uid);

    /// <summary>Returns those whose wait is over: all if the battle is made, else those who can't pay any more.</summary>
    private static Player[] Seat(Player[] players, AdventureConfig adventure)
    {
        var broke = Array.FindAll(players, player => !Adventures.CanPay(player, adventure));
        foreach (var player in broke) player.Push(ProcDefination.BattleMatchResult, new MsgMatchRoom());
        if (broke.Length > 0) return broke;

        var call = players[0].Call;
        var battle = call.Server.Area<Arena>().Create(call, adventure, "match", players);
        foreach (var seat in battle.Seats)
            call.Push(seat.Uid, ProcDefination.BattleMatchResult,
                new MsgMatchRoom { battle_id = battle.Id, battle_node_host = seat.Address, success = true });
        return players;
    }

    private sealed record Entry(string Uid, AdventureConfig Adventure, string Version, long Since);
}
