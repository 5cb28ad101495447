/*
 * Shows the areas, beams and repeated hits of skills when the model announces them. Each handler
 * first drops out if the room is replaying or there is no path or object to show, then awaits the
 * load, and places the node only if one came back. Areas and beams are placed once and not moved
 * again from here.
 */
using System.Numerics;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public sealed class SkillEffectResolver_AOE_ComponentCreate_Load : AEvent<SkillEffectResolver_AOE_ComponentCreate>
{
    /// <summary>Of an area's model at scale 1.</summary>
    private const float Diameter = 1.2f;

    protected override async Task Run(SkillEffectResolver_AOE_ComponentCreate args)
    {
        if (Playback.IsHurrying || args.aoe.UnWrap is not { } area) return;
        if (await area.Load(ModelRole.Area, area.config.path) is { } go)
        {
            go.Position = area.pos.ToVector();
            // The range is a radius: 1.8 / 1.2 * 2 gives scale 3, and a model 1.2 wide becomes 3.6
            // across.
            go.LocalScale = new Vector3(area.config.range / Diameter * 2);
        }
    }
}

public sealed class SkillEffectResolver_CellAOE_ComponentExtend_Create : AEvent<SkillEffectResolver_CellAOE_ComponentExtend>
{
    protected override async Task Run(SkillEffectResolver_CellAOE_ComponentExtend args)
    {
        if (Playback.IsHurrying || args.cell_aoe.UnWrap is not { } area) return;
        if (await area.Load(ModelRole.RoadCell, area.config.path) is not { } go) return;
        go.Position = args.pos.ToVector();
        // Without a living reference to the caster, with a caster in the dungeon, or without
        // adapter_dir, the model stays placed but unturned.
        if (area.from_unit.UnWrap is not { in_dungeon: false } || !area.config.adapter_dir) return;

        // The model's up points along the road.
        var map = Room.Instance.map_data;
        var step = map.GetNextRoadCell(args.pos, args.map_dir) - map.Position2Cell(args.pos);
        // Zero degrees is the x axis, hence the -90: a step of (0, 1) gives 90 - 90 = 0 and leaves
        // the model upright.
        go.LookAt2D(new Vector2(step.x, step.y), -90);
    }
}

public sealed class SkillEffectResolver_Laser_ComponentCreate_Load : AEvent<SkillEffectResolver_Laser_ComponentCreate>
{
    protected override async Task Run(SkillEffectResolver_Laser_ComponentCreate args)
    {
        if (Playback.IsHurrying || args.laser is not { config.path: { Length: > 0 } path } laser) return;
        if (await laser.InstantiateModel(ModelRole.Beam, path, Global.root, ResGroupType.AOE) is not { } go) return;
        go.Position = laser.pos.ToVector();
        go.PointAlong(laser.normalize_dir);
    }
}

public sealed class SkillEffectResolver_DelayInterval_ComponentLoadVFX_Load : AEvent<SkillEffectResolver_DelayInterval_ComponentLoadVFX>
{
    protected override async Task Run(SkillEffectResolver_DelayInterval_ComponentLoadVFX args)
    {
        // Only a reload skips this, so these hits still show while the room catches up.
        if (Playback.IsReloading || args.interval.UnWrap is not { config.slot_param: { } param } repeat) return;
        if (param.PathBySkin(repeat.from_unit) is not { Length: > 0 } path) return;

        // On a target that is alive the effect hangs on its slot and moves with it. Otherwise it
        // goes to the last known position.
        if (repeat.to_unit.UnWrap is { unit_state: not UnitState.Dead } target && target.TryGetSlotTransform(param.slot, out var slot))
            await Room.Instance.InstantiateModel(ModelRole.Hit, path, slot, ResGroupType.SlotVFX, Effects.Steps);
        else
            await Effects.ShowAt(path, args.last_to_unit_pos.ToVector());
    }
}
