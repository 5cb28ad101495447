using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.EventType;

public readonly record struct UnitReleaseSkill(Unit unit, SoundType sound);

/// <summary>An effect has struck <paramref name="unit"/>, which is disposed already if it died of it.</summary>
public readonly record struct UnitStrikeParamCreate(Unit unit, StrikeParam? param, Unit from_unit);

public readonly record struct UnitSlotParamsCreate(Unit unit, IReadOnlyList<UnitSlotParam> param);

public readonly record struct UnitSlotParamCreate(Unit unit, UnitSlotParam? param, Unit from_unit);

/// <summary><paramref name="unit"/> is the new hero, or null when it couldn't come.</summary>
public readonly record struct UnitBecome(Unit? unit, UnitSlotParam? slot_param);

/// <inheritdoc cref="UnitBecome"/>
public readonly record struct UnitSummon(Unit? unit, UnitSlotParam? slot_param);

public readonly record struct SkillBuffInit(SkillBuff buff, UnitSlotParam? slot, Unit? from_unit);

public readonly record struct SkillEffectResolver_AOE_ComponentCreate(EntityRef<SkillEffectResolver_AOE_Component> aoe);

/// <summary>An area that spreads along the road has taken the cell at <paramref name="pos"/>.</summary>
public readonly record struct SkillEffectResolver_CellAOE_ComponentExtend(
    EntityRef<SkillEffectResolver_CellAOE_Component> cell_aoe, TSVector pos, MapDirection map_dir);

public readonly record struct SkillEffectResolver_DelayInterval_ComponentLoadVFX(
    EntityRef<SkillEffectResolver_DelayInterval_Component> interval, TSVector last_to_unit_pos);

// A resolver that moves reports its first position before its creation.
public readonly record struct SkillEffectResolver_FlyAOE_ComponentCreate(EntityRef<SkillEffectResolver_FlyAOE_Component> fly_aoe);

public readonly record struct SkillEffectResolver_FlyAOE_ComponentPositionChange(SkillEffectResolver_FlyAOE_Component fly_aoe);

public readonly record struct SkillEffectResolver_FlyBackAOE_ComponentCreate(
    EntityRef<SkillEffectResolver_FlyBackAOE_Component> fly_back_aoe);

public readonly record struct SkillEffectResolver_FlyBackAOE_ComponentPositionChange(SkillEffectResolver_FlyBackAOE_Component fly_back_aoe);

public readonly record struct SkillEffectResolver_Fly_ComponentCreate(EntityRef<SkillEffectResolver_Fly_Component> fly);

public readonly record struct SkillEffectResolver_Fly_ComponentPositionChange(EntityRef<SkillEffectResolver_Fly_Component> fly);

public readonly record struct SkillEffectResolver_Jump_ComponentCreate(EntityRef<SkillEffectResolver_Jump_Component> jump);

public readonly record struct SkillEffectResolver_Jump_ComponentPositionChange(SkillEffectResolver_Jump_Component jump);

public readonly record struct SkillEffectResolver_Laser_ComponentCreate(SkillEffectResolver_Laser_Component laser);
