using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Says that the battle was lost because the dungeon's time ran out.</summary>
[UIAlias]
public sealed class UIBattleDungeonFinishWindow : Entity;

public sealed partial class UIBattleDungeonFinishWindowLifeCycle : ATutorialLifeCycle<UIBattleDungeonFinishWindow>;
