/*
 * Draws one star step against the next for the owner that calls Show, with both costs, the button
 * and a skill tip. Show keeps the two steps in current and next, and the click handlers work from
 * these. The button hands the next star level to raise, which the owner must set after adding this
 * template; a new star appears only when Show is called again with new steps. One tip view serves
 * both skill icons and is moved to the one that was tapped.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The body of both star-up windows: this star beside the next, the price and the button.</summary>
[UIAlias]
public sealed class UITrainerStarUpTpl : Entity
{
    [Ref, Click] public Empty4Raycast bg_btn;
    [Ref, Click] public Button btn_skill_cur_icon;
    [Ref, Click] public Button btn_skill_next_icon;
    [Ref, Click] public Button btn_starup;
    [Ref] public Image img_skill_cur_icon;
    [Ref] public Image img_skill_next_icon;
    [Ref] public Node skill_cur_tip_node;
    [Ref] public Node skill_next_tip_node;
    [Ref] public Node skill_tip_node;
    [Ref] public Node tpl_common_thing;
    [Ref] public Node tpl_cur_star;
    [Ref] public Node tpl_next_star;
    [Ref] public Node tpl_special_thing;
    [Ref] public Text txt_attr_cur_desc;
    [Ref] public Text txt_attr_next_desc;
    [Ref] public Text txt_common_cost;
    [Ref] public Text txt_skill_cur_level;
    [Ref] public Text txt_skill_next_level;
    [Ref] public Text txt_special_cost;

    public UITrainerStarLevelTpl cur_star_tpl;
    public UITrainerStarLevelTpl next_star_tpl;
    public UIThingTpl sepcial_thing_tpl;
    public UIThingTpl common_thing_tpl;
    public UITrainerSkillTipTpl skill_tip_tpl;

    public StarStep? current;

    /// <summary>Null at the highest star.</summary>
    public StarStep? next;

    /// <summary>Asks the server for a star and draws the outcome.</summary>
    public Func<int, Task> raise;
}

public static class UITrainerStarUpTplSystem
{
    /// <summary>At the highest star both sides show that one.</summary>
    public static async Task Show(this UITrainerStarUpTpl self, StarStep? current, StarStep? next)
    {
        // Both fields are stored before the early return, so that after Show(null, null) the
        // button, the icons and Needs find nothing to act on.
        self.current = current;
        self.next = next;
        // There may be no skill to read of, at the highest star no next one either.
        self.btn_skill_cur_icon.Silent = current?.skill == null;
        self.btn_skill_next_icon.Silent = next?.skill == null;
        // A tip left open from the previous star could describe a skill that has since changed.
        self.skill_tip_node.Active = false;
        if (current == null) return;
        var right = next ?? current;
        self.btn_starup.Dim(next == null);
        // Dim marks the highest star, grey a next star whose price isn't met. With enough copies
        // but too little common material, has_copies is true, the second check is false, and the
        // button is grey. At the highest star next is null and grey is off.
        self.btn_starup.ShowGrey(next != null && !(next.has_copies && ThingUtil.CheckThingEnough(next.common_cost)));
        self.cur_star_tpl.Refresh(current.star_level);
        self.next_star_tpl.Refresh(right.star_level);
        self.txt_attr_cur_desc.Value = current.attr;
        self.txt_attr_next_desc.Value = right.attr;
        self.ShowSkill(self.img_skill_cur_icon, self.txt_skill_cur_level, current.skill);
        // At the highest star this draws the current skill again, but next is null, so a tap on
        // this icon opens no tip.
        self.ShowSkill(self.img_skill_next_icon, self.txt_skill_next_level, right.skill);
        await Task.WhenAll(
            ShowCost(self.sepcial_thing_tpl, self.txt_special_cost, right.special_cost),
            ShowCost(self.common_thing_tpl, self.txt_common_cost, right.common_cost));
    }

    public static async Task OnClickbtn_starup(this UITrainerStarUpTpl self)
    {
        // No next step beside a current one means the highest star; with neither, the click does
        // nothing.
        if (self.next != null) await self.raise(self.next.star_level);
        else if (self.current != null) UIUtils.AutoAlert(LocalizeKey.already_max_level);
    }

    public static void OnClickbtn_skill_cur_icon(this UITrainerStarUpTpl self) =>
        self.ShowTip(self.current?.skill, self.skill_cur_tip_node);
    public static void OnClickbtn_skill_next_icon(this UITrainerStarUpTpl self) => self.ShowTip(self.next?.skill, self.skill_next_tip_node);
    public static void OnClickbg_btn(this UITrainerStarUpTpl self) => self.skill_tip_tpl.Dismiss();

    /// <summary>Whether the change may touch the next star's material.</summary>
    public static bool Needs(this UITrainerStarUpTpl self, ThingType type) => self.next?.common_cost?.thing_type == type;

    private static void ShowSkill(this UITrainerStarUpTpl self, Image icon, Text level, SkillText? skill)
    {
        icon.Node.Active = skill != null;
        icon.Show(self, skill?.icon);
        level.Value = skill == null ? "" : $"Lv.{skill.level}";
    }

    private static Task ShowCost(UIThingTpl cell, Text label, ThingParam? cost)
    {
        cell.ui.gameobject.Active = cost != null;
        label.ShowOwned(cost);
        var loading = cell.UpdateView(cost);
        // The label beside the cell tells the amounts, so the cell's own count is blanked, after
        // UpdateView has been called with the cost.
        cell.SetTextCount("");
        return loading;
    }

    private static void ShowTip(this UITrainerStarUpTpl self, SkillText? skill, Node anchor)
    {
        if (skill == null) return;
        self.skill_tip_tpl.Refresh(skill);
        // The tip takes its place from the new parent, and zeroing the local position then puts it
        // right on the anchor, whichever icon it served before.
        self.skill_tip_node.SetParent(anchor, keepWorld: false);
        self.skill_tip_node.LocalPosition = Vector3.Zero;
        self.skill_tip_node.Active = true;
    }
}

public sealed partial class UITrainerStarUpTplLifeCycle : ATutorialLifeCycle<UITrainerStarUpTpl>
{
    public override async Task AwakeAfterBinding(UITrainerStarUpTpl self)
    {
        self.cur_star_tpl = await self.ui.AddTpl<UITrainerStarLevelTpl>(self.tpl_cur_star);
        self.next_star_tpl = await self.ui.AddTpl<UITrainerStarLevelTpl>(self.tpl_next_star);
        self.sepcial_thing_tpl = await self.ui.AddTpl<UIThingTpl>(self.tpl_special_thing);
        self.common_thing_tpl = await self.ui.AddTpl<UIThingTpl>(self.tpl_common_thing);
        self.skill_tip_tpl = await self.ui.AddTpl<UITrainerSkillTipTpl>(self.skill_tip_node);
    }
}
