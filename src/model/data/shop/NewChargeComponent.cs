using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The first-charge gifts: each is bought once and then pays out on three days.</summary>
[SceneComponent(38)]
public sealed class NewChargeComponent : SceneComponent<NewChargeComponent>, IAccountData
{
    public const int NEW_BIE_REWARD_DAY = 3;

    /// <summary>For each gift that is bought, the days that were claimed: bit 0 is the first.</summary>
    public readonly Dictionary<int, int> Gift_Info_Dictionary = [];
    public readonly Dictionary<int, int> Buy_Time_Dictionary = [];
    public bool can_buy_flag = true;

    /// <summary>The player has seen the window.</summary>
    public bool Is_Reddot_Showed;
    public bool open;

    public void Forget() => this.Destroy();
}

public static class NewChargeComponentSystem
{
    private const int AllDays = (1 << NewChargeComponent.NEW_BIE_REWARD_DAY) - 1;

    /// <summary>Those of the window's three tabs, in the order of the table.</summary>
    private static readonly string[] RedDots = ["NewChargeBtn6", "NewChargeBtn30", "NewChargeBtn68"];

    private static IEnumerable<int> Gifts => NewChargeConfigCategory.Instance.GetAll().Keys;

    public static void Initialize(this NewChargeComponent self, MsgNewChargeLogin? result) => self.UnpackUserInfo(result?.info ?? new());

    public static void UnpackUserInfo(this NewChargeComponent self, MsgNewCharge msg)
    {
        IdCounts.Read(msg.gift_info, self.Gift_Info_Dictionary);
        IdCounts.Read(msg.buy_time, self.Buy_Time_Dictionary);
        self.open = msg.open;
        self.ShowDots();
        EventSystem.Instance.PublishSync(new NewChargeChange());
    }

    /// <summary>The offer is shown: it has opened, and something is left to buy or to claim.</summary>
    public static bool IsOpen(this NewChargeComponent self) => self.open && !self.IsRewardOver();

    public static bool CanBuy(this NewChargeComponent self, int gift_id) => gift_id > 0 && self.can_buy_flag && !self.HasBought(gift_id);
    public static bool HasBought(this NewChargeComponent self, int gift_id) => self.Gift_Info_Dictionary.ContainsKey(gift_id);

    public static bool IsRewardOver(this NewChargeComponent self) => Gifts.All(gift_id => self.IsRewardOver(gift_id));

    public static bool IsRewardOver(this NewChargeComponent self, int gift_id) =>
        (self.Gift_Info_Dictionary.GetValueOrDefault(gift_id) & AllDays) == AllDays;

    /// <summary>The reward of this day, counted from 0, has been claimed.</summary>
    public static bool IsReward(this NewChargeComponent self, int gift_id, int idx) =>
        (self.Gift_Info_Dictionary.GetValueOrDefault(gift_id) & (1 << idx)) != 0;

    public static bool HasReward(this NewChargeComponent self, int gift_id) =>
        self.HasReward(gift_id, self.GetCanRewardFirstIndex(gift_id));

    /// <summary>The reward of this day, counted from 0, can be claimed.</summary>
    public static bool HasReward(this NewChargeComponent self, int gift_id, int idx) =>
        self.HasBought(gift_id) && !self.IsRewardOver(gift_id)
            && idx >= 0 && idx < self._GetCanCheckNum(gift_id) && !self.IsReward(gift_id, idx);

    /// <summary>The first day that is reached and not claimed, counted from 0; else -1.</summary>
    public static int GetCanRewardFirstIndex(this NewChargeComponent self, int gift_id) =>
        Enumerable.Range(0, self._GetCanCheckNum(gift_id)).FirstOrDefault(idx => !self.IsReward(gift_id, idx), -1);

    /// <summary>How many days are reached. It goes on counting after the last.</summary>
    public static int _GetCanCheckNum(this NewChargeComponent self, int gift_id)
    {
        if (!self.Buy_Time_Dictionary.TryGetValue(gift_id, out var buy_time)) return 0;
        var since = TimeUtil.GetTimeOfUserToday(DayWatch.UserDayHour) - buy_time;
        return since < 0 ? 0 : since / TimeUtil.DAY_SECONDS + 1;
    }

    internal static void ShowDots(this NewChargeComponent self)
    {
        foreach (var (dot, gift_id) in RedDots.Zip(Gifts)) RedDotManager.Set(dot, self.HasReward(gift_id));
    }

    public static void Destroy(this NewChargeComponent self)
    {
        self.Gift_Info_Dictionary.Clear();
        self.Buy_Time_Dictionary.Clear();
        self.can_buy_flag = true;
        self.Is_Reddot_Showed = false;
    }
}

public sealed class NewChargeComponentAwakeSystem : AwakeSystem<NewChargeComponent>
{
    // Each day brings the next part of a bought gift.
    protected override void Awake(NewChargeComponent self) => DayWatch.Start(self, UserComponentSystem.StartOfToday, () =>
    {
        self.ShowDots();
        EventSystem.Instance.PublishSync(new NewChargeChange());
    });
}

public sealed class NewChargeComponentDestroySystem : DestroySystem<NewChargeComponent>
{
    protected override void Destroy(NewChargeComponent self) => self.Destroy();
}

[ProcHandler(ProcDefination.ShopNewChangeUnlock)]
public sealed class ShopNewChangeUnlockHandler : IProcHandler
{
    public Task Handle(NetData data)
    {
        NewChargeComponent.Instance.open = true;
        return EventSystem.Instance.Publish(new NewChangeUnlock());
    }
}

[EventOrder(200)]
public sealed class LoginLoadData_NewChargeComponent() : AccountLoad(AtLogin.Wait, ServerCommon.SERVER_API_GIFT_GET_NEW_CHARGE_INFO)
{
    public override Task Load() => NewChargeCommand.RequestFetchNewChargeInfo();
}
