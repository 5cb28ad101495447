/*
 * Shows the name of a skin skill just as the own trainer's window does, and takes that window's
 * OpenParam, so a change to that record reaches both life cycles.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The partner's trainer calls out the skill of his skin.</summary>
[UIAlias]
public sealed class UIBattleTrainerSkinSkillMirrorWindow : Entity
{
    [Ref] public Text skill_name;
}

public sealed partial class UIBattleTrainerSkinSkillMirrorWindowLifeCycle
    : ATutorialLifeCycle<UIBattleTrainerSkinSkillMirrorWindow, UIBattleTrainerSkinSkillMineWindow.OpenParam>
{
    public override Task BeforeShow(UIBattleTrainerSkinSkillMirrorWindow self, UIBattleTrainerSkinSkillMineWindow.OpenParam param)
    {
        self.skill_name.Value = param.config.name;
        return Task.CompletedTask;
    }
}
