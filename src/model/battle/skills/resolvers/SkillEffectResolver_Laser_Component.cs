/*
 * Lays a beam once and then strikes along it at intervals until its duration is over. Init fixes
 * the start and the direction, and FindCells turns them into a list of road cells, which isn't
 * worked out again when the caster or the target moves. Update fires the pulses and, at the end,
 * the end effect. In the dungeon the list stays empty, and Pulse strikes around the caster
 * instead.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// A beam from the caster through the target to the edge of the map. It strikes the units on the road cells that it crosses.
/// </summary>
public sealed class SkillEffectResolver_Laser_Component : SkillEffectResolver
{
    private static readonly FP SampleDistance = 1.2f;

    public SkillEffectLaserConfig config;
    public TSVector pos;
    public TSVector normalize_dir;
    public int max_duration;

    /// <summary>The nearest first.</summary>
    private readonly List<Vector2Int> cells = [];
    private int duration;
    private int interval;

    internal void Init(Unit target, SkillEffectLaserConfig row)
    {
        config = row;
        pos = from_unit.UnWrap!.pos;
        normalize_dir = Direction(pos, target.pos);
        duration = max_duration = Stretched(row.duration);
        interval = row.interval;
        FindCells();
        // Published before the first pulse, since that may dispose the caster and the beam with
        // it.
        EventSystem.Instance.PublishSync(new SkillEffectResolver_Laser_ComponentCreate(this));
        Pulse(row.start_effect);
    }

    internal void Update()
    {
        if (--interval <= 0)
        {
            interval = config.interval;
            Pulse(config.duration_effect);
        }
        if (--duration < 1)
            using (this) Pulse(config.end_effect);
    }

    private void FindCells()
    {
        cells.Clear();
        var step = Mirrored(Mirrored(normalize_dir) * SampleDistance);
        // A target on the caster's own spot gives no direction, and the walk would never leave the map.
        if (in_dungeon || (step.x == 0 && step.y == 0)) return;

        var room = Room.Instance;
        var last = room.Position2CellRaw(pos);
        // The walk samples a point every 1.2 units, so a corner that the beam cuts between two
        // samples isn't listed. It starts with the caster's own cell as the last one, which keeps
        // that cell out, and a cell sampled twice in a row is added once.
        for (var point = pos + step; ; point += step)
        {
            var cell = room.Position2CellRaw(point);
            if (!room.IsCellValid(cell)) return;
            if (cell != last && room.Cell2Type(cell) == MapCellType.Road) cells.Add(cell);
            last = cell;
        }
    }

    private void Pulse(int effect_id)
    {
        if (effect_id == 0) return;
        if (in_dungeon)
        {
            if (from_unit.UnWrap is { in_dungeon: true } caster) StrikeAround(caster.cell, 1, null, effect_id);
            return;
        }

        using var targets = ListComponent<EntityRef<Unit>>.Create();
        // The limit holds for the whole beam in one pulse: with a target_count of 3 and cells of 2
        // and 4 units, both units of the first cell are hit and one of the second. A target_count
        // of 0 still hits one.
        var left = config.target_count;
        foreach (var cell in cells)
        {
            // The units are copied first, because a hit can remove a unit from the cell while it
            // is being read.
            targets.Clear();
            foreach (var unit in Room.Instance.GetCellUnits(cell)) targets.Add(unit);
            foreach (var reference in targets.List)
            {
                if (reference.UnWrap is not { } target) continue;
                At(target).Fire(effect_id);
                if (--left <= 0) return;
            }
        }
    }
}

public sealed class SkillEffectResolver_Laser_ComponentLSUpdate : LSUpdateSystem<SkillEffectResolver_Laser_Component>
{
    protected override void Update(SkillEffectResolver_Laser_Component self) => self.Update();
}
