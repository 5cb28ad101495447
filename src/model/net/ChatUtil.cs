/*
 * Builds chat channel ids and takes them apart again; the two-part ones are joined by a bar. World
 * channels count from 0 inside the id, so both the bare word and "world0" are shown as 1, and
 * "world1" as 2.
 */
namespace Zanpari.Model;

/// <summary>The ids of chat channels.</summary>
public static class ChatUtil
{
    public const string WORLD = "world";
    public const string SYSTEM = "system";
    public const string RED = "red";
    public const string BLUE = "blue";
    public const string SERVER_KEY = "SERVER_CHAT_";
    public const string Recruit = "Recruit";

    public static string GetServerChannelId(string server_id) => SERVER_KEY + server_id;
    public static string GetChannelId_Lang(LanguageType lang, int idx) => $"{lang}|{idx}";

    /// <summary>
    /// Accepts the language in any letter case. A bad language leaves EN and 0, while a bad number
    /// keeps the parsed language, so use the results only on true.
    /// </summary>
    public static bool UnpackChannelId_Lang(string channel_id, out LanguageType language, out int idx)
    {
        language = LanguageType.EN;
        idx = 0;
        if (channel_id.Split('|') is not [var name, var number] || !Enum.TryParse(name, true, out LanguageType named)) return false;
        language = named;
        return int.TryParse(number, out idx);
    }

    /// <summary>The same for both players.</summary>
    public static string GetChannelId_P2P(string uid_1, string uid_2) =>
        string.CompareOrdinal(uid_1, uid_2) > 0 ? $"{uid_1}|{uid_2}" : $"{uid_2}|{uid_1}";

    /// <summary>
    /// Tests only for two parts, which a language channel has as well, so know the channel type
    /// beforehand.
    /// </summary>
    public static bool UnpackChannelId_P2P(string channel_id, out string[] uids) => (uids = channel_id.Split('|')).Length == 2;

    /// <summary>The number that players see, from 1.</summary>
    public static int GetWorldChannelIndex(string channel_id) =>
        channel_id.Replace(WORLD, "") is { Length: > 0 } number ? int.Parse(number) + 1 : 1;

    public static string GetRedDotGroup(ChatChannelType channel_type) =>
        channel_type is ChatChannelType.World or ChatChannelType.Language ? BLUE : RED;
}
