using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>The trainer talents: the highest activated talent.</summary>
[ProtoContract]
public sealed class MsgTrainerTalent : IMessage
{
    [ProtoMember(1)] public int activated_max_talent;
}

/// <summary>The equipped trainer skills.</summary>
[ProtoContract]
public sealed class MsgTrainerSkill : IMessage
{
    [ProtoMember(1)] public List<int> skill_list = [];
}

/// <summary>The worn trainer skin.</summary>
[ProtoContract]
public sealed class MsgTrainerSkin : IMessage
{
    [ProtoMember(1)] public int cur_skin_id;
}

/// <summary>The worn trainer skin and all owned trainer skins.</summary>
[ProtoContract]
public sealed class MsgTrainerSkinAll : IMessage
{
    [ProtoMember(1)] public MsgTrainerSkin? cur_skin_msg;
    [ProtoMember(2)] public List<MsgTrainerSkinItem> items = [];
}

/// <summary>One owned trainer skin.</summary>
[ProtoContract]
public sealed class MsgTrainerSkinItem : IMessage
{
    [ProtoMember(1)] public int skin_id;
    [ProtoMember(2)] public int star_level;
    [ProtoMember(3)] public long count;
}

/// <summary>The equipped sprite ball.</summary>
[ProtoContract]
public sealed class MsgSpriteBall : IMessage
{
    [ProtoMember(1)] public int cur_ball_id;
}

/// <summary>The equipped sprite ball and all owned sprite balls.</summary>
[ProtoContract]
public sealed class MsgSpriteBallAll : IMessage
{
    [ProtoMember(1)] public MsgSpriteBall? cur_ball_msg;
    [ProtoMember(2)] public List<MsgSpriteBallItem> items = [];
}

/// <summary>One owned sprite ball.</summary>
[ProtoContract]
public sealed class MsgSpriteBallItem : IMessage
{
    [ProtoMember(1)] public int ball_id;
    [ProtoMember(2)] public int star_level;
    [ProtoMember(3)] public long count;
}

/// <summary>The worn avatar.</summary>
[ProtoContract]
public sealed class MsgUserFace : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string face = "";
}

/// <summary>All avatars.</summary>
[ProtoContract]
public sealed class MsgUserFaceAll : IMessage
{
    [ProtoMember(2)] public List<MsgUserFaceItem> items = [];
}

/// <summary>One avatar and whether it is unlocked.</summary>
[ProtoContract]
public sealed class MsgUserFaceItem : IMessage
{
    [ProtoMember(1)] public int face_id;
    [ProtoMember(2)] public bool is_unlock;
    [ProtoMember(3)] public long count;
}

/// <summary>The worn avatar frame.</summary>
[ProtoContract]
public sealed class MsgUserFaceFrame : IMessage
{
    [ProtoMember(1)] public int cur_frame_id;
}

/// <summary>All avatar frames.</summary>
[ProtoContract]
public sealed class MsgUserFaceFrameAll : IMessage
{
    [ProtoMember(2)] public List<MsgUserFaceFrameItem> items = [];
}

/// <summary>One avatar frame and whether it is unlocked.</summary>
[ProtoContract]
public sealed class MsgUserFaceFrameItem : IMessage
{
    [ProtoMember(1)] public int face_frame_id;
    [ProtoMember(2)] public bool is_unlock;
    [ProtoMember(3)] public long count;
}

/// <summary>The artifact state: unlocked artifacts, artifacts not yet seen, and the advert digs of the day.</summary>
[ProtoContract]
public sealed class MsgArtifact : IMessage
{
    [ProtoMember(1)] public List<MsgArtifactUnlock> msg_unlocks = [];
    [ProtoMember(2)] public MsgArtifactNewInfo? new_info;
    [ProtoMember(3)] public int day_ad_count;
    [ProtoMember(4)] public int ad_refresh_time;
}

/// <summary>One unlocked artifact.</summary>
[ProtoContract]
public sealed class MsgArtifactUnlock : IMessage
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int count;
    [ProtoMember(3)] public int level;
    [ProtoMember(4)] public int star_level;
}

/// <summary>The artifacts the player has not looked at yet.</summary>
[ProtoContract]
public sealed class MsgArtifactNewInfo : IMessage
{
    [ProtoMember(1)] public List<int> msg_new_ids = [];
}

/// <summary>The result of an artifact dig: the artifact state after it and the rewards drawn.</summary>
[ProtoContract]
public sealed class MsgArtifactDig : IMessage
{
    [ProtoMember(1)] public MsgArtifact? msg;

    /// <summary>Ids of the rewards drawn.</summary>
    [ProtoMember(2)] public List<int> reward_ids = [];
}
