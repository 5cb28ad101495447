using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>The first-charge offer: gift state and purchase times, in text, and whether it is open.</summary>
[ProtoContract]
public sealed class MsgNewCharge : IMessage
{
    /// <summary>Integer pairs key "#" value, separated by vertical bars.</summary>
    [ProtoMember(1), DefaultValue("")] public string gift_info = "";

    /// <summary>Integer pairs key "#" value, separated by vertical bars.</summary>
    [ProtoMember(2), DefaultValue("")] public string buy_time = "";
    [ProtoMember(3)] public bool open;
}

/// <summary>The first-charge offer at login.</summary>
[ProtoContract]
public sealed class MsgNewChargeLogin : IMessage
{
    [ProtoMember(1)] public MsgNewCharge? info;
}

/// <summary>The pay-sum event: end time, the player's claimed rewards and the paid sums per day.</summary>
[ProtoContract]
public sealed class MsgPaySum : IMessage
{
    [ProtoMember(1)] public int act_end_time;
    [ProtoMember(2, IsRequired = true)] public MsgPaySumUserInfo user_info = new();
    [ProtoMember(3)] public List<MsgPaySumUserDayInfo> user_day_info_list = [];
}

/// <summary>The pay-sum rewards the player has claimed.</summary>
[ProtoContract]
public sealed class MsgPaySumUserInfo : IMessage
{
    [ProtoMember(1)] public int cur_sum_round;
    [ProtoMember(2)] public Dictionary<int, int> rewarded_id_map = [];
    [ProtoMember(3)] public Dictionary<int, int> extra_rewarded_id_map = [];
}

/// <summary>The sum paid on one day.</summary>
[ProtoContract]
public sealed class MsgPaySumUserDayInfo : IMessage
{
    [ProtoMember(1)] public int day;
    [ProtoMember(2)] public double pay_count;
}

/// <summary>The stamina purchases and their next refresh.</summary>
[ProtoContract]
public sealed class MsgPowerBuy : IMessage
{
    [ProtoMember(1)] public int next_refresh_time;
    [ProtoMember(2)] public List<MsgPowerBuyItem> items = [];
}

/// <summary>Purchases of one stamina offer.</summary>
[ProtoContract]
public sealed class MsgPowerBuyItem : IMessage
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int buy_count;
}

/// <summary>The two month cards (welfare card and video card): days left, rewards to claim, trials.</summary>
[ProtoContract]
public sealed class MsgUserMonthCard : IMessage
{
    [ProtoMember(1)] public int welfare_card_remain_day;
    [ProtoMember(2)] public int video_card_remain_day;
    [ProtoMember(3)] public int can_get_welfare_card_reward;
    [ProtoMember(4)] public int can_get_video_card_reward;
    [ProtoMember(5)] public int can_try_out_welfare_card;
    [ProtoMember(6)] public int can_try_out_video_card;
    [ProtoMember(7)] public int welfare_card_try_out_overdate;
    [ProtoMember(8)] public int video_card_try_out_overdate;
}

/// <summary>The battle pass: unlocked tiers, picked rewards, season end, level and experience.</summary>
[ProtoContract]
public sealed class MsgBattlePass : IMessage
{
    [ProtoMember(1)] public int advanced_unlock;
    [ProtoMember(2)] public int luxury_unlocked;
    [ProtoMember(3)] public int free_picked;
    [ProtoMember(4)] public int advanced_picked;
    [ProtoMember(5)] public int luxury_picked;
    [ProtoMember(6)] public int end_time;
    [ProtoMember(7)] public int level;
    [ProtoMember(8)] public int exp;
}

/// <summary>The battle pass after picking rewards, with the items obtained in one text.</summary>
[ProtoContract]
public sealed class MsgBattlePickAward : IMessage
{
    [ProtoMember(1)] public MsgBattlePass? battle_pick_info;
    [ProtoMember(2), DefaultValue("")] public string pick_thing_res = "";
}

/// <summary>A confirmed purchase.</summary>
[ProtoContract]
public sealed class MsgBuyResult : IMessage
{
    /// <summary>Purchase product id.</summary>
    [ProtoMember(1)] public int iap_id;
    [ProtoMember(2), DefaultValue("")] public string param = "";
}

/// <summary>One purchasable product.</summary>
[ProtoContract]
public sealed class MsgIapConfig : IMessage
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int product_type;
    [ProtoMember(3)] public int base_part;
    [ProtoMember(4)] public int bonus_part;
    [ProtoMember(5), DefaultValue("")] public string currency = "";
    [ProtoMember(6)] public float price;
    [ProtoMember(7), DefaultValue("")] public string price_text = "";
    [ProtoMember(8), DefaultValue("")] public string product_id_appstore = "";
    [ProtoMember(9), DefaultValue("")] public string product_id_googleplay = "";
    [ProtoMember(10), DefaultValue("")] public string product_name = "";
}

/// <summary>A purchase count and sum.</summary>
[ProtoContract]
public sealed class MsgPurchase : IMessage
{
    [ProtoMember(1)] public int purchase_cnt;
    [ProtoMember(2)] public double purchase_price;
}

/// <summary>One custom gift offer.</summary>
[ProtoContract]
public sealed class MsgCustomGift : IMessage
{
    [ProtoMember(1)] public long gift_id;
    [ProtoMember(2), DefaultValue("")] public string gift_content = "";
    [ProtoMember(3)] public int iap_id;
    [ProtoMember(4)] public int end_time;
    [ProtoMember(5)] public int gift_value;
    [ProtoMember(6), DefaultValue("")] public string discount = "";
    [ProtoMember(7)] public int bg_id;
    [ProtoMember(8), DefaultValue("")] public string gift_name = "";
    [ProtoMember(9)] public long gift_type;
}

/// <summary>Custom gift offers.</summary>
[ProtoContract]
public sealed class MsgCustomGifts : IMessage
{
    [ProtoMember(1)] public List<MsgCustomGift> custom_gifts = [];
}

/// <summary>Whether a custom gift may be bought.</summary>
[ProtoContract]
public sealed class MsgCustomGiftBuyCheck
{
    [ProtoMember(1)] public bool can_buy;
    [ProtoMember(2)] public MsgCustomGifts? config;
}

/// <summary>Custom gift offers that a trigger opened.</summary>
[ProtoContract]
public sealed class MsgCustomGiftTrigger : IMessage
{
    [ProtoMember(1)] public long trigger_id;
    [ProtoMember(2)] public MsgCustomGifts? config;
}

/// <summary>The timed gifts: bought state in text, the open periods and whether the offer is open.</summary>
[ProtoContract]
public sealed class MsgUserDurationGift : IMessage
{
    /// <summary>Integer pairs key "#" value, separated by vertical bars.</summary>
    [ProtoMember(1), DefaultValue("")] public string bought_info = "";
    [ProtoMember(2)] public List<MsgUserDurationGiftItem> item_info = [];
    [ProtoMember(3)] public bool open;
}

/// <summary>One timed gift and its period.</summary>
[ProtoContract]
public sealed class MsgUserDurationGiftItem : IMessage
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int start;
    [ProtoMember(3)] public int end;
}
