/*
 * Shows one skill slot and reacts to taps on it. The owner calls `Refresh` with the skill, the
 * lock and a callback, and these decide which of the three looks is visible. A tap on the icon
 * hands the stored skill to the callback, while the other two buttons only show a message.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A skill slot: locked, empty or filled.</summary>
[UIAlias]
public sealed class UITrainerSkillIconItem : Entity
{
    [Ref, Click] public Button btn_dress;
    [Ref, Click] public Button btn_icon;
    [Ref, Click] public Button btn_lock;
    [Ref] public Image img_icon;

    public TrainerSkinSkillConfig? skill_config;
    public bool is_locked;
    public Action<TrainerSkinSkillConfig?>? icon_click_func;
}

public static class UITrainerSkillIconItemSystem
{
    public static void Refresh(
        this UITrainerSkillIconItem self, TrainerSkinSkillConfig? skill_config, bool is_lock,
        Action<TrainerSkinSkillConfig?> icon_click_func)
    {
        self.skill_config = skill_config;
        self.is_locked = is_lock;
        self.icon_click_func = icon_click_func;
        // Exactly one of these three is on. The lock comes first: a locked slot hides its skill
        // even if it has one.
        self.btn_lock.Node.Active = is_lock;
        self.btn_dress.Node.Active = !is_lock && skill_config == null;
        self.img_icon.Node.Active = !is_lock && skill_config != null;
        self.img_icon.Show(self, skill_config?.icon);
    }

    public static void OnClickbtn_dress(this UITrainerSkillIconItem self) => UIUtils.AutoAlert(LocalizeKey.TRAINER_SKILL_CHOOSE);
    public static void OnClickbtn_lock(this UITrainerSkillIconItem self) => UIUtils.AutoAlert(LocalizeKey.NOT_OPEN);
    /// <summary>
    /// Does nothing until `Refresh` has set the callback, and passes null for a slot without a
    /// skill.
    /// </summary>
    public static void OnClickbtn_icon(this UITrainerSkillIconItem self) => self.icon_click_func?.Invoke(self.skill_config);
}
