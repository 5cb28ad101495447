/*
 * Turns a side's materials into one mythic hero. MythicMergeHero_Enable works out what is needed
 * and which cells can give it, and MythicMergeHero uses up that plan before it places the hero.
 * The heroes must not change between the two, since the plan isn't checked again.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

public static partial class PlayerShareSystem
{
    public static bool MythicMergeHero_Enable(this Player self, int target_config_id) =>
        self.MythicMergeHero_Enable(target_config_id, out _, out _);

    /// <summary>
    /// Whether the side owns the mythic hero, has all its materials and will have a cell for it. Materials come from the dungeon first;
    /// <paramref name="cost_cell"/> has the cells for the rest, the emptiest first.
    /// </summary>
    public static bool MythicMergeHero_Enable(
        this Player self, int target_config_id, out IReadOnlyDictionary<int, int>? cost, out DicList<int, Vector2Int>? cost_cell)
    {
        cost = null;
        cost_cell = null;
        if (HeroConfigCategory.Instance.Get(target_config_id) is not { compose.Length: > 0 }) return false;
        cost = HeroConfigCategory.Instance.GetComposeCost(target_config_id);
        if (!self.owned_hero.ContainsKey(target_config_id) || !self.HasMaterials(target_config_id)) return false;

        var room = Room.Instance;
        var has_cell = self.HasEmptySlot();
        cost_cell = [];
        foreach (var (material, need) in cost)
        {
            var from_cells = need - (InGameDungeonComponent.Instance?.CountHeroes(self.is_mirror, material) ?? 0);
            if (from_cells <= 0) continue;
            var cells = self.hero_cells.Where(cell => room.GetCellUnitConfigId(cell) == material)
                .OrderBy(cell => room.GetCellUnits(cell).Count).ToList();
            if (cells.Sum(cell => room.GetCellUnits(cell).Count) < from_cells)
            {
                // Reached when HasMaterials says yes but the cells hold too few. The merge is
                // refused before any hero is destroyed.
                Log.Error("有bug，数据不一致！UnitComponent说材料够，但是Room里找不到材料");
                return false;
            }
            cost_cell.Add(material, cells);
            // A cell comes free if the need empties the smallest one: taking 2 from cells of 1 and
            // 3 does, taking 1 from cells of 2 and 3 doesn't. cells[0] exists because the sum has
            // reached a need above 0.
            has_cell |= from_cells >= room.GetCellUnits(cells[0]).Count;
        }
        return has_cell;
    }

    public static Unit? MythicMergeHero(this Player self, int target_config_id)
    {
        if (!self.MythicMergeHero_Enable(target_config_id, out var cost, out var cost_cell)) return null;
        foreach (var (material, need) in cost!)
        {
            var left = need;
            for (; left > 0 && InGameDungeonComponent.Instance is { } dungeon && dungeon.HasHero(self.is_mirror, material, out var unit);
                left--)
                UnitFactory.Destroy(unit);
            // A material that the dungeon covers has no cells listed. Count and First are read
            // again after each Destroy, so Destroy must take the unit out of its cell at once.
            foreach (var cell in cost_cell![material] ?? [])
                for (var units = Room.Instance.GetCellUnits(cell); left > 0 && units.Count > 0; left--)
                    UnitFactory.Destroy(units.First());
        }
        // Comes last because the only free cell may be one that the materials have just left.
        var hero = self._PlaceHero(self.owned_hero[target_config_id]);
        EventSystem.Instance.PublishSync(new MythicSpawn(self, hero!));
        return hero;
    }
}
