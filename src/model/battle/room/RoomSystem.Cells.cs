using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// The heroes on a cell, as their detail panel shows them. <paramref name="extra"/> is a special hero's level, else the kills.
/// </summary>
public readonly record struct HeroDetailInfo(
    int cid, int count, int star, int level, long attack, long attack_frequency, Player player, int skin, int extra);

public static partial class RoomSystem
{
    /// <summary>So many heroes of a kind share a cell or a slot of the dungeon, and so many merge.</summary>
    public const int StackSize = 3;

    private static readonly IntSortedCollection<Unit> Nobody = new();

    public static Vector2Int Position2Cell(this Room self, TSVector position) => self.map_data.Position2Cell(position);
    public static Vector2Int Position2CellRaw(this Room self, TSVector position) => self.map_data.Position2CellRaw(position);
    public static MapCellType Cell2Type(this Room self, Vector2Int cell) => self.map_data.Cell2Type(cell);
    public static TSVector Cell2Position(this Room self, Vector2Int cell) => self.map_data.Cell2Position(cell);
    public static bool IsCellValid(this Room self, Vector2Int cell) => self.map_data.IsCellValid(cell);

    /// <summary>The dungeon lies outside the grid and has no border.</summary>
    public static bool InMap(this Room self, TSVector position, Unit? from_unit) =>
        from_unit is { in_dungeon: true } || self.map_data.InMap(position);

    public static bool PlayerCell2Mirror(this Room self, Vector2Int player_cell, out Vector2Int mirror_cell) =>
        self.map_data.PlayerCell2Mirror(player_cell, out mirror_cell);

    public static bool PlayerCell2Mirror(this Room self, TSVector position, out Vector2Int mirror_cell) =>
        self.PlayerCell2Mirror(self.Position2Cell(position), out mirror_cell);

    // What follows a hero cell in the order of placement. Without a cell, what follows the first one of that direction's side.
    public static bool GetNextHeroCell(this Room self, MapDirection dir, Vector2Int? cell, out Vector2Int next) =>
        self.map_data.GetNextHeroCell(cell ?? StartOf(self, dir).hero_start_pos, out next);

    public static bool GetNextMirrorCell(this Room self, MapDirection dir, Vector2Int? cell, out Vector2Int next) =>
        self.map_data.GetNextMirrorCell(cell ?? StartOf(self, dir).hero_start_pos, out next);

    public static bool GetNextHeroPosition(this Room self, MapDirection dir, Vector2Int? cell, out TSVector pos) =>
        PositionIf(self, self.GetNextHeroCell(dir, cell, out var next), next, out pos);

    public static bool GetNextMirrorPos(this Room self, MapDirection dir, Vector2Int? cell, out TSVector pos) =>
        PositionIf(self, self.GetNextMirrorCell(dir, cell, out var next), next, out pos);

    public static Vector2Int GetNextRoadCell(this Room self, Vector2Int cell, MapDirection dir) => self.map_data.GetNextRoadCell(cell, dir);

    public static TSVector GetNextRoadPosition(this Room self, Vector2Int cell, MapDirection dir) =>
        self.Cell2Position(self.GetNextRoadCell(cell, dir));

    public static TSVector GetMonsterSpawnPosition(this Room self, MapDirection dir) =>
        self.Cell2Position(StartOf(self, dir).monster_start_pos);

    /// <summary>In the order of their arrival.</summary>
    public static ReadOnlyIntSortedCollection<Unit> GetCellUnits(this Room self, Vector2Int cell) =>
        self.IsCellValid(cell) ? self.cell_info[cell.x, cell.y] : Nobody;

    /// <summary>The cells on which a side has this hero, in no defined order; null when there is none.</summary>
    public static IReadOnlyCollection<Vector2Int>? GetUnitCell(this Room self, bool is_mirror, int config_id) =>
        WhereIs(self, is_mirror).GetValueOrDefault(config_id)?.Keys;

    /// <summary>0 for an empty cell.</summary>
    public static int GetCellUnitConfigId(this Room self, Vector2Int cell) =>
        self.GetCellUnits(cell) is { Count: > 0 } units ? units.First().config_id : 0;

