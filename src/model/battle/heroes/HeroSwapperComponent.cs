using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// Moves heroes between cells and lays out those that share one. Every spot that it gives out draws from the room's generator, so the
/// order in which it does so is part of the rules.
/// </summary>
public sealed class HeroSwapperComponent : LSEntity
{
    public static HeroSwapperComponent Instance { get; internal set; } = null!;

    // The walks to advance in this frame and in the next, in the order in which they began.
    internal Queue<HeroSwapper> queue1 = [];
    internal Queue<HeroSwapper> queue2 = [];
    /// <summary>Each hero's one walk, by the hero's idx.</summary>
    public readonly Dictionary<int, HeroSwapper> datas = [];
}

public static class HeroSwapperComponentSystem
{
    public static void Swap(this HeroSwapperComponent self, Vector2Int cell_a, Vector2Int cell_b)
    {
        using var a = Room.Instance.CopyCellUnits(cell_a);
        using var b = Room.Instance.CopyCellUnits(cell_b);
        if (a.List.Exists(IsMonster) || b.List.Exists(IsMonster))
        {
            Log.Error("不能交换怪物的位置");
            return;
        }
        self.LayOut(a.List, cell_b, is_manuly: true);
        self.LayOut(b.List, cell_a);
    }

    /// <summary>Moves one hero onto a cell that holds its kind.</summary>
    public static void Merge(this HeroSwapperComponent self, Unit unit, Vector2Int new_cell)
    {
        using var joined = Room.Instance.CopyCellUnits(new_cell);
        joined.Add(unit);
        if (joined.List.Exists(other => IsMonster(other) || other.config_id != unit.config_id))
        {
            Log.Error("invalid merge");
            return;
        }
        var old_cell = unit.cell;
        using var left = Room.Instance.CopyCellUnits(old_cell);
        left.List.Remove(unit);
        self.LayOut(joined.List, new_cell);
        self.LayOut(left.List, old_cell);
        EventSystem.Instance.PublishSync(new HeroCellChange(old_cell));
        EventSystem.Instance.PublishSync(new HeroCellChange(new_cell));
    }

    public static void AdjustPadding(this HeroSwapperComponent self, Vector2Int cell)
    {
        // A hero made in the dungeon names the cell (0, 0), which is road: its monsters are not to be laid out.
        if (Room.Instance.Cell2Type(cell) is not (MapCellType.Hero or MapCellType.MirrorHero)) return;
        using var units = Room.Instance.CopyCellUnits(cell);
        self.LayOut(units.List, cell);
    }

    /// <summary>Ends a hero's walk, if it has one, where it is and in silence.</summary>
    public static void Stop(this HeroSwapperComponent self, int unit_idx)
    {
        if (self.datas.Remove(unit_idx, out var walk)) walk.Dispose();
    }

    internal static void Update(this HeroSwapperComponent self)
    {
        while (self.queue1.TryDequeue(out var walk))
        {
            if (walk.IsDisposed) continue;
            if (walk.unit.UnWrap is not { } unit || _UpdatePosition(walk, unit)) self.Stop(walk.unit_idx);
            else self.queue2.Enqueue(walk);
        }
        (self.queue1, self.queue2) = (self.queue2, self.queue1);
    }

    /// <summary>Returns whether the walk has ended.</summary>
    private static bool _UpdatePosition(HeroSwapper walk, Unit unit)
    {
        var left = walk.total_frame - ++walk.frame;
        if (left >= 1)
        {
            unit.view_pos += (walk.target_view_pos - unit.view_pos) / left;
            return false;
        }
        unit.view_pos = walk.target_view_pos;
        if (walk.is_manuly)
        {
            EventSystem.Instance.PublishSync(new HeroSwapperMenuNotify(unit.pos, unit, walk.from_cell));
            EventSystem.Instance.PublishSync(new BattleTimingResult(BattleTiming.MoveEnd, unit, null, SkillSlot.None, 0));
        }
        return true;
    }

    /// <summary>Sends heroes to their spots on a cell. Of a group that the player moves, the first one announces its arrival.</summary>
    private static void LayOut(this HeroSwapperComponent self, List<Unit> units, Vector2Int cell, bool is_manuly = false)
    {
        for (var i = 0; i < units.Count; i++)
            self._MakeData(units[i], cell, UnitHeroPaddingHelper.GetOffset(units.Count, i), is_manuly && i == 0);
    }

    private static void _MakeData(this HeroSwapperComponent self, Unit unit, Vector2Int new_cell, TSVector offset, bool is_manuly)
    {
        if (!self.datas.TryGetValue(unit.idx, out var walk))
        {
            self.datas[unit.idx] = walk = self.AddChild<HeroSwapper>();
            self.queue1.Enqueue(walk);
            walk.InitData(unit, new_cell);
        }
        walk.UpdateOffset(unit, new_cell, offset, is_manuly);
        unit.cell = new_cell;
        unit.pos = Room.Instance.Cell2Position(new_cell);
    }

    private static bool IsMonster(Unit unit) => unit.unit_type == UnitType.Monster;
}

public sealed class HeroSwapperComponentAwakeSystem : AwakeSystem<HeroSwapperComponent>
{
    protected override void Awake(HeroSwapperComponent self) => HeroSwapperComponent.Instance = self;
}

public sealed class HeroSwapperComponentDestroySystem : DestroySystem<HeroSwapperComponent>
{
    protected override void Destroy(HeroSwapperComponent self) => HeroSwapperComponent.Instance = null!;
}

public sealed class HeroSwapperComponentLSUpdateSystem : LSUpdateSystem<HeroSwapperComponent>
{
    protected override void Update(HeroSwapperComponent self) => self.Update();
}

[EventOrder(20)]
public sealed class HeroPaddingRefresh_Lisenter : AEvent<HeroCellChange>
{
    protected override Task Run(HeroCellChange args)
    {
        HeroSwapperComponent.Instance.AdjustPadding(args.cell);
        return Task.CompletedTask;
    }
}
