/*
 * Keeps players' cards in a dictionary by uid: OpenCheckUserDataDialog fetches and stores one,
 * GetUserData reads it back without a request, and destroying the component empties the store.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The public cards of players, as they were last fetched.</summary>
[SceneComponent(25)]
public sealed class CheckUserComponent : SceneComponent<CheckUserComponent>
{
    internal readonly Dictionary<string, MsgProvideData> _check_user_datas_dic = [];
}

public static class CheckUserComponentSystem
{
    /// <summary>Always asks the server. Null when the request fails.</summary>
    public static async Task<MsgProvideData?> OpenCheckUserDataDialog(this CheckUserComponent self, string uid)
    {
        var card = await ServerApi.Fetch<MsgProvideData>(ServerCommon.SERVER_API_CHECK_USER_BASIC_INFO, ("check_uid", uid));
        // A failed request leaves the earlier card in place, so GetUserData may still find one.
        if (card != null) self._check_user_datas_dic[uid] = card;
        return card;
    }

    /// <summary>
    /// Null until a fetch for this uid has succeeded.
    /// </summary>
    public static MsgProvideData? GetUserData(this CheckUserComponent self, string uid) =>
        self._check_user_datas_dic.GetValueOrDefault(uid);
}

public sealed class CheckUserComponentDestroySystem : DestroySystem<CheckUserComponent>
{
    protected override void Destroy(CheckUserComponent self) => self._check_user_datas_dic.Clear();
}
