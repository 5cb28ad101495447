using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>The endless-adventure records of all modes.</summary>
[ProtoContract]
public sealed class MsgAdventureList : IMessage
{
    [ProtoMember(1)] public List<MsgAdventure> list = [];
}

/// <summary>The endless-adventure record of one mode.</summary>
[ProtoContract]
public sealed class MsgAdventure : IMessage
{
    [ProtoMember(1)] public int cfg_id;
    [ProtoMember(2)] public int refresh_time;
    [ProtoMember(3)] public int max_wave;
    [ProtoMember(4)] public int history_max_wave;
    [ProtoMember(5)] public int award_one_time;
    [ProtoMember(6)] public int award_season;
}

/// <summary>Advert views of one kind.</summary>
[ProtoContract]
public sealed class MsgAd : IMessage
{
    [ProtoMember(1)] public AdType ad_type { get; set => field = value.Listed(); }
    [ProtoMember(2)] public int day_watch_times;
    [ProtoMember(3)] public int last_watch_time;
}

/// <summary>The main-line progress.</summary>
[ProtoContract]
public sealed class MsgMainline : IMessage
{
    [ProtoMember(1)] public int step;
    [ProtoMember(2)] public bool received;
}

/// <summary>The stand-alone chapter state.</summary>
[ProtoContract]
public sealed class MsgStandaloneInfo : IMessage
{
    [ProtoMember(1)] public MsgStandaloneProgress? progress;
    [ProtoMember(2)] public List<MsgStandaloneBox> all_box = [];
}

/// <summary>The stand-alone chapter progress.</summary>
[ProtoContract]
public sealed class MsgStandaloneProgress : IMessage
{
    [ProtoMember(1)] public int current_id;
    [ProtoMember(2)] public int current_wave;
    [ProtoMember(3)] public int ad_count;
    [ProtoMember(4)] public int select_id;
}

/// <summary>One opened chapter box.</summary>
[ProtoContract]
public sealed class MsgStandaloneBox : IMessage
{
    [ProtoMember(1)] public int chapter_id;
    [ProtoMember(2)] public int box_index;
}

/// <summary>The idle-reward state.</summary>
[ProtoContract]
public sealed class MsgAfkReward : IMessage
{
    [ProtoMember(1)] public int last_pick_reward_time;
    [ProtoMember(2)] public int last_check_reward_time;

    /// <summary>Accumulated items in the item list text form, counts in thousandths of an item.</summary>
    [ProtoMember(3), DefaultValue("")] public string reward_already_get = "";
    [ProtoMember(4)] public int today_advertisement_count;
    [ProtoMember(5), DefaultValue("")] public string get_level_reward = "";
}

/// <summary>The online-time rewards.</summary>
[ProtoContract]
public sealed class MsgUserOnlineReward : IMessage
{
    [ProtoMember(1)] public List<MsgUserOnlineRewardItem> online_reward_items = [];
    [ProtoMember(2)] public int end_timestamp;
    [ProtoMember(3)] public int state;
    [ProtoMember(4)] public int cur_id;
}

/// <summary>One online-time reward.</summary>
[ProtoContract]
public sealed class MsgUserOnlineRewardItem : IMessage
{
    [ProtoMember(1)] public int cfg_id;
    [ProtoMember(2)] public int state;
}

/// <summary>The online time and the current online reward.</summary>
[ProtoContract]
public sealed class MsgUserOnlineRewardTime : IMessage
{
    [ProtoMember(1)] public int all_online_time;
    [ProtoMember(2)] public int state;
    [ProtoMember(3)] public int cur_id;
    [ProtoMember(4)] public int end_timestamp;
}
