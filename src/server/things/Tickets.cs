/*
 * Keeps the passes to adventures, each kind with its own recovery, purchases and watched ads.
 * Tickets.Of is the way in: it creates a missing kind, credits recovered tickets and restarts the
 * two counters when their time has come. The endpoints check a limit on that fresh state and grant
 * through TicketRule, which changes the same Ticket.
 */
namespace Zanpari.Server;

public sealed class Ticket : Recovering
{
    public int buy_count, watch_ad_count;

    /// <summary>When both counters start anew.</summary>
    public int reset_time;

    public MsgUserTicket Record(int cfg_id) => new()
    {
        cfg_id = cfg_id,
        count = (int)count,
        recover_start_time = recover_start_time,
        buy_count = buy_count,
        watch_ad_count = watch_ad_count,
        buy_or_watchad_refresh_timestamp = reset_time,
    };
}

/// <summary>The passes to adventures, by the id of their row.</summary>
[Section("tickets")]
public sealed class Tickets : ISynced
{
    public Dictionary<int, Ticket> kinds = [];

    /// <summary>The player's tickets of a kind as they are now. He starts with as many as recover.</summary>
    public static Ticket Of(Player player, TicketConfig row)
    {
        var kinds = player.Get<Tickets>().kinds;
        // Only a kind seen for the first time starts full. Its reset_time is still 0, so the block
        // below sets the first reset at once.
        if (!kinds.TryGetValue(row.id, out var ticket)) kinds[row.id] = ticket = new Ticket { count = row.max_count };
        ticket.Recover(player.Clock, row.max_count, row.recover_cd);
        if (player.Now >= ticket.reset_time)
        {
            // To the client, 0 is a time that has passed.
            var next = player.Clock.Next(row.buy_or_watchad_refresh_time);
            ticket.buy_count = 0;
            ticket.watch_ad_count = 0;
            // A stored 0 would count as due on each call and lift the limits, so it becomes the
            // farthest time there is.
            ticket.reset_time = next == 0 ? int.MaxValue : next;
        }
        return ticket;
    }

    /// <summary>
    /// Goes by the table and not by what is stored, so kinds that the player has never touched are
    /// created and listed too.
    /// </summary>
    [Endpoint(ServerCommon.SERVER_API_TICKET_LOAD)]
    public static MsgUserTicketList Load(Player player) =>
        new() { list = [.. TicketConfigCategory.Instance.GetAll().Values.Select(row => Of(player, row).Record(row.id))] };

    [Endpoint(ServerCommon.SERVER_API_TICKET_BUY)]
    public static MsgUserTicket Buy(Player player, int cfg_id)
    {
        var row = TicketConfigCategory.Instance.Get(cfg_id) ?? throw Refuse.Invalid();
        var ticket = Of(player, row);
        if (ticket.buy_count >= row.buy_price.Length) throw Refuse.UsedUp();
        // The counter picks the price before it goes up. With prices of 50 and 100, the first
        // purchase costs 50, the second 100, and the third is refused above, as 2 is no longer
        // below the length.
        player.Pay(row.buy_price[ticket.buy_count++]);
        player.Grant(ReasonId.TicketBuy, new ThingTicketParam(cfg_id, row.buy_give_count));
        // Recorded after the grant, so the reply shows the new tickets.
        return ticket.Record(cfg_id);
    }

    [Endpoint(ServerCommon.SERVER_API_TICKET_WATCH_AD)]
    public static MsgUserTicket WatchAd(Player player, int cfg_id)
    {
        var row = TicketConfigCategory.Instance.Get(cfg_id) ?? throw Refuse.Invalid();
        var ticket = Of(player, row);
        // Compares the count before this ad: with a limit of 2, counts of 0 and 1 pass and 2 is
        // refused.
        if (ticket.watch_ad_count++ >= row.ad_limit_count) throw Refuse.UsedUp();
        player.Grant(ReasonId.TicketWatchAd, new ThingTicketParam(cfg_id, row.ad_give_count));
        player.Report(MissionConditionType.WatchAd);
        return ticket.Record(cfg_id);
    }

    public IEnumerable<IMessage> Records() => kinds.Select(kind => kind.Value.Record(kind.Key));
}

public sealed class TicketRule : ThingRule<ThingTicketParam>
{
    protected override ResultCodeException Lack(ThingTicketParam thing) => Refuse.Lack(ResultCode.TicketNotEnough);
    /// <summary>
    /// The other methods use cfg_id_ref without a check of their own; they may, since Give and Take
    /// ask here first.
    /// </summary>
    protected override bool Exists(ThingTicketParam thing) => thing.cfg_id_ref != null;
    protected override long Held(Player player, ThingTicketParam thing) => Tickets.Of(player, thing.cfg_id_ref!).count;
    protected override void Remove(Player player, ThingTicketParam thing) => Change(player, thing.cfg_id_ref!, -thing.count);

    protected override IEnumerable<ThingParam> Add(Player player, ThingTicketParam thing)
    {
        Change(player, thing.cfg_id_ref!, thing.count);
        return [thing];
    }

    /// <summary>
    /// Recovers before the change, in Of, and again after it: dropping below the maximum starts the
    /// period now, and reaching the maximum stops it.
    /// </summary>
    private static void Change(Player player, TicketConfig row, long by)
    {
        var ticket = Tickets.Of(player, row);
        ticket.count += by;
        ticket.Recover(player.Clock, row.max_count, row.recover_cd);
    }
}
