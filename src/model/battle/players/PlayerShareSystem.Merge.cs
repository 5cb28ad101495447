using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

public static partial class PlayerShareSystem
{
    public static bool MergeHero_Enable(this Player self, Vector2Int cell) => self.MergeHero_Enable(cell, out _);

    /// <summary>The rarity is that of the cell's heroes, whatever the answer.</summary>
    public static bool MergeHero_Enable(this Player self, Vector2Int cell, out UnitRare rare)
    {
        rare = UnitRare.None;
        if (!self.OwnsCell(cell) || HeroConfigCategory.Instance.Get(Room.Instance.GetCellUnitConfigId(cell)) is not { } config)
            return false;
        rare = config.rare;
        return Room.Instance.GetCellUnits(cell).Count >= RoomSystem.StackSize && rare < UnitRare.Legend;
    }

    /// <summary>Three of a kind become a random hero of the next rarity.</summary>
    public static Unit? MergeHero(this Player self, Vector2Int cell)
    {
        if (!self.MergeHero_Enable(cell, out var rare) || !self._CheckPool(rare + 1)) return null;
        using (var units = Room.Instance.CopyCellUnits(cell))
            foreach (var unit in units.List) UnitFactory.Destroy(unit);
        var hero = self._PlaceHero(self._RandomHero(rare + 1, "MergeHero")!);
        EventSystem.Instance.PublishSync(new MergeHero(cell, hero!));
        return hero;
    }

    public static bool SellHero_Enable(this Player self, int unit_idx) => self.SellHero_Enable(unit_idx, out _, out _, out _);

    public static bool SellHero_Enable(
        this Player self, int unit_idx, out Unit? target_unit, out HeroConfig? config, out HeroRareConfig? rare_config)
    {
        target_unit = self._GetOwnHero(unit_idx);
        config = target_unit == null ? null : HeroConfigCategory.Instance.Get(target_unit.config_id);
        rare_config = config == null ? null : HeroRareConfigCategory.Instance.Get(config.rare);
        return rare_config is { can_sold: true };
    }

    public static bool _SellHero(this Player self, int unit_idx)
    {
        if (!self.SellHero_Enable(unit_idx, out var unit, out var config, out var rare_config)) return false;
        var cell = unit!.cell;
        // A hero in the dungeon still remembers the cell that it came from, where others may stand by now.
        var leaves_gap = !unit.in_dungeon && Room.Instance.GetCellUnits(cell).Count == RoomSystem.StackSize;
        var price = rare_config!.sold!;
        self.UpdateMoney(price, DataSyncType.Add, MoneyChangeReason.SellHero, unit);
        UnitFactory.Destroy(unit);
        if (leaves_gap) self.CellAdjust(cell, config!.id);
        EventSystem.Instance.PublishSync(new SellHero(self, price));
        return true;
    }

    /// <summary>Refills a cell from the first other one that holds one or two heroes of the kind.</summary>
    public static void CellAdjust(this Player self, Vector2Int cell, int hero_id)
    {
        foreach (var other in self.hero_cells)
        {
            var units = Room.Instance.GetCellUnits(other);
            if (other == cell || units.Count is 0 or >= RoomSystem.StackSize || units.First().config_id != hero_id) continue;
            HeroSwapperComponent.Instance.Merge(units.First(), cell);
            return;
        }
    }

    public static bool SpecialHeroUpgrade_Enable(this Player self, int unit_idx) =>
        self._GetOwnHero(unit_idx) is { } unit
        && SpecialHeroComponent.Instance!.IsSpecialHero(unit, out var info)
        && info is { is_enough: true, is_max: false };

    /// <summary>The upgrade checks its price and pays it by itself.</summary>
    public static void SpecialHeroUpgrade(this Player self, int unit_idx)
    {
        if (self._GetOwnHero(unit_idx) is { } unit) SpecialHeroComponent.Instance!.Upgrade(unit);
    }

    /// <summary>The units of a cell in a pooled list, for those who change the cell while they walk it.</summary>
    internal static ListComponent<Unit> CopyCellUnits(this Room room, Vector2Int cell)
    {
        var copy = ListComponent<Unit>.Create();
        foreach (var unit in room.GetCellUnits(cell)) copy.Add(unit);
        return copy;
    }

    private static Unit? _GetOwnHero(this Player self, int unit_idx) =>
        self.GetAllUnits().TryGetValue(unit_idx, out var unit) ? unit : null;
}

[EventOrder(10)]
public sealed class CellUnitCountChange_CheckCellMergeEnable : AEvent<HeroCellChange>
{
    protected override Task Run(HeroCellChange args)
    {
        if (Room.Instance.Cell2Type(args.cell) == MapCellType.Hero)
            EventSystem.Instance.PublishSync(new CellMergeEnable(args.cell, Room.Instance.CellMergeEnable(args.cell, out _)));
        return Task.CompletedTask;
    }
}
