/*
 * Lets a hero gamble money on a stronger bat. Each press of Upgrade either repairs a broken bat or
 * pays for one attempt, which Succeed or Fail then settles. The state sits in a
 * BaseballKid_Resolver on the unit, made on first use by Bat, and its setters publish the changes.
 * ReplaceBonus keeps the unit's attribute in step with the level, so a change of level needs both
 * the setter and that call.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The state of a baseball kid's bat.</summary>
public sealed class BaseballKid_Resolver : Entity
{
    private const int MaxLevel = 20;

    /// <summary>How many breaks the bat still shrugs off.</summary>
    public int luck_chance;

    public int ingame_level
    {
        get;
        internal set
        {
            // Levels above 20 are ignored without a word, and so is the present one. The event
            // goes out before the field changes, so a listener that reads the property still sees
            // the old level.
            if (value > MaxLevel || value == field) return;
            EventSystem.Instance.PublishSync(new BaseballKidLevelChange(unit, field, value));
            field = value;
        }
    }

    /// <summary>With a broken bat the hero does nothing at all.</summary>
    public bool breakdown
    {
        get;
        internal set
        {
            if (value == field) return;
            if (value)
            {
                // The state has no practical end of its own, so a repair has to dispel it.
                unit.TryChangeState(UnitErrorState.BaseballKidBreak, unit, int.MaxValue, new UnitSlotParam { path = "" });
                ingame_level = 0;
            }
            else unit.DispelErrorState(UnitErrorState.BaseballKidBreak, 1);
            EventSystem.Instance.PublishSync(new BaseballKidBreakdownChange(unit, value));
            field = value;
        }
    }

    private Unit unit => GetParent<Unit>();
}

/// <summary>Pays for attempts at a better bat, which may break instead. Six stars save it once; from twelve on it never breaks.</summary>
internal sealed class SpecialHero_BaseballKid_Handler : ASpecialHeroHandler
{
    private const int LuckyStar = 6;
    private const int UnbreakableStar = 12;
    private const int DoubleLevelChance = 100;

    public override void Upgrade(Unit unit)
    {
        var bat = Bat(unit);
        if (bat.breakdown)
        {
            if (!TryPay(unit, Settings.baseball_kid_breaked_cost, MoneyChangeReason.HeroUpgrade)) return;
            bat.breakdown = false;
            ReplaceBonus(unit, 0, 0);
        }
        else if (NextLevel(bat) is { } row && TryPay(unit, row.cost, MoneyChangeReason.HeroUpgrade))
        {
            var state = Room.Instance.Random(1000, "BaseBallKidUpgrade1") <= row.success ? Succeed(unit, bat) : Fail(unit, bat, row);
            EventSystem.Instance.PublishSync(new BaseballKidUpgradeStateChange(unit, state));
        }
    }

    public override SpecialHeroInfo GetInfo(Unit unit)
    {
        var bat = Bat(unit);
        if (bat.breakdown) return Priced(unit, SpecialHero.BaseballKid, "修复武器", Settings.baseball_kid_breaked_cost);
        if (NextLevel(bat) is not { } row) return Capped(new() { type = SpecialHero.BaseballKid, title = "强化武器".Text() }, true);

        var info = Priced(unit, SpecialHero.BaseballKid, "强化武器", row.cost);
        // Success is in thousandths, rounded here to whole percent: 454 shows 45, 455 shows 46.
        info.extra_desc = string.Format("{0}%概率".Text(), (row.success + 5) / 10);
        return info;
    }

    private static BaseballKid_Resolver Bat(Unit unit)
    {
        if (unit.GetComponent<BaseballKid_Resolver>() is { } bat) return bat;
        bat = unit.AddComponent<BaseballKid_Resolver>();
        // Set once, from the stars the hero has when the bat is made.
        bat.luck_chance = Star(unit) >= LuckyStar ? 1 : 0;
        return bat;
    }

    private static BaseballKidConfig? NextLevel(BaseballKid_Resolver bat) => BaseballKidConfigCategory.Instance.Get(bat.ingame_level + 1);

    private static BaseballKidUpgradeState Succeed(Unit unit, BaseballKid_Resolver bat)
    {
        var last = bat.ingame_level++;
        // A second level is tried only where a row for it exists. From 4 this may reach 6, and the
        // single ReplaceBonus then swaps the bonus of 4 for that of 6.
        if (NextLevel(bat) != null && Star(unit) >= UnbreakableStar
            && Room.Instance.Random(1000, "BaseBallKidUpgrade2") <= DoubleLevelChance)
            bat.ingame_level++;
        ReplaceBonus(unit, last, bat.ingame_level);
        return BaseballKidUpgradeState.Success;
    }

    private static BaseballKidUpgradeState Fail(Unit unit, BaseballKid_Resolver bat, BaseballKidConfig row)
    {
        // The order decides: twelve stars skip the breaking roll, and luck is spent only once that
        // roll has gone wrong.
        if (Star(unit) >= UnbreakableStar) return BaseballKidUpgradeState.Immu;
        if (Room.Instance.Random(1000, "BaseBallKidUpgrade3") > row.breakdown) return BaseballKidUpgradeState.Fail;
        if (bat.luck_chance > 0)
        {
            bat.luck_chance--;
            return BaseballKidUpgradeState.Immu;
        }

        // Must come before breakdown is set: that setter puts the level to 0, and the old level's
        // bonus could no longer be found.
        ReplaceBonus(unit, bat.ingame_level, 0);
        bat.breakdown = true;
        Fire(unit, Settings.baseball_kid_breaked_effect);
        return BaseballKidUpgradeState.Breaked;
    }

    private static void ReplaceBonus(Unit unit, int last_level, int level)
    {
        var levels = BaseballKidConfigCategory.Instance;
        if (levels.Get(level) is not { } row) return;
        // Both changes recompute the attribute: level 0 adds nothing, and the lost bonus would linger otherwise.
        if (levels.Get(last_level) is { } last) unit.AddAttribute(last.numeric_type, -last.value);
        unit.AddAttribute(row.numeric_type, row.value);
        Fire(unit, row.effect_id);
    }
}
