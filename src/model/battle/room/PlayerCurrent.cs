using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>This client's own side of the battle. For the view only: a rule that asks for it splits a co-op battle.</summary>
public static class PlayerCurrent
{
    /// <summary>Of the latest room, also when that has ended; null before the first.</summary>
    public static Player player { get; private set; }

    [EventOrder(20)]
    public sealed class RoomCreate_SetPlayer : AEvent<RoomCreate>
    {
        protected override Task Run(RoomCreate args)
        {
            player = args.room.players.FindLast(side => !side.is_mirror) ?? player;
            return Task.CompletedTask;
        }
    }
}
