using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One skill of a hero: its icon, its kind and whether it is locked. Its owner marks the chosen one.</summary>
[UIAlias]
public sealed class UISkillSlotTpl : Entity
{
    [Ref("Skill_Icon"), Click] public Button skill_icon;
    [Ref] public Node lock_node;
    [Ref] public Node select_node;
    [Ref] public ImageSwapper img_bg;
    [Ref] public ImageSwapper img_tag_bg;
    [Ref] public Text txt_tag;

    public Func<int, int, Task>? click_call_back;
    public int index;
    public int skill_group_id;

    /// <summary>Locked while <c>now_level</c> is below <c>need_level</c>. A tap calls back with the index and the skill group.</summary>
    public sealed record OpenParam(
        int hero_cid, int skill_group_id, int now_level = 1, int need_level = 1, Func<int, int, Task>? click_callback = null,
        int index = 0, int skin = 0) : IUIParam;
}

public static class UISkillSlotTplSystem
{
    public static Task Refresh(this UISkillSlotTpl self, UISkillSlotTpl.OpenParam param)
    {
        self.click_call_back = param.click_callback;
        self.index = param.index;
        self.skill_group_id = param.skill_group_id;
        self.lock_node.Active = param.now_level < param.need_level;
        var group = UnitSkillGroupConfigCategory.Instance.Get(param.skill_group_id)!;
        self.img_bg.Swap(group.slot == SkillSlot.Ultimate ? 1 : 0);
        self.txt_tag.Value = group.LangFeature();
        self.img_tag_bg.Node.Active = self.txt_tag.Value != "";
        // The hundreds of a feature say whether it hinders, helps or hurts.
        self.img_tag_bg.Swap(Math.Max((int)group.feture / 100 - 1, 0));
        return self.skill_icon.Node.Get<Image>()!.ShowAsync(self, UnitSkillGroupFieldHelper.GetIcon(group, param.hero_cid, param.skin));
    }

    public static void RefreshSelect(this UISkillSlotTpl self, bool selected) => self.select_node.Active = selected;

    public static void Click(this UISkillSlotTpl self) =>
        self.click_call_back?.Invoke(self.index, self.skill_group_id).ForgetLog(nameof(UISkillSlotTpl));

    public static void OnClickSkill_Icon(this UISkillSlotTpl self) => self.Click();
}

public sealed partial class UISkillSlotTplLifeCycle : ATutorialLifeCycle<UISkillSlotTpl, UISkillSlotTpl.OpenParam>
{
    public override Task BeforeShow(UISkillSlotTpl self, UISkillSlotTpl.OpenParam param) => self.Refresh(param);

    public override Task AfterHide(UISkillSlotTpl self)
    {
        self.RefreshSelect(false);
        return Task.CompletedTask;
    }
}
