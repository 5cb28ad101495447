using System.Runtime.InteropServices;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// Finds the targets of a skill or an area, cell by cell. "Player" and "mirror" in a selector mean the caster's side and the other one:
/// each client of a co-op battle sees its partner as the mirror, and both have to find the same units.
/// </summary>
public static class SkillSelector
{
    private readonly record struct MapNeighborUnits(
        MapNeighbor neighbor, ReadOnlyIntSortedCollection<Unit> units, int boss_count, int summon_count, int distance);

    // A search fires nothing, so none begins inside another and all can share their scratch lists.
    private static readonly List<MapNeighborUnits> _cells = [];
    private static readonly List<Unit> _units = [];

    /// <summary>Appends the targets around a cell and returns whether there are any. Only the dungeon does without a selector.</summary>
    public static bool Select(
        Unit? caster, Vector2Int cell, FP range, SkillSelectorParam? selector, List<EntityRef<Unit>> results, bool in_dungeon)
    {
        if (caster is not { IsDisposed: false }) return false;

        var before = results.Count;
        if (selector?.target_type == SkillTargetType.Self) results.Add(caster);
        else if (in_dungeon) SelectInDungeon(selector?.target_type, results);
        else if (selector?.selector_type == SkillSelectorType.Cell) SelectOnCell(caster, cell, selector.target_type, results);
        else if (selector?.selector_type is SkillSelectorType.Closest or SkillSelectorType.Random)
            SelectInRange(caster, cell, range, selector, results);
        return results.Count > before;
    }

