/*
 * Reports the player's role and the analytics and attribution events through the same Bridge as
 * the rest of U8SDKManager. PostEvent gathers the role from the signed-in user and passport, and
 * the PostEventType picks the bridge call. The other reports go out only while IsRelaying holds,
 * and all of them pass null for the callback, so no answer is read.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The kinds of role report.</summary>
public enum PostEventType
{
    CREATE_ROLE = 1,
    LOGIN_ROLE = 2,
    CHANGE_ROLE = 3,
}

public static partial class U8SDKManager
{
    /// <summary>Opens the relays of analytics and attribution. No edition does so far.</summary>
    public static bool _is_u8_open;

    private static bool IsRelaying => _is_u8_open && !Define.IsDevelopmentBuild;

    /// <summary>Reports the player's role, except in debug builds.</summary>
    public static void PostEvent(PostEventType type)
    {
        // Comes before SignedIn is read, so a debug build needs no signed-in user here.
        if (Define.IsDevelopmentBuild) return;
        var user = SignedIn.user;
        var passport = SignedIn.passport;
        var server_id = $"{passport.GetServerId()}";
        // The server id serves twice, as serverId and as location.
        var role =
            new PostRoleData(server_id, passport.GetServerName(), user.uid, user.name, $"{user.level}", $"{user.create_time}", server_id);
        // A value outside the three kinds sends nothing.
        if (type == PostEventType.CREATE_ROLE) Bridge.CreateRole(role, null);
        else if (type == PostEventType.LOGIN_ROLE) Bridge.LoginRole(role, null);
        else if (type == PostEventType.CHANGE_ROLE) Bridge.ChangeRole(role, null);
    }

    public static void PostTAUser(object properties)
    {
        if (IsRelaying) Bridge.SsUserSet(new { type = 1, properties }, null);
    }

    public static void PostTAEvent(string eventName, object? properties = null)
    {
        if (IsRelaying) Bridge.SsReport(new { eventName, properties }, null);
    }

    /// <summary>An event for the partner's attribution report.</summary>
    public static void PostOmrexEvent(string eventName, object properties)
    {
        if (IsRelaying) Bridge.OmrexReport(new { eventName, properties }, null);
    }

    private sealed record PostRoleData(
        string serverId, string serverName, string roleId, string roleName, string roleLevel, string roleCreateTime, string location);
}
