using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>What has piled up while the player was away, as of the last request.</summary>
[SceneComponent(59)]
public sealed class AfkRewardComponent : SceneComponent<AfkRewardComponent>, IAccountData
{
    /// <summary>Nothing more piles up after this long.</summary>
    public const int MaxIdleSeconds = TimeUtil.DAY_SECONDS / 2;

    /// <summary>The server counts the pile in thousandths of a thing.</summary>
    public const int CountScale = 1000;

    /// <summary>In whole units.</summary>
    public readonly List<ThingParam> Afk_Reward_List = [];

    /// <summary>0 while it isn't known.</summary>
    public int Last_Pick_Afk_Reward_Time;

    /// <summary>Today's sweeps.</summary>
    public int Today_Advertisement_Count;

    /// <summary>The levels whose reward has been received.</summary>
    public readonly List<int> get_level_reward = [];

    /// <summary>The mythic hero who is shown with the pile.</summary>
    public int random_hero_id;

    public int idle_seconds =>
        Last_Pick_Afk_Reward_Time < 1 ? 0 : Math.Clamp(TimeUtil.Now() - Last_Pick_Afk_Reward_Time, 0, MaxIdleSeconds);

    public void Forget() => this._UnpackAfkReward(new MsgAfkReward());
}

public static class AfkRewardComponentSystem
{
    public static void Initialize(this AfkRewardComponent self)
    {
        self.RandomHero();
        self.RefreshAfkReward().ForgetLog();
    }

    public static void RandomHero(this AfkRewardComponent self) =>
        self.random_hero_id = HeroComponent.Instance.RandomOneMythicHero();

    public static Task<bool> RefreshAfkReward(this AfkRewardComponent self) => self.Request(SERVER_API_AFK_REWARD_REFRESH);
    public static Task<bool> GetAfkReward(this AfkRewardComponent self) => self.Request(SERVER_API_AFK_REWARD_GET);

    /// <summary>Buys some hours' yield for stamina. The pile stays.</summary>
    public static Task<bool> GetAfkSweepReward(this AfkRewardComponent self) => self.Request(SERVER_API_AFK_SWEEP_REWARD_GET);

    public static Task<bool> GetAfkRewardAdvertisement(this AfkRewardComponent self) => self.Request(SERVER_API_AFK_REWARD_ADVERTISEMENT);

    public static Task<bool> GetAfkLevelReward(this AfkRewardComponent self, int level) =>
        self.Request(SERVER_API_AFK_LEVEL_REWARD_GET, ("level", level));

    public static bool IsReceiveLevelReward(this AfkRewardComponent self, int level) => self.get_level_reward.Contains(level);

    /// <summary>Time alone switches the dot on, so the home page calls this every second.</summary>
    public static void _CheckReddot(this AfkRewardComponent self) =>
        RedDotManager.Set("AfkReward", self.idle_seconds >= TimeUtil.HOUR_SECONDS);

    internal static void _UnpackAfkReward(this AfkRewardComponent self, MsgAfkReward msg)
    {
        self.Afk_Reward_List.Clear();
        self.Afk_Reward_List.AddRange(
            from thing in ThingParamUtil.ParseFromListString(msg.reward_already_get)
            where thing.GetCount() >= AfkRewardComponent.CountScale
            select thing.Clone(thing.GetCount() / AfkRewardComponent.CountScale));
        self.Last_Pick_Afk_Reward_Time = msg.last_pick_reward_time;
        self.Today_Advertisement_Count = msg.today_advertisement_count;
        self.get_level_reward.Clear();
        self.get_level_reward.AddRange(NumberText.ReadList(msg.get_level_reward));
        self._CheckReddot();
    }

    private static Task<bool> Request(this AfkRewardComponent self, string path, params (string name, object? value)[] fields) =>
        ServerApi.Post<MsgAfkReward>(path, fields).Then(reply =>
        {
            self._UnpackAfkReward(reply);
            EventSystem.Instance.PublishSync(new AfkRewardEvent());
        }).Succeeded();
}

/// <summary>What piles up depends on the chapters, so both are loaded together.</summary>
[EventOrder(140)]
public sealed class LoginLoadData_AfkRewardComponent()
    : AccountLoad(AtLogin.Wait, SERVER_API_STANDALONE_LOAD, SERVER_API_AFK_REWARD_REFRESH)
{
    public override Task Load() => Task.WhenAll(StandaloneComponent.Instance.LoadData(), AfkRewardComponent.Instance.RefreshAfkReward());

    protected override async Task LoadAtLogin()
    {
        await StandaloneComponent.Instance.LoadData();
        AfkRewardComponent.Instance.Initialize();
    }
}
