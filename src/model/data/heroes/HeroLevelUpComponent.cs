/*
 * Works out whether a hero's next level can be paid and how many levels one tap gives, and sets
 * the HeroLevelUp_New dots. It stores nothing itself: heroes, coins and goods are read from their
 * own components at each call. Three listeners keep the dots current: a hero change updates only
 * the heroes it names, while a change of money or things goes over the whole collection.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Which heroes can rise a level now.</summary>
[SceneComponent(31)]
public sealed class HeroLevelUpComponent : SceneComponent<HeroLevelUpComponent>;

public static class HeroLevelUpComponentSystem
{
    /// <summary>One tap raises a hero by no more levels.</summary>
    private const int MaxRun = 5;

    private static HeroComponent Heroes => HeroComponent.Instance;
    private static long Coins => MoneyComponent.Instance.GetCount(MoneyType.Coin);

    /// <summary>There is a next level and it can be paid, whether or not the hero's star allows it.</summary>
    public static bool LevelUpEnable(this HeroLevelUpComponent self, int id) =>
        NextStep(Heroes.GetHero(id)) is { } step && HasGoods(step) && Coins >= step.GetMoneyCount();

    /// <summary>The same without the coins.</summary>
    public static bool HeroLevelCountEnough(this HeroLevelUpComponent self, int id) =>
        NextStep(Heroes.GetHero(id)) is { } step && HasGoods(step);

    /// <summary>By how many levels one tap raises the hero: as far as goods and coins go, up to the star's cap or the next break.</summary>
    public static int GetAbleUpLevelMin(this HeroLevelUpComponent self, ThingUserHero hero)
    {
        var levels = HeroLevelConfigCategory.Instance;
        var rare = hero.config.rare;
        // The lowest bound wins: with a cap of 20, a break at 10 and level 8, the limit is min(20,
        // 10, 13) = 10. A limit not above the level skips the loop and gives 0.
        var limit = Math.Min(Math.Min(LevelCap(hero), levels.GetCurLevelAbleBreakLevel(rare, hero.level)), hero.level + MaxRun);
        // Goods are counted once, for the current level's cost item, and later steps draw on that
        // same count.
        var (coins, goods) = (Coins, BagComponent.Instance.GetCount(levels.Get(rare, hero.level)?.GetCostId() ?? 0));
        var reach = hero.level;
        for (; reach < limit && levels.Get(rare, reach) is { } step && !levels.IsMax(step); reach++)
        {
            (coins, goods) = (coins - step.GetMoneyCount(), goods - step.GetCostCount());
            // Leaves before reach++, so the step that couldn't be paid isn't counted: 250 coins at
            // 100 a step give 2 levels.
            if (coins < 0 || goods < 0) break;
        }
        return reach - hero.level;
    }

    /// <summary>
    /// LevelUpEnable leaves the star out, so its cap is checked here.
    /// </summary>
    public static void Update(this HeroLevelUpComponent self, ThingUserHero hero) =>
        SetDot(hero.id, self.LevelUpEnable(hero.id) && hero.level < LevelCap(hero));

    internal static void SetDot(int id, bool value) => RedDotManager.SetOf("HeroLevelUp_New", id, value);

    internal static Task UpdateAll() => Update(Heroes?.hid_dic.Keys.AsEnumerable() ?? []);

    internal static Task Update(IEnumerable<string> hids)
    {
        // Hidden and unknown heroes are skipped, and their dots stay as they are.
        foreach (var hid in hids)
            if (Heroes.GetHero(hid) is { config.Hide: false } hero) HeroLevelUpComponent.Instance.Update(hero);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Without a star row the cap is 0, which allows no level-up.
    /// </summary>
    private static int LevelCap(ThingUserHero hero) => HeroStarConfigCategory.Instance.Get(hero.config.rare, hero.star)?.starup_max ?? 0;

    private static bool HasGoods(HeroLevelConfig step) => BagComponent.Instance.IsEnough(step.GetCostId(), step.GetCostCount());

    private static HeroLevelConfig? NextStep(ThingUserHero? hero)
    {
        var levels = HeroLevelConfigCategory.Instance;
        // Level 0 is read as level 1. Null means no hero, no row or the last level.
        return hero != null && levels.Get(hero.config.rare, Math.Max(hero.level, 1)) is { } row && !levels.IsMax(row) ? row : null;
    }
}

[EventOrder(-90)]
public sealed class HeroLevelUp_HeroChangeListener : AEvent<UserHeroChange>
{
    protected override Task Run(UserHeroChange args) => HeroLevelUpComponentSystem.Update(args.info.Keys);
}

[EventOrder(-80)]
public sealed class HeroLevelUp_MoneyChangeListener : AEvent<UserMoneyChange>
{
    protected override Task Run(UserMoneyChange args) => HeroLevelUpComponentSystem.UpdateAll();
}

[EventOrder(-80)]
public sealed class HeroLevelUp_ThingChangeListener : AEvent<ThingChangeEvent>
{
    protected override Task Run(ThingChangeEvent args) => HeroLevelUpComponentSystem.UpdateAll();
}
