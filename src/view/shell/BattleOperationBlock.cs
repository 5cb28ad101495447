namespace Zanpari.EventType;

/// <summary>The battle takes no input for now, or takes it again.</summary>
public readonly record struct BattleOperationBlock(bool value);
