/*
 * Sends the summon requests and mirrors the replies in the component. Requests for the three pool
 * share RequestThreePool, which overwrites all its counters and the deal; draws from the common
 * and rate-up pools share RequestCommonPool, which replaces the one pool that the reply describes.
 * CommonPoolPull alone decides which pool is the common one and which the rate-up one. Nothing is
 * counted or guessed locally: a request without a reply leaves the state untouched and publishes
 * no event.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>The summon pools as the server last described them. It draws, and it keeps every counter.</summary>
[SceneComponent(70)]
public sealed class HeroSummonComponent : SceneComponent<HeroSummonComponent>, IAccountData
{
    /// <summary>Draws since the last legend.</summary>
    public int ThreePoolLuckyScore;
    public int ThreePoolTodayAdTimes;
    public int ThreePoolSelectMultiple = 1;

    /// <summary>Draws made from the current deal.</summary>
    public int ThreePoolSummonIndex;
    /// <summary>
    /// In seconds, on the clock of TimeUtil.Now. Dealt at 1000 with a cooldown of 3600, the pool
    /// has 3000 seconds left at 1600.
    /// </summary>
    public int ThreePoolLastRefreshTime;
    public ThreePoolSummonList? ThreePoolSummonList;

    public MsgUserHeroSummonCommonPoolInfo? CommonPoolInfo;

    /// <summary>Null while no rate-up pool is open.</summary>
    public MsgUserHeroSummonCommonPoolInfo? CurrentUpPoolInfo;

    // The player's switches; they last until the game ends.
    public bool IsSkipCommonAnime;
    public bool IsSkipUpAnime;
    public bool IsSkipThreeAnime;
    public bool IsSkipNotEnoughTipsWindows;

    /// <summary>
    /// Leaves the IsSkip switches alone, so they outlast a change of account.
    /// </summary>
    public void Forget()
    {
        ThreePoolLuckyScore = ThreePoolTodayAdTimes = ThreePoolSummonIndex = ThreePoolLastRefreshTime = 0;
        ThreePoolSelectMultiple = 1;
        ThreePoolSummonList = null;
        CommonPoolInfo = null;
        CurrentUpPoolInfo = null;
    }
}

public static class HeroSummonComponentSystem
{
    /// <summary>
    /// For callers that can't wait: the task runs on by itself through ForgetLog.
    /// </summary>
    public static void PullAll(this HeroSummonComponent self) => self.Load().ForgetLog();

    /// <summary>
    /// One request after the other. A missing reply to the first doesn't keep the second from being
    /// sent.
    /// </summary>
    internal static async Task Load(this HeroSummonComponent self)
    {
        await self.ThreePoolPull();
        await self.CommonPoolPull();
    }

    public static Task ThreePoolPull(this HeroSummonComponent self, Action? callback = null) =>
        self.RequestThreePool<HeroSummonThreePoolRefreshEvent>(SERVER_API_HERO_SUMMON_THREE_POOL_PULL, callback);

    public static void ThreePoolAutoRefresh(this HeroSummonComponent self, Action? callback) => self.ThreePoolPull(callback).ForgetLog();

    /// <summary>
    /// The choice isn't stored here; ThreePoolSelectMultiple changes only when the reply brings it.
    /// </summary>
    public static Task ThreePoolMultiple(this HeroSummonComponent self, int multiple) =>
        self.RequestThreePool<HeroSummonThreePoolRefreshEvent>(SERVER_API_HERO_SUMMON_THREE_POOL_MULTIPLE, null, ("multiple", multiple));

    public static Task ThreePoolRefresh(this HeroSummonComponent self, bool is_ad, Action? callback = null) =>
        self.RequestThreePool<HeroSummonThreePoolRefreshEvent>(SERVER_API_HERO_SUMMON_THREE_POOL_REFRESH, callback, ("is_ad", is_ad));

    public static Task ThreePoolAbandon(this HeroSummonComponent self) =>
        self.RequestThreePool<HeroSummonThreePoolRefreshEvent>(SERVER_API_HERO_SUMMON_THREE_POOL_ABANDON, null);

    public static Task ThreePoolSummon(this HeroSummonComponent self) =>
        self.RequestThreePool<HeroSummonThreePoolSummonEvent>(SERVER_API_HERO_SUMMON_THREE_POOL_SUMMON, null);

    public static async Task CommonPoolPull(this HeroSummonComponent self, Action? callback = null)
    {
        if (await ServerApi.Fetch<MsgUserHeroSummonCommonPoolList>(SERVER_API_HERO_SUMMON_COMMON_POOL_PULL) is not { } reply) return;
        // Cleared only once a reply is there, so a failure keeps the old pools. Without the
        // clearing, ??= would keep the old entries and a closed rate-up pool would stay open.
        self.CommonPoolInfo = null;
        self.CurrentUpPoolInfo = null;
        foreach (var pool in reply.pool_list)
        {
            // A pool that our tables lack can't be sorted into either kind and is skipped.
            if (HeroSummonPoolConfigCategory.Instance.Get(pool.pool_id) is not { } row) continue;
            // A row without an open_time is the common pool, one with it a rate-up pool, and the
            // first of each kind wins. From A without a time and B and C with one, A and B are
            // kept and C is dropped.
            if (string.IsNullOrEmpty(row.open_time)) self.CommonPoolInfo ??= pool;
            else self.CurrentUpPoolInfo ??= pool;
        }
        EventSystem.Instance.PublishSync(new HeroSummonCommonPoolListEvent());
        callback?.Invoke();
    }

    public static Task CommonPoolSummon(this HeroSummonComponent self, int pool_id, int count) =>
        self.RequestCommonPool(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON, ("pool_id", pool_id), ("count", count));

    public static Task CommonPoolSummonFree(this HeroSummonComponent self, int pool_id) =>
        self.RequestCommonPool(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON_FREE, ("pool_id", pool_id));

    public static Task CommonPoolSummonAd(this HeroSummonComponent self, int pool_id) =>
        self.RequestCommonPool(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON_AD, ("pool_id", pool_id));

    /// <summary>Seconds until the server deals anew.</summary>
    public static int GetThreePoolLeftRefreshTime(this HeroSummonComponent self) =>
        Math.Max(HeroSummonConstConfigCategory.Single.three_pool_refresh_cd_time + self.ThreePoolLastRefreshTime - TimeUtil.Now(), 0);

    /// <summary>
    /// Null until the first deal has been loaded, and after Forget.
    /// </summary>
    public static ThreePoolOneSlot? GetOneSlotByPos(this HeroSummonComponent self, int client_pos) =>
        self.ThreePoolSummonList?.GetOneSlotByPos(client_pos);

    public static bool IsUpPoolOpen(this HeroSummonComponent self) => self.CurrentUpPoolInfo != null;

    /// <summary>
    /// TEvent tells listeners whether the deal was merely refreshed or a draw was made; the reply
    /// is stored the same way for both.
    /// </summary>
    private static async Task RequestThreePool<TEvent>(
        this HeroSummonComponent self, string path, Action? callback, params (string, object?)[] fields) where TEvent : struct
    {
        if (await ServerApi.Fetch<MsgUserHeroSummonThreePoolInfo>(path, fields) is not { } pool) return;
        self.ThreePoolLuckyScore = pool.lucky_score;
        self.ThreePoolTodayAdTimes = pool.today_ad_times;
        self.ThreePoolSelectMultiple = pool.select_multiple;
        self.ThreePoolSummonIndex = pool.summon_index;
        self.ThreePoolLastRefreshTime = pool.last_refresh_time;
        // Each reply builds a new list, so a slot taken earlier belongs to the old one. Ask
        // GetOneSlotByPos again after the event.
        self.ThreePoolSummonList = new ThreePoolSummonList(pool.summon_list_str);
        // The callback sees the new fields but runs before the event's listeners. In
        // CommonPoolPull it comes after them.
        callback?.Invoke();
        EventSystem.Instance.PublishSync(new TEvent());
    }

    private static async Task RequestCommonPool(this HeroSummonComponent self, string path, params (string, object?)[] fields)
    {
        if (await ServerApi.Fetch<MsgUserHeroSummonCommonPoolInfo>(path, fields) is not { } pool) return;
        // A pool that isn't held matches nothing, so a draw can't open one; that takes
        // CommonPoolPull. The event goes out even when neither pool matches.
        if (self.CommonPoolInfo?.pool_id == pool.pool_id) self.CommonPoolInfo = pool;
        if (self.CurrentUpPoolInfo?.pool_id == pool.pool_id) self.CurrentUpPoolInfo = pool;
        EventSystem.Instance.PublishSync(new HeroSummonCommonPoolSummonEvent(pool.pool_id));
    }
}

public sealed class HeroSummonComponentAwakeSystem : AwakeSystem<HeroSummonComponent>
{
    /// <summary>
    /// DayWatch gets PullAll as its callback: daily counters such as ThreePoolTodayAdTimes are
    /// fetched again and not reset here.
    /// </summary>
    protected override void Awake(HeroSummonComponent self) => DayWatch.Start(self, TimeUtil.GetTimeOfToday, self.PullAll);
}

/// <summary>
/// The two paths are the requests that Load makes, so a request added there belongs in this list
/// too.
/// </summary>
[EventOrder(210)]
public sealed class LoginLoadData_HeroSummonComponent()
    : AccountLoad(AtLogin.Start, SERVER_API_HERO_SUMMON_THREE_POOL_PULL, SERVER_API_HERO_SUMMON_COMMON_POOL_PULL)
{
    public override Task Load() => HeroSummonComponent.Instance.Load();
}
