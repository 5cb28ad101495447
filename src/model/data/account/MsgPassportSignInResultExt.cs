using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Which server to log into, and the groups and rows of the server list.</summary>
public static class MsgPassportSignInResultExt
{
    /// <summary>The group of the servers on which the player has a character.</summary>
    public const int OwnGroup = 0;

    private const int FirstEntry = 1;

    public static int GetLastEntryId(this MsgPassportSignInResult result) =>
        result.passport is { last_entry_id: not 0 and var last } ? last : result.GetRecommendEntryId();

    /// <summary>A new server before a hot one, then the one that opened last.</summary>
    public static int GetRecommendEntryId(this MsgPassportSignInResult result) => result.entry_list
        .Where(entry => entry.CanEnter())
        .MaxBy(entry => (entry.GetServerState() == ServerState.New, entry.open_time))?.entry_id ?? FirstEntry;

    /// <summary>Fills the lookups that the queries below use.</summary>
    public static void InitData(this MsgPassportSignInResult result)
    {
        result.visitied_entry_dic.Clear();
        result.entry_dic.Clear();
        foreach (var user in result.visitied_entiry_list) result.visitied_entry_dic[user.entry_id] = user;
        foreach (var entry in result.entry_list) result.entry_dic[entry.entry_id] = entry;
    }

    public static MsgPassportUser? GetPassPortUser(this MsgPassportSignInResult result, int entry_id) =>
        result.visitied_entry_dic.GetValueOrDefault(entry_id);

    public static string GetEntryName(this MsgPassportSignInResult result, int entry_id) =>
        result.entry_dic.GetValueOrDefault(entry_id)?.entry_name ?? "";

    public static int GetEntryServerId(this MsgPassportSignInResult result, int entry_id) =>
        result.entry_dic.GetValueOrDefault(entry_id)?.server_id ?? 0;

    public static List<int>? GetGroupList(this MsgPassportSignInResult result) => result.entry_list.Count == 0
        ? null
        : [.. result.entry_list.Where(entry => entry.CanEnter()).Select(entry => entry.group_id).Prepend(OwnGroup).Distinct().Order()];

    public static List<MsgEntry>? GetVisitedServerList(this MsgPassportSignInResult result) =>
        result.entry_list.Count == 0 || result.visitied_entiry_list.Count == 0
            ? null
            : [.. result.visitied_entiry_list.Select(user => result.entry_dic.GetValueOrDefault(user.entry_id)).OfType<MsgEntry>()];

    /// <summary>A group's open servers, the newest first; of the player's own the current one first, then those played last.</summary>
    public static List<MsgEntry>? GetServerList(this MsgPassportSignInResult result, int group_id)
    {
        if (result.entry_list.Count == 0) return null;
        if (group_id != OwnGroup)
            return result.entry_list.Where(entry => entry.group_id == group_id && entry.CanEnter())
                .OrderByDescending(entry => entry.open_time).ToList();

        var current = PassportComponent.Instance.login_entry_id;
        return result.GetVisitedServerList()
            ?.OrderByDescending(entry => (entry.entry_id == current, result.GetPassPortUser(entry.entry_id)?.GetLastOfflineTime()))
            .ToList();
    }
}
