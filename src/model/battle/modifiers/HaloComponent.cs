using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The room's halos: attribute changes for all heroes of both sides or for all monsters, those that come later too.</summary>
public sealed class HaloComponent : LSEntity
{
    public static HaloComponent? Instance { get; internal set; }

    /// <summary>The units that have to give a halo back when its source goes. Source 0 is everything that isn't a unit.</summary>
    internal readonly OrderedDictionary<(int source_idx, SkillEffectHaloConfig halo), List<int>> effected_units = [];

    /// <summary>The halos that each unit gives.</summary>
    internal readonly DicList<int, SkillEffectHaloConfig> unit_halo = [];

    /// <summary>The sums of all halos in force.</summary>
    internal readonly OrderedDictionary<(HaloTargetType, NumericType), long> halo_value = [];
}

public static class HaloComponentSystem
{
    public static IReadOnlyDictionary<(HaloTargetType, NumericType), long>? GetCurrentHalo(this Room room) =>
        room.GetComponent<HaloComponent>()?.halo_value;

    /// <param name="auto_add">It also reaches the units that are on the field already.</param>
    public static void AddByID(this HaloComponent self, int config_id, bool auto_add)
    {
        if (SkillEffectHaloConfigCategory.Instance.Get(config_id) is { } halo) self.AddByConfig(0, halo, auto_add);
    }

    public static void AddByUnit(this HaloComponent self, Unit from_unit, int config_id)
    {
        if (SkillEffectHaloConfigCategory.Instance.Get(config_id) is not { } halo) return;
        self.unit_halo.Add(from_unit.idx, halo);
        self.AddByConfig(from_unit.idx, halo, true);
    }

    public static void RemoveByID(this HaloComponent self, int id)
    {
        if (SkillEffectHaloConfigCategory.Instance.Get(id) is not { } halo) return;
        self.RemoveByConfig(0, halo);
        self.Publish();
    }

    /// <summary>The unit has left: its halos end, and it has nothing to give back any more.</summary>
    public static void RemoveByUnit(this HaloComponent self, int idx)
    {
        foreach (var (_, units) in self.effected_units) units.Remove(idx);
        if (!self.unit_halo.Remove(idx, out var halos)) return;
        foreach (var halo in halos) self.RemoveByConfig(idx, halo);
        self.Publish();
    }

    public static void OnUnitCreate(this HaloComponent self, Unit unit)
    {
        var kind = KindOf(unit);
        foreach (var ((source_idx, halo), units) in self.effected_units)
        {
            if (halo.target_type != kind) continue;
            // A unit may give the same halo more than once.
            for (var times = self.unit_halo[source_idx]?.Count(halo) ?? 1; times > 0; times--) units.Add(unit.idx);
        }
        foreach (var ((target_type, key), sum) in self.halo_value)
            if (target_type == kind) unit.AddAttribute(key, sum);
    }

    private static int Count(this List<SkillEffectHaloConfig> halos, SkillEffectHaloConfig halo)
    {
        var count = 0;
        foreach (var other in halos)
            if (other == halo) count++;
        return count;
    }

    private static HaloTargetType KindOf(Unit unit) => unit.unit_type == UnitType.Monster ? HaloTargetType.Monster : HaloTargetType.Hero;

    private static void AddByConfig(this HaloComponent self, int source_idx, SkillEffectHaloConfig halo, bool auto_add)
    {
        if (auto_add)
        {
            // The record is made even on an empty field, or those that come later would keep the halo for good.
            if (!self.effected_units.TryGetValue((source_idx, halo), out var units))
                self.effected_units.Add((source_idx, halo), units = []);
            foreach (var unit in UnitComponent.Instance.all)
            {
                if (KindOf(unit) != halo.target_type) continue;
                unit.AddAttribute(halo.numeric_type, halo.value);
                units.Add(unit.idx);
            }
        }
        self.halo_value.Sum((halo.target_type, halo.numeric_type), halo.value);
        self.Publish();
    }

    private static void RemoveByConfig(this HaloComponent self, int source_idx, SkillEffectHaloConfig halo)
    {
        if (self.effected_units.Remove((source_idx, halo), out var units))
            foreach (var idx in units) UnitComponent.Instance.GetUnit(idx)?.AddAttribute(halo.numeric_type, -halo.value);
        self.halo_value.Sum((halo.target_type, halo.numeric_type), -halo.value);
    }

    private static void Publish(this HaloComponent self) => EventSystem.Instance.PublishSync(new HaloValueChanged(self.halo_value));
}

public sealed class HaloComponentAwakeSystem : AwakeSystem<HaloComponent>
{
    protected override void Awake(HaloComponent self)
    {
        HaloComponent.Instance = self;
        foreach (var id in self.GetParent<Room>().param.outgame_halo_id) self.AddByID(id, true);
    }
}

public sealed class HaloComponentDestroySystem : DestroySystem<HaloComponent>
{
    protected override void Destroy(HaloComponent self) => HaloComponent.Instance = null;
}

/// <summary>A wave's halo reaches only the units that come during the wave, and they keep it.</summary>
[EventOrder(20)]
public sealed class BattleWaveIDChange_ChangeHalo : AEvent<BattleWaveIDChange>
{
    protected override Task Run(BattleWaveIDChange args)
    {
        var halos = BattleWaveHaloConfigCategory.Instance;
        if (halos.Get(args.old_id) is { } ended) HaloComponent.Instance?.RemoveByID(ended.halo_id);
        if (halos.Get(args.new_id) is { } begun) HaloComponent.Instance?.AddByID(begun.halo_id, false);
        return Task.CompletedTask;
    }
}

[EventOrder(70)]
public sealed class UnitCreate_AddHalo : AEvent<UnitCreate>
{
    protected override Task Run(UnitCreate args)
    {
        HaloComponent.Instance?.OnUnitCreate(args.unit);
        return Task.CompletedTask;
    }
}

[EventOrder(20)]
public sealed class UnitRemove_CheckHalo : AEvent<UnitRemove>
{
    protected override Task Run(UnitRemove args)
    {
        HaloComponent.Instance?.RemoveByUnit(args.idx);
        return Task.CompletedTask;
    }
}
