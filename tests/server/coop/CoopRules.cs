namespace Zanpari.Server.Tests;

public abstract class CoopRules : ServerRules
{
    protected ScriptedPlayer Ann => field ??= Server.SignInPartner("ann");
    protected ScriptedPlayer Bob => field ??= Server.SignInPartner("bob");
    protected ScriptedPlayer Eve => field ??= Server.SignInPartner("eve");

    /// <summary>So many tickets to the first adventure.</summary>
    protected static ThingParam Tickets(int count = 0) => AdventureConfigCategory.Instance.Get(1)!.cost[0].Clone(count);

    protected static void Block(ScriptedPlayer player, ScriptedPlayer other) =>
        player.Post(ServerCommon.LOBBY_SERVER_API__ADD_TO_BLACKLIST, new { uid_blacklist = other.Uid });

    /// <summary>Ann's room with Bob in it, prepared.</summary>
    protected int FullRoom()
    {
        var room = Ann.CreateRoom();
        Bob.JoinRoom(room);
        Bob.Prepare(room);
        return room;
    }

    /// <summary>Their seats in a battle that waits for them.</summary>
    protected (ScriptedSeat Ann, ScriptedSeat Bob) Battle()
    {
        Ann.StartRoom(FullRoom());
        return (Ann.TakeSeat(), Bob.TakeSeat());
    }
}
