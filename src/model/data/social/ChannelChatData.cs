namespace Zanpari.Model;

/// <summary>One chat line. On the wire its text is the digit of its <see cref="Model.ChatContentType"/>, then the body.</summary>
public sealed class ChannelChatData : IComparable<ChannelChatData>
{
    /// <summary>The server's number of the line, from 1. A message without content leaves it at 0.</summary>
    public readonly long Idx;
    public readonly string Uid = "";
    public string Name = "", Face = "";
    public int face_frame_id, Level;
    public readonly GuildRole Guild_Role;

    /// <summary>The body. That of a call for players is "adventure|room|level".</summary>
    public string Content = "";
    public readonly ChatContentType ChatContentType;
    public readonly int Time, Emote_Index;
    public bool Had_Translate;

    public ChannelChatData(MsgChatChannelMessage? msg)
    {
        if (string.IsNullOrEmpty(msg?.content)) return;
        Idx = msg.idx;
        Uid = msg.uid;
        Name = msg.name;
        Face = msg.face;
        face_frame_id = msg.face_frame_id;
        Level = msg.level;
        Guild_Role = msg.guild_role;
        Content = msg.content;
        Time = msg.timestamp;
        if (!char.IsAsciiDigit(Content[0])) return;

        ChatContentType = (ChatContentType)(Content[0] - '0');
        Content = Content[1..];
        if (ChatContentType == ChatContentType.FACE && int.TryParse(Content, out var emote)) Emote_Index = emote;
        if (ChatContentType == ChatContentType.SYSTEM_MESSAGE) Content = Content.Text();
    }

    public int CompareTo(ChannelChatData? other) => other == null ? 0 : Idx.CompareTo(other.Idx);

    public bool IsSelf() => Uid == UserComponent.Instance.user.uid;

    public void AddTranslate(string translate)
    {
        if (!Had_Translate)
        {
            Content = $"{Content}\n\n{translate}";
            Had_Translate = true;
        }
    }
}
