using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>The holiday-activity configuration sent by the server.</summary>
[ProtoContract]
public sealed class MsgConfigActivityHolidayResult : IMessage
{
    [ProtoMember(1)] public int result_code;
    [ProtoMember(2)] public List<MsgCfgActivityHolidayGlobal> config_global = [];
    [ProtoMember(3)] public List<MsgCfgActivityHolidaySingle> arr_single_config = [];
    [ProtoMember(4)] public List<MsgCfgActivityHolidayLogin> arr_config_login = [];
    [ProtoMember(5)] public List<MsgCfgActivityHolidayGift> arr_config_gift = [];
    [ProtoMember(6)] public List<MsgCfgActivityHolidaySummonShop> arr_config_summon_shop = [];
}

/// <summary>One holiday activity with its period and tab switches.</summary>
[ProtoContract]
public sealed class MsgCfgActivityHolidayGlobal : IMessage
{
    [ProtoMember(1)] public int activity_id;
    [ProtoMember(2)] public int open_time;
    [ProtoMember(3)] public int end_time;
    [ProtoMember(4)] public int page_asset_id;
    [ProtoMember(5), DefaultValue("")] public string icon = "";
    [ProtoMember(6)] public bool login;
    [ProtoMember(7)] public bool task;
    [ProtoMember(8)] public bool gift;
    [ProtoMember(9)] public bool login_face;
    [ProtoMember(10), DefaultValue("")] public string faq_id = "";
    [ProtoMember(11)] public bool summon_shop;
}

/// <summary>One tab of a holiday activity.</summary>
[ProtoContract]
public sealed class MsgCfgActivityHolidaySingle : IMessage
{
    [ProtoMember(1)] public int cfg_id;
    [ProtoMember(2)] public int global_id;
    [ProtoMember(3)] public int tab_type;
    [ProtoMember(4)] public int open_time;
    [ProtoMember(5)] public int end_time;
    [ProtoMember(6)] public int sort_id;
}

/// <summary>One login-reward row of a holiday activity.</summary>
[ProtoContract]
public sealed class MsgCfgActivityHolidayLogin : IMessage
{
    [ProtoMember(1)] public int cfg_id;
    [ProtoMember(2)] public int global_id;
    [ProtoMember(3)] public int login_day;

    /// <summary>Items in the item list text form.</summary>
    [ProtoMember(4), DefaultValue("")] public string reward = "";
}

/// <summary>One gift row of a holiday activity.</summary>
[ProtoContract]
public sealed class MsgCfgActivityHolidayGift : IMessage
{
    [ProtoMember(1)] public int cfg_id;
    [ProtoMember(2)] public int global_id;
    [ProtoMember(3)] public int gift_id;
    [ProtoMember(4), DefaultValue("")] public string name = "";
    [ProtoMember(5)] public int charge_cfg_id;
    [ProtoMember(6)] public int price;
    [ProtoMember(7), DefaultValue("")] public string old_price = "";
    [ProtoMember(8)] public int buy_count;
    [ProtoMember(9), DefaultValue("")] public string reward = "";
    [ProtoMember(10)] public int gift_type;
}

/// <summary>One summon-shop row of a holiday activity.</summary>
[ProtoContract]
public sealed class MsgCfgActivityHolidaySummonShop : IMessage
{
    [ProtoMember(1)] public int cfg_id;
    [ProtoMember(2)] public int global_id;

    /// <summary>One item in the item text form.</summary>
    [ProtoMember(3), DefaultValue("")] public string thing_des = "";
    [ProtoMember(4)] public int cost_score;
    [ProtoMember(5)] public int limit_count;
    [ProtoMember(6)] public int need_dungeon_id;
    [ProtoMember(7)] public int layer;
}

/// <summary>The player's holiday-activity state.</summary>
[ProtoContract]
public sealed class MsgActivityHolidayInfoResult : IMessage
{
    [ProtoMember(1)] public int result_code;

    /// <summary>Daily gift purchases: pairs gift id ":" count, separated by vertical bars.</summary>
    [ProtoMember(2), DefaultValue("")] public string every_day_gift_buy = "";

    /// <summary>Gift purchases: pairs gift id ":" count, separated by vertical bars.</summary>
    [ProtoMember(3), DefaultValue("")] public string gift_buy = "";
    [ProtoMember(4)] public int login_count;

    /// <summary>Claimed login reward ids separated by vertical bars.</summary>
    [ProtoMember(5), DefaultValue("")] public string login_reward_get = "";
    [ProtoMember(6)] public int next_refresh_day_gift_timestamp;

    /// <summary>Summon-shop purchases: pairs row id ":" count, separated by vertical bars.</summary>
    [ProtoMember(7), DefaultValue("")] public string summon_shop_info = "";
}

/// <summary>The holiday gift state after claiming the free daily gift.</summary>
[ProtoContract]
public sealed class MsgBuyFreeDayGiftResult : IMessage
{
    [ProtoMember(1)] public int result_code;

    /// <summary>As in MsgActivityHolidayInfoResult.</summary>
    [ProtoMember(2), DefaultValue("")] public string every_day_gift_buy = "";

    /// <summary>As in MsgActivityHolidayInfoResult.</summary>
    [ProtoMember(3), DefaultValue("")] public string gift_buy = "";
}
