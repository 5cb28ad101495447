using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>A battle is about to start. Its first page opens when all handlers have finished.</summary>
public readonly record struct RoomCreating;

/// <summary>The hero menu's merge has been carried out.</summary>
public readonly record struct MergeHeroClick;

/// <summary>The last hero of the menu's cell has gone into the dungeon.</summary>
public readonly record struct HeroMoveInto;

// Why a summon or a gamble was refused. One tap gives at most one of these.
public readonly record struct InGameMoneyNotEnough(InGameMoneyType type);

public readonly record struct PopulationFull;

public readonly record struct NoEmptySlot;
