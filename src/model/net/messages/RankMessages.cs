/*
 * Holds the protobuf messages for the co-op and stand-alone rank lists, the player's own co-op
 * score, and another player's profile card. Both kinds of rank entry refer to players through
 * MsgRankUser, which pairs a uid with a MsgUserBasicInfo summary, while the profile card gathers
 * its own nested parts under a result code. Fields are matched on the wire by their ProtoMember
 * number, not by name or order, so a number must not be changed or reused for another meaning.
 */
using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>The co-op battle rank list.</summary>
[ProtoContract]
public sealed class MsgBattleRankInfo : IMessage
{
    /// <summary>
    /// An empty list leaves nothing on the wire, so empty and absent look the same to the reader;
    /// the initialiser spares callers a null check.
    /// </summary>
    [ProtoMember(1)] public List<MsgBattleRankRecord> rank_list = [];
    [ProtoMember(2)] public int my_rank;
    /// <summary>
    /// Null when absent from the message, so check it before use, whatever my_rank holds.
    /// </summary>
    [ProtoMember(3)] public MsgBattleRankRecord? my_rank_record;
}

/// <summary>One co-op rank entry: a battle of two players.</summary>
[ProtoContract]
public sealed class MsgBattleRankRecord : IMessage
{
    /// <summary>
    /// The declared default and the initialiser must agree: an empty text is left out when writing,
    /// and the initialiser supplies it again when reading.
    /// </summary>
    [ProtoMember(1), DefaultValue("")] public string battle_id = "";
    [ProtoMember(2)] public MsgRankUser? user1;
    [ProtoMember(3)] public MsgRankUser? user2;
    [ProtoMember(4)] public int wave;
    [ProtoMember(5)] public long score;
    [ProtoMember(6)] public int time;
    [ProtoMember(7)] public int valid_time;
    [ProtoMember(8)] public int room_cfg_id;
}

/// <summary>A ranked player.</summary>
[ProtoContract]
public sealed class MsgRankUser : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid = "";
    [ProtoMember(2)] public MsgUserBasicInfo? info;
}

/// <summary>The stand-alone chapter rank list.</summary>
[ProtoContract]
public sealed class MsgStandaloneRankInfo : IMessage
{
    [ProtoMember(1)] public List<MsgStandaloneRankRecord> rank_list = [];
    /// <summary>
    /// An absent number reads as 0. Unlike the co-op list, this one carries no separate record for
    /// the player.
    /// </summary>
    [ProtoMember(2)] public int my_rank;
}

/// <summary>One stand-alone rank entry.</summary>
[ProtoContract]
public sealed class MsgStandaloneRankRecord : IMessage
{
    [ProtoMember(1)] public int cfg_id;
    [ProtoMember(2)] public int passed_wave;
    [ProtoMember(3)] public long score;
    [ProtoMember(4)] public int timestamp;
    [ProtoMember(5)] public MsgRankUser? user;
}

/// <summary>The player's co-op rank score.</summary>
[ProtoContract]
public sealed class MsgUserCooperationRankInfo : IMessage
{
    [ProtoMember(1)] public int score;
    [ProtoMember(2)] public int highest_score;

    /// <summary>Rank reward ids separated by vertical bars.</summary>
    [ProtoMember(3), DefaultValue("")] public string rank_reward_str = "";
}

/// <summary>A public summary of a player.</summary>
[ProtoContract]
public sealed class MsgUserBasicInfo : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string name = "";
    /// <summary>
    /// Level 1 is omitted when writing and restored by the initialiser. Were the initialiser
    /// dropped, a level 1 player would be read as level 0.
    /// </summary>
    [ProtoMember(2), DefaultValue(1)] public int level = 1;
    [ProtoMember(3)] public int vip_level;
    [ProtoMember(4)] public long fight_value;
    [ProtoMember(5), DefaultValue("")] public string face = "";
    [ProtoMember(6)] public int face_frame_id;
    [ProtoMember(7)] public bool online;
    [ProtoMember(8)] public int last_offline_time;
}

/// <summary>Another player's profile card.</summary>
[ProtoContract]
public sealed class MsgProvideData : IMessage
{
    [ProtoMember(1)] public int ResultCode;
    /// <summary>
    /// Each nested part may be missing independently of the others and then reads as null.
    /// </summary>
    [ProtoMember(2)] public MsgUserBasicDataProvider? basic_data;
    [ProtoMember(3)] public MsgCheckUserBattleRecord? battle_record_data;
    [ProtoMember(4)] public MsgCheckUserHero? hero_data;
    [ProtoMember(5)] public MsgCheckUserArtifact? artifact_data;
    [ProtoMember(6)] public int cooperation_rank_score;
}

/// <summary>A result code, a player's uid and that player's worn trainer skin.</summary>
[ProtoContract]
public sealed class MsgProvideRankData : IMessage
{
    [ProtoMember(1)] public int ResultCode;
    [ProtoMember(2), DefaultValue("")] public string uid = "";
    [ProtoMember(3)] public MsgTrainerSkin? cur_skin;
}

/// <summary>Profile basics.</summary>
[ProtoContract]
public sealed class MsgUserBasicDataProvider : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string user_name = "";
    [ProtoMember(2), DefaultValue("")] public string face = "";
    [ProtoMember(3)] public int face_frame_id;
    /// <summary>
    /// No default of 1 here, unlike MsgUserBasicInfo.level, so an absent level reads as 0.
    /// </summary>
    [ProtoMember(4)] public int level;
}

/// <summary>Profile battle record.</summary>
[ProtoContract]
public sealed class MsgCheckUserBattleRecord : IMessage
{
    [ProtoMember(1)] public long pass_normal_battle;
    [ProtoMember(2)] public int normal_max_wave;
    [ProtoMember(3)] public long pass_hard_battle;
    [ProtoMember(4)] public int hard_max_wave;
    [ProtoMember(5)] public long normal_best_record;
    [ProtoMember(6)] public long hard_best_record;
}

/// <summary>Profile heroes.</summary>
[ProtoContract]
public sealed class MsgCheckUserHero : IMessage
{
    /// <summary>
    /// Empty when the hero part arrives without heroes; when the whole part is absent, hero_data
    /// itself is null.
    /// </summary>
    [ProtoMember(1)] public List<MsgHero> best_hero_list = [];
}

/// <summary>Profile artifacts.</summary>
[ProtoContract]
public sealed class MsgCheckUserArtifact : IMessage
{
    [ProtoMember(1)] public List<MsgArtifactUnlock> best_artifact_list = [];
}
