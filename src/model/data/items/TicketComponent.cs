/*
 * Keeps the account's tickets by config id and lets their recovery run on locally, so that a count
 * can rise without a call to the server. The replies to a load, a purchase and a watched
 * advertisement all go through Update, which stores the record, brings it up to date and registers
 * when the timer must reload. Reads go through Get, which brings the record up to date first. The
 * awake system creates the timer, and Update relies on it.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>The tickets of the adventures. They recover here between loads, and reload when a recovery or a reset is due.</summary>
[SceneComponent(33)]
public sealed class TicketComponent : SceneComponent<TicketComponent>, IAccountData
{
    internal readonly Dictionary<int, MsgUserTicket> ticket_dic = [];
    internal UpdateOnTime<int> update_on_time;

    public void Forget() => ticket_dic.Clear();
}

public static class TicketComponentSystem
{
    public static Task Load(this TicketComponent self) =>
        ServerApi.Post<MsgUserTicketList>(SERVER_API_TICKET_LOAD).Then(reply => self.Update(reply.list));

    public static void Update(this TicketComponent self, MsgUserTicket msg) => self.Update([msg]);

    public static void Update(this TicketComponent self, List<MsgUserTicket> list)
    {
        foreach (var ticket in list)
        {
            // A record without a row is left out, which is why Get can take the row of a stored
            // ticket for granted.
            if (TicketConfigCategory.Instance.Get(ticket.cfg_id) is not { } row) continue;
            self.ticket_dic[row.id] = ticket;
            _Check(ticket, row);
            // Comes after _Check, so that the start time is already that of the running recovery.
            // With 3 of 5 tickets, a start at 1000 and a cooldown of 600, the timer is set to
            // 1600, or to the refresh if that is earlier. A full ticket has no recovery to wait
            // for, hence int.MaxValue.
            var next_recovery = ticket.count < row.max_count ? ticket.recover_start_time + row.recover_cd : int.MaxValue;
            self.update_on_time.Regist(row.id, Math.Min(ticket.buy_or_watchad_refresh_timestamp, next_recovery));
        }
        EventSystem.Instance.PublishSync(new TicketChangeEvent());
    }

    /// <summary>The ticket as it stands at this second.</summary>
    public static MsgUserTicket? Get(this TicketComponent self, int cfg_id)
    {
        // _Check changes the stored record itself, and no event goes out for it. An id without a
        // record gives null.
        if (self.ticket_dic.TryGetValue(cfg_id, out var ticket)) _Check(ticket, TicketConfigCategory.Instance.Get(cfg_id)!);
        return ticket;
    }

    public static Task<bool> Buy(this TicketComponent self, int cfg_id) => self.Acquire(SERVER_API_TICKET_BUY, cfg_id);

    /// <summary>Reports an advertisement that has been watched.</summary>
    public static Task<bool> WatchAd(this TicketComponent self, int cfg_id) => self.Acquire(SERVER_API_TICKET_WATCH_AD, cfg_id);

    private static async Task<bool> Acquire(this TicketComponent self, string path, int cfg_id)
    {
        var response = await ServerApi.Post<MsgUserTicket>(path, ("cfg_id", cfg_id));
        // A refusal may mean that our counters are out of date.
        if (response.is_success) self.Update(response.data);
        else await self.Load();
        return response.is_success;
    }

    private static void _Check(MsgUserTicket ticket, TicketConfig row)
    {
        var now = TimeUtil.Now();
        // The start moves by whole cooldowns, so the time already waited for the next ticket is
        // kept. With 2 of 5, a start at 1000, a cooldown of 600 and now 2300, the count goes to 3
        // (start 1600), then 4 (start 2200), and stops since 2800 is still ahead.
        while (ticket.count < row.max_count && ticket.recover_start_time + row.recover_cd < now)
        {
            ticket.count++;
            ticket.recover_start_time += row.recover_cd;
        }
        // The timestamp stays as it is, so both counters read zero until a record with a later one
        // is stored.
        if (now >= ticket.buy_or_watchad_refresh_timestamp)
        {
            ticket.buy_count = 0;
            ticket.watch_ad_count = 0;
        }
    }
}

public sealed class TicketComponentAwakeSystem : AwakeSystem<TicketComponent>
{
    protected override void Awake(TicketComponent self) => self.update_on_time = new UpdateOnTime<int>(_ => self.Load());
}

public sealed class TicketComponentDestroySystem : DestroySystem<TicketComponent>
{
    protected override void Destroy(TicketComponent self) => self.update_on_time.Destroy();
}

[EventOrder(110)]
public sealed class LoginLoadData_TicketComponent() : AccountLoad(AtLogin.Wait, SERVER_API_TICKET_LOAD)
{
    public override Task Load() => TicketComponent.Instance.Load();
}
