using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A skill's name and description, standing on the point where its owner puts it.</summary>
[UIAlias]
public sealed class UITrainerSkillTipTpl : Entity
{
    [Ref("Txt_info")] public Text txt_info;
    [Ref("Txt_title")] public Text txt_title;
}

public static class UITrainerSkillTipTplSystem
{
    public static void Refresh(this UITrainerSkillTipTpl self, SkillText? skill)
    {
        self.txt_title.Value = skill?.name ?? "";
        self.txt_info.Value = skill?.desc ?? "";
    }

    /// <summary>For a tap beside the tip, which is silent unless there is one to hide.</summary>
    public static void Dismiss(this UITrainerSkillTipTpl self)
    {
        if (!self.ui.gameobject.Active) return;
        AudioComponent.Play(SoundType.click_btn);
        self.ui.gameobject.Active = false;
    }
}
