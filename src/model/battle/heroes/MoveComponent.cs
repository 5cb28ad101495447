using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Walks a monster along its road, from the centre of one cell to that of the next, round and round.</summary>
public sealed class MoveComponent : LSEntity
{
    internal Unit unit;
    // Divisions are slow and speeds seldom change, so the step of the last speed is kept.
    internal long speed;
    internal FP step;
}

public static class MoveComponentSystem
{
    internal static void Awake(this MoveComponent self)
    {
        self.unit = self.GetParent<Unit>();
        self.speed = 0;
        AimAtNextCell(self.unit);
    }

    internal static void Update(this MoveComponent self)
    {
        var unit = self.unit;
        if (unit.HasLimit(UnitLimitFlag.UnMove)) return;
        var speed = unit.FinalMoveSpeed();
        if (speed < 1) return;
        if (speed != self.speed)
        {
            self.speed = speed;
            self.step = (FP)speed / 1000 / GameConst.FixUpdate;
        }

        var step = self.step;
        var distance = TSVector.Distance(unit.target_pos, unit.pos);
        if (distance <= step)
        {
            unit.pos = unit.target_pos;
            AimAtNextCell(unit);
            step -= distance;
        }
        var arrived = TSVectorUtil.MoveTowards(unit.pos, unit.target_pos, step, out var pos);
        unit.view_pos = unit.pos = pos;
        unit.cell = Room.Instance.Position2Cell(pos);
        if (arrived) AimAtNextCell(unit);
    }

    private static void AimAtNextCell(Unit unit) => unit.target_pos = Room.Instance.GetNextRoadPosition(unit.cell, unit.map_dir);
}

public sealed class MoveComponentAwakeSystem : AwakeSystem<MoveComponent>
{
    protected override void Awake(MoveComponent self) => self.Awake();
}

public sealed class MoveComponentLSUpdate : LSUpdateSystem<MoveComponent>
{
    protected override void Update(MoveComponent self) => self.Update();
}
