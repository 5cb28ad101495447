/*
 * Draws one reward cell from flags that the caller has worked out, and decides nothing about the
 * pass itself. AwakeAfterBinding creates reward_tpl inside obj_thing and must finish before
 * UpdateView, which writes to it.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One reward of the pass: locked, waiting to be claimed, or ticked off.</summary>
[UIAlias]
public sealed class UIBattlePassRowItemTpl : Entity
{
    [Ref] public Node ige_lock;
    [Ref] public Node obj_thing;

    public UIThingTpl reward_tpl;
}

public static class UIBattlePassRowItemTplSystem
{
    public static Task UpdateView(this UIBattlePassRowItemTpl self, bool is_unlock, bool can_get_reward, ThingParam? reward, bool rewarded)
    {
        // A null reward hides both the thing and the lock, so a level with nothing on this track
        // leaves an empty cell instead of a lone lock.
        self.obj_thing.Active = reward != null;
        self.ige_lock.Active = reward != null && !is_unlock;
        self.reward_tpl.SetFrameEffectState(can_get_reward);
        self.reward_tpl.fx_ui_icon_open.Active = can_get_reward;
        return self.reward_tpl.UpdateView(reward, show_red_dot: can_get_reward, is_show_mask: rewarded);
    }
}

public sealed partial class UIBattlePassRowItemTplLifeCycle : ATutorialLifeCycle<UIBattlePassRowItemTpl>
{
    public override async Task AwakeAfterBinding(UIBattlePassRowItemTpl self) =>
        self.reward_tpl = await self.ui.AddTpl<UIThingTpl>(self.obj_thing);
}
