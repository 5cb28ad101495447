using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>All shops.</summary>
[ProtoContract]
public sealed class MsgShopResult : IMessage
{
    [ProtoMember(1)] public List<MsgShop> shops = [];
}

/// <summary>One shop with its slots.</summary>
[ProtoContract]
public sealed class MsgShop : IMessage
{
    [ProtoMember(1)] public ShopType shop_type { get; set => field = value.Listed(); }
    [ProtoMember(2)] public int next_refresh_time;
    [ProtoMember(3)] public int refresh_count;
    [ProtoMember(4)] public int ad_count;
    [ProtoMember(5)] public List<MsgShopItem> items = [];
}

/// <summary>One shop slot.</summary>
[ProtoContract]
public sealed class MsgShopItem : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string id = "";

    /// <summary>Shop item table id.</summary>
    [ProtoMember(2)] public int cfg_id;
    [ProtoMember(3)] public int discount;
    [ProtoMember(4)] public int free_count;
    [ProtoMember(5)] public int ad_count;
    [ProtoMember(6)] public int buy_count;
}

/// <summary>The value-gift shop: its state text and its time-limited gifts.</summary>
[ProtoContract]
public sealed class MsgShopChaoZhi : IMessage
{
    /// <summary>Integer pairs key "#" value, separated by vertical bars.</summary>
    [ProtoMember(1), DefaultValue("")] public string gift_info = "";
    [ProtoMember(2)] public List<MsgShopChaoZhiGiftItem> items = [];
}

/// <summary>One time-limited value gift.</summary>
[ProtoContract]
public sealed class MsgShopChaoZhiGiftItem : IMessage
{
    [ProtoMember(1)] public int gift_id;
    [ProtoMember(2)] public int buy_count;
    [ProtoMember(3)] public int disppear_time;
    [ProtoMember(4)] public int appear_time;
}

/// <summary>Time gifts triggered by the server.</summary>
[ProtoContract]
public sealed class MsgShopChaoZhiGiftItemList : IMessage
{
    [ProtoMember(1)] public List<MsgShopChaoZhiGiftItem> pop_list = [];
    [ProtoMember(2)] public List<MsgShopChaoZhiGiftItem> other_list = [];
    [ProtoMember(3)] public int trigger_type;
}

/// <summary>The week-day gifts and the last free claim.</summary>
[ProtoContract]
public sealed class MsgWeekDayGift : IMessage
{
    [ProtoMember(1)] public int last_free_time;
    [ProtoMember(2)] public List<MsgWeekDayGiftItem> items = [];
}

/// <summary>One week-day gift.</summary>
[ProtoContract]
public sealed class MsgWeekDayGiftItem : IMessage
{
    [ProtoMember(1)] public int gift_id;
    [ProtoMember(2)] public int buy_count;
    [ProtoMember(3)] public int next_refresh_time;
}

/// <summary>The diamond shop purchases.</summary>
[ProtoContract]
public sealed class MsgShopDiamond : IMessage
{
    [ProtoMember(1)] public List<MsgShopDiamondItem> items = [];
}

/// <summary>Purchases of one diamond-shop product.</summary>
[ProtoContract]
public sealed class MsgShopDiamondItem : IMessage
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int buy_count;
}

/// <summary>The new-player gift purchases.</summary>
[ProtoContract]
public sealed class MsgShopNewGift : IMessage
{
    [ProtoMember(1)] public List<MsgShopNewGiftItem> items = [];
}

/// <summary>Purchases of one new-player gift.</summary>
[ProtoContract]
public sealed class MsgShopNewGiftItem : IMessage
{
    [ProtoMember(1)] public int gift_id;
    [ProtoMember(2)] public int buy_count;
}
