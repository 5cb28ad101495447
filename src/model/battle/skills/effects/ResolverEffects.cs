/*
 * Starts the effects that are worked out by a resolver component, such as projectiles, jumps,
 * lasers, areas and delays. Each handler only makes the resolver for its kind from the parameter,
 * then calls Init with the target and the table row. Init has to follow at once, as the resolver
 * gets its row in no other way here. None of these kinds overrides Revert, so undoing such an
 * effect does nothing.
 */
namespace Zanpari.Model;

[SkillEffect(SkillEffectType.DelayInterval)]
public sealed class SkillEffect_DelayInterval_Handler
    : ASkillEffectHandler<SkillEffectDelayIntervalConfigCategory, SkillEffectDelayIntervalConfig>
{
    /// <summary>
    /// Create is used without a null check, and so are the two area kinds that start this way. It
    /// has to return a resolver.
    /// </summary>
    protected override void Handle(in SkillEffectParam param, SkillEffectDelayIntervalConfig row) =>
        SkillEffectResolver.Create<SkillEffectResolver_DelayInterval_Component>(param).Init(param.target, row);
}

[SkillEffect(SkillEffectType.Fly)]
public sealed class SkillEffect_Fly_Handler : ASkillEffectHandler<SkillEffectFlyConfigCategory, SkillEffectFlyConfig>
{
    /// <summary>
    /// Launch may return null, and then the effect simply doesn't happen. The null check has to
    /// stay in the handlers that use it.
    /// </summary>
    protected override void Handle(in SkillEffectParam param, SkillEffectFlyConfig row) =>
        SkillEffectResolver.Launch<SkillEffectResolver_Fly_Component>(param)?.Init(param.target, row);
}

[SkillEffect(SkillEffectType.FlyAOE)]
public sealed class SkillEffect_FlyAOE_Handler : ASkillEffectHandler<SkillEffectFlyAOEConfigCategory, SkillEffectFlyAOEConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectFlyAOEConfig row) =>
        SkillEffectResolver.Launch<SkillEffectResolver_FlyAOE_Component>(param)?.Init(param.target, row);
}

[SkillEffect(SkillEffectType.FlyBackAOE)]
public sealed class SkillEffect_FlyBackAOE_Handler : ASkillEffectHandler<SkillEffectFlyBackAOEConfigCategory, SkillEffectFlyBackAOEConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectFlyBackAOEConfig row) =>
        SkillEffectResolver.Launch<SkillEffectResolver_FlyBackAOE_Component>(param)?.Init(param.target, row);
}

[SkillEffect(SkillEffectType.Jump)]
public sealed class SkillEffect_Jump_Handler : ASkillEffectHandler<SkillEffectJumpConfigCategory, SkillEffectJumpConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectJumpConfig row) =>
        SkillEffectResolver.Launch<SkillEffectResolver_Jump_Component>(param)?.Init(param.target, row);
}

[SkillEffect(SkillEffectType.AOE)]
public sealed class SkillEffect_AOE_Handler : ASkillEffectHandler<SkillEffectAOEConfigCategory, SkillEffectAOEConfig>
{
    /// <summary>
    /// The area takes the target from the parameter, so to hit around another unit the effect must
    /// be fired with that unit as target.
    /// </summary>
    protected override void Handle(in SkillEffectParam param, SkillEffectAOEConfig row) =>
        SkillEffectResolver.Create<SkillEffectResolver_AOE_Component>(param).Init(param.target, row);
}

[SkillEffect(SkillEffectType.CellAOE)]
public sealed class SkillEffect_CellAOE_Handler : ASkillEffectHandler<SkillEffectCellAOEConfigCategory, SkillEffectCellAOEConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectCellAOEConfig row) =>
        SkillEffectResolver.Create<SkillEffectResolver_CellAOE_Component>(param).Init(param.target, row);
}

[SkillEffect(SkillEffectType.Laser)]
public sealed class SkillEffect_Laser_Handler : ASkillEffectHandler<SkillEffectLaserConfigCategory, SkillEffectLaserConfig>
{
    /// <summary>
    /// The resolver type has to match the row type, as each Init is called with the row of its own
    /// kind.
    /// </summary>
    protected override void Handle(in SkillEffectParam param, SkillEffectLaserConfig row) =>
        SkillEffectResolver.Launch<SkillEffectResolver_Laser_Component>(param)?.Init(param.target, row);
}
