/*
 * Runs the skill tab: the slots on top and a row for each skill in `own_skill_map`.
 * `AwakeAfterBinding` creates the slots once, and `Refresh` fills them and rebuilds the rows. A
 * tap on a filled slot scrolls to its row, found through `show_skill_map`. When the worn skills
 * change, only the slots are redrawn.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The skill tab: three slots above the skills of the player's outfits.</summary>
[UIAlias]
[AccountReloadedUI(typeof(UITrainerSkillPanelTplSystem), nameof(UITrainerSkillPanelTplSystem.Refresh))]
public sealed class UITrainerSkillPanelTpl : Entity
{
    [Ref] public Node tpl_skill_1;
    [Ref] public Node tpl_skill_2;
    [Ref] public Node tpl_skill_3;
    [Ref] public Node skill_list;

    public readonly List<UITrainerSkillIconItem> skill_tpl_list = [];

    /// <summary>The rows by skill id.</summary>
    public Dictionary<int, UITrainerSkillItemTpl> show_skill_map = [];
}

public static class UITrainerSkillPanelTplSystem
{
    public static Task Refresh(this UITrainerSkillPanelTpl self)
    {
        // The slots are drawn without waiting, so they are right before the rows are ready.
        self._UpdataSkillInfo();
        return self._UpDataSkillList();
    }

    public static void _UpdataSkillInfo(this UITrainerSkillPanelTpl self)
    {
        var owned = TrainerViews.Skins.own_skill_map;
        // Positions count from 1 and the list from 0, so position 3 is entry 2. Positions above
        // `UNLOCK_POS_COUNT` are locked, and an id not among the owned skills leaves the slot
        // empty.
        for (var pos = 1; pos <= self.skill_tpl_list.Count; pos++)
            self.skill_tpl_list[pos - 1].Refresh(
                owned.GetValueOrDefault(TrainerViews.Slots.GetSkillId(pos)), pos > TrainerSkillComponent.UNLOCK_POS_COUNT,
                self._ScrollToSkill);
    }

    private static async Task _UpDataSkillList(this UITrainerSkillPanelTpl self)
    {
        // Cleared before the await, so that a tap on a slot during the rebuild finds no row and
        // doesn't scroll.
        self.show_skill_map.Clear();
        var rows = await self.ui.ReplaceTpls<UITrainerSkillItemTpl>(
            self.skill_list, TrainerViews.Skins.own_skill_map.Values.Select(skill => new UITrainerSkillItemTpl.OpenParam(skill)), "item");
        foreach (var row in rows) self.show_skill_map[row.skill_config.skin_skill_id] = row;
    }

    /// <summary>Brings the skill's row to the top of the view, as far as the list's length allows.</summary>
    private static void _ScrollToSkill(this UITrainerSkillPanelTpl self, TrainerSkinSkillConfig? skill_config)
    {
        if (skill_config == null || !self.show_skill_map.TryGetValue(skill_config.skin_skill_id, out var row)) return;
        var list = self.skill_list;
        var node = row.ui.gameobject;
        // How far the list can move: 900 high in a parent of 600 gives 300, and a list that fits
        // gives 0.
        var overflow = Math.Max(0, list.Size.Y - list.Parent!.Size.Y);
        // Distance from the list's top edge to the row's. With the edge at 0, a row at -250 whose
        // own top is 50 above its origin gives 0 - (-200) = 200.
        var from_top = list.Rect.Max.Y - (node.LocalPosition.Y + node.Rect.Max.Y);
        // With an overflow of 300, a distance of 200 is used in full, while 450 is cut to 300 so
        // that no gap opens below the last row.
        list.AnchoredPosition = list.AnchoredPosition with { Y = Math.Min(from_top, overflow) };
    }
}

public sealed partial class UITrainerSkillPanelTplLifeCycle : ATutorialLifeCycle<UITrainerSkillPanelTpl>
{
    public override async Task AwakeAfterBinding(UITrainerSkillPanelTpl self)
    {
        self.skill_tpl_list.Clear();
        // Awaited one by one, because the order in the list is the slot's position.
        foreach (var slot in new[] { self.tpl_skill_1, self.tpl_skill_2, self.tpl_skill_3 })
            self.skill_tpl_list.Add(await self.ui.AddTpl<UITrainerSkillIconItem>(slot));
    }
}

public sealed class UITrainerSkillPanelTpl_TrainerSkinItemChange : AUIEvent<UITrainerSkillPanelTpl, TrainerDressedSkillChange>
{
    protected override Task Run(UITrainerSkillPanelTpl ui, TrainerDressedSkillChange args)
    {
        // The rows can stay, since wearing a skill doesn't change which are owned, and a tapped
        // row redraws its own buttons.
        ui._UpdataSkillInfo();
        return Task.CompletedTask;
    }
}
