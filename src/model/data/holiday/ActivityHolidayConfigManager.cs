using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The holiday activities. No table holds them: the server sends their rows at the login.</summary>
public static class ActivityHolidayConfigManager
{
    /// <summary>The activity that the screens show; 0 is none.</summary>
    public static int cur_show_activity_id { get; private set; }

    // These hold the rows of all activities.
    public static readonly Dictionary<int, MsgCfgActivityHolidayGlobal> dic__global_id__global_config = [];
    public static readonly List<MsgCfgActivityHolidayLogin> lst_login_config = [];
    public static readonly Dictionary<int, MsgCfgActivityHolidayGift> dic__cfg_id__gift_config = [];
    public static readonly Dictionary<int, MsgCfgActivityHolidaySummonShop> dic__cfg_id__summon_shop_config = [];

    /// <summary>The tabs, by their <c>cfg_id</c>.</summary>
    public static readonly Dictionary<int, MsgCfgActivityHolidaySingle> dic_tab_type__single_config = [];

    /// <summary>The shop of the activity that is shown, by layer.</summary>
    public static DicList<int, MsgCfgActivityHolidaySummonShop> dic_group_summon_shop { get; private set; } = [];

    public static int activity_id => Current?.activity_id ?? 0;
    public static int open_time => Current?.open_time ?? 0;
    public static int end_time => Current?.end_time ?? 0;
    public static string faq_id => Current?.faq_id ?? "";
    public static bool if_login_face_open => Current?.login_face ?? false;
    public static int prefab_id => Current?.page_asset_id ?? 0;

    private static MsgCfgActivityHolidayGlobal? Current => dic__global_id__global_config.GetValueOrDefault(cur_show_activity_id);

    /// <param name="need_request_info_before">Ask for the player's state in every activity, not only in the one that is shown.</param>
    public static void FromMsg(MsgConfigActivityHolidayResult result, bool need_request_info_before)
    {
        Store(result);
        int[] activities = need_request_info_before ? [.. dic__global_id__global_config.Keys] : [0];
        foreach (var id in activities) ActivityHolidayComponent.Instance.RequestInfo(id).ForgetLog();
        EventSystem.Instance.PublishSync(new ActivityHolidayConfigEvent());
    }

    public static void SetCurShowActivityId(int id)
    {
        Show(id);
        ActivityHolidayComponent.Instance._CheckReddot();
    }

    public static bool IsDuring(MsgCfgActivityHolidayGlobal global) =>
        global.open_time <= TimeUtil.Now() && TimeUtil.Now() < global.end_time;

    public static bool IsDuringByGlobalId(int global_id) =>
        dic__global_id__global_config.TryGetValue(global_id, out var row) && IsDuring(row);

    /// <summary>The tab's row, or an empty one if the activity has no such tab. Activity 0 is the one that is shown.</summary>
    public static MsgCfgActivityHolidaySingle GetSingleConfig(ActivityHolidayTab tab, int global_id = 0) =>
        FindTab(tab, global_id) ?? new();

    /// <summary>Unlike an activity, a tab is still open in the second of its end.</summary>
    public static bool CheckOpen(ActivityHolidayTab tab, int global_id = 0) =>
        FindTab(tab, global_id) is { } row && row.open_time <= TimeUtil.Now() && TimeUtil.Now() <= row.end_time;

    /// <summary>"05.01-05.07"</summary>
    public static string GetDuringTime() => $"{TimeUtil.GetStrMMDD(open_time)}-{TimeUtil.GetStrMMDD(end_time)}";

    internal static void Clear()
    {
        cur_show_activity_id = 0;
        Store(new MsgConfigActivityHolidayResult());
    }

    private static void Store(MsgConfigActivityHolidayResult result)
    {
        _FromMsg(dic__global_id__global_config, result.config_global, row => row.activity_id);
        _FromMsg(dic__cfg_id__gift_config, result.arr_config_gift, row => row.cfg_id);
        _FromMsg(dic_tab_type__single_config, result.arr_single_config, row => row.cfg_id);
        _FromMsg(dic__cfg_id__summon_shop_config, result.arr_config_summon_shop, row => row.cfg_id);
        lst_login_config.Clear();
        lst_login_config.AddRange(result.arr_config_login);
        Show(cur_show_activity_id);
    }

    private static void Show(int id)
    {
        cur_show_activity_id = id;
        dic_group_summon_shop = dic__cfg_id__summon_shop_config.Values.Where(row => row.global_id == id).ToDicList(row => row.layer);
    }

    private static void _FromMsg<T>(Dictionary<int, T> dic_cfg, List<T> rows, Func<T, int> func_get_cfg_id)
    {
        dic_cfg.Clear();
        foreach (var row in rows) dic_cfg[func_get_cfg_id(row)] = row;
    }

    private static MsgCfgActivityHolidaySingle? FindTab(ActivityHolidayTab tab, int global_id)
    {
        var activity = global_id == 0 ? Current : dic__global_id__global_config.GetValueOrDefault(global_id);
        var is_on = activity != null && tab switch
        {
            ActivityHolidayTab.LOGIN => activity.login,
            ActivityHolidayTab.TASK => activity.task,
            ActivityHolidayTab.GIFT => activity.gift,
            ActivityHolidayTab.SUMMON_SHOP => activity.summon_shop,
            _ => false,
        };
        if (!is_on) return null;
        return dic_tab_type__single_config.Values.FirstOrDefault(row => row.global_id == activity!.activity_id && row.tab_type == (int)tab);
    }
}
