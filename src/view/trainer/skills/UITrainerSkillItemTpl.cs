/*
 * Shows one skill as a row and lets the player put it on or take it off. `BeforeShow` stores the
 * config and draws the row. A tap sends the matching command through `Ask`, and the row is then
 * drawn again from `TrainerViews.Slots`, which decides the button to offer.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An owned skill, with the button that puts it into a slot or takes it out.</summary>
[UIAlias]
public sealed class UITrainerSkillItemTpl : Entity
{
    [Ref, Click] public Button btn_down;
    [Ref, Click] public Button btn_up;
    [Ref] public Image img_icon;
    [Ref] public Text txt_detail;
    [Ref] public Text txt_name;

    public TrainerSkinSkillConfig skill_config;

    public sealed record OpenParam(TrainerSkinSkillConfig skill_config) : IUIParam;
}

public static class UITrainerSkillItemTplSystem
{
    public static void _Update(this UITrainerSkillItemTpl self)
    {
        var skill = self.skill_config;
        self.img_icon.Show(self, skill.icon);
        self.txt_name.Value = $"{LocalizeKey.SKILL_LABLE_STR}{skill.name}";
        self.txt_detail.Value = skill.desc;
        // `skill_map` is keyed by skill id, so the row needs no slot number to tell whether its
        // skill is worn.
        self.btn_down.Node.Active = TrainerViews.Slots.skill_map.ContainsKey(skill.skin_skill_id);
        // Derived from the other button, so exactly one of the two is offered.
        self.btn_up.Node.Active = !self.btn_down.Node.Active;
    }

    public static Task OnClickbtn_up(this UITrainerSkillItemTpl self) => self.Ask(TrainerSkillCommand.DressSkill);
    public static Task OnClickbtn_down(this UITrainerSkillItemTpl self) => self.Ask(TrainerSkillCommand.UnDressSkill);

    private static async Task Ask(this UITrainerSkillItemTpl self, Func<int, Task<ResultCode>> request)
    {
        // The result code isn't looked at. The redraw follows the slots, so if they haven't
        // changed the same button stays.
        await request(self.skill_config.skin_skill_id);
        if (!self.IsDisposed) self._Update();
    }
}

public sealed partial class UITrainerSkillItemTplLifeCycle : ATutorialLifeCycle<UITrainerSkillItemTpl, UITrainerSkillItemTpl.OpenParam>
{
    public override Task BeforeShow(UITrainerSkillItemTpl self, UITrainerSkillItemTpl.OpenParam param)
    {
        // Must precede `_Update`, which reads the config without a null check.
        self.skill_config = param.skill_config;
        self._Update();
        return Task.CompletedTask;
    }
}
