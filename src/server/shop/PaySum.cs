namespace Zanpari.Server;

/// <summary>The rewards for what a player has paid. They start anew every two weeks of the account's life.</summary>
[Section("pay_sum")]
public sealed class PaySum
{
    private const int Period = 2 * Clock.Week;

    public int end_time;

    /// <summary>What was paid on each day, by its midnight.</summary>
    public Dictionary<int, double> days = [];

    /// <summary>How often each row's reward, and its extra reward, has been claimed.</summary>
    public Dictionary<int, int> rewarded = [], extra_rewarded = [];

    /// <summary>The next round opens when every step of the sum has been claimed in this one.</summary>
    private int Round => 1 + PaySumConfigCategory.Instance.GetAll().Values
        .Where(row => row.type == PaySumType.PaySum).Min(row => rewarded.GetValueOrDefault(row.id));

    public static void Add(Player player, double price)
    {
        var days = Of(player).days;
        var day = player.Clock.Midnight;
        days[day] = days.GetValueOrDefault(day) + price;
        player.Push(ProcDefination.PaySumPayChange, new MsgPaySumUserDayInfo { day = day, pay_count = days[day] });
    }

    [Endpoint(ServerCommon.SERVER_API_PAY_SUM_GET_ALL)]
    public static MsgPaySum GetAll(Player player)
    {
        var sum = Of(player);
        return new()
        {
            act_end_time = sum.end_time,
            user_info = sum.Claims(),
            user_day_info_list = [.. sum.days.Select(day => new MsgPaySumUserDayInfo { day = day.Key, pay_count = day.Value })],
        };
    }

    [Endpoint(ServerCommon.SERVER_API_PAY_SUM_GET_REWARD)]
    public static MsgPaySumUserInfo Claim(Player player, int id, bool is_extra)
    {
        var row = PaySumConfigCategory.Instance.Get(id) ?? throw Refuse.Invalid();
        var sum = Of(player);
        var (can_reward, is_rewarded) = sum.State(row, is_extra);
        if (!can_reward) throw is_rewarded ? Refuse.Claimed() : Refuse.NotDue();
        player.Grant(is_extra ? ReasonId.PAY_SUM_REWARD_EXTRA : ReasonId.PAY_SUM_REWARD, sum.Take(row, is_extra));
        return sum.Claims();
    }

    private static PaySum Of(Player player)
    {
        var sum = player.Get<PaySum>();
        if (player.Now < sum.end_time) return sum;
        if (sum.TakeAll() is { Count: > 0 } unclaimed)
            Mailbox.Send(player, "#server/pay_sum_over_title", "#server/pay_sum_over", unclaimed);
        var first_day = player.Clock.DayOf(player.Profile.create_time);
        sum.end_time = first_day + (player.Clock.Since(first_day) / Period + 1) * Period;
        sum.days = [];
        sum.rewarded = [];
        sum.extra_rewarded = [];
        return sum;
    }

    private MsgPaySumUserInfo Claims() =>
        new() { cur_sum_round = Round, rewarded_id_map = rewarded, extra_rewarded_id_map = extra_rewarded };

    private (bool can_reward, bool rewarded) State(PaySumConfig row, bool is_extra) =>
        PaySumRules.State(row, is_extra, (is_extra ? extra_rewarded : rewarded).GetValueOrDefault(row.id), Round, days.Values);

    /// <summary>Marks a reward as claimed, and returns it.</summary>
    private ThingParam[] Take(PaySumConfig row, bool is_extra)
    {
        var claims = is_extra ? extra_rewarded : rewarded;
        claims[row.id] = claims.GetValueOrDefault(row.id) + 1;
        return is_extra ? [row.extra_rewards!] : row.rewards;
    }

    /// <summary>The same with everything that is due, also in the rounds that open thereby.</summary>
    private List<ThingParam> TakeAll()
    {
        List<ThingParam> due = [];
        for (var known = -1; known < due.Count;)
        {
            known = due.Count;
            foreach (var row in PaySumConfigCategory.Instance.GetAll().Values)
                foreach (var is_extra in (bool[])[false, true])
                    if (State(row, is_extra).can_reward) due.AddRange(Take(row, is_extra));
        }
        return due;
    }

    /// <summary>Ends a period that is over, so that its mail waits when the player comes back.</summary>
    public sealed class Turnover : Area
    {
        public override void OnNewDay(Player player) => Of(player);
    }
}
