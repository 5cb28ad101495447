/*
 * Runs two effects that stay on the ground: a fixed area around the spot where the target stood,
 * and a trail that grows cell by cell. Init copies the config row, sets the timers and fires the
 * start effects; after that the update systems call Update, which counts the timers down and fires
 * the pulses. The area has one pair of timers and disposes itself with its end effect. The trail
 * keeps a pair for each cell and goes on until none is left.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>An area that stays where the target stood and pulses for a while.</summary>
public sealed class SkillEffectResolver_AOE_Component : SkillEffectResolver
{
    public SkillEffectAOEConfig config;
    public TSVector pos;
    private int cur_duration_frame;
    private int cur_interval_frame;

    internal void Init(Unit target, SkillEffectAOEConfig row)
    {
        config = row;
        pos = target.pos;
        cur_duration_frame = row.duration;
        cur_interval_frame = row.interval;
        Pulse(row.start_effect);
        if (Alive) EventSystem.Instance.PublishSync(new SkillEffectResolver_AOE_ComponentCreate(this));
    }

    /// <summary>
    /// The counters are tested before they are lowered: a duration of 60 and an interval of 30
    /// pulse in updates 31 and 61, and the end effect follows in update 61. An interval of 0 pulses
    /// in every update.
    /// </summary>
    internal void Update()
    {
        if (cur_interval_frame < 1)
        {
            cur_interval_frame = config.interval;
            Pulse(config.duration_effect);
        }
        cur_interval_frame--;
        if (cur_duration_frame-- < 1)
            using (this) Pulse(config.end_effect);
    }

    private void Pulse(int effect_id) => StrikeAround(Room.Instance.Position2Cell(pos), config.range, config.selector, effect_id);
}

public sealed class SkillEffectResolver_AOE_ComponentLSUpdate : LSUpdateSystem<SkillEffectResolver_AOE_Component>
{
    protected override void Update(SkillEffectResolver_AOE_Component self) => self.Update();
}

/// <summary>A trail that creeps along the road from the target's cell. Each cell lives and pulses on its own timers.</summary>
public sealed class SkillEffectResolver_CellAOE_Component : SkillEffectResolver
{
    public SkillEffectCellAOEConfig config;

    /// <summary>The frames that one cell lives.</summary>
    public int cell_max_duration;

    /// <summary>In the order in which they came. A cell that comes again is listed again, and shares its timers.</summary>
    private readonly List<Vector2Int> alive_cell = [];
    private readonly Dictionary<Vector2Int, (int duration, int interval)> timers = [];
    private readonly List<Vector2Int> expired = [];
    private Vector2Int current_cell;
    private int cur_extend_frame;

    /// <summary>The cells still to come.</summary>
    private int count;

    internal void Init(Unit target, SkillEffectCellAOEConfig row)
    {
        config = row;
        alive_cell.Clear();
        timers.Clear();
        expired.Clear();
        cell_max_duration = Stretched(row.duration);
        // Marks lengthen the trail before it is stretched: a range of 3 with 2 marks, a multi of 1
        // and a fix of 1 gives 6, and a SkillDuration of 500 makes that 9.
        var bonus = from_unit.UnWrap!.HaveBuffFlag(row.buff_flag, out var marks) ? marks * row.buff_flag_multi + row.buff_flag_fix : 0;
        count = Stretched(row.range + bonus);
        Extend(target.cell);
    }

    internal void Update()
    {
        // Cells that ran out in the last update end here, because removing them in the loop below
        // would change the list while it is being read.
        foreach (var cell in expired)
        {
            alive_cell.Remove(cell);
            timers.Remove(cell);
            Pulse(cell, config.end_effects, SkillEffectStage.End);
        }
        expired.Clear();
        if (timers.Count == 0)
        {
            Dispose();
            return;
        }

        foreach (var cell in alive_cell)
        {
            // Each listing takes a step off the shared timers, so a cell listed twice runs down
            // twice as fast. The values read here decide: a cell listed once with a duration of 2
            // reads 2, 1 and 0, expires in the third update and ends in the fourth.
            timers.TryGetValue(cell, out var left);
            if (left.duration < 1) Expire(cell);
            timers[cell] = (left.duration - 1, (left.interval < 1 ? config.interval : left.interval) - 1);
            if (left.interval < 1) Pulse(cell, config.duration_effects, SkillEffectStage.Duration);
        }

        // In the dungeon there is no road to follow: the same cell is added again, which resets
        // its timers and repeats the start effects.
        if (--cur_extend_frame < 1 && count > 0 && from_unit.UnWrap is { } caster)
            Extend(in_dungeon ? current_cell : Room.Instance.GetNextRoadCell(current_cell, caster.map_dir));
    }

    private void Extend(Vector2Int cell)
    {
        // With a count of 0 from the start no cell gets timers, and the first Update disposes the
        // trail.
        if (count < 1) return;
        count--;
        current_cell = cell;
        alive_cell.Add(cell);
        timers[cell] = (cell_max_duration, config.interval);
        cur_extend_frame = config.extend_interval;
        Pulse(cell, config.start_effects, SkillEffectStage.Start);

        if (from_unit.UnWrap is { } caster && (in_dungeon ? to_unit.UnWrap?.pos : Room.Instance.Cell2Position(cell)) is { } pos)
            EventSystem.Instance.PublishSync(new SkillEffectResolver_CellAOE_ComponentExtend(this, pos, caster.map_dir));
    }

    /// <summary>Cells that expire together end by column, then by row as the caster sees them.</summary>
    private void Expire(Vector2Int cell)
    {
        if (expired.Contains(cell)) return;
        // The list stays sorted as cells are inserted. Comparing with is_mirror flips the rows:
        // (2,1) ends before (2,3), but after it for a mirrored caster.
        var at = 0;
        while (at < expired.Count && (expired[at].x == cell.x ? expired[at].y < cell.y != is_mirror : expired[at].x < cell.x)) at++;
        expired.Insert(at, cell);
    }

    private void Pulse(Vector2Int cell, SkillEffectTriggerParam[] effects, SkillEffectStage stage)
    {
        using var targets = ListComponent<EntityRef<Unit>>.Create();
        if (!Select(cell, -1, config.selector, targets.List)) return;
        // Hits are counted by stage, effect and unit, not by cell, so a unit that moves along the
        // trail doesn't get a new trigger_count on the next cell.
        foreach (var effect in effects) Strike(targets.List, effect.effect_id, stage, effect.trigger_count);
    }
}

public sealed class SkillEffectResolver_CellAOE_ComponentLSUpdate : LSUpdateSystem<SkillEffectResolver_CellAOE_Component>
{
    protected override void Update(SkillEffectResolver_CellAOE_Component self) => self.Update();
}
