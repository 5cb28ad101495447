using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>One owned hero.</summary>
[ProtoContract]
public sealed class MsgHero : IMessage
{
    /// <summary>Hero instance id.</summary>
    [ProtoMember(1), DefaultValue("")] public string hid = "";

    /// <summary>Hero table id.</summary>
    [ProtoMember(2)] public int config_id;
    [ProtoMember(3)] public int star;
    [ProtoMember(4)] public int count;

    /// <summary>Marked as favourite.</summary>
    [ProtoMember(5)] public bool collect;
    [ProtoMember(6)] public int skin;
    [ProtoMember(7)] public int level;

    /// <summary>Set through "/api/hero/no_tips".</summary>
    [ProtoMember(8)] public bool no_tips;
}

/// <summary>All owned heroes.</summary>
[ProtoContract]
public sealed class MsgHeroList : IMessage
{
    [ProtoMember(1)] public List<MsgHero> list = [];
}

/// <summary>The owned hero skins, in one text.</summary>
[ProtoContract]
public sealed class MsgHeroSkins : IMessage
{
    /// <summary>Skin ids separated by vertical bars.</summary>
    [ProtoMember(1), DefaultValue("")] public string skins = "";
}

/// <summary>The claimed fetter awards, in one text.</summary>
[ProtoContract]
public sealed class MsgHeroFetterAward : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string str_fetter_award = "";
}

/// <summary>The claimed fetter awards.</summary>
[ProtoContract]
public sealed class MsgHeroFetterAwardList : IMessage
{
    /// <summary>Fetter award ids.</summary>
    [ProtoMember(1)] public List<int> fetter_award_list = [];
}

/// <summary>The fragments of one hero.</summary>
[ProtoContract]
public sealed class MsgUserHeroDebris : IMessage
{
    /// <summary>Hero table id.</summary>
    [ProtoMember(1)] public int config_id;
    [ProtoMember(2)] public long count;
}

/// <summary>The fragments of all heroes.</summary>
[ProtoContract]
public sealed class MsgUserHeroDebrisList : IMessage
{
    [ProtoMember(1)] public List<MsgUserHeroDebris> debris_list = [];
}

/// <summary>The result of a fragment exchange: the currency and the fragments after it and the hero concerned.</summary>
[ProtoContract]
public sealed class MsgUserHeroDebrisExchange : IMessage
{
    [ProtoMember(1)] public MsgUserMoney? msg_user_money;
    [ProtoMember(2)] public MsgUserHeroDebris? msg_user_hero_debris;

    /// <summary>Instance id of the hero concerned.</summary>
    [ProtoMember(3), DefaultValue("")] public string hid = "";
}

/// <summary>The state of one common (or rate-up) summon pool.</summary>
[ProtoContract]
public sealed class MsgUserHeroSummonCommonPoolInfo : IMessage
{
    [ProtoMember(1)] public int pool_id;
    [ProtoMember(2)] public int last_free_time;
    [ProtoMember(3)] public int today_ad_times;
    [ProtoMember(4)] public int lucky_score;
}

/// <summary>The state of all common summon pools.</summary>
[ProtoContract]
public sealed class MsgUserHeroSummonCommonPoolList : IMessage
{
    [ProtoMember(1)] public List<MsgUserHeroSummonCommonPoolInfo> pool_list = [];
}

/// <summary>The state of the three-pool summon.</summary>
[ProtoContract]
public sealed class MsgUserHeroSummonThreePoolInfo : IMessage
{
    [ProtoMember(1)] public int lucky_score;
    [ProtoMember(2)] public int today_ad_times;
    [ProtoMember(3)] public int select_multiple;
    [ProtoMember(4)] public int summon_index;
    [ProtoMember(5)] public int last_refresh_time;
    [ProtoMember(6)] public bool has_show_rare_unit;

    /// <summary>
    /// The current summon slots, separated by vertical bars; each slot four parts joined by "#": reward (item text), position, client
    /// position, taken flag (1 taken).
    /// </summary>
    [ProtoMember(7), DefaultValue("")] public string summon_list_str = "";
}

/// <summary>The result of a recruit draw.</summary>
[ProtoContract]
public sealed class MsgRecruitResult : IMessageWithIndex
{
    [ProtoMember(1)] public long index { get; set; }
    [ProtoMember(2)] public List<int> select_reward_ids = [];
    [ProtoMember(3)] public List<int> not_gain_reward_index = [];
    [ProtoMember(4)] public int next_wave_id;
    [ProtoMember(5)] public List<MsgHero> hero_list = [];
    [ProtoMember(6)] public List<int> new_hero_ids_list = [];
}

/// <summary>The hatching state: the current egg loop and the owned eggs.</summary>
[ProtoContract]
public sealed class MsgUserHatch : IMessage
{
    /// <summary>Current hatch loop id.</summary>
    [ProtoMember(1)] public int loop_cid;
    [ProtoMember(2)] public List<MsgUserHatchEggItem> eggs_info = [];
}

/// <summary>The owned eggs of one kind.</summary>
[ProtoContract]
public sealed class MsgUserHatchEggItem : IMessage
{
    [ProtoMember(1)] public int cid;
    [ProtoMember(2)] public long count;
}

/// <summary>The result of opening eggs: the hatching state after it and the items obtained, in one text.</summary>
[ProtoContract]
public sealed class MsgUserHatchOpenEggResult : IMessage
{
    [ProtoMember(1)] public MsgUserHatch? info;
    [ProtoMember(2), DefaultValue("")] public string things = "";
}
