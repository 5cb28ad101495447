using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.EventType;

public readonly record struct UnitCreate(Unit unit);

/// <summary>The view has set up the unit's model.</summary>
public readonly record struct UnitCreateAfterLoad(EntityRef<Unit> unit);

/// <summary>A model has been replaced; <paramref name="unit"/> is null when it belongs to a window.</summary>
public readonly record struct UnitReInstantiate(Unit? unit);

/// <summary>Comes before the new state is stored.</summary>
public readonly record struct UnitStateChange(Unit unit, UnitState old_state, UnitState new_state);

/// <summary><paramref name="to_unit"/> is dead, but still on the field.</summary>
public readonly record struct UnitDead(Unit from_unit, Unit to_unit, SkillEffectSource kill_reason, int source_id, int root_id);

/// <summary>The unit has left the room's lists and is about to be disposed.</summary>
public readonly record struct UnitRemove(int idx, int config_id, UnitType type, bool is_mirror);

public readonly record struct UnitMotionChange(Unit unit, MotionType old_value, MotionType new_value);

/// <summary>Comes before the new scale is stored, and once more while the unit is disposed.</summary>
public readonly record struct UnitScaleChange(Unit unit, float old_value, float new_value);

public readonly record struct UnitIndungeonChange(Unit unit);

public readonly record struct UnitViewPositionChange(Unit unit);

public readonly record struct UnitLookAtPosChange(Unit unit);

public readonly record struct UnitErrorStateParamCreate(UnitErrorStateParam param);

/// <summary>The state is new to the unit. <paramref name="slot_param"/> is its effect, if it has one.</summary>
public readonly record struct UnitErrorStateEnter(Unit? from_unit, Unit unit, UnitErrorStateParam state_param, UnitSlotParam? slot_param);

/// <summary>Comes before the new flags are stored, and not for a unit that had none.</summary>
public readonly record struct UnitErrorStateChange(Unit unit, UnitErrorState old_state, UnitErrorState new_state);

/// <summary>A hit has come off the target's hit points. A death is still to be handled.</summary>
public readonly record struct BattleFormulaResult(Unit from_unit, Unit to_unit, long value, HudNumberType type, TSVector to_unit_pos);

/// <summary>A moment at which passive skills may fire.</summary>
public readonly record struct BattleTimingResult(BattleTiming when, Unit from_unit, Unit? to_unit, SkillSlot skill_slot, long damge);
