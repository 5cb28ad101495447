/*
 * Turns presses on the map into menus, details and swaps. Update runs the handlers in the order
 * down, move, up, so a press is recorded before its movement and release are looked at. They share
 * the last_click fields and has_draged: a last_click_down_cell that is not null means that a press
 * is tracked, HandleClickMove notes the target cell, and HandleClickUp chooses between swap, tap
 * and nothing before ClearDrag resets the press.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Touches on the map: a tap opens a hero's menu, a drag swaps two cells. Polled every frame, outside the page's lock.</summary>
public static partial class UIBattlePageSystem
{
    /// <summary>Before this, a finger that trembles on its cell is still a tap.</summary>
    private const double TapSeconds = 0.2;

    public static void Update(this UIBattlePage self)
    {
        if (Room.Instance == null || !self.ui.is_active) return;
        self.HandleClickDown();
        self.HandleClickMove();
        self.HandleClickUp();
        self.RefreshSummonUI();
    }

    public static void HandleClickDown(this UIBattlePage self)
    {
        // A tracked press blocks a new one until ClearDrag has run.
        if (self.last_click_down_cell != null || !InputHelper.IsClickDown(out var world)) return;
        // Noted even if the cell is then refused, since HandleClickUp needs it to tell a tap on
        // the map from one on the UI.
        self.last_click_on_ui = InputHelper.IsClickOnAnyUI();
        var cell = CellAt(world);
        if (!_IsPosClickable(cell, out var units)) return;
        var unit = units.First();
        self.last_click_down_unit = unit;
        self.last_click_down_cell = cell;
        self.last_click_down_unit_time = Time.Real;
        if (!self.last_click_on_ui) self.menu.DisplayUnitMenu(unit, cell);
    }

    public static void HandleClickMove(this UIBattlePage self)
    {
        if (self.last_click_down_cell is not { } from || self.last_click_on_ui) return;
        if (self.last_click_down_unit.UnWrap is not { unit_type: UnitType.Hero } unit || !InputHelper.IsMoving(out var world)) return;
        var cell = CellAt(world);
        // Over a refused cell the last accepted one stays the target, and a release there swaps
        // with it.
        if (!_IsPosMovable(cell)) return;
        // Movement on the own cell is still a tap after 0.1 s and a drag after 0.3 s; another cell
        // makes it a drag at once. From then on the finger may return to its own cell, which
        // becomes the target again and so calls off the swap.
        if (cell == from && !self.has_draged && Time.Real - self.last_click_down_unit_time <= TapSeconds) return;

        self.has_draged = true;
        self.last_click_move_cell = cell;
        self._UpdateDrag(cell);
        self.menu.DisplayUnitRangePosition(unit, Room.Instance.Cell2Position(cell).ToVector());
    }

    public static void HandleClickUp(this UIBattlePage self)
    {
        if (!InputHelper.IsClickUp(out _)) return;
        // If a cell is tracked but its unit is gone by now, nothing is shown or sent and the press
        // just ends.
        var unit = self.last_click_down_unit.UnWrap;
        var on_map = !self.last_click_on_ui && !InputHelper.IsClickOnAnyUI();
        // The listener for HeroSwapperMenuNotify compares its cell with this one, so it is set
        // before Drop sends the swap.
        if (unit != null) self.menu.last_click_cell = self.last_click_down_cell;

        if (self.last_click_down_cell is not { } from)
        {
            if (on_map) self.CloseHeroPanels();
        }
        else if (unit != null)
        {
            // Released on another cell, a drag swaps; released on its own cell, it hides the menu.
            // A press without a drag is a tap if it began and ended off the UI.
            if (self.last_click_move_cell is { } to && to != from) self.Drop(from, to);
            else if (self.has_draged) self.menu.ui.gameobject.Active = false;
            else if (on_map) self.ShowHero(unit, from);
        }
        self.ClearDrag();
    }

    /// <summary>Ends the press that is tracked, if any.</summary>
    public static void ClearDrag(this UIBattlePage self)
    {
        self.has_draged = false;
        self.last_click_on_ui = false;
        self.last_click_down_unit_time = 0;
        self.last_click_down_cell = self.last_click_move_cell = null;
        self.drag.SetActive(false);
    }

    /// <summary>Opens the menu and the details of a hero, as a tap on its cell does.</summary>
    public static void ShowHero(this UIBattlePage self, Unit unit, Vector2Int cell)
    {
        self.menu.DisplayUnitMenu(unit, cell);
        if (self.menu.active_self && Room.Instance.GetCellHeroDetail(cell) is { } info)
            self.hero_detail.Display(new(info, cell)).ForgetLog(nameof(UIBattlePage));
    }

    public static void CloseHeroPanels(this UIBattlePage self)
    {
        self.menu.SetActive(false);
        self.hero_detail.SetActive(false);
    }

    /// <summary>
    /// Reads the room, so a caller must know that there is one.
    /// </summary>
    private static bool IsTutorial => Room.Instance.GetComponent<TutorialMark>() != null;

    private static Vector2Int CellAt(Vector2 world) => Room.Instance.Position2CellRaw(new TSVector((FP)world.X, (FP)world.Y, 0));

    private static bool _IsPosClickable(Vector2Int cell, out ReadOnlyIntSortedCollection<Unit> units)
    {
        units = Room.Instance.GetCellUnits(cell);
        return units.Count > 0 && Room.Instance.Cell2Type(cell) != MapCellType.Road;
    }

    /// <summary>
    /// Validity comes first, so that Cell2Type is not asked about a cell off the map.
    /// </summary>
    private static bool _IsPosMovable(Vector2Int cell) =>
        Room.Instance.IsCellValid(cell) && Room.Instance.Cell2Type(cell) == MapCellType.Hero;

    private static void _UpdateDrag(this UIBattlePage self, Vector2Int cell)
    {
        self.drag.SetPosition(self.last_click_down_cell!.Value, cell);
        self.drag.SetActive(true);
    }

    private static void Drop(this UIBattlePage self, Vector2Int from, Vector2Int to)
    {
        // Hiding the object directly keeps last_display_unit; the menu's SetActive(false) would
        // clear it.
        self.menu.ui.gameobject.Active = false;
        self.hero_detail.SetActive(false);
        if (IsTutorial)
        {
            // With both tutorial cells set, a swap other than start to end is dropped here, after
            // the panels have closed. If either is null, any swap goes through.
            if (self is { tutorial_down_cell: { } start, tutorial_move_cell: { } end } && (from != start || to != end)) return;
            self.tutorial_send = true;
        }
        PlayerCurrent.player.SwapCell_Send(from, to).ForgetLog(nameof(UIBattlePage));
    }
}
