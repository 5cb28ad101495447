/*
 * Holds a player's flags for the subscription and favourite rewards, and pays each reward once.
 * Get returns the stored flags themselves, so what Start and Claim change through it is kept in
 * the player's section. The two claim endpoints differ only in the flag, reason and reward that
 * they pass to Claim.
 */
namespace Zanpari.Server;

/// <summary>The mini-game edition's rewards for subscribing to its messages and for adding it to the favourites.</summary>
[Section("subscriptions")]
public sealed class Subscriptions
{
    public MsgUserSubCollet flags = new();

    [Endpoint(ServerCommon.SERVER_API_GET_WX_SUB_COLLET_INFO)]
    public static MsgUserSubCollet Get(Player player) => player.Get<Subscriptions>().flags;

    [Endpoint(ServerCommon.SERVER_API_START_WX_FRIST_SUB)]
    public static MsgUserSubCollet Start(Player player)
    {
        Get(player).is_frist_sub = true;
        return Get(player);
    }

    /// <summary>
    /// The flag goes by reference, so that Claim sets the field in the stored object and not a
    /// local copy.
    /// </summary>
    [Endpoint(ServerCommon.SERVER_API_GET_WX_SUB_REWARD)]
    public static MsgUserSubCollet ClaimForSubscribing(Player player) =>
        Claim(player, ref Get(player).is_sub_reward, ReasonId.WX_SUB_REWARD, GlobalConfigCategory.Single.wx_sub_reward);

    [Endpoint(ServerCommon.SERVER_API_GET_WX_COLLET_REWARD)]
    public static MsgUserSubCollet ClaimForFavourite(Player player) =>
        Claim(player, ref Get(player).is_collet_reward, ReasonId.WX_COLLET_REWARD, GlobalConfigCategory.Single.wx_collet_reward);

    /// <summary>This server sends no platform messages, so it needn't remember who wants which.</summary>
    [Endpoint(ServerCommon.SERVER_API_ADD_WX_SUBSCRIBE), Endpoint(ServerCommon.SERVER_API_REMOVE_WX_SUBSCRIBE)]
    public static void Change(Player player) { }

    /// <summary>
    /// The flag is checked and set before the grant, so a second claim is refused. The answer is
    /// read afterwards and shows the flag as set.
    /// </summary>
    private static MsgUserSubCollet Claim(Player player, ref bool is_claimed, ReasonId reason, ThingParam[] reward)
    {
        if (is_claimed) throw Refuse.Claimed();
        is_claimed = true;
        player.Grant(reason, reward);
        return Get(player);
    }
}
