using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>The mail list and the time at which the nearest mail still to come arrives.</summary>
[ProtoContract]
public sealed class MsgUserMailResultNew : IMessage
{
    [ProtoMember(1)] public MsgUserMailResult? mail_result;

    /// <summary>Server time of the nearest mail still to arrive; below 1 none.</summary>
    [ProtoMember(2)] public int nearest_new_mail;
}

/// <summary>Mails and the items granted by a batch operation.</summary>
[ProtoContract]
public sealed class MsgUserMailResult : IMessage
{
    [ProtoMember(1)] public List<MsgUserMail> mail_list = [];
    [ProtoMember(2)] public MsgThingArrayResult? thing_list;
}

/// <summary>One mail.</summary>
[ProtoContract]
public sealed class MsgUserMail : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string mail_id = "";
    [ProtoMember(2), DefaultValue("")] public string title = "";
    [ProtoMember(3), DefaultValue("")] public string content = "";

    /// <summary>Attached items in the item list text form.</summary>
    [ProtoMember(4), DefaultValue("")] public string reward = "";

    /// <summary>The mail has attachments.</summary>
    [ProtoMember(5)] public bool reward_have;
    [ProtoMember(6)] public bool reward_received;
    [ProtoMember(7)] public bool readed;
    [ProtoMember(8)] public int send_time;

    /// <summary>Parts separated by "#".</summary>
    [ProtoMember(9), DefaultValue("")] public string extra_param = "";
}

/// <summary>A new personal mail.</summary>
[ProtoContract]
public sealed class MsgMailNew : IMessage
{
    [ProtoMember(1)] public MailNewType new_type { get; set => field = value.Listed(); }
}

/// <summary>A new system mail.</summary>
[ProtoContract]
public sealed class MsgSysMailNew : IMessage
{
    [ProtoMember(1)] public int send_time;
    [ProtoMember(2)] public int expired_time;
    [ProtoMember(3)] public int create_start_time;
    [ProtoMember(4)] public int create_end_time;
}
