using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The way from home to the adventure, and a scripted partner who may go there too.</summary>
public abstract class CoopScreens : SocialScreens
{
    protected const int Forest = 1, Volcano = 2;

    protected ScriptedPlayer Partner => field ??= Adventurer("Mika");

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

    /// <summary>Taps, and returns the window that this opens once it stands still.</summary>
    protected static T Follow<T>(Entity from, string key, int index = 0) where T : Entity
    {
        Tap(from, key, index);
        var window = Opened<T>();
        Play(0.5);
        return window;
    }

    protected static UIRoomWindow CreateRoom(UIEndlessAdventurePage page) =>
        Follow<UIRoomWindow>(Follow<UICreateRoomWindow>(page, "Btn_Invite"), "btn_Create");

    protected void Break(string path) => Network.Answers[path] = _ => throw new HttpRequestException("Connection reset");
}
