/*
 * Answers two skill effects that alter only the target's picture: one changes its model, the other
 * plays a motion. A model change first tries to redraw the present node and loads a new model only
 * when that does not succeed.
 */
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
        // A row without a path falls back to the unit's own look, which can undo an earlier
        // change.
        if ((row.path ?? param.target.ModelPath()) is not { } path) return;
        var model = param.target.GetComponent<GameObjectComponent>();
        if (!Models.Redraw(model?.go, path))
            model.ReInstantiate(path, Global.root, ResGroupType.Hero).ForgetLog(nameof(SkillEffect_ChangeModel_Handler));
    }
}

[SkillEffect(SkillEffectType.PlayAnim)]
public sealed class SkillEffect_PlayAnim_Handler : ASkillEffectHandler<SkillEffectPlayAnimConfigCategory, SkillEffectPlayAnimConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectPlayAnimConfig row)
    {
        // A motion is skipped while reloading, whereas a model change is applied even then.
        if (!Playback.IsReloading) param.target.GetComponent<AnimatorComponent>().Play(row.motion);
    }
}
