/*
 * Defines the chat payloads as protobuf-net contracts that hold data and have almost no logic.
 * Small messages nest in larger ones: a chat line appears alone in a change notice, in a list, and
 * as the last message of a channel, which in turn sits in the start-up state. Values are matched
 * by member number, so a number must keep its meaning and type while peers or stored data use it.
 * A string's DefaultValue has to equal its initializer, because a value equal to the default is
 * not written and the reader then keeps the initializer.
 */
using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>The chat state at start: channel summary, shielded words, the player's ban and word replacements.</summary>
[ProtoContract]
public sealed class MsgChatInfo : IMessage
{
    /// <summary>
    /// Stays null when the sender leaves it out, as does ban_info, while the two lists start empty
    /// and can be looped over without a null check.
    /// </summary>
    [ProtoMember(1)] public MsgChatChannelInfo? channel_info;
    [ProtoMember(2)] public List<MsgShieldWordModel> shields_msgs = [];
    [ProtoMember(3)] public MsgUserChatBan? ban_info;
    [ProtoMember(4)] public List<MsgWordReplace> relpace_msgs = [];
}

/// <summary>The player's chat channels.</summary>
[ProtoContract]
public sealed class MsgChatChannelInfoList : IMessage
{
    [ProtoMember(1)] public List<MsgChatChannelInfo> list = [];
}

/// <summary>One chat channel.</summary>
[ProtoContract]
public sealed class MsgChatChannelInfo : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string channel_id = "";
    [ProtoMember(2)] public MsgChatChannelMessage? last_message;
    [ProtoMember(3), DefaultValue("")] public string name = "";
    [ProtoMember(4), DefaultValue("")] public string icon = "";
    [ProtoMember(5)] public ChatChannelType type;
    [ProtoMember(6)] public int face_frame_id;
    [ProtoMember(7)] public int level;
}

/// <summary>Chat lines of one channel.</summary>
[ProtoContract]
public sealed class MsgChatChannelMessageList : IMessage
{
    [ProtoMember(1)] public List<MsgChatChannelMessage> list = [];
    /// <summary>
    /// Given once for the whole list, because the lines themselves carry neither channel type nor
    /// channel id.
    /// </summary>
    [ProtoMember(2)] public ChatChannelType type;
}

/// <summary>One chat line.</summary>
[ProtoContract]
public sealed class MsgChatChannelMessage : IMessage
{
    /// <summary>Message index within the channel.</summary>
    [ProtoMember(1)] public long idx;
    [ProtoMember(2), DefaultValue("")] public string uid = "";
    [ProtoMember(3), DefaultValue("")] public string name = "";
    [ProtoMember(4), DefaultValue("")] public string face = "";
    [ProtoMember(5)] public int face_frame_id;
    [ProtoMember(6), DefaultValue("")] public string content = "";
    [ProtoMember(7)] public int timestamp;
    [ProtoMember(8), DefaultValue("")] public string guild_name = "";
    /// <summary>
    /// Assignments, including those made while deserializing, pass through Listed() before being
    /// stored. A member missing from the data never runs the setter and keeps the enum's zero
    /// value.
    /// </summary>
    [ProtoMember(9)] public GuildRole guild_role { get; set => field = value.Listed(); }
    [ProtoMember(10)] public bool is_ban_black_msg;
    [ProtoMember(11)] public int level;
}

/// <summary>A new chat line in a channel.</summary>
[ProtoContract]
public sealed class MsgChatChannelChanged : IMessage
{
    /// <summary>
    /// Needed beside the message to route it, since a chat line does not name its channel.
    /// </summary>
    [ProtoMember(1), DefaultValue("")] public string channel_id = "";
    [ProtoMember(2)] public ChatChannelType type;
    [ProtoMember(3)] public MsgChatChannelMessage? message;
}

/// <summary>The world channels.</summary>
[ProtoContract]
public sealed class MsgWorldChatChannelIdList : IMessage
{
    [ProtoMember(1)] public List<string> list = [];
}

/// <summary>The player's read position in one channel.</summary>
[ProtoContract]
public sealed class MsgUserChatChannelRecord : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string channel_id = "";
    [ProtoMember(2)] public ChatChannelType type;
    /// <summary>
    /// Uses the same long type as idx of a chat line, so the two compare without a cast.
    /// </summary>
    [ProtoMember(3)] public long readed_message_idx;
    [ProtoMember(4)] public long last_message_idx;
}

/// <summary>The player's chat ban.</summary>
[ProtoContract]
public sealed class MsgUserChatBan : IMessage
{
    [ProtoMember(1)] public ChatBanType type { get; set => field = value.Listed(); }
    /// <summary>
    /// Must be in seconds too, as ban_time is added to it: a start of 1000 with a ban_time of 600
    /// ends at 1600.
    /// </summary>
    [ProtoMember(2)] public int start_time;

    /// <summary>Length of the ban in seconds, counted from start_time.</summary>
    [ProtoMember(3)] public int ban_time;
}

/// <summary>Shielded words.</summary>
[ProtoContract]
public sealed class MsgShieldWordModelList : IMessage
{
    [ProtoMember(1)] public List<MsgShieldWordModel> list = [];
}

/// <summary>One shielded word.</summary>
[ProtoContract]
public sealed class MsgShieldWordModel : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string content = "";
    [ProtoMember(2)] public ShieldWordType type { get; set => field = value.Listed(); }
}

/// <summary>One word replacement.</summary>
[ProtoContract]
public sealed class MsgWordReplace : IMessage
{
    [ProtoMember(1)] public ReplaceType type { get; set => field = value.Listed(); }
    [ProtoMember(2), DefaultValue("")] public string word = "";
    [ProtoMember(3), DefaultValue("")] public string replace_word = "";
}

/// <summary>A translated chat line.</summary>
[ProtoContract]
public sealed class MsgTranslateTextResult : IMessage
{
    [ProtoMember(1)] public int resultCode;
    [ProtoMember(2), DefaultValue("")] public string translatedText = "";
}
