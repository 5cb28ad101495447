/*
 * Gives a unit its bar and keeps it in step with the unit's numbers. InitHealthBar adds the
 * component, loads the bar into the model's slot and fills it in; from then on the watchers pass
 * each new Hp or Mp value to SyncTxt. They skip replays, after which each unit is synced once.
 * Until a bar is loaded, updates have no effect.
 */
using System.Numerics;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A monster's health bar, or the mana bar of a hero with an ultimate.</summary>
public sealed class BarComponent : Entity
{
    public HealthBar? bar;

    /// <summary>The bar shows its value as a number.</summary>
    public bool enable_txt;
}

public static class BarComponentSystem
{
    private const float BossBarScale = 1.9f;

    public static async Task InitHealthBar(this Unit unit)
    {
        // The component is added before anything is loaded, so a second call stops here, even
        // during the load or when the unit ends up without a bar.
        if (unit.GetComponent<BarComponent>() != null) return;
        var self = unit.AddComponent<BarComponent>();
        // Such a hero keeps a component with no bar.
        if (unit.hero != null && !unit.HasMpBar()) return;
        self.enable_txt = unit.monster is { monster_type: not MonsterType.Normal };
        if (!unit.TryGetSlotTransform(UnitSlot.HealthBar, out var slot)) return;

        var paths = ResourcePathConfigCategory.Single;
        var path = unit.hero == null ? paths.health_bar : paths.mp_bar;
        if (await self.Instantiate(path, slot, ResGroupType.HealthBar, position_to_zero: true) is not { } go) return;
        if (self.enable_txt) go.LocalScale = new Vector3(BossBarScale);
        self.bar = go.Get<HealthBar>()!;
        self.bar.SetTxtActive(self.enable_txt);
        // Values may have changed during the load, and updates found no bar then, so the present
        // ones are read here.
        unit.SyncBar();
    }

    public static void SyncTxt(this Unit unit, long now, long max)
    {
        // The cast makes this a real division: 50 of 200 gives 0.25. If both are 0 the result is
        // NaN, which HealthBar shows as empty.
        if (unit.GetComponent<BarComponent>() is { } self) self.SyncTxt((float)now / max, self.enable_txt ? now.ToString() : "");
    }

    public static void SyncTxt(this BarComponent self, float progress, string text)
    {
        self.bar?.SetProgress(progress);
        self.bar?.SetText(text);
    }

    /// <summary>Moves the bar to the model that has replaced the old one.</summary>
    public static void Rebind(this BarComponent self)
    {
        // Without a slot on the new model the bar stays where it is.
        if (self.Parent is Unit unit && unit.TryGetSlotTransform(UnitSlot.HealthBar, out var slot))
            self.bar?.Node.SetParent(slot, keepWorld: false);
    }

    internal static void SyncBar(this Unit unit)
    {
        // Heroes show mana and other units health, matching the choice of bar in InitHealthBar.
        var (now, max) = unit.hero == null ? (NumericType.Hp, NumericType.MaxHp) : (NumericType.Mp, NumericType.MaxMp);
        unit.SyncTxt(unit.numeric[now], unit.numeric[max]);
    }
}

public sealed class BarComponentDestroySystem : DestroySystem<BarComponent>
{
    protected override void Destroy(BarComponent self)
    {
        self.bar = null;
        self.enable_txt = false;
    }
}

[NumericWatcher(NumericType.Hp)]
public sealed class NumbericChange_SyncHealthBar : INumericWatcher
{
    /// <summary>
    /// The new value comes from the argument and the maximum from the unit's numbers. An id that no
    /// longer leads to a unit is ignored.
    /// </summary>
    public void Run(long id, long old_value, long new_value)
    {
        if (!Playback.IsReloading && EventSystem.Instance.Get(id) is Unit { numeric: { } numeric } unit)
            unit.SyncTxt(new_value, numeric[NumericType.MaxHp]);
    }
}

[NumericWatcher(NumericType.Mp)]
public sealed class NumbericChange_SyncMpBar : INumericWatcher
{
    public void Run(long id, long old_value, long new_value)
    {
        if (Playback.IsReloading || EventSystem.Instance.Get(id) is not Unit { numeric: { } numeric } unit) return;
        // A unit without mana has a maximum of 0 and is left out, so nothing is divided by zero.
        if (numeric[NumericType.MaxMp] is > 0 and var max) unit.SyncTxt(new_value, max);
    }
}

/// <summary>The watchers rest during a replay.</summary>
public sealed class RoomFrameReloadFinish_SyncBars : SceneEvent<RoomFrameReloadFinish>
{
    protected override void Show(RoomFrameReloadFinish args)
    {
        // Units without a BarComponent are passed over in SyncTxt.
        foreach (var unit in UnitComponent.Instance.GetAll()) unit.SyncBar();
    }
}
