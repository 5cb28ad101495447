/*
 * Turns battle events into effects on a unit's slots, at its position or on a cell. Effects that
 * need an owner go through SlotEffect.Attach, which ties the model to a buff, a state or the unit;
 * hits and plain slot effects go through the Effects helpers instead. The checks on Playback leave
 * out effects while a battle is reloaded or hurried through. Buffs passed over in this way are
 * caught up on by ShowBuffs, which walks the buffs that the unit holds at that moment.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// Effects that hang on a unit.

public sealed class EnhanceUnits_PlayVFX : SceneEvent<EnhanceUnits>
{
    protected override void Show(EnhanceUnits args)
    {
        if (Playback.IsReloading) return;
        foreach (var unit in args.units) unit.PlayEnchanceVFX().ForgetLog(nameof(EnhanceUnits_PlayVFX));
    }
}

public sealed class SkillBuffInit_LoadVFX : AEvent<SkillBuffInit>
{
    /// <summary>
    /// The buff is the owner, so its effect ends with it and not with the unit that cast it.
    /// </summary>
    protected override Task Run(SkillBuffInit args) => Playback.IsReloading
        ? Task.CompletedTask
        : SlotEffect.Attach(args.buff, ModelRole.Lasting, args.buff.SepDomain as Unit, args.slot, args.from_unit);
}

public sealed class UnitErrorStateEnter_ShowSlotVFX : AEvent<UnitErrorStateEnter>
{
    protected override Task Run(UnitErrorStateEnter args) => Playback.IsHurrying
        ? Task.CompletedTask
        : SlotEffect.Attach(args.state_param, ModelRole.Lasting, args.unit, args.slot_param, args.from_unit);
}

public sealed class Become_ShowSlotVFX : AEvent<UnitBecome>
{
    /// <summary>
    /// The unit is owner, bearer and source of the skin at once, so the effect is bound to the
    /// unit's own life.
    /// </summary>
    protected override Task Run(UnitBecome args) =>
        Playback.IsHurrying ? Task.CompletedTask : SlotEffect.Attach(args.unit, ModelRole.Hit, args.unit, args.slot_param, args.unit);
}

public sealed class Summon_ShowSlotVFX : AEvent<UnitSummon>
{
    protected override Task Run(UnitSummon args) =>
        Playback.IsHurrying ? Task.CompletedTask : SlotEffect.Attach(args.unit, ModelRole.Hit, args.unit, args.slot_param, args.unit);
}

internal static class SlotEffect
{
    /// <summary>The effect stays on the unit's slot as long as its owner lives.</summary>
    public static async Task Attach(Entity? owner, ModelRole role, Unit? unit, UnitSlotParam? param, Unit? skin_of)
    {
        // A null param, a null or empty path, a null unit and a missing slot all end here without
        // an effect. The path is chosen by the skin of skin_of, which may be another unit than the
        // bearer.
        if (param?.PathBySkin(skin_of) is { Length: > 0 } path && unit != null && unit.TryGetSlotTransform(param.slot, out var slot))
            await owner.InstantiateModel(role, path, slot, ResGroupType.SlotVFX, position_to_zero: false);
    }

    /// <summary>For the buffs that came before the unit's model, as all those of a replay do.</summary>
    public static void ShowBuffs(this Unit unit)
    {
        // Each buff loads without being awaited, so a slow or failed load does not hold up the
        // others.
        if (unit.GetComponent<SkillBuffComponent>() is not { } self) return;
        foreach (var buff in self.buffs)
            Attach(buff, ModelRole.Lasting, unit, buff.slot, buff.buff_from).ForgetLog(nameof(SlotEffect));
    }
}

public sealed class UnitStrikeParamCreate_Load : AEvent<UnitStrikeParamCreate>
{
    /// <summary>The hit of most skills. It shows the attacker's element instead of a drawing.</summary>
    private const string PlainHit = "collision";

    protected override async Task Run(UnitStrikeParamCreate args)
    {
        // A unit that is already disposed counts as no unit.
        if (Playback.IsHurrying || args.unit is not { IsDisposed: false } unit) return;
        if (args.param?.PathBySkin(args.from_unit) is not { Length: > 0 } path) return;
        // The sound starts before the drawing is loaded, but only after the path check: a hit
        // without a path is silent too.
        AudioComponent.Play(args.param.sound_type);

        // A dead unit, or one without a strike slot, shows the hit at its position instead. The
        // slot found here is discarded, because Flash takes the slot's name.
        var hit = unit.unit_state != UnitState.Dead && unit.TryGetSlotTransform(UnitSlot.Strike, out _)
            ? await Effects.Flash(unit, UnitSlot.Strike, path)
            : await Effects.ShowAt(path, unit.pos.ToVector());
        // Only the plain hit takes the colour of the attacker's duty; without an attacker it gets
        // the look of None. Other drawings keep their own colours.
        if (hit != null && path == PlainHit) Takes.Dress(hit, null, Look.Of(args.from_unit?.duty ?? BattleUnitDuty.None));
    }
}

public sealed class UnitSlotParamCreate_Load : AEvent<UnitSlotParamCreate>
{
    protected override async Task Run(UnitSlotParamCreate args)
    {
        if (args.param is { } param) await Effects.Flash(args.unit, param.slot, param.PathBySkin(args.from_unit));
    }
}

public sealed class UnitSlotParamsCreate_Load : AEvent<UnitSlotParamsCreate>
{
    protected override async Task Run(UnitSlotParamsCreate args)
    {
        if (Playback.IsHurrying) return;
        // The effects are awaited in turn, so the order of the list counts. Null entries are
        // skipped.
        for (var i = 0; i < args.param.Count; i++)
            if (args.param[i] is { } param) await Effects.Flash(args.unit, param.slot, param.PathBySkin(args.unit));
    }
}

/// <summary>A hero that casts shows the skill's icon, so that skills without a projectile can be told apart too.</summary>
public sealed class UnitMotionChange_ShowSkill : AEvent<UnitMotionChange>
{
    private const float UltimateScale = 1.4f;

    /// <summary>
    /// Keeps the skill ids once per HeroInfo object. The keys are weak, so the table does not keep
    /// a HeroInfo alive.
    /// </summary>
    private static readonly ConditionalWeakTable<HeroInfo, IReadOnlyList<int>> SkillGroups = [];

    protected override async Task Run(UnitMotionChange args)
    {
        // This is a range check, so it relies on the order of MotionType: whatever lies between
        // Skill_1 and Ultra_1 counts as a cast.
        if (args.new_value is < MotionType.Skill_1 or > MotionType.Ultra_1 || Playback.IsHurrying) return;
        if (args.unit.hero is not { } hero || !args.unit.TryGetSlotTransform(UnitSlot.Foot, out var foot)) return;
        if (IconOf(hero, args.new_value) is not { Length: > 0 } icon) return;

        var sign = await args.unit.InstantiateModel(ModelRole.Cast, icon, foot, ResGroupType.Hero, Effects.Steps);
        if (args.new_value == MotionType.Ultra_1) sign?.LocalScale = new Vector3(UltimateScale);
    }

    /// <summary>
    /// Walks the hero's skill groups in order and returns the icon of the first with an active
    /// skill that uses this motion. Passive skills are passed over even if their row names the same
    /// motion. Without a match the result is null, and Run shows nothing.
    /// </summary>
    private static string? IconOf(Hero hero, MotionType motion)
    {
        foreach (var id in SkillGroups.GetValue(hero.info, static info => info.GetAllSkillId()))
        {
            var group = UnitSkillGroupConfigCategory.Instance.Get(id)!;
            foreach (var skill in group.flag_settings)
                if (!skill.is_passive && SkillConfigCategory.Instance.Get(skill.skill_config_id)?.motion == motion) return group.icon;
        }

        return null;
    }
}

/// <summary>The three heroes implode on their cell, in the colour of the one that comes.</summary>
public sealed class MergeHero_ShowBurst : AEvent<MergeHero>
{
    protected override async Task Run(MergeHero args)
    {
        if (Playback.IsHurrying || HeroConfigCategory.Instance.Get(args.unit.config_id) is not { } hero) return;
        // The place comes from the event's cell, while the unit that arrives only supplies the
        // rarity for the colour.
        var cell = Room.Instance.map_data.Cell2Position(args.from_cell).ToVector();
        if (await Effects.ShowAt("HeroMerge", cell, ResGroupType.Hero) is { } burst) Takes.Dress(burst, null, Look.Of(hero.rare));
    }
}

public sealed class MythicSpawn_Quake : SceneEvent<MythicSpawn>
{
    protected override void Show(MythicSpawn args)
    {
        // A mythic of the mirrored player does not shake the screen.
        if (!Playback.IsHurrying && !args.player.is_mirror) Effects.Quake();
    }
}
