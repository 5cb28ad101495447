using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>
/// The whole character at login: the player record, currencies, bag, stamina, heroes, red dots, first-charge state, finished guides,
/// share invitations, hero skins, timed gifts and hero debris.
/// </summary>
[ProtoContract]
public sealed class MsgUserGetResult : IMessage
{
    [ProtoMember(1)] public MsgUser? user;
    [ProtoMember(2)] public bool new_create_user;
    [ProtoMember(3)] public List<MsgUserMoney> money = [];
    [ProtoMember(4)] public List<MsgUserGoods> goods_list = [];
    [ProtoMember(5)] public MsgUserPower? power;
    [ProtoMember(6)] public bool is_dev;
    [ProtoMember(7)] public List<MsgHero> hero_list = [];
    [ProtoMember(8)] public MsgUserRedDotList? red_dot_info;
    [ProtoMember(9)] public MsgNewChargeLogin? new_charge;
    [ProtoMember(10)] public MsgUserCompleteGuide? guide_info;
    [ProtoMember(11)] public MsgUserShareInvite? share_invite_info;
    [ProtoMember(12)] public MsgHeroSkins? hero_skin;
    [ProtoMember(13)] public MsgUserDurationGift? duration_gift;
    [ProtoMember(14)] public MsgUserHeroDebrisList? hero_debris_list;
}

/// <summary>The player record.</summary>
[ProtoContract]
public sealed class MsgUser : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid = "";
    [ProtoMember(2), DefaultValue("")] public string name = "";
    [ProtoMember(3), DefaultValue(1)] public int level = 1;
    [ProtoMember(4)] public long exp;
    [ProtoMember(5)] public int vip_level;
    [ProtoMember(6)] public long vip_exp;
    [ProtoMember(7)] public int login_days;
    [ProtoMember(8), DefaultValue("")] public string face = "";
    [ProtoMember(9)] public int face_frame_id;
    [ProtoMember(10)] public int rename_times;

    /// <summary>Character creation time.</summary>
    [ProtoMember(11)] public int create_time;
}

/// <summary>The amount of one currency.</summary>
[ProtoContract]
public sealed class MsgUserMoney : IMessageWithIndex
{
    [ProtoMember(1)] public long index { get; set; }
    [ProtoMember(2)] public MoneyType type { get; set => field = value.Listed(); }
    [ProtoMember(3)] public long count;
}

/// <summary>The amount of one bag item.</summary>
[ProtoContract]
public sealed class MsgUserGoods : IMessageWithIndex
{
    [ProtoMember(1)] public long index { get; set; }
    [ProtoMember(2)] public int cfg_id;
    [ProtoMember(3)] public long count;
}

/// <summary>The stamina and the start of its recovery.</summary>
[ProtoContract]
public sealed class MsgUserPower : IMessageWithIndex
{
    [ProtoMember(1)] public long index { get; set; }
    [ProtoMember(2)] public long count;
    [ProtoMember(3)] public int recover_start_time;
}

/// <summary>A change of player experience and level.</summary>
[ProtoContract]
public sealed class MsgUserExp : IMessageWithIndex
{
    [ProtoMember(1)] public long index { get; set; }
    [ProtoMember(2)] public long exp;
    [ProtoMember(3)] public int level;
    [ProtoMember(4)] public int old_level;
}

/// <summary>A player level-up.</summary>
[ProtoContract]
public sealed class MsgUserLevelUpgrade : IMessage
{
    [ProtoMember(1)] public int level_from;
    [ProtoMember(2)] public int level_to;
}

/// <summary>One ticket kind: amount, recovery start, purchases and advert views since the last refresh.</summary>
[ProtoContract]
public sealed class MsgUserTicket : IMessage
{
    [ProtoMember(1)] public int cfg_id;
    [ProtoMember(2)] public int count;
    [ProtoMember(3)] public int recover_start_time;
    [ProtoMember(4)] public int buy_count;
    [ProtoMember(5)] public int watch_ad_count;
    [ProtoMember(6)] public int buy_or_watchad_refresh_timestamp;
}

/// <summary>All ticket kinds.</summary>
[ProtoContract]
public sealed class MsgUserTicketList : IMessage
{
    [ProtoMember(1)] public List<MsgUserTicket> list = [];
}

/// <summary>The answer to a rename: an error text and the number of random names drawn.</summary>
[ProtoContract]
public sealed class MsgUserReName : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string msg_error = "";
    [ProtoMember(2)] public int random_times;
}

/// <summary>The finished tutorial guides, in one text.</summary>
[ProtoContract]
public sealed class MsgUserCompleteGuide : IMessage
{
    /// <summary>Guide ids separated by vertical bars.</summary>
    [ProtoMember(1), DefaultValue("")] public string complete_guides = "";
}

/// <summary>The tutorial progress of a player.</summary>
[ProtoContract]
public sealed class MsgUserTutorial : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid = "";
    [ProtoMember(2)] public long force;
    [ProtoMember(3)] public long optional;
}

/// <summary>One player setting.</summary>
[ProtoContract]
public sealed class MsgUserSetting : IMessage
{
    [ProtoMember(1)] public UserSettingType type { get; set => field = value.Listed(); }
    [ProtoMember(2)] public int value;
}

/// <summary>The player settings.</summary>
[ProtoContract]
public sealed class MsgUserSettingList : IMessage
{
    [ProtoMember(1)] public List<MsgUserSetting> list = [];
}

/// <summary>One server-side red dot.</summary>
[ProtoContract]
public sealed class MsgUserRedDot : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string type = "";
    [ProtoMember(2), DefaultValue("")] public string reason = "";
    [ProtoMember(3)] public int timestamp;
    [ProtoMember(4)] public bool value;
    [ProtoMember(5)] public int priority;
    [ProtoMember(6), DefaultValue("")] public string extra = "";
}

/// <summary>The server-side red dots.</summary>
[ProtoContract]
public sealed class MsgUserRedDotList : IMessage
{
    [ProtoMember(1)] public List<MsgUserRedDot> list = [];
}

/// <summary>A forced logout and its reason.</summary>
[ProtoContract]
public sealed class MsgUserOffline : IMessage
{
    [ProtoMember(1)] public OfflineType type { get; set => field = value.Listed(); }
}

/// <summary>The count of one owned-condition counter.</summary>
[ProtoContract]
public sealed class MsgOwnCondition : IMessage
{
    [ProtoMember(1)] public int condition_id;
    [ProtoMember(2)] public long own_count;
}

/// <summary>All owned-condition counters.</summary>
[ProtoContract]
public sealed class MsgOwnConditionAll : IMessage
{
    [ProtoMember(1)] public List<MsgOwnCondition> condtions_list = [];
}

/// <summary>Items granted to the player with the reason of the grant.</summary>
[ProtoContract]
public sealed class MsgThingArrayResult : IMessage
{
    /// <summary>One item per element, in the item text form.</summary>
    [ProtoMember(1)] public List<string> thing_param_list = [];
    [ProtoMember(2)] public ReasonId reason_id { get; set => field = value.Listed(); }
}
