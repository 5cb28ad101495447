using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The state of a server entry at the present time.</summary>
public static class MsgEntryExt
{
    public static bool CanEnter(this MsgEntry entry) => !entry.IsStop() && TimeUtil.Now() >= entry.open_time;

    public static bool IsStop(this MsgEntry entry) => entry.server_state == (int)ServerState.Stop;

    /// <summary>The state that is shown: a new server turns hot after a while.</summary>
    public static ServerState GetServerState(this MsgEntry entry)
    {
        var state = (ServerState)entry.server_state;
        if (state is ServerState.Stop or ServerState.Hot) return state;
        if (state == ServerState.New) return entry.show_new_time >= TimeUtil.Now() ? ServerState.New : ServerState.Hot;
        Log.Error("GetServerState error, server_id = {0}, server_type = {1}", entry.server_id, entry.server_state);
        return ServerState.Hot;
    }
}

public static class MsgPassportStopExt
{
    /// <summary>Whether the ban is in force.</summary>
    public static bool IfStop(this MsgPassportStop stop) => stop.start_time < TimeUtil.Now() && TimeUtil.Now() < stop.end_time;
}

/// <summary>A character in the server list. For the signed-in one the live data is newer than the list's.</summary>
public static class MsgPassportUserExt
{
    public static int GetLastOfflineTime(this MsgPassportUser user) =>
        IsSignedIn(user) ? TimeUtil.Now() : Math.Max(user.last_offline_time, user.last_login_time);

    public static int GetLevel(this MsgPassportUser user) => Live(user)?.level ?? user.level;

    public static string GetName(this MsgPassportUser user) => Live(user)?.name ?? user.name ?? "";

    private static MsgUser? Live(MsgPassportUser user) => IsSignedIn(user) ? UserComponent.Instance?.user : null;

    private static bool IsSignedIn(MsgPassportUser user)
    {
        var passport = PassportComponent.Instance;
        return user.entry_id == passport.login_entry_id && user.uid == passport.uid;
    }
}
