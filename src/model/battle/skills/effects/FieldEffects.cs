/*
 * Carries out effects that reach beyond a unit's attributes: halos, rewards for the player, and
 * heroes that are replaced or summoned. They act for the caster, though Fire still demands a
 * living target. Those that need a player or hero info leave quietly when the caster has none.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

[SkillEffect(SkillEffectType.Halo)]
public sealed class SkillEffect_Halo_Handler : ASkillEffectHandler<SkillEffectHaloConfigCategory, SkillEffectHaloConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectHaloConfig row) =>
        HaloComponent.Instance?.AddByUnit(param.caster, row.id);
}

[SkillEffect(SkillEffectType.AddThing)]
public sealed class SkillEffect_AddThing_Handler : ASkillEffectHandler<SkillEffectAddThingConfigCategory, SkillEffectAddThingConfig>
{
    /// <summary>
    /// The rewards go to the caster's player. Entries that can't be given are skipped without
    /// stopping the rest.
    /// </summary>
    protected override void Handle(in SkillEffectParam param, SkillEffectAddThingConfig row)
    {
        if (param.caster.ToPlayer() is not { } player) return;
        foreach (var reward in row.reward)
            if (reward.Can_Give) player.UpdateMoney(reward.Type, DataSyncType.Add, reward.Count, MoneyChangeReason.Skill, param.caster);
    }
}

[SkillEffect(SkillEffectType.Become)]
public sealed class SkillEffect_Become_Handler : ASkillEffectHandler<SkillEffectBecomeConfigCategory, SkillEffectBecomeConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectBecomeConfig row)
    {
        // Everything the new hero takes over is read here, before the old one is destroyed.
        var old = param.caster;
        if (old.HeroInfo() is not { } info || old.ToPlayer() is not { } player) return;
        var cell = old.cell;
        var in_dungeon = old.in_dungeon;
        // The new hero needs the cell to itself. Where it can't come, the old one stays.
        if (HeroConfigCategory.Instance.Get(row.unit_id) == null || (!in_dungeon && Room.Instance.GetCellUnits(cell).Count > 1)) return;

        // On the field the old hero goes first, to free the cell. In a dungeon it has to stay
        // until the new one exists, as Replace needs both.
        if (!in_dungeon) UnitFactory.Destroy(old);
        var hero =
            UnitFactory.CreateHero(new HeroInfo(row.unit_id, info.hero_star, info.skin, info.hero_level, false), player, cell, in_dungeon);
        // If creation fails in a dungeon, the old hero keeps its place.
        if (in_dungeon && hero != null) InGameDungeonComponent.Instance!.Replace(old, hero);
        EventSystem.Instance.PublishSync(new UnitBecome(hero, row.spawn_slot));
    }
}

[SkillEffect(SkillEffectType.Summon)]
public sealed class SkillEffect_Summon_Handler : ASkillEffectHandler<SkillEffectSummonConfigCategory, SkillEffectSummonConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectSummonConfig row)
    {
        if (param.caster.HeroInfo() is not { } info || param.caster.ToPlayer() is not { } player) return;
        // Both limits are checked before anything is created, so a full player gets no hero and no
        // event.
        if (!player.HasEmptySlot() || player.ReachMaxHeroCount()) return;

        // The summoned hero takes the caster's stars and level but skin 0, unlike a transformed
        // one, which keeps the skin. No cell is given.
        var hero = UnitFactory.CreateHero(new HeroInfo(row.unit_id, info.hero_star, 0, info.hero_level, false), player, null, false);
        EventSystem.Instance.PublishSync(new UnitSummon(hero, row.spawn_slot));
    }
}
