/*
 * Turns the mix of heroes on a player's side into bonuses for the player and the units. Unit
 * events drive it: a created hero leads to Run, which takes back each fetter of that hero and
 * applies it again for the new count, and a removed one leads to Revert. What was applied is noted
 * in effected_layer and effected_units, so that it can be taken back later. Fetters of the
 * WaveNumeric type go another way: Run only lists them in event_trigger, and TriggerWave adds
 * their growth at each change of stage that has no pause in it.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// The fetters of a player's heroes. A fetter is applied anew whenever one of its mythic heroes comes to the field, and ends when one
/// leaves.
/// </summary>
public sealed class FetterComponent : Entity
{
    /// <summary>For each fetter, the units that have its bonus.</summary>
    internal readonly DicList<int, EntityRef<Unit>> effected_units = [];

    /// <summary>For each fetter, how many of its heroes there were when it was applied.</summary>
    internal readonly Dictionary<int, int> effected_layer = [];

    /// <summary>The fetters that add to their heroes at each change of stage.</summary>
    internal readonly List<FetterBattleConfig> event_trigger = [];

    /// <summary>
    /// Running sum over the applied fetters: ChangePlayer adds on apply and subtracts on revert, so
    /// 30 and 20 give 50, and 20 once the first ends.
    /// </summary>
    internal int skill_chance;
    internal int hero_count;

    internal bool is_mirror => GetParent<Player>().is_mirror;
}

/// <summary>How often a fetter has added to the unit at a change of stage.</summary>
public sealed class FetterWaveLayer : Entity
{
    public int layer;
}

public static class FetterComponentSystem
{
    public static int GetFetterHeroCount(this Player? player) => player?.GetComponent<FetterComponent>()?.hero_count ?? 0;

    /// <summary>In a thousand.</summary>
    public static int GetFetterSkillChance(this Player? player) => player?.GetComponent<FetterComponent>()?.skill_chance ?? 0;

    /// <summary>
    /// Gives the hero count stored by Run, even one too low for any layer, and 0 for a fetter that
    /// has none stored.
    /// </summary>
    public static int GetLayer(this FetterComponent self, int id) => self.effected_layer.GetValueOrDefault(id);

    /// <summary>How many different heroes of the fetter the player has on the field.</summary>
    public static int ConfigHeroCount(this FetterComponent self, FetterBattleConfig row)
    {
        // Copies don't count: with hero_ids 1, 2, 3 and two of 1 and one of 3 on the field, the
        // result is 2.
        var count = 0;
        foreach (var id in row.hero_ids)
            if (UnitComponent.Instance.GetHeroCount(self.is_mirror, id) > 0) count++;
        return count;
    }

    public static void Run(this FetterComponent self, Unit unit)
    {
        foreach (var row in FettersOfMythic(unit.config_id))
        {
            // Has to come first: it needs the old count, which the next line overwrites, and
            // without it the bonus would be there twice.
            self._Revert(row);
            var count = self.effected_layer[row.id] = self.ConfigHeroCount(row);
            if (row.HeroCount2Layer(count) is not { } layer) continue;
            if (_ID2Type(layer.effect_id) != FetterType.WaveNumeric) self.Apply(row, layer.effect_id);
            else if (!self.event_trigger.Contains(row)) self.event_trigger.Add(row);
        }
    }

    public static void Revert(this FetterComponent self, int config_id)
    {
        foreach (var row in FettersOfMythic(config_id)) self._Revert(row);
    }

    public static void TriggerWave(this FetterComponent self)
    {
        foreach (var row in self.event_trigger)
        {
            // Counts afresh instead of using effected_layer, since a row stays in event_trigger
            // after its heroes go; too few heroes now means no growth.
            if (row.HeroCount2Layer(self.ConfigHeroCount(row)) is not { } layer
                || FetterEffectWaveNumericConfigCategory.Instance.Get(layer.effect_id) is not { } growth)
                continue;
            foreach (var unit in self.GetValidUnits(row))
            {
                // Not noted in effected_units, so _Revert doesn't take this growth back.
                unit.AddAttribute(growth.key, growth.value);
                (unit.GetComponent<FetterWaveLayer>() ?? unit.AddComponent<FetterWaveLayer>()).layer++;
            }
        }
    }

    /// <summary>
    /// A missing config compares as false, so an unknown hero, like one below Mythic, gives an
    /// empty list and the callers do nothing.
    /// </summary>
    private static IReadOnlyList<FetterBattleConfig> FettersOfMythic(int hero_id) =>
        HeroConfigCategory.Instance.Get(hero_id)?.rare >= UnitRare.Mythic ? FetterBattleConfigCategory.Instance.Hero2Configs(hero_id) : [];

    private static FetterType _ID2Type(int effect_id) => (FetterType)(effect_id / (int)FetterType.Division);

    private static List<Unit> GetValidUnits(this FetterComponent self, FetterBattleConfig row)
    {
        var heroes = new List<Unit>();
        foreach (var hero in SkillUnits.HeroesOf(self.is_mirror)) heroes.Add(hero);
        // Follows the order of hero_ids, then that of the field: ids 7, 3 and heroes 3, 7, 3 give
        // 7, 3, 3.
        return row.effect_all ? heroes : [.. row.hero_ids.SelectMany(id => heroes.Where(hero => hero.config_id == id))];
    }

    private static void Apply(this FetterComponent self, FetterBattleConfig row, int effect_id)
    {
        self.ChangePlayer(effect_id, 1);
        foreach (var unit in self.GetValidUnits(row))
        {
            ChangeUnit(unit, effect_id, 1);
            self.effected_units.Add(row.id, unit);
        }
    }

    private static void _Revert(this FetterComponent self, FetterBattleConfig row)
    {
        // Removing the count makes a second call do nothing. The layer comes from the stored
        // count, as the field may have changed since the apply.
        if (!self.effected_layer.Remove(row.id, out var count) || row.GetLayer(count) is not { } layer) return;
        self.ChangePlayer(layer.effect_id, -1);
        if (!self.effected_units.Remove(row.id, out var units)) return;
        foreach (var reference in units)
            if (reference.UnWrap is { } unit) ChangeUnit(unit, layer.effect_id, -1);
    }

    private static void ChangePlayer(this FetterComponent self, int effect_id, int sign)
    {
        if (FetterEffectSkillChanceConfigCategory.Instance.Get(effect_id) is { } chance) self.skill_chance += sign * chance.chance;
        if (FetterEffectHeroCountConfigCategory.Instance.Get(effect_id) is not { } room) return;
        self.hero_count += sign * room.hero_count;
        if (sign > 0 && !self.is_mirror) EventSystem.Instance.PublishSync(new PlayerMaxHeroCountChange());
    }

    private static void ChangeUnit(Unit unit, int effect_id, int sign)
    {
        if (FetterEffectNumericConfigCategory.Instance.Get(effect_id) is { } numeric) unit.AddAttribute(numeric.key, sign * numeric.value);
        if (FetterEffectPassiveConfigCategory.Instance.Get(effect_id) is not { } passive) return;
        if (sign > 0) unit.AddPassiveSkill(0, passive.skill_id);
        else unit.RemovePassiveSkill(passive.skill_id);
    }
}

[EventOrder(40)]
public sealed class UnitCreate_FetterCheck : AEvent<UnitCreate>
{
    protected override Task Run(UnitCreate args)
    {
        if (args.unit.HeroInfo() != null) args.unit.ToPlayer()?.GetComponent<FetterComponent>()?.Run(args.unit);
        return Task.CompletedTask;
    }
}

[EventOrder(10)]
public sealed class UnitRemove_FetterCheck : AEvent<UnitRemove>
{
    protected override Task Run(UnitRemove args)
    {
        if (args.type == UnitType.Monster) return Task.CompletedTask;
        // The event carries the side and the hero id, so the owner is found by comparing mirror
        // flags.
        foreach (var player in Room.Instance.players)
            if (player.is_mirror == args.is_mirror) player.GetComponent<FetterComponent>()?.Revert(args.config_id);
        return Task.CompletedTask;
    }
}

[EventOrder(20)]
public sealed class WaveChange_FetterCheck : AEvent<BattleWaveStageChange>
{
    protected override Task Run(BattleWaveStageChange args)
    {
        // Otherwise pausing again and again would make the heroes as strong as the player likes.
        if (args.old_stage == BattleWaveStage.Pause || args.new_stage == BattleWaveStage.Pause || Room.Instance is not { } room)
            return Task.CompletedTask;
        foreach (var player in room.players) player.GetComponent<FetterComponent>()?.TriggerWave();
        return Task.CompletedTask;
    }
}
