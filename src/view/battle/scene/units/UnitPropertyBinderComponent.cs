using System.Diagnostics.CodeAnalysis;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Leads from a unit to the slots and the outline of its model.</summary>
public sealed class UnitPropertyBinderComponent : Entity
{
    public UnitPropertyBinder? binder;
}

public static class UnitPropertyBinderComponentSystem
{
    // Heroes are moved up on their cell to stand apart, so their feet are further down than a monster's.
    private const float HeroFeet = 0.66f, StackedFeet = 0.44f, MonsterFeet = 0.32f;

    // Two or three heroes fit on their cell at this size, and monsters walk in file with less overlap.
    private const float StackedSize = 0.8f, MonsterSize = 0.92f;

    /// <summary>By rarity: the rarer, the larger. Three of the commoner ones share a cell.</summary>
    private static readonly float[] HeroSizes = [1, 1.04f, 1.06f, 1.1f, 1.2f, 1.34f];

    public static void Rebind(this UnitPropertyBinderComponent self)
    {
        var go = self.Parent.GetComponent<GameObjectComponent>()?.go;
        if (go == null) Log.Error("GameObject is null!");
        self.binder = go?.Get<UnitPropertyBinder>();
        if (self.binder != null && self.Parent is Unit unit) Dress(self.binder, unit);
    }

    public static bool TryGetSlotTransform(this Unit unit, UnitSlot slot, [NotNullWhen(true)] out Node? transform) =>
        (transform = unit.Binder()?[slot]) != null;

    public static void ActiveOutline(this Unit unit, bool active) => unit.Binder()?.ActiveOutline(active);

    /// <summary>Outlines the player's hero exactly when it can be merged.</summary>
    public static void ActiveOutline(this Unit? unit)
    {
        if (unit is { IsDisposed: false, unit_type: UnitType.Hero })
            unit.ActiveOutline(!unit.in_dungeon && PlayerCurrent.player.MergeHero_Enable(unit.cell));
    }

    internal static UnitPropertyBinder? Binder(this Unit unit) => unit.GetComponent<UnitPropertyBinderComponent>()?.binder;

    internal static void FitOnCell(this Unit unit)
    {
        if (unit.hero != null && unit.Binder() is { } binder) binder.FitOnCell(unit);
    }

    /// <summary>Sizes a hero by its rarity, and by whether it shares its cell.</summary>
    private static void FitOnCell(this UnitPropertyBinder binder, Unit unit)
    {
        var size = HeroSizes[(int)HeroConfigCategory.Instance.Get(unit.config_id)!.rare];
        if (!unit.in_dungeon && Room.Instance.GetCellUnits(unit.cell).Count > 1) binder.Stand(size * StackedSize, StackedFeet);
        else binder.Stand(size, HeroFeet);
    }

    private static void Dress(UnitPropertyBinder binder, Unit unit)
    {
        binder.is_boss = unit.monster is { monster_type: not MonsterType.Normal };
        if (unit.hero != null)
        {
            // The unit doesn't hold its binder yet.
            binder.FitOnCell(unit);
            binder.ShowRing(Look.Of(HeroConfigCategory.Instance.Get(unit.config_id)!.rare).Color);
        }
        else
        {
            binder.Stand(binder.is_boss ? 1 : MonsterSize, MonsterFeet);
            if (binder.is_boss) binder.ShowRing(Palette.Colors["warning"]);
        }

        // The flash multiplies the drawing's own colours: at full strength it would darken them.
        binder.animator.Flash = Color.Mix(Look.Of(unit.duty).Color, Color.White, 0.55f);
        binder.SortByHeight();
    }
}

public sealed class UnitPropertyBinderComponentAwakeSystem : AwakeSystem<UnitPropertyBinderComponent>
{
    protected override void Awake(UnitPropertyBinderComponent self) => self.Rebind();
}

public sealed class UnitPropertyBinderComponentDestroySystem : DestroySystem<UnitPropertyBinderComponent>
{
    protected override void Destroy(UnitPropertyBinderComponent self) => self.binder = null;
}

public sealed class HeroCellChange_FitHeroes : SceneEvent<HeroCellChange>
{
    protected override void Show(HeroCellChange args)
    {
        foreach (var unit in Room.Instance.GetCellUnits(args.cell)) unit.FitOnCell();
    }
}

public sealed class CellMergeEnable_ShowUnitOutline : SceneEvent<CellMergeEnable>
{
    protected override void Show(CellMergeEnable args)
    {
        foreach (var unit in Room.Instance.GetCellUnits(args.cell)) unit.ActiveOutline(args.enable && !unit.in_dungeon);
    }
}

public sealed class UnitIndungeonChange_DisableOutline : SceneEvent<UnitIndungeonChange>
{
    protected override void Show(UnitIndungeonChange args)
    {
        if (args.unit is not { in_dungeon: true } unit) return;
        unit.ActiveOutline(false);
        unit.FitOnCell();
    }
}
