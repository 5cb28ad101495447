/*
 * Shows how many monsters stood against the room's limit, such as 100/100, when a battle is lost
 * to their number.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Says that the battle was lost to too many monsters.</summary>
[UIAlias]
public sealed class UIBattleMaxCountFinishWindow : Entity
{
    [Ref] public Text count_txt;
}

public sealed partial class UIBattleMaxCountFinishWindowLifeCycle : ATutorialLifeCycle<UIBattleMaxCountFinishWindow>
{
    public override Task BeforeShow(UIBattleMaxCountFinishWindow self, IUIParam? param)
    {
        // Read once, before the window shows. Without a room the text stays as it is.
        if (Room.Instance is { } room) self.count_txt.Value = $"{UnitComponent.Instance.monster_count}/{room.max_monster_count}";
        return Task.CompletedTask;
    }
}
