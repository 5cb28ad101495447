/*
 * Holds the rules behind the upgrade buttons of special heroes. A handler keeps no state: what
 * must last sits on the unit, as a SpecialHero_Level or an Updated component, so one handler can
 * serve many units. Upgrade does the deed and ends in a configured effect or, for a lost gamble,
 * in the hero's end, while GetInfo uses the same checks to fill the button. The base class
 * supplies the shared steps, such as paying and firing effects.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The rule behind one special hero's button.</summary>
internal abstract class ASpecialHeroHandler
{
    public virtual bool HasLevel => false;

    protected static SpecialHeroGlobalConfig Settings => SpecialHeroGlobalConfigCategory.Single;

    public abstract void Upgrade(Unit unit);

    public abstract SpecialHeroInfo? GetInfo(Unit unit);

    /// <summary>
    /// The unit must have hero info; without it this throws.
    /// </summary>
    protected static int Star(Unit unit) => unit.HeroInfo()!.hero_star;

    /// <summary>
    /// Made on first use, so reading the info of a hero also gives it a level of 0.
    /// </summary>
    protected static SpecialHero_Level Level(Unit unit) => unit.GetComponent<SpecialHero_Level>() ?? unit.AddComponent<SpecialHero_Level>();

    protected static void Fire(Unit unit, int effect_id) => SkillEffectParam.OnItself(unit, SkillEffectSource.Passive).Fire(effect_id);

    protected static bool TryPay(Unit unit, InGameMoneyParam cost, MoneyChangeReason reason, bool shown_at_hero = true)
    {
        // False means that nothing was paid, so callers test it last and change the hero only
        // after it.
        if (unit.ToPlayer() is not { } player || !player.IsMoneyEnough(cost)) return false;
        player.UpdateMoney(cost, DataSyncType.Reduce, reason, shown_at_hero ? unit : null);
        return true;
    }

    /// <summary>A button that costs money.</summary>
    protected static SpecialHeroInfo Priced(Unit unit, SpecialHero type, string title, InGameMoneyParam cost) => new()
    {
        type = type,
        title = title.Text(),
        cost_type = cost.Type,
        cost = ((int)cost.Count).ToString(),
        is_enough = unit.ToPlayer()?.IsMoneyEnough(cost) == true,
    };

    protected static SpecialHeroInfo Capped(SpecialHeroInfo info, bool is_max)
    {
        info.is_max = is_max;
        info.max_title = "已满级".Text();
        return info;
    }
}

/// <summary>Buys levels with money.</summary>
internal sealed class SpecialHero_ChiKeSi_Handler : ASpecialHeroHandler
{
    public override bool HasLevel => true;

    public override void Upgrade(Unit unit)
    {
        // A hero at the limit is turned away before any money is taken.
        if (IsMax(unit) || !TryPay(unit, Settings.chikesi_level_up_cost, MoneyChangeReason.SpecialHero, shown_at_hero: false)) return;
        Level(unit).level++;
        Fire(unit, Settings.chikesi_level_up_effect);
    }

    public override SpecialHeroInfo GetInfo(Unit unit) =>
        Capped(Priced(unit, SpecialHero.ChiKeSi, "强化技能", Settings.chikesi_level_up_cost), IsMax(unit));

    private static bool IsMax(Unit unit) => Level(unit).level >= Settings.chikesi_max_level;
}

/// <summary>Gains a level for each hero of one kind that it eats.</summary>
internal sealed class SpecialHero_YiNaShuang_Handler : ASpecialHeroHandler
{
    public override bool HasLevel => true;

    public override void Upgrade(Unit unit)
    {
        // The meal is the price, so without one nothing happens.
        if (IsMax(unit) || FindMeal(unit) is not { } meal) return;
        Level(unit).level++;
        // Published before Destroy, while the eaten hero still exists for the listeners.
        EventSystem.Instance.PublishSync(new YiNaShuangKillHero(unit, meal));
        UnitFactory.Destroy(meal);
        Fire(unit, Settings.yinashuang_levelup_effect);
    }

    public override SpecialHeroInfo GetInfo(Unit unit) => Capped(new()
    {
        type = SpecialHero.YiNaShuang,
        title = "强化技能".Text(),
        cost_type = InGameMoneyType.Summon2Coin,
        cost = "1",
        is_enough = FindMeal(unit) != null,
    }, IsMax(unit));

    private static bool IsMax(Unit unit) => Level(unit).level >= Settings.yinashuang_max_level;

    /// <summary>The oldest hero of the youngest stack.</summary>
    private static Unit? FindMeal(Unit unit)
    {
        using var stacks = ListComponent<Vector2Int>.Create();
        Unit? meal = null;
        foreach (var hero in SkillUnits.HeroesOf(unit.OnMirrorSide()))
        {
            // Only the first hero met in each cell can be the meal, and a later cell replaces an
            // earlier one: a in cell 1, b in cell 2 and c in cell 1 give b.
            if (hero.config_id != Settings.yinashuang_levelup_cost || hero.in_dungeon || stacks.List.Contains(hero.cell)) continue;
            stacks.Add(hero.cell);
            meal = hero;
        }
        return meal;
    }
}

/// <summary>Evolves once, for money.</summary>
internal sealed class SpecialHero_DianGuangShu_Handler : ASpecialHeroHandler
{
    /// <summary>Marks a hero that has evolved.</summary>
    public sealed class Updated : Entity;

    public override void Upgrade(Unit unit)
    {
        // The marker check comes before the payment, so a second press costs nothing.
        if (unit.GetComponent<Updated>() != null || !TryPay(unit, Cost(unit), MoneyChangeReason.SpecialHero)) return;
        unit.AddComponent<Updated>();
        Fire(unit, Settings.dianguangshu_levelup_effect);
    }

    public override SpecialHeroInfo? GetInfo(Unit unit) =>
        unit.GetComponent<Updated>() == null ? Priced(unit, SpecialHero.None, "超进化", Cost(unit)) : null;

    /// <summary>
    /// Six stars or more have a price of their own.
    /// </summary>
    private static InGameMoneyParam Cost(Unit unit) =>
        Star(unit) > 5 ? Settings.dianguangshu_6_levelup_cost : Settings.dianguangshu_levelup_cost;
}

/// <summary>A free gamble: the hero grows, or is gone.</summary>
internal sealed class SpecialHero_GuGuDan_Handler : ASpecialHeroHandler
{
    public override void Upgrade(Unit unit)
    {
        // The chance is in thousandths, and GetInfo cuts it to whole percent: 455 shows 45.
        if (Room.Instance.Random(1000, "") <= Chance(unit))
        {
            Fire(unit, Settings.gugudan_levelup_effect);
            return;
        }
        // Sent before Destroy, while position and owner can still be read from the unit.
        EventSystem.Instance.PublishSync(new GuGuDanLevelUpFailed(unit.pos, unit.ToPlayer()!, unit.config_id));
        UnitFactory.Destroy(unit);
    }

    public override SpecialHeroInfo GetInfo(Unit unit) => new()
    {
        title = "解除诅咒".Text(),
        cost = string.Format("<color=#F6A53F>{0}%</color>概率".Text(), Chance(unit) / 10),
        is_enough = true,
        extra_desc = "失败就会消失".Text(),
    };

    private static int Chance(Unit unit) => Star(unit) >= 12 ? Settings.gugudan_12_levelup_pct : Settings.gugudan_levelup_pct;
}
