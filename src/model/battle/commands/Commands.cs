using System.Runtime.CompilerServices;
using MemoryPack;

namespace Zanpari.Model;

/// <summary>The kinds of command. The values are their tags on the wire.</summary>
public enum CmdMsgID
{
    Summon = 0,
    Sell = 1,
    Swap = 2,
    Merge = 4,
    MythicMerge = 5,
    Gamble = 6,
    Enhance = 7,
    EnhanceSummon = 8,
    SelectCard = 9,
    SpecialHeroUpgrade = 10,
    SpeedUp = 11,
    GMSpawn = 12,
    MoveIntoDungeon = 13,
    MoveOutDungeon = 14,
    MoveOutAllDungeon = 15,
}

/// <summary>
/// What a player does in a battle. It changes nothing until a frame executes it, on both clients alike. Cells are those that the sender
/// sees. The order of the members is the wire format.
/// </summary>
[MemoryPackable]
[MemoryPackUnion((ushort)CmdMsgID.Summon, typeof(SummonCommand))]
[MemoryPackUnion((ushort)CmdMsgID.Sell, typeof(SellCommand))]
[MemoryPackUnion((ushort)CmdMsgID.Swap, typeof(SwapCommand))]
[MemoryPackUnion((ushort)CmdMsgID.Merge, typeof(MergeCommand))]
[MemoryPackUnion((ushort)CmdMsgID.MythicMerge, typeof(MythicMergeCommand))]
[MemoryPackUnion((ushort)CmdMsgID.Gamble, typeof(GambleCommand))]
[MemoryPackUnion((ushort)CmdMsgID.Enhance, typeof(EnhanceCommand))]
[MemoryPackUnion((ushort)CmdMsgID.EnhanceSummon, typeof(EnhanceSummonCommand))]
[MemoryPackUnion((ushort)CmdMsgID.SelectCard, typeof(SelectCardCommand))]
[MemoryPackUnion((ushort)CmdMsgID.SpecialHeroUpgrade, typeof(SpecialHeroUpgradeCommand))]
[MemoryPackUnion((ushort)CmdMsgID.SpeedUp, typeof(SpeedUpCommand))]
[MemoryPackUnion((ushort)CmdMsgID.GMSpawn, typeof(GMSpwanCommand))]
[MemoryPackUnion((ushort)CmdMsgID.MoveIntoDungeon, typeof(MoveIntoCommand))]
[MemoryPackUnion((ushort)CmdMsgID.MoveOutDungeon, typeof(MoveOutCommand))]
[MemoryPackUnion((ushort)CmdMsgID.MoveOutAllDungeon, typeof(MoveOutAllCommand))]
public partial interface ICommand
{
    /// <summary>The sender's own number for it, by which it learns that the command has run.</summary>
    int idx { get; set; }
}

public abstract class CommandBase : ICommand
{
    public int idx { get; set; }
}

[MemoryPackable]
public sealed partial class SummonCommand : CommandBase;

[MemoryPackable]
public sealed partial class SellCommand : CommandBase
{
    public int unit_idx;
}

[MemoryPackable]
public sealed partial class SwapCommand : CommandBase
{
    public Vector2Int from_cell;
    public Vector2Int to_cell;
}

[MemoryPackable]
public sealed partial class MergeCommand : CommandBase
{
    public Vector2Int cell;
}

[MemoryPackable]
public sealed partial class MythicMergeCommand : CommandBase
{
    public int config_id;
}

[MemoryPackable]
public sealed partial class GambleCommand : CommandBase
{
    public UnitRare rare;
}

[MemoryPackable]
public sealed partial class EnhanceCommand(EnhanceType type) : CommandBase
{
    public EnhanceType type = type;
}

[MemoryPackable]
public sealed partial class EnhanceSummonCommand : CommandBase;

[MemoryPackable]
public sealed partial class SelectCardCommand(int index) : CommandBase
{
    public int index = index;
}

[MemoryPackable]
public sealed partial class SpecialHeroUpgradeCommand : CommandBase
{
    public int unit_idx;
}

[MemoryPackable]
public sealed partial class SpeedUpCommand : CommandBase
{
    public bool speed_up;

    /// <summary>The byte is copied as it came; any but 0 and 1 would make a bool that is true and yet not equal to true.</summary>
    [MemoryPackOnDeserialized]
    private void Normalize() => speed_up = Unsafe.As<bool, byte>(ref speed_up) > 0;
}

[MemoryPackable]
public sealed partial class GMSpwanCommand : CommandBase
{
    public int cfg_id;
    public int level;
    public int star;
}

[MemoryPackable]
public sealed partial class MoveIntoCommand(Vector2Int cell) : CommandBase
{
    public Vector2Int cell = cell;
}

[MemoryPackable]
public sealed partial class MoveOutCommand(int index) : CommandBase
{
    public int index = index;
}

[MemoryPackable]
public sealed partial class MoveOutAllCommand : CommandBase;