    /// <summary>The kind of cell on which such targets stand; None for any.</summary>
    public static MapCellType Convert2MapType(SkillTargetType type, Unit caster) => type switch
    {
        SkillTargetType.None or SkillTargetType.AllHero => MapCellType.None,
        SkillTargetType.Self when caster.unit_type == UnitType.Monster => MapCellType.Road,
        SkillTargetType.Self or SkillTargetType.PlayerHero => SeenBy(caster, MapCellType.Hero),
        SkillTargetType.MirrorHero => SeenBy(caster, MapCellType.MirrorHero),
        SkillTargetType.Monster or SkillTargetType.Boss or SkillTargetType.AllEnemy => MapCellType.Road,
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    public static bool IsTypeValid(SkillTargetType type, Unit caster, Unit target) => type switch
    {
        SkillTargetType.None => true,
        SkillTargetType.Self => target.unit_type == caster.unit_type,
        SkillTargetType.PlayerHero => target.unit_type != UnitType.Monster && target.map_dir == caster.map_dir,
        SkillTargetType.MirrorHero => target.unit_type != UnitType.Monster && target.map_dir != caster.map_dir,
        SkillTargetType.AllHero => target.unit_type != UnitType.Monster,
        SkillTargetType.Monster => target.MonsterKind() == MonsterType.Normal,
        SkillTargetType.Boss => target.MonsterKind() > MonsterType.Normal,
        SkillTargetType.AllEnemy => target.unit_type == UnitType.Monster,
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    private static MapCellType SeenBy(Unit caster, MapCellType type) => type switch
    {
        MapCellType.Hero when caster.OnMirrorSide() => MapCellType.MirrorHero,
        MapCellType.MirrorHero when caster.OnMirrorSide() => MapCellType.Hero,
        _ => type,
    };

    private static void SelectOnCell(Unit caster, Vector2Int cell, SkillTargetType type, List<EntityRef<Unit>> results)
    {
        var room = Room.Instance;
        var ground = Convert2MapType(type, caster);
        if (ground != MapCellType.None && ground != room.Cell2Type(cell)) return;
        foreach (var unit in room.GetCellUnits(cell))
            if (!unit.is_dying && IsTypeValid(type, caster, unit)) results.Add(unit);
    }

    private static void SelectInRange(Unit caster, Vector2Int center, FP range, SkillSelectorParam selector, List<EntityRef<Unit>> results)
    {
        var room = Room.Instance;
        var closest = selector.selector_type == SkillSelectorType.Closest;
        FindCells(caster, center, range, selector);
        if (closest) SortCells();
        else room.RandomFixedShuffle(_cells, "SkillSelector");

        var origin = room.Cell2Position(center);
        var crowd = BattleWaveGlobalConfigCategory.Single.cell_unit_max_begin_drop;
        var left = selector.target_count;
        foreach (var cell in _cells)
        {
            ListUnits(cell.units, closest);
            // A crowd at the edge of the range isn't measured one by one: the first of it stands for all.
            var crowded = !cell.neighbor.is_confidence && _units.Count >= crowd;
            foreach (var unit in _units)
            {
                if ((unit == caster && !selector.include_self) || !IsTypeValid(selector.target_type, caster, unit)) continue;
                if (!cell.neighbor.is_confidence && !crowded && !TSVectorUtil.InDistance(origin, unit.pos, range)) continue;
                results.Add(unit);
                if (--left <= 0) return;
                if (crowded) break;
            }
        }
    }

    /// <summary>The cells in range that hold a unit.</summary>
    private static void FindCells(Unit caster, Vector2Int center, FP range, SkillSelectorParam selector)
    {
        var room = Room.Instance;
        var ground = Convert2MapType(selector.target_type, caster);
        var neighbors = RangeNeighborCache.Instance!.GetRangeNeighbors(
            range, center, !caster.OnMirrorSide(), SeenBy(caster, selector.cell_type));
        _cells.Clear();
        for (var i = 0; i < neighbors.Count; i++)
        {
            var neighbor = neighbors[i];
            if (ground != MapCellType.None && ground != room.Cell2Type(neighbor.cell)) continue;
            var units = room.GetCellUnits(neighbor.cell);
            if (units.Count == 0) continue;

            var bosses = 0;
            var summoned = 0;
            foreach (var unit in units)
            {
                var kind = unit.MonsterKind();
                if (kind == MonsterType.Boss) bosses++;
                else if (kind == MonsterType.Summon) summoned++;
            }
            var (dx, dy) = (neighbor.cell.x - center.x, neighbor.cell.y - center.y);
            _cells.Add(new(neighbor, units, bosses, summoned, dx * dx + dy * dy));
        }
    }

    /// <summary>Bosses first, then summoned monsters, then by distance. An insertion sort, because ties have to keep their order.</summary>
    private static void SortCells()
    {
        var cells = CollectionsMarshal.AsSpan(_cells);
        for (var i = 1; i < cells.Length; i++)
            for (var j = i; j > 0 && Precedes(cells[j], cells[j - 1]); j--)
                (cells[j], cells[j - 1]) = (cells[j - 1], cells[j]);

        static bool Precedes(in MapNeighborUnits a, in MapNeighborUnits b) =>
            a.boss_count + b.boss_count > 0 ? a.boss_count > b.boss_count
            : a.summon_count + b.summon_count > 0 ? a.summon_count > b.summon_count
            : a.distance < b.distance;
    }

    /// <summary>When sorted, the higher kind of monster comes first, then the older one. Heroes keep their order.</summary>
    private static void ListUnits(ReadOnlyIntSortedCollection<Unit> units, bool sorted)
    {
        _units.Clear();
        foreach (var unit in units)
        {
            if (unit.is_dying) continue;
            var at = _units.Count;
            while (sorted && at > 0 && Precedes(unit, _units[at - 1])) at--;
            _units.Insert(at, unit);
        }

        static bool Precedes(Unit a, Unit b)
        {
            var (kind_a, kind_b) = (a.MonsterKind(), b.MonsterKind());
            return kind_a != MonsterType.None && kind_b != MonsterType.None && (kind_a == kind_b ? a.idx < b.idx : kind_a > kind_b);
        }
    }

    private static void SelectInDungeon(SkillTargetType? type, List<EntityRef<Unit>> results)
    {
        if (InGameDungeonComponent.Instance is not { } dungeon || type == SkillTargetType.Monster) return;
        if (type != SkillTargetType.AllHero)
        {
            if (dungeon.boss_ref.UnWrap is { unit_state: < UnitState.Dead } boss) results.Add(boss);
            return;
        }

        // The registry holds its units in the order of their numbers, which both clients share.
        foreach (var unit in UnitComponent.Instance.all)
            if (unit.in_dungeon && unit.unit_type != UnitType.Monster) results.Add(unit);
    }
}
