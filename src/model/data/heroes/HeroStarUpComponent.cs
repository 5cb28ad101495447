/*
 * Compares what the player holds with the cost of a hero's next star and sets the star dots from
 * that. A hero change updates only the heroes it names, and a money change goes over all of them.
 * Fragments have no listener here: HeroDebrisComponentSystem calls UpdateAll itself after storing
 * them.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Which heroes can gain a star now.</summary>
[SceneComponent(30)]
public sealed class HeroStarUpComponent : SceneComponent<HeroStarUpComponent>;

public static class HeroStarUpComponentSystem
{
    private static HeroComponent Heroes => HeroComponent.Instance;

    /// <summary>There is a next star and the copies suffice for it; for a mythic hero, the fragments.</summary>
    public static bool HeroCountEnough(this HeroStarUpComponent self, int id)
    {
        if (Heroes.GetHero(id) is not { } hero || NextStep(hero) is not { } step) return false;
        // A mythic hero's fragments are kept in HeroDebrisComponent under the hero's table id;
        // other heroes carry their copies in count.
        var held = hero.config.rare == UnitRare.Mythic ? HeroDebrisComponent.Instance.GetCount(id) : hero.count;
        return held >= step.starup_self;
    }

    /// <summary>The money suffices as well.</summary>
    public static bool StarUpEnable(this HeroStarUpComponent self, int id) =>
        self.HeroCountEnough(id) && NextStep(Heroes.GetHero(id)!)!.starup_money.All(MoneyComponent.Instance.IsEnough);

    /// <summary>
    /// The dot follows HeroCountEnough, so it can be lit while StarUpEnable is still false for lack
    /// of money.
    /// </summary>
    public static void Update(this HeroStarUpComponent self, ThingUserHero hero) => SetDot(hero, self.HeroCountEnough(hero.id));

    /// <summary>
    /// The dot's name depends on the rarity, so the caller passes the hero and not just the id.
    /// </summary>
    internal static void SetDot(ThingUserHero hero, bool value) =>
        RedDotManager.SetOf(hero.config.rare == UnitRare.Mythic ? "HeroLevelUpMythic" : "HeroLevelUp", hero.id, value);

    internal static Task UpdateAll() => Update(Heroes?.hid_dic.Keys.AsEnumerable() ?? []);

    internal static Task Update(IEnumerable<string> hids)
    {
        foreach (var hid in hids)
            if (Heroes.GetHero(hid) is { config.Hide: false } hero) HeroStarUpComponent.Instance.Update(hero);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Null at the last star or without a row. StarUpEnable can use the result unchecked because
    /// HeroCountEnough has ruled out both.
    /// </summary>
    private static HeroStarConfig? NextStep(ThingUserHero hero) =>
        HeroStarConfigCategory.Instance.Get(hero.config.rare, hero.star) is { } row && !HeroStarConfigCategory.Instance.IsMax(row)
            ? row
            : null;
}

[EventOrder(-80)]
public sealed class HeroStarUp_HeroChangeListener : AEvent<UserHeroChange>
{
    protected override Task Run(UserHeroChange args) => HeroStarUpComponentSystem.Update(args.info.Keys);
}

[EventOrder(-70)]
public sealed class HeroStarUp_MoneyChangeListener : AEvent<UserMoneyChange>
{
    protected override Task Run(UserMoneyChange args) => HeroStarUpComponentSystem.UpdateAll();
}
