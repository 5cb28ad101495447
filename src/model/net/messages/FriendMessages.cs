using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>The card of another player in the friend lists.</summary>
[ProtoContract]
public sealed class MsgFriendBaseModel : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid = "";
    [ProtoMember(2), DefaultValue("")] public string name = "";
    [ProtoMember(3)] public int level;
    [ProtoMember(4), DefaultValue("")] public string face = "";
    [ProtoMember(5)] public int face_frame_id;
}

/// <summary>One friend.</summary>
[ProtoContract]
public sealed class MsgFriendModel : IMessage
{
    [ProtoMember(1)] public MsgFriendBaseModel? user_info;
    [ProtoMember(2)] public int in_blacklist;
    [ProtoMember(3)] public bool online;
    [ProtoMember(4)] public int last_offline_time;
}

/// <summary>One incoming friend request.</summary>
[ProtoContract]
public sealed class MsgFriendRequestModel : IMessage
{
    [ProtoMember(1)] public MsgFriendBaseModel? user_info;
    [ProtoMember(2)] public int request_time;
}

/// <summary>One recommended or searched player.</summary>
[ProtoContract]
public sealed class MsgFriendRecommendModel : IMessage
{
    [ProtoMember(1)] public MsgFriendBaseModel? user_info;
    [ProtoMember(2)] public bool online;
    [ProtoMember(3)] public int last_offline_time;
}

/// <summary>All friend lists: friends, sent requests, received requests, blacklist and who blacklisted the player.</summary>
[ProtoContract]
public sealed class MsgFriendAllInfoResult : IMessage
{
    [ProtoMember(1)] public List<MsgFriendModel> friends = [];

    /// <summary>Uids the player sent requests to.</summary>
    [ProtoMember(2)] public List<string> requests = [];
    [ProtoMember(3)] public List<MsgFriendRequestModel> be_requests = [];
    [ProtoMember(4)] public List<MsgBlacklistModel> blacklists = [];
    [ProtoMember(5)] public List<string> be_blacklist = [];
}

/// <summary>The friends.</summary>
[ProtoContract]
public sealed class MsgFriendInfoResult : IMessage
{
    [ProtoMember(1)] public List<MsgFriendModel> friends = [];
}

/// <summary>Recommended or searched players.</summary>
[ProtoContract]
public sealed class MsgFriendRecommendInfoResult : IMessage
{
    [ProtoMember(1)] public List<MsgFriendRecommendModel> recommends = [];
}

/// <summary>Received friend requests.</summary>
[ProtoContract]
public sealed class MsgFriendRequestInfoResult : IMessage
{
    [ProtoMember(1)] public List<MsgFriendRequestModel> be_requests = [];
}

/// <summary>A sent friend request.</summary>
[ProtoContract]
public sealed class MsgRequestToBeFriendResult : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid_friend = "";
}

/// <summary>A refused friend request.</summary>
[ProtoContract]
public sealed class MsgRefuseToBeFriendResult : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid_friend = "";
}

/// <summary>An accepted friend request and the new friend.</summary>
[ProtoContract]
public sealed class MsgAgreeToBeFriendResult : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid_friend = "";
    [ProtoMember(2)] public MsgFriendModel? friend;
}

/// <summary>A removed friend.</summary>
[ProtoContract]
public sealed class MsgRemoveFriendResult : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid_friend = "";
}

/// <summary>One blacklisted player.</summary>
[ProtoContract]
public sealed class MsgBlacklistModel : IMessage
{
    [ProtoMember(1)] public MsgFriendBaseModel? user_info;
}

/// <summary>The blacklist and who blacklisted the player.</summary>
[ProtoContract]
public sealed class MsgBlacklistInfoResult : IMessage
{
    [ProtoMember(1)] public List<MsgBlacklistModel> blacklists = [];
    [ProtoMember(2)] public List<string> be_blacklist = [];
}

/// <summary>A player added to the blacklist.</summary>
[ProtoContract]
public sealed class MsgAddToBlacklistResult : IMessage
{
    [ProtoMember(1)] public MsgBlacklistModel? blacklists;
}

/// <summary>A player released from the blacklist.</summary>
[ProtoContract]
public sealed class MsgReleaseFromBlacklistResult : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid_blacklist = "";
}

/// <summary>The players who blacklisted the player.</summary>
[ProtoContract]
public sealed class MsgBeBlacklistResult : IMessage
{
    [ProtoMember(1)] public List<string> be_blacklist = [];
}
