using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>The start of an online battle: both players, the room seed, the room id, the room table id and the battle type.</summary>
[ProtoContract]
public sealed class MsgBattleStart : IMessage
{
    [ProtoMember(1)] public List<MsgBattleUserInfo> player_list = [];

    /// <summary>Seed of the room's random generator.</summary>
    [ProtoMember(2)] public long room_seed;
    [ProtoMember(3), DefaultValue("")] public string room_id = "";
    [ProtoMember(4)] public int room_cfg_id;
    [ProtoMember(5), DefaultValue("")] public string type = "";
}

/// <summary>
/// One player of a battle with everything that modifies the battle: player record, heroes, artifacts, talents, hero skins, trainer skins
/// and sprite balls.
/// </summary>
[ProtoContract]
public sealed class MsgBattleUserInfo : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid = "";
    [ProtoMember(2)] public bool is_ai;
    [ProtoMember(3)] public MsgUser? user;
    [ProtoMember(4)] public List<MsgHero> heros = [];
    [ProtoMember(5)] public List<MsgArtifactUnlock> artifacts = [];
    [ProtoMember(6)] public MsgTrainerTalent? talent;
    [ProtoMember(7)] public int battle_count;
    [ProtoMember(8)] public bool is_vip;
    [ProtoMember(9)] public bool is_vvip;
    [ProtoMember(10)] public MsgHeroSkins? heroskins;
    [ProtoMember(11)] public int mainline;

    /// <summary>Worn trainer skin.</summary>
    [ProtoMember(12)] public int main_skin_id;
    [ProtoMember(13)] public int main_skin_level;

    /// <summary>Equipped sprite ball.</summary>
    [ProtoMember(14)] public int sprite_ball_id;
    [ProtoMember(15)] public List<int> main_skins = [];
    [ProtoMember(16)] public List<int> sprite_balls = [];
    [ProtoMember(17)] public int sprite_ball_level;
    [ProtoMember(18)] public int cooperation_rank_score;
}

/// <summary>A battle player's uid and whether it is an AI player.</summary>
[ProtoContract]
public sealed class MsgBattleNodeUserInfo : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid = "";
    [ProtoMember(2)] public bool is_ai;
}

/// <summary>A chat line in battle: sender, content id and send time.</summary>
[ProtoContract]
public sealed class MsgBattleChat : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid = "";
    [ProtoMember(2)] public int content_id;
    [ProtoMember(3)] public int send_time;
}

/// <summary>The result of matching: the battle and the battle server.</summary>
[ProtoContract]
public sealed class MsgMatchRoom : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string battle_id = "";

    /// <summary>Battle server address.</summary>
    [ProtoMember(2), DefaultValue("")] public string battle_node_host = "";
    [ProtoMember(3)] public bool success;
}

/// <summary>A cancelled matching.</summary>
[ProtoContract]
public sealed class MsgMatchCancel : IMessage
{
    [ProtoMember(1)] public int room_cfg_id;
}

/// <summary>A co-op room.</summary>
[ProtoContract]
public sealed class MsgRoomInfo : IMessage
{
    [ProtoMember(1)] public List<MsgRoomMember> member_list = [];
    [ProtoMember(2)] public int room_id;
    [ProtoMember(3)] public int adventure_cfg_id;
    [ProtoMember(4), DefaultValue("")] public string owner_uid = "";
}

/// <summary>One member of a co-op room.</summary>
[ProtoContract]
public sealed class MsgRoomMember : IMessage
{
    [ProtoMember(1)] public MsgUser? user;
    [ProtoMember(2)] public int cooperation_rank_score;
    [ProtoMember(3)] public bool prepared;
}

/// <summary>A change of one room member.</summary>
[ProtoContract]
public sealed class MsgRoomMemberChange : IMessage
{
    [ProtoMember(1)] public MsgRoomMember? info;

    /// <summary>The member concerned.</summary>
    [ProtoMember(2), DefaultValue("")] public string uid = "";
}

/// <summary>The start of a room's battle: the battle and the battle server.</summary>
[ProtoContract]
public sealed class MsgRoomStart : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string battle_id = "";

    /// <summary>Battle server address.</summary>
    [ProtoMember(2), DefaultValue("")] public string battle_node_host = "";
}

/// <summary>The open room invitations.</summary>
[ProtoContract]
public sealed class MsgBattleInviteInfo : IMessage
{
    [ProtoMember(1)] public List<MsgBattleInviteItem> incite_items = [];
}

/// <summary>One room invitation.</summary>
[ProtoContract]
public sealed class MsgBattleInviteItem : IMessage
{
    [ProtoMember(1)] public MsgUserBasicInfo? invite_user_info;
    [ProtoMember(2)] public int room_id;
    [ProtoMember(3), DefaultValue("")] public string uid = "";
    [ProtoMember(4)] public int adventure_cfg_id;
}

/// <summary>The battle record of a match, one entry per player.</summary>
[ProtoContract]
public sealed class MsgBattleRecordDetailList : IMessage
{
    [ProtoMember(1)] public List<MsgBattleRecordDetail> list = [];
}

/// <summary>One player's battle record.</summary>
[ProtoContract]
public sealed class MsgBattleRecordDetail : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid = "";
    [ProtoMember(2)] public MsgBattleRecordeStatistic? statistic;
    [ProtoMember(3)] public List<MsgBattleRecordHero> hero = [];

    /// <summary>Contribution share in ten-thousandths.</summary>
    [ProtoMember(4)] public int percent;
}

/// <summary>One player's battle statistics.</summary>
[ProtoContract]
public sealed class MsgBattleRecordeStatistic : IMessage
{
    [ProtoMember(1)] public long damage;
    [ProtoMember(2)] public int normal_kill;
    [ProtoMember(3)] public int boss_kill;
    [ProtoMember(4)] public int summon_boss_kill;
    [ProtoMember(5)] public int common_summon;
    [ProtoMember(6)] public int uncommon_summon;
    [ProtoMember(7)] public int rare_summon;
    [ProtoMember(8)] public int legend_summon;
    [ProtoMember(9)] public int mythic_summon;
    [ProtoMember(10)] public int uncommon_gamble_count;
    [ProtoMember(11)] public int uncommon_gamble_success;
    [ProtoMember(12)] public int rare_gamble_count;
    [ProtoMember(13)] public int rare_gamble_success;
    [ProtoMember(14)] public int legend_gamble_count;
    [ProtoMember(15)] public int legend_gamble_success;
    [ProtoMember(16)] public int attack_level;
    [ProtoMember(17)] public int summon_level;
    [ProtoMember(18)] public int mission_complete_count;
}

/// <summary>One hero stack on the battle map at the end.</summary>
[ProtoContract]
public sealed class MsgBattleRecordHero : IMessage
{
    [ProtoMember(1)] public int config_id;
    [ProtoMember(2)] public int count;
    [ProtoMember(3)] public int cell_x;
    [ProtoMember(4)] public int cell_y;
}

/// <summary>What a client needs to rejoin a running battle: its start, and its frames so far.</summary>
[ProtoContract]
public sealed class MsgBattleRejoin : IMessage
{
    [ProtoMember(1)] public MsgBattleStart? room;
    [ProtoMember(2)] public MsgBattleFrameList? frame;
}
