/*
 * Keeps the player's progress in the holiday activities as the server reports it, and sets their
 * red dots. RequestConfig hands its reply to Config.FromMsg, which stores the rows and then calls
 * RequestInfo for the shown activity or for all of them. RequestInfo overwrites that activity's
 * State, publishes ActivityHolidayInfoEvent and checks the dots. Queries join the shown activity's
 * State with the rows in Config, so both must have arrived before the answers mean anything.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;
using Config = Zanpari.Model.ActivityHolidayConfigManager;

namespace Zanpari.Model;

/// <summary>The player's login days and purchases in the holiday activities. Queries are about the activity that is shown.</summary>
[SceneComponent(57)]
public sealed class ActivityHolidayComponent : SceneComponent<ActivityHolidayComponent>, IAccountData
{
    /// <summary>
    /// By activity id. Of adds entries on first use, so a key here doesn't prove that the server
    /// has sent anything for it.
    /// </summary>
    private readonly Dictionary<int, State> _states = [];

    /// <summary>False while a purchase for money is under way.</summary>
    public bool can_buy_flag = true;

    public int login_count => Shown.login_count;

    /// <summary>When the daily gifts can be had again.</summary>
    public int next_refresh_day_gift_timestamp => Shown.next_refresh_day_gift_timestamp;

    /// <summary>
    /// With no activity shown the id is 0. RequestInfo never fills that entry, so queries then find
    /// zero counts and empty sets instead of failing.
    /// </summary>
    internal State Shown => Of(Config.activity_id);

    /// <summary>
    /// The dots are checked last, on purpose: with the rows gone no tab is open, so all three go
    /// off. Checked before the clearing, they would still show the old account's state.
    /// </summary>
    public void Forget()
    {
        _states.Clear();
        can_buy_flag = true;
        Config.Clear();
        this._CheckReddot();
    }

    /// <summary>
    /// Never returns null. Even a mere read adds an empty State for an unknown id.
    /// </summary>
    internal State Of(int activity_id) => _states.TryGetValue(activity_id, out var state) ? state : _states[activity_id] = new State();

    /// <summary>
    /// An id missing from a dictionary means a count of 0. OnInfoGet puts new collections in place
    /// of the old ones, so don't hold on to one of them across a request.
    /// </summary>
    internal sealed class State
    {
        public int login_count, next_refresh_day_gift_timestamp;
        public HashSet<int> _hash_set_login_reward_get = [];
        public Dictionary<int, int> dic__gift_id__buy_count = [], dic__day_gift_id__buy_count = [], _dic__cfg_id__summon_shop_count = [];
    }
}

public static class ActivityHolidayComponentSystem
{
    /// <summary>The page has room for so many login days.</summary>
    private const int LoginDays = 7;

    /// <summary>
    /// FromMsg starts the state requests without awaiting them, so the player's states may still be
    /// on their way when this task ends.
    /// </summary>
    public static Task RequestConfig(this ActivityHolidayComponent self, bool need_request_info_before) =>
        Post<MsgConfigActivityHolidayResult>(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_CONFIG)
            .Then(reply => Config.FromMsg(reply, need_request_info_before));

    /// <summary>Returns whether the state has arrived and the activity still runs. Activity 0 is the one that is shown.</summary>
    public static async Task<bool> RequestInfo(this ActivityHolidayComponent self, int activity_id = 0)
    {
        // Fixed before the await, because the shown activity can change while the request runs.
        // The reply is then still stored under the activity it was asked for.
        var id = activity_id != 0 ? activity_id : Config.activity_id;
        if (id == 0) return false;
        var reply = await Fetch<MsgActivityHolidayInfoResult>(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_INFO, ("global_id", id));
        // The activity may have ended, or its row may have been cleared, during the wait. The old
        // state is then left as it was.
        if (reply == null || !Config.IsDuringByGlobalId(id)) return false;
        self.OnInfoGet(id, reply);
        return true;
    }

    /// <summary>Claims this day and all before it.</summary>
    public static async Task RequestGetLoginReward(this ActivityHolidayComponent self, int day)
    {
        var id = Config.activity_id;
        if (!(await Post<bool>(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_LOGIN_REWARD, ("day", day), ("global_id", id))).data) return;
        // Mirrors the claim without asking for the state again: day 3 adds 1, 2 and 3, and days
        // already in the set stay there once.
        self.Of(id)._hash_set_login_reward_get.UnionWith(Enumerable.Range(1, day));
        self.OnChange();
    }

    /// <summary>Takes a gift that is free or costs gold.</summary>
    public static Task BuyFreeGift(this ActivityHolidayComponent self, int gift_id)
    {
        var id = Config.activity_id;
        return Post<MsgBuyFreeDayGiftResult>(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_BUY_FREE_GIFT, ("gift_id", gift_id), ("global_id", id))
            .Then(reply =>
            {
                // The counts are stored before the event goes out, so a listener that asks
                // GetGiftsLeft gets the new number.
                StoreGifts(self.Of(id), reply.gift_buy, reply.every_day_gift_buy);
                EventSystem.Instance.PublishSync(new ActivityHolidayBuyFreeGiftEvent());
                self.OnChange();
            });
    }

    public static async Task RequestHolidaySummonShopBuyItem(this ActivityHolidayComponent self, int cfg_id, int count)
    {
        var id = Config.activity_id;
        var response = await Post<bool>(
            LOBBY_SERVER_API__ACTIVITY_HOLIDAY_SUMMON_SHOP_BUY_ITEM, ("cfg_id", cfg_id), ("count", count), ("global_id", id));
        // The reply only says yes or no, so the new counts have to be fetched. Nobody awaits that
        // fetch: when this task ends, GetHolidaySummonShopBuyCount may still give the old count.
        if (response.data) self.RequestInfo(id).ForgetLog();
    }

    public static void initialize(this ActivityHolidayComponent self) => self.CheckData();

    /// <summary>Asks again for the state of every running activity.</summary>
    public static void CheckData(this ActivityHolidayComponent self)
    {
        // The requests are started one after another without waiting, and each reply checks the
        // dots anew. Activities that haven't begun or are over are left out.
        foreach (var activity in Config.dic__global_id__global_config.Values.Where(Config.IsDuring))
            self.RequestInfo(activity.activity_id).ForgetLog();
    }

    /// <summary>Whether an activity runs and the player has fought enough battles to see it.</summary>
    public static bool IsOpen(this ActivityHolidayComponent self) =>
        MissionComponent.Instance.GetConditionValue(MissionCondition.Battle_Main, 0)
            >= GlobalConfigCategory.Single.activity_holiday_challenge_limit
        && Config.dic__global_id__global_config.Values.Any(Config.IsDuring);

    /// <summary>
    /// Counts purchases over the whole activity; those of today are in GetDayGiftBuyCount. A gift
    /// never bought gives 0.
    /// </summary>
    public static int GetBuyCount(this ActivityHolidayComponent self, int gift_id) =>
        self.Shown.dic__gift_id__buy_count.GetValueOrDefault(gift_id);

    public static int GetDayGiftBuyCount(this ActivityHolidayComponent self, int gift_id) =>
        self.Shown.dic__day_gift_id__buy_count.GetValueOrDefault(gift_id);

    /// <summary>How often the gift can still be had: today for a daily one, else in the whole activity.</summary>
    public static int GetGiftsLeft(this ActivityHolidayComponent self, MsgCfgActivityHolidayGift gift) =>
        gift.gift_type == (int)ActivityHolidayGiftType.DAY_GIFT
            ? gift.buy_count - self.GetDayGiftBuyCount(gift.gift_id)
            : gift.buy_count - self.GetBuyCount(gift.gift_id);

    /// <summary>ACCEPT: not reached yet. COMPLETE: can be claimed. GET_REWARD: claimed.</summary>
    public static TaskState GetLoginTaskState(this ActivityHolidayComponent self, int login_day) =>
        self.Shown._hash_set_login_reward_get.Contains(login_day) ? TaskState.GET_REWARD
        : self.login_count < login_day ? TaskState.ACCEPT
        : TaskState.COMPLETE;

    /// <summary>
    /// The appended 0 is the answer when nothing has been claimed, where Max would throw on an
    /// empty set.
    /// </summary>
    public static int GetMaxReceivedRewardDay(this ActivityHolidayComponent self) => self.Shown._hash_set_login_reward_get.Append(0).Max();

    /// <summary>
    /// Searches the rows of all activities, not just the shown one. Null if the id has no row.
    /// </summary>
    public static MsgCfgActivityHolidaySummonShop? GetHolidaySummonShopConfig(this ActivityHolidayComponent self, int cfg_id) =>
        Config.dic__cfg_id__summon_shop_config.GetValueOrDefault(cfg_id);

    public static int GetHolidaySummonShopBuyCount(this ActivityHolidayComponent self, int cfg_id) =>
        self.Shown._dic__cfg_id__summon_shop_count.GetValueOrDefault(cfg_id);

    /// <summary>
    /// A layer without rows gives an empty list, so callers needn't test for null.
    /// </summary>
    public static List<MsgCfgActivityHolidaySummonShop> GetHolidaySummonShopConfigsByLayer(this ActivityHolidayComponent self, int layer) =>
        Config.dic_group_summon_shop[layer] ?? [];

    public static List<int> GetHolidaySummonShopLayerItemCountList(this ActivityHolidayComponent self) =>
        [.. Config.dic_group_summon_shop.Values.Select(layer => layer.Count)];

    /// <summary>The highest open layer. Buying anything in a layer opens the next one that exists.</summary>
    public static int GetSummonShopCanBuyLayer(this ActivityHolidayComponent self)
    {
        // Ids without a row give null, which Max skips; with no purchase at all the result is 0.
        // If layers 1, 2 and 4 exist and something was bought in 2, the next line finds 4. Once
        // the last layer, 4, has a purchase, it falls back to 5, which still leaves every existing
        // layer open.
        var bought = self.Shown._dic__cfg_id__summon_shop_count.Keys.Max(id => self.GetHolidaySummonShopConfig(id)?.layer) ?? 0;
        return Config.dic_group_summon_shop.Keys.Where(layer => layer > bought).DefaultIfEmpty(bought + 1).Min();
    }

    public static void _CheckReddot(this ActivityHolidayComponent self)
    {
        self._CheckLoginReddot();
        self._CheckGiftReddot();
        self._CheckShopReddot();
    }

    /// <summary>
    /// Also called on its own when the shop's currency changes, as the other two dots don't depend
    /// on it.
    /// </summary>
    internal static void _CheckShopReddot(this ActivityHolidayComponent self)
    {
        var open_layer = self.GetSummonShopCanBuyLayer();
        var currency = GlobalConfigCategory.Single.activity_holiday_summon_shop_goods_id;
        // One entry is enough: its layer is open, its price can be paid and its limit isn't
        // reached. A limit_count below 1 means no limit; with a limit of 2, one purchase still
        // leaves it buyable.
        var can_buy = Config.dic_group_summon_shop.GetAll().Any(entry =>
            entry.layer <= open_layer && BagComponent.Instance.IsEnough(currency, entry.cost_score)
            && (entry.limit_count < 1 || self.GetHolidaySummonShopBuyCount(entry.cfg_id) < entry.limit_count));
        RedDotManager.Set("ActivityHolidaySummonShop", can_buy && Config.CheckOpen(ActivityHolidayTab.SUMMON_SHOP));
    }

    /// <summary>
    /// Sorting comes before Take, so it is the seven lowest days that count; a later day can't
    /// light a dot for a reward the page has no room for. With 3 login days and days 1 and 2
    /// claimed, day 3 turns it on.
    /// </summary>
    private static void _CheckLoginReddot(this ActivityHolidayComponent self) =>
        RedDotManager.Set("ActivityHolidayLogin", Config.CheckOpen(ActivityHolidayTab.LOGIN) && Config.lst_login_config
            .Where(row => row.global_id == Config.activity_id).Select(row => row.login_day).Order().Take(LoginDays)
            .Any(day => self.GetLoginTaskState(day) == TaskState.COMPLETE));

    /// <summary>
    /// Only gifts with neither a charge nor a price light the dot, though BuyFreeGift takes gold
    /// ones too.
    /// </summary>
    private static void _CheckGiftReddot(this ActivityHolidayComponent self) =>
        RedDotManager.Set("ActivityHolidayGift", Config.CheckOpen(ActivityHolidayTab.GIFT) && Config.dic__cfg_id__gift_config.Values
            .Any(gift => gift is { charge_cfg_id: 0, price: 0 } && gift.global_id == Config.activity_id && self.GetGiftsLeft(gift) > 0));

    /// <summary>
    /// Replaces the whole state rather than merging, so the reply must be complete. OnChange comes
    /// last because its listeners read these fields.
    /// </summary>
    private static void OnInfoGet(this ActivityHolidayComponent self, int activity_id, MsgActivityHolidayInfoResult result)
    {
        var state = self.Of(activity_id);
        state.login_count = result.login_count;
        state.next_refresh_day_gift_timestamp = result.next_refresh_day_gift_timestamp;
        state._hash_set_login_reward_get = [.. NumberText.ReadList(result.login_reward_get)];
        state._dic__cfg_id__summon_shop_count = NumberText.ReadCounts(result.summon_shop_info);
        StoreGifts(state, result.gift_buy, result.every_day_gift_buy);
        self.OnChange();
    }

    /// <summary>
    /// Both texts hold full counts, not additions. A gift missing from the new text is back at 0,
    /// which is how a daily gift becomes available again.
    /// </summary>
    private static void StoreGifts(ActivityHolidayComponent.State state, string in_all, string today)
    {
        state.dic__gift_id__buy_count = NumberText.ReadCounts(in_all);
        state.dic__day_gift_id__buy_count = NumberText.ReadCounts(today);
    }

    private static void OnChange(this ActivityHolidayComponent self)
    {
        EventSystem.Instance.PublishSync(new ActivityHolidayInfoEvent());
        self._CheckReddot();
    }
}

public sealed class ActivityHolidayComponentAwakeSystem : AwakeSystem<ActivityHolidayComponent>
{
    // The day may have brought another activity, too.
    protected override void Awake(ActivityHolidayComponent self) => DayWatch.Start(
        self, UserComponentSystem.StartOfToday, () => self.RequestConfig(need_request_info_before: true).ForgetLog());
}

public sealed class ActivityHolidayComponentDestroySystem : DestroySystem<ActivityHolidayComponent>
{
    /// <summary>
    /// Config is static and outlives this component, so without this the next instance would start
    /// with the old rows.
    /// </summary>
    protected override void Destroy(ActivityHolidayComponent self) => Config.Clear();
}

[EventOrder(-90)]
public sealed class ActivityHoliday_ThingChangeListener : AEvent<ThingChangeEvent>
{
    /// <summary>
    /// The bag stores the new count before it publishes, so the check sees it. The event can also
    /// arrive while no holiday component exists, hence the null test.
    /// </summary>
    protected override Task Run(ThingChangeEvent args)
    {
        if (args.Thing_Type == ThingType.Goods && args.Thing_Id == GlobalConfigCategory.Single.activity_holiday_summon_shop_goods_id)
            ActivityHolidayComponent.Instance?._CheckShopReddot();
        return Task.CompletedTask;
    }
}

[EventOrder(120)]
public sealed class LoginLoadData_ActivityHolidayComponent()
    : AccountLoad(AtLogin.Wait, LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_CONFIG, LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_INFO)
{
    public override Task Load() => ActivityHolidayComponent.Instance.RequestConfig(need_request_info_before: true);

    /// <summary>
    /// The rows must be loaded first: initialize loops over them and would ask for nothing if there
    /// were none.
    /// </summary>
    protected override async Task LoadAtLogin()
    {
        await Load();
        ActivityHolidayComponent.Instance.initialize();
    }
}
