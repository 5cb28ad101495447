using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The two month cards. A card is active while it is bought or on trial.</summary>
[SceneComponent(41)]
public sealed class MonthCardComponent : SceneComponent<MonthCardComponent>, IAccountData
{
    /// <summary>So long a card lasts.</summary>
    public const int Days = 30;

    public bool can_buy_flag = true;
    public bool initialize;
    public int welfare_card_remain_day, video_card_remain_day;
    public int can_get_welfare_card_reward, can_get_video_card_reward;
    public int can_try_out_welfare_card, can_try_out_video_card;

    /// <summary>When the trial ends, in server time.</summary>
    public int welfare_card_try_out_overdate, video_card_try_out_overdate;

    internal UpdateOnTime<MonthCardType> trial_end;

    public void Forget()
    {
        initialize = false;
        this._UnpackData(new MsgUserMonthCard());
    }
}

public static class MonthCardComponentSystem
{
    /// <param name="check_initialized">Fetch only if that hasn't been done yet.</param>
    public static async Task CheckData(this MonthCardComponent self, bool check_initialized)
    {
        if (check_initialized && self.initialize) return;
        if (await MonthCardCommond.RequestGet() is not { } data) return;
        self.initialize = true;
        self._UnpackData(data);
        // The video card raises the cap that stands beside the stamina.
        ShowPowerCap();
    }

    public static async Task TryOut(this MonthCardComponent self, MonthCardType type)
    {
        if (await MonthCardCommond.TryOut(type) is not { } data) return;
        self._UnpackData(data);
        // The video card raises the cap, so stamina may have begun to recover.
        PowerComponent.Instance.CheckPower().ForgetLog();
    }

    /// <summary>What is known without asking: from now on nobody is offered the card, or a trial of it.</summary>
    internal static void MarkBought(this MonthCardComponent self, MonthCardType type)
    {
        if (type == MonthCardType.VideoCard) self.video_card_remain_day = MonthCardComponent.Days;
        else self.welfare_card_remain_day = MonthCardComponent.Days;
        self.ShowDot();
    }

    public static bool IfMonthCardBuy(this MonthCardComponent self, MonthCardType type) =>
        Pick(type, self.welfare_card_remain_day, self.video_card_remain_day) > 0;

    public static bool IfMonthCardCanTryout(this MonthCardComponent self, MonthCardType type) =>
        Pick(type, self.can_try_out_welfare_card, self.can_try_out_video_card) > 0;

    /// <summary>The seconds left of the trial; negative when it is over or never ran.</summary>
    public static int GetTryOutTime(this MonthCardComponent self, MonthCardType type) =>
        Pick(type, self.welfare_card_try_out_overdate - TimeUtil.Now(), self.video_card_try_out_overdate - TimeUtil.Now());

    public static bool IfMonthCardUnlock(this MonthCardComponent self, MonthCardType type) =>
        self.IfMonthCardBuy(type) || self.GetTryOutTime(type) > 0;

    internal static void _UnpackData(this MonthCardComponent self, MsgUserMonthCard data)
    {
        self.welfare_card_remain_day = data.welfare_card_remain_day;
        self.video_card_remain_day = data.video_card_remain_day;
        self.can_get_welfare_card_reward = data.can_get_welfare_card_reward;
        self.can_get_video_card_reward = data.can_get_video_card_reward;
        self.can_try_out_welfare_card = data.can_try_out_welfare_card;
        self.can_try_out_video_card = data.can_try_out_video_card;
        self.welfare_card_try_out_overdate = data.welfare_card_try_out_overdate;
        self.video_card_try_out_overdate = data.video_card_try_out_overdate;
        self.trial_end.Regist(MonthCardType.VideoCard, data.video_card_try_out_overdate);
        self.ShowDot();
    }

    internal static void ShowPowerCap() =>
        EventSystem.Instance.PublishSync(new UserPowerChange(PowerComponent.Instance.Count));

    private static void ShowDot(this MonthCardComponent self) => RedDotManager.Set(
        "MonthCard", Enum.GetValues<MonthCardType>().Any(type => !self.IfMonthCardBuy(type) && self.IfMonthCardCanTryout(type)));

    private static int Pick(MonthCardType type, int welfare, int video) => type switch
    {
        MonthCardType.WelfareCard => welfare,
        MonthCardType.VideoCard => video,
        _ => 0,
    };
}

public sealed class MonthCardComponentAwakeSystem : AwakeSystem<MonthCardComponent>
{
    protected override void Awake(MonthCardComponent self)
    {
        self.trial_end = new UpdateOnTime<MonthCardType>(_ =>
        {
            MonthCardComponentSystem.ShowPowerCap();
            return Task.CompletedTask;
        });
        // The server tells the days left, not an end: without this, a card would last for as long as the game runs.
        DayWatch.Start(self, UserComponentSystem.StartOfToday, () =>
        {
            if (Enum.GetValues<MonthCardType>().Any(self.IfMonthCardBuy)) self.CheckData(false).ForgetLog();
        });
    }
}

public sealed class MonthCardComponentDestroySystem : DestroySystem<MonthCardComponent>
{
    protected override void Destroy(MonthCardComponent self) => self.trial_end.Destroy();
}

public sealed class LoadData_MonthCardComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_MONTH_CARD_GET)
{
    public override Task Load() => MonthCardComponent.Instance.CheckData(false);
}
