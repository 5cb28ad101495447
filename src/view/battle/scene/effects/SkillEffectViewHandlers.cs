using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// The two kinds of skill effect that only change the picture.

[SkillEffect(SkillEffectType.ChangeModel)]
public sealed class SkillEffect_ChangeModel_Handler
    : ASkillEffectHandler<SkillEffectChangeModelConfigCategory, SkillEffectChangeModelConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectChangeModelConfig row)
    {
        if ((row.path ?? param.target.ModelPath()) is { } path)
            param.target.GetComponent<GameObjectComponent>().ReInstantiate(path, Global.root, ResGroupType.Hero)
                .ForgetLog(nameof(SkillEffect_ChangeModel_Handler));
    }
}

[SkillEffect(SkillEffectType.PlayAnim)]
public sealed class SkillEffect_PlayAnim_Handler : ASkillEffectHandler<SkillEffectPlayAnimConfigCategory, SkillEffectPlayAnimConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectPlayAnimConfig row)
    {
        if (Playback.IsReloading) return;
        param.target.GetComponent<AnimatorComponent>().Play(row.motion);
        // The sign of the skill has gone with the model that this one replaces.
        param.target.ShowSkill(row.motion).ForgetLog(nameof(SkillEffect_PlayAnim_Handler));
    }
}
