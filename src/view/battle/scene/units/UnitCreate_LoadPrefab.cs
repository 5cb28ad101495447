/*
 * Builds the view of a unit in a fixed order: model, binder, buffs, animator, health bar, outline
 * and boss extras, then announces it with UnitCreateAfterLoad. UnitCreate starts this for a new
 * unit, except during a replay, whose units are picked up by RoomFrameReloadFinish. Two more
 * handlers look after the finished view: one rebinds its components when the unit was instantiated
 * again, the other reloads missing hero models on a cell that can be merged. A unit can be
 * disposed during an await, hence the repeated tests of IsDisposed.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Gives a new unit its model and everything on it.</summary>
[EventOrder(90)]
public sealed class UnitCreate_LoadPrefab : AEvent<UnitCreate>
{
    /// <param name="arrives">It comes to the field right now, and not during a replay.</param>
    public static async Task Excute(Unit unit, bool arrives)
    {
        var monster = unit.monster?.config;
        if (unit.ModelPath() is not { Length: > 0 } path) throw new InvalidOperationException($"Unit {unit.config_id} has no model");

        var model = unit.AddComponent<GameObjectComponent>(isFromPool: true);
        await model.SelfLoad(path, Global.root, monster == null ? ResGroupType.Hero : ResGroupType.Monster);
        // The unit may be gone after the load, or the load may have left no object. All further
        // steps need both.
        if (unit.IsDisposed || model.go is not { } go) return;

        go.Position = unit.view_pos.ToVector();
        go.Rotation = Quaternion.Identity;
        model.SetUnitScale(new Vector3(unit.scale));
        if (monster != null) model.SetUnitFlip(true);
        // Adding this component runs its awake system, which calls Rebind: that takes the binder
        // from the loaded model, sizes the unit and sorts it. Without a UnitPropertyBinder on the
        // model the binder stays null, and the unit gets no animator, health bar or final event.
        if (unit.AddComponent<UnitPropertyBinderComponent>(isFromPool: true).binder == null) return;
        unit.ShowBuffs();

        unit.AddComponent<AnimatorComponent, Unit>(unit, isFromPool: true).Play(unit.motion_type);
        await unit.InitHealthBar();
        if (unit.IsDisposed) return;

        // Not awaited, so the two frames of waiting and the effect don't hold back the outline and
        // the final event.
        if (monster == null && arrives) ShowArrival(unit).ForgetLog(nameof(UnitCreate_LoadPrefab));
        unit.ActiveOutline();
        if (monster is { monster_type: MonsterType.Summon or MonsterType.Boss }) await ShowBoss(unit, monster.monster_type, arrives);
        // Comes last because listeners build on the finished view: SpecialHeroMark, for one, hangs
        // its model on a slot of the binder.
        if (!unit.IsDisposed) EventSystem.Instance.PublishSync(new UnitCreateAfterLoad(unit));
    }

    protected override Task Run(UnitCreate args) => Playback.IsReloading ? Task.CompletedTask : Excute(args.unit, arrives: true);

    private static async Task ShowArrival(Unit unit)
    {
        await Wait.Frames(2);
        await unit.PlayIncomingVFX();
    }

    private static async Task ShowBoss(Unit unit, MonsterType type, bool arrives)
    {
        var paths = ResourcePathConfigCategory.Single;
        // A boss in a dungeon gets no countdown. The spawn effect below doesn't depend on that: it
        // plays for a Summon that arrives now, and not for one rebuilt after a replay.
        if (!unit.in_dungeon && unit.TryGetSlotTransform(UnitSlot.HealthBar, out var slot))
        {
            var timer = await unit.Instantiate(paths.boss_countdown, slot, ResGroupType.HealthBar, position_to_zero: true);
            if (unit.IsDisposed) return;
            unit.AddComponent<BossCountdown, Node?, MonsterType>(timer, type);
        }

        if (type == MonsterType.Summon && arrives) await Effects.ShowAt(paths.summon_boss_spawn_vfx, unit.view_pos.ToVector());
    }
}

/// <summary>Units that came during a replay get their models when it is over.</summary>
public sealed class UnitCreate_RoomFrameReloadFinish : SceneEvent<RoomFrameReloadFinish>
{
    protected override void Show(RoomFrameReloadFinish args)
    {
        foreach (var unit in UnitComponent.Instance.GetAll())
            if (unit.GetComponent<GameObjectComponent>() == null)
                UnitCreate_LoadPrefab.Excute(unit, arrives: false).ForgetLog(nameof(UnitCreate_RoomFrameReloadFinish));
    }
}

public sealed class UnitReInstantiate_Rebind : SceneEvent<UnitReInstantiate>
{
    protected override void Show(UnitReInstantiate args)
    {
        if (args.unit is not { } unit) return;
        unit.GetComponent<GameObjectComponent>()?.SetUnitScale(new Vector3(unit.scale));
        // Takes the binder from the present model and, as at creation, sets size, ring, flash
        // colour and drawing order again.
        unit.GetComponent<UnitPropertyBinderComponent>()?.Rebind();
        unit.GetComponent<AnimatorComponent>()?.Rebind();
        unit.GetComponent<BaseballKit_LevelBar>()?.Rebind();
        unit.GetComponent<BarComponent>()?.Rebind();
    }
}

/// <summary>A cell that can be merged shows all its heroes, also one whose model failed to load.</summary>
public sealed class CellChange_CheckPrefab : AEvent<CellMergeEnable>
{
    protected override async Task Run(CellMergeEnable args)
    {
        if (!args.enable || Playback.IsReloading) return;
        // The cell may change during a load.
        using var units = ListComponent<Unit>.Create();
        foreach (var unit in Room.Instance.GetCellUnits(args.cell)) units.Add(unit);
        foreach (var unit in units.List)
        {
            // A hero that is just being created has no component yet, and gets its whole view in a moment.
            if (unit.GetComponent<GameObjectComponent>() is not { go: null, is_loading: false } model) continue;
            if (HeroConfigCategory.Instance.Get(unit.config_id) is not { prefab_path: { Length: > 0 } path }) continue;
            await model.SelfLoad(path, Global.root, ResGroupType.Hero);
            if (!unit.IsDisposed) model.go?.Position = unit.view_pos.ToVector();
        }
    }
}
