/*
 * Sends friend and blacklist requests through Try, which hands back the result code and, on a
 * refusal, asserts that the sender's document is unchanged.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>Two more players, and the requests that bring players together or keep them apart.</summary>
public abstract class SocialRules : ServerRules
{
    /// <summary>
    /// Signs in on first use, so a test that never mentions her runs without her account.
    /// </summary>
    protected ScriptedPlayer Ann => field ??= Server.SignIn("ann");
    protected ScriptedPlayer Bob => field ??= Server.SignIn("bob");

    protected static ResultCode Ask(ScriptedPlayer player, ScriptedPlayer other) =>
        player.Try(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = other.Uid });

    protected static ResultCode Agree(ScriptedPlayer player, ScriptedPlayer other) =>
        player.Try(LOBBY_SERVER_API__AGREE_TO_BE_FRIEND, new { uid_friend = other.Uid });

    protected static ResultCode Block(ScriptedPlayer player, ScriptedPlayer other) =>
        player.Try(LOBBY_SERVER_API__ADD_TO_BLACKLIST, new { uid_blacklist = other.Uid });

    /// <summary>
    /// The tuple is evaluated left to right: the request goes out before the other player, with
    /// roles swapped, agrees.
    /// </summary>
    protected static void Befriend(ScriptedPlayer player, ScriptedPlayer other) =>
        Assert.Equal((ResultCode.Success, ResultCode.Success), (Ask(player, other), Agree(other, player)));
}
