/*
 * Carries out the players' commands on this client. CommandComponentAwakeSystem creates one
 * instance of each class marked here and files it under the type in its attribute, by which
 * CommandComponent.Execute finds it again. The base class narrows the command and passes it to
 * Run, which leaves the work to the player, the room or the dungeon. One instance serves both
 * sides and later rooms too, so the handlers keep no state.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Turns one kind of command into its rule. The rules check their own conditions, so a stale command changes nothing.</summary>
public abstract class ACommandHandler<T> : ICommandHandler where T : ICommand
{
    public void Execute(Player player, ICommand command)
    {
        // The attribute's type has chosen this handler, but T decides here: both must name the
        // same class. If they differ, the command is passed over without an error.
        if (command is T own) Run(player, own);
    }

    protected abstract void Run(Player player, T command);

    /// <summary>
    /// The cell that a command means on this client, or none if it isn't the sender's. A human partner names cells as their own client
    /// shows them, with their side below; the computer plays on this client and names them as they are.
    /// </summary>
    protected static Vector2Int? OwnCell(Player player, Vector2Int cell)
    {
        // PlayerCell2Mirror turns the partner's cell into this client's, and its bool stands in
        // for the OwnsCell test. On false the null makes the caller do nothing.
        if (player.is_mirror && !player.info.is_ai)
            return Room.Instance.map_data.PlayerCell2Mirror(cell, out var mirrored) ? mirrored : null;
        // A computer on the mirror side comes here too: its cell is already in this client's terms
        // and must not be translated.
        return player.OwnsCell(cell) ? cell : null;
    }
}

[CmdHandler(typeof(SummonCommand))]
public sealed class SummonCommand_Handler : ACommandHandler<SummonCommand>
{
    protected override void Run(Player player, SummonCommand command) => player.SummonHero();
}

[CmdHandler(typeof(SellCommand))]
public sealed class SellCommand_Handler : ACommandHandler<SellCommand>
{
    protected override void Run(Player player, SellCommand command) => player._SellHero(command.unit_idx);
}

[CmdHandler(typeof(SwapCommand))]
public sealed class SwapCommand_Handler : ACommandHandler<SwapCommand>
{
    protected override void Run(Player player, SwapCommand command)
    {
        // SwapCell_Send checks nothing, so ownership is settled here. One cell that isn't the
        // player's drops the whole swap.
        if (OwnCell(player, command.from_cell) is { } from && OwnCell(player, command.to_cell) is { } to)
            HeroSwapperComponent.Instance.Swap(from, to);
    }
}

[CmdHandler(typeof(MergeCommand))]
public sealed class MergeCommand_Handler : ACommandHandler<MergeCommand>
{
    protected override void Run(Player player, MergeCommand command)
    {
        if (OwnCell(player, command.cell) is { } cell) player.MergeHero(cell);
    }
}

[CmdHandler(typeof(MythicMergeCommand))]
public sealed class MythicMergeCommand_Handler : ACommandHandler<MythicMergeCommand>
{
    protected override void Run(Player player, MythicMergeCommand command) => player.MythicMergeHero(command.config_id);
}

[CmdHandler(typeof(GambleCommand))]
public sealed class GambleCommand_Handler : ACommandHandler<GambleCommand>
{
    protected override void Run(Player player, GambleCommand command) => player.Gamble(command.rare);
}

[CmdHandler(typeof(EnhanceCommand))]
public sealed class EnhanceCommand_Handler : ACommandHandler<EnhanceCommand>
{
    protected override void Run(Player player, EnhanceCommand command) => player.Enhance(command.type);
}

[CmdHandler(typeof(EnhanceSummonCommand))]
public sealed class EnhanceSummonCommand_Handler : ACommandHandler<EnhanceSummonCommand>
{
    protected override void Run(Player player, EnhanceSummonCommand command) => player.EnhanceSummon();
}

[CmdHandler(typeof(SelectCardCommand))]
public sealed class SelectCardCommand_Handler : ACommandHandler<SelectCardCommand>
{
    protected override void Run(Player player, SelectCardCommand command) => player.SelectCard(command.index);
}

[CmdHandler(typeof(SpecialHeroUpgradeCommand))]
public sealed class SpecialHeroUpgrade_Command_Handler : ACommandHandler<SpecialHeroUpgradeCommand>
{
    protected override void Run(Player player, SpecialHeroUpgradeCommand command) => player.SpecialHeroUpgrade(command.unit_idx);
}

[CmdHandler(typeof(SpeedUpCommand))]
public sealed class SpeedUpCommand_Handler : ACommandHandler<SpeedUpCommand>
{
    /// <summary>
    /// The speed is set on the room's adapter, so the player plays no part and either side's
    /// command counts for the room.
    /// </summary>
    protected override void Run(Player player, SpeedUpCommand command) => Room.Instance.adapter.SpeedUp(command.speed_up);
}

[CmdHandler(typeof(GMSpwanCommand))]
public sealed class GMSpwanCommand_Handler : ACommandHandler<GMSpwanCommand>
{
    protected override void Run(Player player, GMSpwanCommand command)
    {
        // Anybody can put this into a frame, and the hero is free.
        if (!Define.IsDevelopmentBuild) return;
        UnitFactory.CreateHero(new HeroInfo(command.cfg_id, command.star, 0, command.level, false), player, null, false);
    }
}

[CmdHandler(typeof(MoveIntoCommand))]
public sealed class MoveIntoCommand_Handler : ACommandHandler<MoveIntoCommand>
{
    protected override void Run(Player player, MoveIntoCommand command)
    {
        // MoveInto picks the slot afresh, since the slots may have changed after the sender's
        // check. It takes the side from the hero on the cell, so ownership must be settled first.
        if (OwnCell(player, command.cell) is { } cell) InGameDungeonComponent.Instance?.MoveInto(cell);
    }
}

[CmdHandler(typeof(MoveOutCommand))]
public sealed class MoveOutCommand_Handler : ACommandHandler<MoveOutCommand>
{
    /// <summary>
    /// A slot is named by side and index, not by cell, so nothing is translated. An index outside 0
    /// to 2 moves nothing.
    /// </summary>
    protected override void Run(Player player, MoveOutCommand command) =>
        InGameDungeonComponent.Instance?.MoveOut(player.is_mirror, command.index, true);
}

[CmdHandler(typeof(MoveOutAllCommand))]
public sealed class MoveOutAllCommand_Handler : ACommandHandler<MoveOutAllCommand>
{
    /// <summary>
    /// MoveAllOut publishes a single InGameMoveOut at the end, even if no hero found a cell.
    /// </summary>
    protected override void Run(Player player, MoveOutAllCommand command) => InGameDungeonComponent.Instance?.MoveAllOut(player.is_mirror);
}
