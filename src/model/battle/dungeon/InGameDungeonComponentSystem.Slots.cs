using System.Diagnostics.CodeAnalysis;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

public static partial class InGameDungeonComponentSystem
{
    /// <summary>A slot of a side, rid of the heroes that have left the battle since.</summary>
    public static List<EntityRef<Unit>> GetSlot(this InGameDungeonComponent self, bool is_mirror, int index)
    {
        var slot = (is_mirror ? self.mirror : self.player)[index];
        slot.RemoveAll(static entry => entry.UnWrap == null);
        return slot;
    }

    /// <summary>
    /// Whether the first hero of a cell finds a slot: the first with room among its own kind, otherwise the first empty one. Once the
    /// last boss is dead nobody goes in any more.
    /// </summary>
    public static bool IsMoveIntoValid(
        this InGameDungeonComponent self, Vector2Int cell, out TSVector cell_pos, [NotNullWhen(true)] out List<EntityRef<Unit>>? for_add)
    {
        cell_pos = TSVector.zero;
        for_add = null;
        if (self.has_finish) return false;
        var units = Room.Instance.GetCellUnits(cell);
        if (units.Count == 0 || units.First().hero is not { } hero) return false;

        var shares = HeroConfigCategory.Instance.Get(hero.info.id)!.rare <= UnitRare.Legend;
        for (var index = 0; index < InGameDungeonComponent.SlotCount; index++)
        {
            var slot = self.GetSlot(hero.is_mirror, index);
            var joins = shares && slot.Count is > 0 and < RoomSystem.StackSize && slot[0].UnWrap!.config_id == hero.info.id;
            if (joins || (slot.Count == 0 && for_add == null))
            {
                cell_pos = (hero.is_mirror ? self.map_data.mirror_pos : self.map_data.player_pos)[index];
                for_add = slot;
            }
            if (joins) break;
        }
        return for_add != null;
    }

    public static void MoveInto(this InGameDungeonComponent self, Vector2Int cell)
    {
        if (!self.IsMoveIntoValid(cell, out var pos, out var slot)) return;
        var units = Room.Instance.GetCellUnits(cell);
        var hero = units.First();
        var leaves_gap = units.Count >= RoomSystem.StackSize;

        // A walk that went on would drag its picture back to the map.
        HeroSwapperComponent.Instance.Stop(hero.idx);
        hero.in_dungeon = true;
        hero._cell_setted = false;
        Room.Instance.RemoveCellInfo(cell, hero);
        hero.view_pos = hero.pos = pos;
        slot.Add(hero);
        _Settle(hero, slot);

        if (leaves_gap) hero.ToPlayer()!.CellAdjust(cell, hero.config_id);
        EventSystem.Instance.PublishSync(new HeroCellChange(cell));
    }

    /// <summary>Whether the first hero of a slot finds a cell.</summary>
    public static bool IsMoveOutValid(this InGameDungeonComponent self, bool is_mirror, int index, out Vector2Int cell)
    {
        cell = default;
        if (index is < 0 or >= InGameDungeonComponent.SlotCount || self.GetSlot(is_mirror, index) is not [var first, ..]) return false;
        cell = Room.Instance.GetEnablePlacementCell(first.UnWrap!.config_id, is_mirror, out var found);
        return found;
    }

    public static void MoveOut(this InGameDungeonComponent self, bool is_mirror, int index, bool notify_moveout)
    {
        if (!self.IsMoveOutValid(is_mirror, index, out var cell)) return;
        var slot = self.GetSlot(is_mirror, index);
        var hero = slot[0].UnWrap!;
        slot.RemoveAt(0);
        hero.pos = Room.Instance.Cell2Position(cell);
        hero.in_dungeon = false;
        hero._cell_setted = false;
        hero.cell = cell;
        _Settle(hero, slot);

        EventSystem.Instance.PublishSync(new HeroCellChange(cell));
        if (notify_moveout) EventSystem.Instance.PublishSync(new InGameMoveOut());
    }

    /// <summary>Heroes that find no cell stay.</summary>
    public static void MoveAllOut(this InGameDungeonComponent self, bool is_mirror)
    {
        for (var index = 0; index < InGameDungeonComponent.SlotCount; index++)
            for (var left = self.GetSlot(is_mirror, index).Count; left > 0; left--)
                self.MoveOut(is_mirror, index, false);
        EventSystem.Instance.PublishSync(new InGameMoveOut());
    }

    /// <summary>A hero in the dungeon has turned into another, which takes its place.</summary>
    public static void Replace(this InGameDungeonComponent self, Unit from_unit, Unit to_unit)
    {
        foreach (var slot in from_unit.unit_type == UnitType.Mirror ? self.mirror : self.player)
        {
            if (slot.IndexOf(from_unit) is not (>= 0 and var place)) continue;
            slot[place] = to_unit;
            to_unit.pos = from_unit.pos;
            to_unit.view_pos = from_unit.view_pos;
            UnitFactory.Destroy(from_unit);
            return;
        }
    }

    public static bool HasHero(this InGameDungeonComponent self, bool is_mirror, int hero_id, [NotNullWhen(true)] out Unit? unit) =>
        (unit = self._Heroes(is_mirror, hero_id).FirstOrDefault()) != null;

    public static int CountHeroes(this InGameDungeonComponent self, bool is_mirror, int hero_id) =>
        self._Heroes(is_mirror, hero_id).Count();

    private static IEnumerable<Unit> _Heroes(this InGameDungeonComponent self, bool is_mirror, int hero_id)
    {
        foreach (var slot in is_mirror ? self.mirror : self.player)
            foreach (var entry in slot)
                if (entry.UnWrap is { } unit && unit.config_id == hero_id) yield return unit;
    }

    /// <summary>A hero that came or went breaks off its skill, and those in the slot jump to their new spots.</summary>
    private static void _Settle(Unit moved, List<EntityRef<Unit>> slot)
    {
        moved.TryChangeState(UnitErrorState.MoveInOut, moved, 1, null);
        for (var i = 0; i < slot.Count; i++)
        {
            var unit = slot[i].UnWrap!;
            unit.view_pos = unit.pos + UnitHeroPaddingHelper.GetOffset(slot.Count, i);
        }
    }
}
