using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The rewards for what the player has paid during the running period: for the sum, and for the number of days.</summary>
[SceneComponent(49)]
public sealed class PaySumComponent : SceneComponent<PaySumComponent>, IAccountData
{
    public bool initialize;

    /// <summary>The server has said that the activity is over.</summary>
    public bool is_end;
    public int act_end_time;
    public int cur_sum_round;

    /// <summary>How often each row's reward, and its extra reward, has been claimed.</summary>
    public readonly Dictionary<int, int> rewarded_id_map = [], extra_rewarded_id_map = [];

    /// <summary>By the day's midnight.</summary>
    public readonly Dictionary<int, MsgPaySumUserDayInfo> day_info_map = [];
    public double pay_sum;

    /// <summary>The home page doesn't show the entry, so no red dot may lead to it.</summary>
    public bool is_hidden;

    /// <summary>The tabs on which the player has left the window. It opens there again until the game ends.</summary>
    public int last_tab, last_day_tab;

    public void Forget()
    {
        initialize = false;
        is_end = false;
        is_hidden = false;
        this.Update(new MsgPaySum());
    }
}

public static class PaySumComponentSystem
{
    public static void Update(this PaySumComponent self, MsgPaySum msg)
    {
        self.act_end_time = msg.act_end_time;
        self.UpdateUserInfo(msg.user_info, false);
        self.day_info_map.Clear();
        foreach (var day in msg.user_day_info_list) self.day_info_map[day.day] = day;
        self.CalPaySum();
        self.CheckRedDot();
    }

    public static void UpdateUserInfo(this PaySumComponent self, MsgPaySumUserInfo msg, bool need_check_reddot)
    {
        self.cur_sum_round = msg.cur_sum_round;
        self.rewarded_id_map.Clear();
        self.extra_rewarded_id_map.Clear();
        foreach (var (id, rounds) in msg.rewarded_id_map) self.rewarded_id_map[id] = rounds;
        foreach (var (id, rounds) in msg.extra_rewarded_id_map) self.extra_rewarded_id_map[id] = rounds;
        if (need_check_reddot) self.CheckRedDot();
    }

    /// <summary>The record holds the day's total, so it replaces the old one.</summary>
    public static void UpdateUserDayInfo(this PaySumComponent self, MsgPaySumUserDayInfo msg)
    {
        self.day_info_map[msg.day] = msg;
        self.CalPaySum();
        self.CheckRedDot();
    }

    public static void CalPaySum(this PaySumComponent self) => self.pay_sum = self.Days().Sum();

    public static void CheckRedDot(this PaySumComponent self)
    {
        RedDotManager.Set("PaySumSum", IsDue(PaySumType.PaySum));
        RedDotManager.Set("PaySumDay", IsDue(PaySumType.Pay6Day), group: nameof(PaySumType.Pay6Day));
        RedDotManager.Set("PaySumDay", IsDue(PaySumType.Pay30Day), group: nameof(PaySumType.Pay30Day));

        bool IsDue(PaySumType type) => !self.is_hidden && self.CheckHasReward(type);
    }

    /// <summary>On how many days at least <paramref name="type"/> was paid.</summary>
    public static int GetPayDays(this PaySumComponent self, int type) => self.Days().Count(paid => paid >= type);

    public static double GetTodayPayCount(this PaySumComponent self) =>
        self.day_info_map.GetValueOrDefault(TimeUtil.GetTimeOfToday())?.pay_count ?? 0;

    public static bool CheckItemCanReward(this PaySumComponent self, PaySumConfig? config, bool is_extra) =>
        self.CheckItemRewardState(config, is_extra).can_reward;

    public static (bool can_reward, bool rewarded) CheckItemRewardState(this PaySumComponent self, PaySumConfig? config, bool is_extra) =>
        config == null
            ? default
            : PaySumRules.State(config, is_extra, self._GetRewardedRound(config.id, is_extra), self.cur_sum_round, self.Days());

    public static bool CheckHasReward(this PaySumComponent self, PaySumType type) =>
        TimeUtil.Now() < self.act_end_time && PaySumConfigCategory.Instance.GetAll().Values
            .Any(row => row.type == type && (self.CheckItemCanReward(row, false) || self.CheckItemCanReward(row, true)));

    public static int _GetRewardedRound(this PaySumComponent self, int id, bool is_extra) =>
        (is_extra ? self.extra_rewarded_id_map : self.rewarded_id_map).GetValueOrDefault(id);

    private static IEnumerable<double> Days(this PaySumComponent self) => self.day_info_map.Values.Select(day => day.pay_count);
}

public sealed class PaySumComponentAwakeSystem : AwakeSystem<PaySumComponent>
{
    // A period ends when the account's day turns, and the next one begins.
    protected override void Awake(PaySumComponent self) => DayWatch.Start(self, UserComponentSystem.StartOfToday, () =>
    {
        if (self.initialize && TimeUtil.Now() >= self.act_end_time) PaySumCommand.Reload().ForgetLog();
    });
}

[ProcHandler(ProcDefination.PaySumPayChange)]
public sealed class UserPaySumPayChangeHandler : ProcHandlerBase<MsgPaySumUserDayInfo>
{
    protected override Task Handle(MsgPaySumUserDayInfo message)
    {
        PaySumComponent.Instance.UpdateUserDayInfo(message);
        return EventSystem.Instance.Publish(new PaySumPayChangeEvent());
    }
}

public sealed class LoadData_PaySumComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_PAY_SUM_GET_ALL)
{
    public override Task Load() => PaySumCommand.Reload();
}
