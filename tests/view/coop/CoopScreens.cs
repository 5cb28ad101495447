/*
 * Gives the co-op tests their ways in: unlocking the adventures and opening their page, creating a
 * room by taps, and scripted players who join in or invite. Partner is created at its first use,
 * so a test that doesn't touch it runs without him.
 */
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>The way from home to the adventure, and a scripted partner who may go there too.</summary>
public abstract class CoopScreens : SocialScreens
{
    protected const int Forest = 1, Volcano = 2;

    protected ScriptedPlayer Partner => field ??= Adventurer("Mika");

    /// <summary>
    /// Me.Set takes the amount from count; the tests pass 0 to Me.Count, where just the kind
    /// matters.
    /// </summary>
    protected static ThingTicketParam Tickets(int count) => new(Forest, count);

    protected ScriptedPlayer Adventurer(string name)
    {
        var player = Meet(name);
        player.UnlockAdventures();
        return player;
    }

    protected UIEndlessAdventurePage Adventure()
    {
        Me.UnlockAdventures();
        return Enter<UIEndlessAdventurePage>("btn_EndlessAdventure");
    }

    protected static UIRoomWindow CreateRoom(UIEndlessAdventurePage page) =>
        TapToOpen<UIRoomWindow>(TapToOpen<UICreateRoomWindow>(page, "Btn_Invite"), "btn_Create");

    protected int Invite(ScriptedPlayer owner, int adventure)
    {
        var room_id = owner.CreateRoom(adventure);
        owner.Post(SERVER_API_ROOM_INVITE, new { room_id, target_uids = Me.Uid });
        Sync();
        return room_id;
    }
}
