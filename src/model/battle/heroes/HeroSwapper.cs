using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// One hero's walk to its spot. The hero is on the new cell already; only its picture walks, and it uses no skills meanwhile.
/// </summary>
public sealed class HeroSwapper : LSEntity
{
    public EntityRef<Unit> unit;
    internal int unit_idx;
    public TSVector target_view_pos;
    // The first leg of the walk. They stay when the hero is sent elsewhere.
    public Vector2Int target_cell;
    public Vector2Int from_cell;
    /// <summary>The player ordered the walk, so its end is announced.</summary>
    public bool is_manuly;
    public int total_frame;
    public int frame;
}

public static class HeroSwapperSystem
{
    /// <summary>How long heroes take to make room for each other within a cell.</summary>
    private const int ShuffleFrames = 3;

    private static readonly UnitSlotParam NoEffect = new() { path = "" };

    internal static void InitData(this HeroSwapper self, Unit unit, Vector2Int target_cell)
    {
        self.unit = unit;
        self.unit_idx = unit.idx;
        self.from_cell = unit.cell;
        self.target_cell = target_cell;
        self.total_frame = target_cell == unit.cell ? ShuffleFrames : Frames(unit, self.Leg(target_cell));
        unit.AddMotionType(MotionType.Walk);
        unit.TryChangeState(UnitErrorState.UnAllSkill, unit, int.MaxValue, NoEffect);
        unit.GetComponent<SkillComponent>()?.last_select_units.Clear();
    }

    internal static void UpdateOffset(this HeroSwapper self, Unit unit, Vector2Int target_cell, TSVector offset, bool is_manuly)
    {
        if (target_cell != self.target_cell)
        {
            // Dividing rounds up and down alike, so the mirrored client comes to the same length.
            var done = self.total_frame > 0 ? self.Leg(self.target_cell) * self.frame / self.total_frame : self.Leg(self.target_cell);
            self.frame = 0;
            self.total_frame = Frames(unit, self.Leg(target_cell) - done);
        }
        unit.look_at_pos = self.target_view_pos = Room.Instance.Cell2Position(target_cell) + offset;
        self.is_manuly = is_manuly;
    }

    private static TSVector Leg(this HeroSwapper self, Vector2Int to) =>
        Room.Instance.Cell2Position(to) - Room.Instance.Cell2Position(self.from_cell);

    private static int Frames(Unit unit, TSVector way) =>
        FP.Ceiling(way.magnitude / (FP)(unit.FinalMoveSpeed() / 1000f / GameConst.FixUpdate)).AsInt();
}

public sealed class HeroSwapperDestroySystem : DestroySystem<HeroSwapper>
{
    protected override void Destroy(HeroSwapper self)
    {
        if (self.unit.UnWrap is not { } unit) return;
        unit.RemoveMotionType(MotionType.Walk);
        unit.DispelErrorState(UnitErrorState.UnAllSkill, 1);
    }
}
