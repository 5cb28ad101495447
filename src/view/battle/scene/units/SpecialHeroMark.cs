/*
 * Hangs an upgrade mark at a special hero's health bar once its info reports that there is enough
 * to pay. UnitCreateAfterLoad adds the entity to special heroes that are no mirror images, the
 * update system then checks the price at ticks of the battle clock, and a click on the upgrade
 * disposes the marks on that cell. The entities come from a pool, so the destroy system resets
 * both fields for the next use.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Invites the player to upgrade a special hero, once that can be paid.</summary>
public sealed class SpecialHeroMark : Entity
{
    public bool showed;

    /// <summary>The last second of the battle in which the price was looked at.</summary>
    internal long second;
}

public sealed class SpecialHeroMarkUpdateSystem : UpdateSystem<SpecialHeroMark>
{
    protected override void Update(SpecialHeroMark self)
    {
        if (self.showed || !BattleClock.HasTicked(ref self.second)) return;
        if (self.Parent is not Unit unit) self.Dispose();
        else if (SpecialHeroComponent.Instance.IsSpecialHero(unit, out var info) && info is { is_enough: true })
        {
            // Set before the load starts: Load isn't awaited, so an update that came during it
            // would otherwise start a second one. It stays set when Load finds no path or no slot.
            self.showed = true;
            Load(self, unit).ForgetLog(nameof(SpecialHeroMark));
        }
    }

    private static async Task Load(SpecialHeroMark self, Unit unit)
    {
        if (SpecialHeroGlobalConfigCategory.Single.hero_mark is { Length: > 0 } mark
            && unit.TryGetSlotTransform(UnitSlot.HealthBar, out var slot))
            await self.InstantiateModel(ModelRole.Lasting, mark, slot, ResGroupType.SlotVFX, position_to_zero: false);
    }
}

public sealed class SpecialHeroMarkDestroySystem : DestroySystem<SpecialHeroMark>
{
    protected override void Destroy(SpecialHeroMark self)
    {
        self.showed = false;
        self.second = 0;
    }
}

public sealed class UnitCreateAfterLoad_CheckSpecialHero : SceneEvent<UnitCreateAfterLoad>
{
    protected override void Show(UnitCreateAfterLoad args)
    {
        if (args.unit.UnWrap is { hero.is_mirror: false } unit && SpecialHeroComponent.Instance.IsSpecialHero(unit, out _))
            unit.AddComponent<SpecialHeroMark>(isFromPool: true);
    }
}

public sealed class SpecialHeroUpgradeClicked_DisposeMark : SceneEvent<SpecialHeroUpgradeClicked>
{
    protected override void Show(SpecialHeroUpgradeClicked args)
    {
        foreach (var unit in Room.Instance.GetCellUnits(args.cell)) unit.GetComponent<SpecialHeroMark>()?.Dispose();
    }
}
