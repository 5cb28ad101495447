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
    private const float HeroFeet = 0.62f, MonsterFeet = 0.32f;

    /// <summary>By rarity: the rarer, the larger. Three of the commoner ones share a cell.</summary>
    private static readonly float[] HeroSizes = [1, 0.95f, 0.98f, 1.02f, 1.14f, 1.34f];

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

    private static void Dress(UnitPropertyBinder binder, Unit unit)
    {
        if (unit.hero != null)
        {
            var rare = HeroConfigCategory.Instance.Get(unit.config_id)!.rare;
            binder.Stand(HeroSizes[(int)rare], HeroFeet);
            binder.ShowRing(Look.Of(rare).Color);
        }
        else
        {
            binder.Stand(1, MonsterFeet);
            if (unit.monster!.monster_type != MonsterType.Normal) binder.ShowRing(Palette.Colors["warning"]);
        }

        binder.animator.Flash = Look.Of(unit.duty).Color;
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
        if (args.unit is { in_dungeon: true }) args.unit.ActiveOutline(false);
    }
}
