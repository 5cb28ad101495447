/*
 * Gives tests that involve other players their shared steps: signing a second account in, making
 * friends, chatting, opening a window from the home page and reading one text from each row of a
 * window.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>The home page with all its entries, and other players to meet.</summary>
public abstract class SocialScreens : RealGame
{
    protected ScriptedPlayer Ann => field ??= Meet("Ann");

    /// <summary>
    /// The passport is made of the name's UTF-8 bytes in hex, so a name leads to the same passport
    /// on each call: "Ann" gives passport416E6E.
    /// </summary>
    protected ScriptedPlayer Meet(string name)
    {
        var player = Server.SignIn($"passport{Convert.ToHexString(System.Text.Encoding.UTF8.GetBytes(name))}");
        player.Edit(other => other.Profile.name = name);
        return player;
    }

    protected UIHomePage Home()
    {
        Me.SetBattleCount(20);
        SignIn();
        Play(2);
        return Opened<UIHomePage>();
    }

    protected T Enter<T>(string entry) where T : Entity => TapToOpen<T>(Home(), entry);

    protected void Befriend(ScriptedPlayer player)
    {
        var me = Server.SignIn(Passport);
        // Both sides have to act: the own account asks first, then the other player agrees to that
        // request, each naming the uid of the other.
        me.Post(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = player.Uid });
        player.Post(LOBBY_SERVER_API__AGREE_TO_BE_FRIEND, new { uid_friend = Me.Uid });
    }

    protected void Says(ScriptedPlayer player, string text, bool to_me = false)
    {
        var (type, channel_id) = to_me ? ("P2P", $"{player.Uid}|{Me.Uid}") : ("World", "world");
        player.Post(SERVER_API_CHAT_MESSAGE_SEND, new { type, channel_id, message = $"1{text}" });
        Server.Skip(seconds: 3);
    }

    protected static List<string> Texts<TRow>(Entity window, string key) where TRow : Entity =>
        Rows<TRow>(window).ConvertAll(row => TextOf(row, key));
}
