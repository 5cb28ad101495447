/*
 * Mirrors the server's two blacklists and tells the rest of the client when they change. Each
 * request alters the local lists from the server's reply, and only then calls Announce, which
 * refreshes the chat's last line and publishes an event. The order matters, because the chat
 * filters its lines by asking InBlacklist and InBeBlacklist.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>Whom the player has blacklisted, and who has blacklisted him. The chat hides the lines of both.</summary>
[SceneComponent(24)]
public sealed class BlacklistComponent : SceneComponent<BlacklistComponent>, IAccountData
{
    /// <summary>
    /// Keyed by the uid of the blacklisted player. The other direction needs no details, so a set
    /// of uids is enough.
    /// </summary>
    public readonly Dictionary<string, MsgBlacklistModel> BlacklistMaps = [];
    public readonly HashSet<string> be_blacklist = [];

    public void Forget()
    {
        BlacklistMaps.Clear();
        be_blacklist.Clear();
    }
}

public static class BlacklistComponentSystem
{
    public static Task GetBlacklist(this BlacklistComponent self) =>
        Post<MsgBlacklistInfoResult>(LOBBY_SERVER_API__GET_BLACKLIST_INFO).Then(reply =>
        {
            self.ResetBlacklist(reply.blacklists);
            self.ResetBeBlacklist(reply.be_blacklist);
            Announce(new GetBlacklistInfoEvent());
        });

    /// <param name="action">Runs in place of the request if the list is full.</param>
    public static async Task AddToBlacklist(this BlacklistComponent self, string uid_blacklist, Action? action = null)
    {
        // Checked against the local count. With a maximum of 50, the 50th player can still be
        // added and the 51st is refused without a request.
        if (self.BlacklistMaps.Count >= GameConst.Blacklist_Max_Count)
        {
            action?.Invoke();
            return;
        }
        await Post<MsgAddToBlacklistResult>(LOBBY_SERVER_API__ADD_TO_BLACKLIST, ("uid_blacklist", uid_blacklist)).Then(reply =>
        {
            // Despite its plural name, this field carries a single entry, which joins the ones
            // already stored.
            self.AddToBlackList(reply.blacklists);
            // What the blacklisted player had pending, friend requests and room invitations, is
            // dropped along with him.
            FriendComponent.Instance.DropRequests(uid_blacklist);
            RoomInviteComponent.Instance.RemoveRoomInvite(uid_blacklist);
            Announce(new AddToBlacklistEvent());
        });
    }

    public static Task ReleaseFromBlacklist(this BlacklistComponent self, string uid_blacklist) =>
        Post<MsgReleaseFromBlacklistResult>(LOBBY_SERVER_API__RELEASE_FROM_BLACKLIST, ("uid_blacklist", uid_blacklist)).Then(reply =>
        {
            // Removes the uid that the reply names, not the one that was passed in.
            self.RemoveFromBlacklist(reply.uid_blacklist);
            Announce(new ReleaseFromBlacklistEvent());
        });

    public static bool InBlacklist(this BlacklistComponent self, string uid) => self.BlacklistMaps.ContainsKey(uid);
    public static bool InBeBlacklist(this BlacklistComponent self, string uid) => self.be_blacklist.Contains(uid);

    internal static void ResetBlacklist(this BlacklistComponent self, List<MsgBlacklistModel> blacklists)
    {
        self.BlacklistMaps.Clear();
        // Two entries with the same uid leave only the later one.
        blacklists.ForEach(self.AddToBlackList);
    }

    internal static void ResetBeBlacklist(this BlacklistComponent self, List<string> be_blacklist)
    {
        // The parameter hides the field's name, so "self." is what makes this the stored set.
        self.be_blacklist.Clear();
        self.be_blacklist.UnionWith(be_blacklist);
    }

    private static void AddToBlackList(this BlacklistComponent self, MsgBlacklistModel? model)
    {
        // An entry without user info has no uid to be stored under and is passed over.
        if (model?.user_info is { } user) self.BlacklistMaps[user.uid] = model;
    }

    private static void RemoveFromBlacklist(this BlacklistComponent self, string uid) => self.BlacklistMaps.Remove(uid);

    /// <summary>
    /// Neither task is awaited, so callers don't wait for listeners or for the chat. Call it only
    /// after the lists have changed.
    /// </summary>
    private static void Announce<T>(T change) where T : struct
    {
        ChatComponent.Instance.RefreshLastChat().ForgetLog();
        EventSystem.Instance.Publish(change).ForgetLog();
    }
}

public sealed class BlacklistComponentDestroySystem : DestroySystem<BlacklistComponent>
{
    protected override void Destroy(BlacklistComponent self) => self.Forget();
}
