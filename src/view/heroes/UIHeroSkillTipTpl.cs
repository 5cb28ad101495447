/*
 * Fills a tip with a skill's name, kind and description, and sets it at a given height. Show and
 * Hide switch the tip and the layer that catches the next tap together, so the layer takes taps
 * only while the tip is up. A tap on that layer ends in Hide.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What a skill does, above the place that was tapped. The next tap puts it away and does nothing else.</summary>
[UIAlias]
public sealed class UIHeroSkillTipTpl : Entity
{
    [Ref("Layout_node"), Click] public Empty4Raycast layout_node;
    [Ref("Tip_node")] public Node tip_node;
    [Ref("Txt_info")] public Text txt_info;
    [Ref("Txt_passive")] public Node txt_passive;
    [Ref("Txt_skill")] public Node txt_skill;
    [Ref("Txt_title")] public Text txt_title;
    [Ref("Txt_ultimate")] public Node txt_ultimate;
    [Ref] public Text txt_unlock;
}

public static class UIHeroSkillTipTplSystem
{
    /// <param name="world_y">The height in the world that it rises from.</param>
    /// <param name="rise">In canvas units.</param>
    public static void Show(this UIHeroSkillTipTpl self, UISkillSlotTpl.OpenParam skill, float world_y, float rise)
    {
        var group = UnitSkillGroupConfigCategory.Instance.Get(skill.skill_group_id)!;
        var is_ultimate = group.slot == SkillSlot.Ultimate;
        self.txt_title.Value = group.name;
        // Just one of the three labels is on: ultimate goes before passive, and a skill that is
        // neither gets the plain label.
        self.txt_ultimate.Active = is_ultimate;
        self.txt_passive.Active = !is_ultimate && group.passive;
        self.txt_skill.Active = !is_ultimate && !group.passive;
        self.txt_info.Value = UnitSkillGroupFieldHelper.Info(group, UnitSkillGroupFieldHelper.FieldMap(skill.hero_cid))
            + UnitSkillGroupFieldHelper.SkinSuffix(group.id, skill.hero_cid);
        // Shown only below the star that teaches the skill: star 2 of a needed 3 shows it, star 3
        // doesn't.
        self.txt_unlock.Node.Active = skill.now_level < skill.need_level;
        self.txt_unlock.Value = string.Format("{0}星时学会".Text(), skill.need_level);

        self.tip_node.Active = self.layout_node.Node.Active = true;
        // Only the height is taken over, and X and Z stay as they are. The rise is added
        // afterwards to the local position, because it is in canvas units while world_y is in the
        // world's.
        self.tip_node.Position = self.tip_node.Position with { Y = world_y };
        self.tip_node.LocalPosition += new Vector3(0, rise, 0);
    }

    public static void Hide(this UIHeroSkillTipTpl self) => self.tip_node.Active = self.layout_node.Node.Active = false;

    public static void OnClickLayout_node(this UIHeroSkillTipTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        self.Hide();
    }
}

public sealed partial class UIHeroSkillTipTplLifeCycle : ATutorialLifeCycle<UIHeroSkillTipTpl>;
