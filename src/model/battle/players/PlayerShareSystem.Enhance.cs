/*
 * Raises one side's bonus for an EnhanceType, with enhance_level as the row index into that type's
 * config list. Enhance checks and pays, takes the old row's bonus off the units recorded in
 * enhance_effected_units, then gives the new row's to the heroes present. Heroes made later get
 * theirs through the UnitCreate handler at the end.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

public static partial class PlayerShareSystem
{
    public static bool Enhance_Enable(this Player self, EnhanceType type) => self.Enhance_Enable(type, out _, out _, out _);

    /// <summary>A level's row holds the bonus of that level and the price of the next.</summary>
    public static bool Enhance_Enable(
        this Player self, EnhanceType type, out int old_level, out BattleEnhanceConfig? config,
        out IReadOnlyList<BattleEnhanceConfig> groups)
    {
        old_level = self.enhance_level.GetValueOrDefault(type);
        groups = BattleEnhanceConfigCategory.Instance.GetByType(type);
        // The last row has no next level, so config is null there: with 3 rows, level 1 gives
        // groups[1] and level 2 gives null. The row handed out is the current level's, which
        // Enhance needs both to pay and to take the old bonus back.
        config = old_level + 1 < groups.Count ? groups[old_level] : null;
        return config != null && self.IsMoneyEnough(config.cost);
    }

    public static bool Enhance(this Player self, EnhanceType type)
    {
        if (!self.Enhance_Enable(type, out var old_level, out var config, out var groups)) return false;
        self.UpdateMoney(config!.cost, DataSyncType.Reduce, MoneyChangeReason.EnchanceCost);
        // Must come before the new bonus is given, or the heroes would keep both.
        self._RevertEnhanceUnits(config);
        self.enhance_level[type] = old_level + 1;

        using var heroes = self.GetEnhanceList(type);
        foreach (var hero in heroes.List) self.EnhanceUnit(hero, groups[old_level + 1]);
        // Handlers get the pooled list itself, which is disposed when this method returns, so they
        // must not keep it.
        if (!self.is_mirror) EventSystem.Instance.PublishSync(new EnhanceUnits(heroes.List));
        EventSystem.Instance.PublishSync(new EnhanceSuccess(self.is_mirror));
        return true;
    }

    /// <summary>The side's heroes that an enhancement covers. The caller disposes the list.</summary>
    public static ListComponent<Unit> GetEnhanceList(this Player self, EnhanceType type)
    {
        var heroes = ListComponent<Unit>.Create();
        foreach (var hero in self.GetAllUnits())
            if (_EnhanceTypeOf(hero) == type) heroes.Add(hero);
        return heroes;
    }

    /// <summary>Gives a new hero the bonus that its class has.</summary>
    public static void EnhanceUnit(this Player self, Unit unit)
    {
        var type = _EnhanceTypeOf(unit);
        // A type with no entry gets nothing here, although Enhance_Enable counts it as level 0.
        if (self.enhance_level.TryGetValue(type, out var level))
            self.EnhanceUnit(unit, BattleEnhanceConfigCategory.Instance.GetByType(type)[level]);
    }

    private static void EnhanceUnit(this Player self, Unit unit, BattleEnhanceConfig config)
    {
        // This record is how _RevertEnhanceUnits later finds who got this row's bonus.
        self.enhance_effected_units.Add(config.id, unit.idx);
        unit.GetComponent<NumericComponent>().Add(config.numeric_type, config.value, true);
    }

    private static void _RevertEnhanceUnits(this Player self, BattleEnhanceConfig config)
    {
        // A unit that can no longer be found is skipped; the others lose exactly the value that
        // this row gave them.
        foreach (var idx in self.enhance_effected_units[config.id])
            UnitComponent.Instance.GetUnit(idx)?.GetComponent<NumericComponent>().Add(config.numeric_type, -config.value, true);
        self.enhance_effected_units.Remove(config.id);
    }

    private static EnhanceType _EnhanceTypeOf(Unit hero) => HeroConfigCategory.Instance.Get(hero.config_id)?.rare switch
    {
        UnitRare.Common or UnitRare.Uncommon => EnhanceType.Normal,
        UnitRare.Rare => EnhanceType.Rare,
        UnitRare.Legend or UnitRare.Mythic => EnhanceType.Legend,
        _ => EnhanceType.None,
    };
}

[EventOrder(30)]
public sealed class UnitCreat_EnhanceUnit : AEvent<UnitCreate>
{
    protected override Task Run(UnitCreate args)
    {
        if (args.unit is { IsDisposed: false, unit_type: not UnitType.Monster } hero) hero.ToPlayer()?.EnhanceUnit(hero);
        return Task.CompletedTask;
    }
}
