namespace Zanpari.EventType;

/// <summary>A player's phrase is due, in this client's language.</summary>
public readonly record struct ShowChatMsg(bool is_mirror, string content);
