using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>The battle for which a player has paid, until it ends.</summary>
[Section("paid_battle")]
public sealed class PaidBattle
{
    /// <summary>0 for none.</summary>
    public int id;
}

/// <summary>Makes the online battles, and knows who has a seat in which. A restart closes all seats.</summary>
public sealed class Arena : Area
{
    /// <summary>Each player's latest seat, until its battle is over.</summary>
    private readonly Dictionary<string, Seat> _seats = [];

    internal bool HasBattles => _seats.Count > 0;

    /// <summary>A player is in one room, queue or battle at most. This takes him out of whichever it is.</summary>
    internal static void Withdraw(Player player)
    {
        var server = player.Call.Server;
        server.Area<Rooms>().Remove(player.Call, player.Uid);
        server.Area<Matching>().Cancel(player);
        server.Area<Arena>().Close(player);
    }

    /// <summary>
    /// Where the player's open seat is; empty without one. His client asks when it is in no battle and has reported all that it had.
    /// </summary>
    [Endpoint(SERVER_API_BATTLE_RECONNECT)]
    public string Address(Player player)
    {
        ReturnTicket(player);
        return OpenSeat(player.Uid)?.Address ?? "";
    }

    [Endpoint(SERVER_API_BATTLE_CLOSE)]
    public void Close(Player player)
    {
        if (OpenSeat(player.Uid) is { } seat) player.Call.AfterCommit(seat.Close);
    }

    /// <summary>
    /// Whoever has brought his result has nothing to come back for. The request with which his client gives up the seat may have been lost.
    /// </summary>
    internal void Close(Player player, string battle_id)
    {
        if (OpenSeat(player.Uid)?.Battle.Id == battle_id) Close(player);
    }

    /// <summary>It goes to the caller's partner, whomever the form names.</summary>
    [Endpoint(SERVER_API_CHANGE_WX_VOICE_STATE)]
    public void SwitchVoice(Call call, Player player, bool is_close)
    {
        if (OpenSeat(player.Uid)?.Partner is { IsOpen: true } partner)
            call.Push(partner.Uid, ProcDefination.CHANGE_WX_VOICE_STATE, new MsgWXVoiceChangeState { state = is_close });
    }

    /// <summary>Takes the cost and freezes the line-ups. A player alone gets a copy of himself, played by the computer.</summary>
    internal LiveBattle Create(Call call, AdventureConfig adventure, string type, Player[] humans)
    {
        foreach (var human in humans)
        {
            ReturnTicket(human);
            human.Pay(adventure.cost);
        }
        List<MsgBattleUserInfo> players = [.. humans.Select(Lineup.Of)];
        if (players is [var alone]) players.Add(alone.GenAI());

        var number = BattleRecords.Add(call, adventure.id, players[0].uid, players[1].uid);
        var start = new MsgBattleStart
        {
            player_list = players,
            room_seed = call.Random.Next(),
            room_id = $"{number}",
            room_cfg_id = adventure.room_cfg_id,
            type = type,
        };
        foreach (var human in humans) human.Get<PaidBattle>().id = number;
        // The number is never 0 and never comes again, which is all that a key needs.
        var battle = new LiveBattle(call.Server, start, key: number);
        call.AfterCommit(() =>
        {
            foreach (var seat in battle.Seats) _seats[seat.Uid] = seat;
            battle.Begin();
        });
        return battle;
    }

    internal Seat? OpenSeat(string uid) => _seats.GetValueOrDefault(uid) is { IsOpen: true } seat ? seat : null;

    internal void Forget(LiveBattle battle)
    {
        foreach (var seat in battle.Seats)
            if (_seats.GetValueOrDefault(seat.Uid) == seat) _seats.Remove(seat.Uid);
    }

    /// <summary>A battle that was running when the server stopped is lost, unless the client has brought its result.</summary>
    private void ReturnTicket(Player player)
    {
        var paid = player.Get<PaidBattle>();
        if (paid.id == 0 || _seats.ContainsKey(player.Uid)) return;
        if (BattleRecords.CallOff(player, paid.id) is { Length: > 0 } ticket)
            Mailbox.Send(player, "#server/battle_lost_title", "#server/battle_lost", ticket);
        paid.id = 0;
    }
}
