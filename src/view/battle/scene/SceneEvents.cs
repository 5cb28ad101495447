using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>The battle page has opened or closed its dungeon window.</summary>
public readonly record struct InGameBattleWindowChange(bool show);

/// <summary>The player has pressed the special upgrade of the hero on the cell.</summary>
public readonly record struct SpecialHeroUpgradeClicked(Vector2Int cell);
