using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public static class UIFriendHelper
{
    /// <summary>Asks a player to be a friend, and says what has come of it: the button may be in any window.</summary>
    public static async Task RequestToBeFriend(string? uid)
    {
        if (string.IsNullOrEmpty(uid)) return;
        if (BlacklistComponent.Instance.InBlacklist(uid))
        {
            UIUtils.AutoAlert(LocalizeKey.BLACKLIST_CANNOT_REQUEST_FRIEND);
            return;
        }
        var code = await FriendComponent.Instance.RequestToBeFriend(uid);
        if (code == ResultCode.Success) UIUtils.AutoAlert(LocalizeKey.FRIEND_REQUEST_HAS_SEND);
        if (code == ResultCode.FRIEND_BE_REQUEST_MAX) UIUtils.AutoAlert(LocalizeKey.FRIEND_BE_REQUEST_MAX);
        if (code == ResultCode.CANNOT_REQUEST_FRIEND_IN_BLACKLIST) UIUtils.AutoAlert(LocalizeKey.CANNOT_REQUEST_FRIEND_IN_BLACKLIST);
    }
}
