/*
 * Shows the name of a trainer's skin skill: the life cycle copies it from the config in OpenParam
 * into the window's single text before the window is shown.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The own trainer calls out the skill of his skin.</summary>
[UIAlias]
public sealed class UIBattleTrainerSkinSkillMineWindow : Entity
{
    [Ref] public Text skill_name;

    /// <summary>The partner's window takes it too.</summary>
    public sealed record OpenParam(BattleAlertType alert_type, TrainerSkinSkillConfig config) : AUIAlertParam(alert_type);
}

public sealed partial class UIBattleTrainerSkinSkillMineWindowLifeCycle
    : ATutorialLifeCycle<UIBattleTrainerSkinSkillMineWindow, UIBattleTrainerSkinSkillMineWindow.OpenParam>
{
    /// <summary>
    /// Reads the config alone; alert_type goes to the base record AUIAlertParam and has no part in
    /// the text.
    /// </summary>
    public override Task BeforeShow(UIBattleTrainerSkinSkillMineWindow self, UIBattleTrainerSkinSkillMineWindow.OpenParam param)
    {
        self.skill_name.Value = param.config.name;
        return Task.CompletedTask;
    }
}
