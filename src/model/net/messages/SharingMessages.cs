using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>The share-invitation state.</summary>
[ProtoContract]
public sealed class MsgUserShareInvite : IMessage
{
    [ProtoMember(1)] public int invite_num;

    /// <summary>Reward ids separated by vertical bars.</summary>
    [ProtoMember(2), DefaultValue("")] public string reward_ids = "";
    [ProtoMember(3)] public bool is_day_reward;
    [ProtoMember(4)] public int refresh_time;
}

/// <summary>The mini-game subscription and favourite rewards.</summary>
[ProtoContract]
public sealed class MsgUserSubCollet : IMessage
{
    [ProtoMember(1)] public bool is_frist_sub;
    [ProtoMember(2)] public bool is_sub_reward;
    [ProtoMember(3)] public bool is_collet_reward;
}

/// <summary>The partner voice-chat switch.</summary>
[ProtoContract]
public sealed class MsgWXVoiceChangeState : IMessage
{
    [ProtoMember(1)] public bool state;
}