    public static HeroDetailInfo? GetCellHeroDetail(this Room self, Vector2Int cell)
    {
        var units = self.GetCellUnits(cell);
        if (units.Count == 0 || units.First() is not { hero: { info: var info } hero } unit) return null;
        var extra = SpecialHeroComponent.Instance!.HasLevel(unit) ? unit.GetComponent<SpecialHero_Level>()?.level ?? 0 : hero.total_kill;
        return new HeroDetailInfo(
            info.id, units.Count, info.hero_star, info.hero_level, unit.numeric.FinalAttack(), unit.numeric[NumericType.AttackFrequency],
            unit.ToPlayer(), info.skin, extra);
    }

    /// <summary>
    /// The side's first stack of this hero that has room, else its first empty cell. The id 0 asks for an empty cell only.
    /// </summary>
    public static Vector2Int GetEnablePlacementCell(this Room self, int hero_cfg_id, bool is_mirror, out bool success)
    {
        var stacks = HeroConfigCategory.Instance.Get(hero_cfg_id) is { rare: not UnitRare.Mythic };
        Vector2Int? found = null;
        foreach (var cell in self.map_data.CellsOf(is_mirror))
        {
            var units = self.GetCellUnits(cell);
            if (units.Count == 0) found ??= cell;
            else if (stacks && units.Count < StackSize && units.First().config_id == hero_cfg_id)
            {
                found = cell;
                break;
            }
        }
        success = found != null;
        return found ?? default;
    }

    public static bool HasEmptySlot(this Room self, bool is_mirror)
    {
        self.GetEnablePlacementCell(0, is_mirror, out var success);
        return success;
    }

    public static bool CellMergeEnable(this Room self, Vector2Int cell, out UnitRare rare)
    {
        var units = self.GetCellUnits(cell);
        var hero = units.Count >= StackSize && units.First() is { hero: not null } unit
            ? HeroConfigCategory.Instance.Get(unit.config_id)
            : null;
        rare = hero?.rare ?? UnitRare.None;
        return hero is { rare: < UnitRare.Legend };
    }

    /// <summary>Puts a unit on a cell, also one that has left the index since it stood there last.</summary>
    public static void UpdateCellInfo(this Room self, Unit unit, Vector2Int new_cell)
    {
        if (unit._cell_setted && unit._cell == new_cell) throw new InvalidOperationException("Invalid Operation");
        var units = self.cell_info[new_cell.x, new_cell.y];
        if (unit._cell_setted) self.RemoveCellInfo(unit._cell, unit);
        unit._cell = new_cell;
        unit._cell_setted = true;
        units.Add(unit.idx, unit);
        Count(self, unit, new_cell, 1);
    }

    /// <summary>Takes a unit out of the index. It remembers the cell.</summary>
    public static bool RemoveCellInfo(this Room self, Vector2Int cell, Unit unit)
    {
        if (!self.IsCellValid(cell) || !self.cell_info[cell.x, cell.y].Remove(unit.idx)) return false;
        unit._cell_setted = false;
        Count(self, unit, cell, -1);
        return true;
    }

    private static MapStartPos StartOf(Room self, MapDirection dir) =>
        dir == self.mirror_dir ? self.map_data.mirror_pos : self.map_data.player_pos;

    private static bool PositionIf(Room self, bool found, Vector2Int cell, out TSVector pos)
    {
        pos = found ? self.Cell2Position(cell) : TSVector.zero;
        return found;
    }

    private static void Count(Room self, Unit unit, Vector2Int cell, int change)
    {
        if (unit.hero == null) return;
        var counts = WhereIs(self, unit.hero.is_mirror);
        counts.Remove(unit.config_id, cell, out var count);
        if (count + change > 0) counts.Add(unit.config_id, cell, count + change);
        else if (count + change < 0) Log.Error("unit cell 信息，数据不一致");
    }

    private static DicDic<int, Vector2Int, int> WhereIs(Room self, bool is_mirror) =>
        is_mirror ? self.where_is_mirror_unit : self.where_is_player_unit;
}
