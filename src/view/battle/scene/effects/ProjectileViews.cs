/*
 * Shows flying and jumping shots. Each kind has a pair of handlers: one loads the model when the
 * shot is created, the other moves it by Follow whenever its position changes. The shot may move
 * on while its model loads, so the first handler also calls Follow once the load is done. Both
 * handlers of a pair use the same Playback check, and must, or one would work on shots that the
 * other skipped.
 */
using System.Numerics;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public sealed class SkillEffectResolver_Fly_ComponentCreate_Load : AEvent<SkillEffectResolver_Fly_ComponentCreate>
{
    protected override async Task Run(SkillEffectResolver_Fly_ComponentCreate args)
    {
        if (Playback.IsHurrying || args.fly.UnWrap is not { } fly) return;
        // Turned only here, towards the target's last position; later moves shift it without
        // turning it. The load has just succeeded, so Follow is expected to return a node.
        if (await fly.Load(ModelRole.Shot, fly.config.path) != null) fly.Follow()!.PointAlong(fly.last_frame_to_unit_pos - fly.pos);
    }
}

public sealed class SkillEffectResolver_Fly_ComponentPositionChange_SyncPos : SceneEvent<SkillEffectResolver_Fly_ComponentPositionChange>
{
    protected override void Show(SkillEffectResolver_Fly_ComponentPositionChange args)
    {
        if (!Playback.IsHurrying) args.fly.UnWrap.Follow();
    }
}

public sealed class SkillEffectResolver_FlyAOE_ComponentCreate_Load : AEvent<SkillEffectResolver_FlyAOE_ComponentCreate>
{
    /// <summary>What strikes all around itself is larger than a plain shot.</summary>
    internal static readonly Vector3 Scale = new(2);

    protected override async Task Run(SkillEffectResolver_FlyAOE_ComponentCreate args)
    {
        if (Playback.IsHurrying || args.fly_aoe.UnWrap is not { } area) return;
        if (await area.Load(ModelRole.Shot, area.config.path) != null) area.Follow()!.LocalScale = Scale;
    }
}

public sealed class SkillEffectResolver_FlyAOE_ComponentPositionChange_SyncPos
    : SceneEvent<SkillEffectResolver_FlyAOE_ComponentPositionChange>
{
    protected override void Show(SkillEffectResolver_FlyAOE_ComponentPositionChange args)
    {
        // Follow may give null, for instance while the model still loads, and then there is
        // nothing to turn. This also gives the shot its first direction, as the load sets only the
        // scale.
        if (!Playback.IsHurrying) args.fly_aoe.Follow()?.PointAlong(args.fly_aoe.normalize_dir);
    }
}

public sealed class SkillEffectResolver_FlyBackAOE_ComponentCreate_Load : AEvent<SkillEffectResolver_FlyBackAOE_ComponentCreate>
{
    protected override async Task Run(SkillEffectResolver_FlyBackAOE_ComponentCreate args)
    {
        if (Playback.IsHurrying || args.fly_back_aoe.UnWrap is not { } area) return;
        if (await area.Load(ModelRole.Shot, area.config.path) != null)
            area.Follow()!.LocalScale = SkillEffectResolver_FlyAOE_ComponentCreate_Load.Scale;
    }
}

public sealed class SkillEffectResolver_FlyBackAOE_ComponentPositionChange_SyncPos
    : SceneEvent<SkillEffectResolver_FlyBackAOE_ComponentPositionChange>
{
    protected override void Show(SkillEffectResolver_FlyBackAOE_ComponentPositionChange args)
    {
        var area = args.fly_back_aoe;
        // The shot faces where it is heading now. At (3, 0) with go_pos (5, 0) it points along (2,
        // 0); once it is on its way back to (0, 0), along (-3, 0).
        var goal = area.state == SkillEffectFlyState.Back ? area.back_pos : area.go_pos;
        if (!Playback.IsHurrying) area.Follow()?.PointAlong(goal - area.pos);
    }
}

public sealed class SkillEffectResolver_Jump_ComponentCreate_Load : AEvent<SkillEffectResolver_Jump_ComponentCreate>
{
    protected override async Task Run(SkillEffectResolver_Jump_ComponentCreate args)
    {
        // Jumps are skipped only in a reload, so they stay visible while the room catches up,
        // unlike the other shots here.
        if (Playback.IsReloading || args.jump.UnWrap is not { } jump) return;
        if (await jump.Load(ModelRole.Shot, jump.config.path) != null) jump.Follow();
    }
}

public sealed class SkillEffectResolver_Jump_ComponentPositionChange_SyncPos : SceneEvent<SkillEffectResolver_Jump_ComponentPositionChange>
{
    protected override void Show(SkillEffectResolver_Jump_ComponentPositionChange args)
    {
        // Moved but not turned, so the model keeps its own upright pose.
        if (!Playback.IsReloading) args.jump.Follow();
    }
}
