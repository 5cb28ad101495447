/*
 * Requests for share and invite rewards and for the mini-game edition's subscriptions. In both
 * classes a private Update posts the request and refreshes the component from the reply, while
 * Send serves endpoints that return only a code. They treat failures differently:
 * ShareInviteCommand reports a result code, whereas Update in WXPushCommand throws.
 */
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>The rewards for sharing and inviting. Every reply holds the whole state.</summary>
public static class ShareInviteCommand
{
    public static Task RequestShareinviteInfo() => Update(SERVER_API_GET_SHARE_INVITE_INFO);
    public static Task GetShareinviteReward(int id) => Update(SERVER_API_GET_SHARE_INVITE_REWARD, ("id", id));
    public static Task<bool> GetShareinviteDayReward() => Update(SERVER_API_GET_SHARE_INVITE_DAY_REWARD).Succeeded();
    /// <summary>
    /// Leaves the stored state as it is; RequestShareinviteInfo has to be called to see the new
    /// invitation.
    /// </summary>
    public static Task TestAddInviteId(string invite_uid) => Send(SERVER_API_TEST_ADD_INVITE, ("invite_uid", invite_uid));

    private static Task<ResultCode> Update(string path, params (string, object?)[] fields) =>
        Post<MsgUserShareInvite>(path, fields).Then(reply => ShareInviteComponent.Instance.RefreshShareInvite(reply));
}

/// <summary>The mini-game edition's subscriptions, favourites and voice switch.</summary>
public static class WXPushCommand
{
    public static async Task CheckInitialize()
    {
        if (WXSubColletComponent.Instance.initialize) return;
        await GetSubColletInfo();
        // Reached only if the request succeeded, as a failure has thrown by then. The flag thus
        // stays down and the next call tries again.
        WXSubColletComponent.Instance.initialize = true;
    }

    public static Task GetSubColletInfo() => Update(SERVER_API_GET_WX_SUB_COLLET_INFO);
    public static Task StartFristSub() => Update(SERVER_API_START_WX_FRIST_SUB);
    public static Task GetSubReward() => Update(SERVER_API_GET_WX_SUB_REWARD);
    public static Task GetColletReward() => Update(SERVER_API_GET_WX_COLLET_REWARD);
    /// <summary>
    /// Unlike the requests above, a failure doesn't throw here, and the plain Task hides the code
    /// from the caller.
    /// </summary>
    public static Task AddWXSubscribe(string template_id) => Send(SERVER_API_ADD_WX_SUBSCRIBE, ("template_id", template_id));
    public static Task RemovwWXSubscribe(string template_id) => Send(SERVER_API_REMOVE_WX_SUBSCRIBE, ("template_id", template_id));

    public static Task SendOtherWXVoice(string other_play_uid, bool is_close) =>
        Send(SERVER_API_CHANGE_WX_VOICE_STATE, ("other_play_uid", other_play_uid), ("is_close", is_close));

    // These operations return nothing, so a failure stops their callers with an exception.
    private static async Task Update(string path)
    {
        var response = await Post<MsgUserSubCollet>(path);
        // Must stand before the refresh, which would otherwise be given the data of a failed
        // response.
        if (!response.is_success) throw new ResultCodeException(response.code, response.error_msg);
        WXSubColletComponent.Instance.RefreshInfo(response.data);
    }
}
