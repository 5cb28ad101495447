/*
 * Carries battle events over to the drawn unit, through the components that UnitCreate_LoadPrefab
 * gave it. Motion and position changes are skipped while a replay reloads, facing and flinching
 * while the playback hurries; changes of scale aren't held back. When the reload is over, the
 * animators' nodes are made active again.
 */
using System.Numerics;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// These keep a model in step with its unit.

public sealed class UnitMotionChange_SyncAnimation : SceneEvent<UnitMotionChange>
{
    protected override void Show(UnitMotionChange args)
    {
        if (!Playback.IsReloading) args.unit.GetComponent<AnimatorComponent>().Play(args.new_value);
    }
}

public sealed class UnitMotionChange_RoomFrameReloadFinish : SceneEvent<RoomFrameReloadFinish>
{
    protected override void Show(RoomFrameReloadFinish args)
    {
        foreach (var unit in UnitComponent.Instance.GetAll()) unit.GetComponent<AnimatorComponent>()?.animator?.Node.Active = true;
    }
}

public sealed class UnitPosition_Move : SceneEvent<UnitViewPositionChange>
{
    protected override void Show(UnitViewPositionChange args)
    {
        if (Playback.IsReloading || args.unit.GetComponent<GameObjectComponent>()?.go is not { } go) return;
        // The scene's root stands at the origin.
        go.LocalPosition = args.unit.view_pos.ToVector();
        // Sorting reads the position set just above, so it has to follow it.
        args.unit.Binder()?.SortByHeight();
    }
}

public sealed class UnitScaleChange_SyncScale : SceneEvent<UnitScaleChange>
{
    protected override void Show(UnitScaleChange args) =>
        args.unit.GetComponent<GameObjectComponent>()?.SetUnitScale(new Vector3(args.new_value));
}

public sealed class UnitTargetPosChange_FlipAnim : SceneEvent<UnitLookAtPosChange>
{
    protected override void Show(UnitLookAtPosChange args)
    {
        var unit = args.unit;
        if (Playback.IsHurrying || unit.GetComponent<GameObjectComponent>() is not { go: not null } model) return;
        // A hero is flipped when it looks to the right: from x 2 to x 3 gives true, and the same x
        // gives false. Monsters go by cells instead.
        if ((unit.hero != null ? unit.look_at_pos.x > unit.view_pos.x : MonsterFlip(unit)) is { } flip) model.SetUnitFlip(flip);
    }

    /// <summary>Null keeps the facing.</summary>
    private static bool? MonsterFlip(Unit unit)
    {
        var room = Room.Instance;
        var cell = unit.cell;
        // The order of the border tests settles the corners: cell (0, 0) returns true here, though
        // its row alone would give false on the next line.
        if (cell.x == 0) return true;
        if (cell.x == room.map_x_max || cell.y == 0 || cell.y == room.map_y_max) return false;
        // Away from the border only the cells directly right and left decide. A look up, down or
        // at the monster's own cell gives null.
        var ahead = room.map_data.Position2Cell(unit.look_at_pos);
        if (ahead == cell.right) return true;
        return ahead == cell.left ? false : null;
    }
}

[EventOrder(110)]
public sealed class BattleFormulaResult_Flinch : SceneEvent<BattleFormulaResult>
{
    protected override void Show(BattleFormulaResult args)
    {
        if (!Playback.IsHurrying) args.to_unit.GetComponent<AnimatorComponent>()?.animator?.Set(AnimDriver.Hurt, 0);
    }
}
