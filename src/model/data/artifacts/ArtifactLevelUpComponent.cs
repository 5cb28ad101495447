/*
 * Decides whether an unlocked artifact can rise a level or gain a star, and shows each answer as a
 * red dot per artifact id. It stores no answers: the two private _IfCan methods read
 * ArtifactComponent, the config tables and the player's goods or money anew at each call. Three
 * event listeners recheck the dots: a changed artifact both of its own, changed goods the level
 * dots and changed money the star dots of all unlocked artifacts.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Which artifacts can rise a level or gain a star now.</summary>
[SceneComponent(28)]
public sealed class ArtifactLevelUpComponent : SceneComponent<ArtifactLevelUpComponent>, IAccountData
{
    public void Forget()
    {
        // Goes over the config table rather than the unlocked map, so the dots go out even if
        // ArtifactComponent has been emptied before.
        foreach (var id in ArtifactConfigCategory.Instance.GetAll().Keys)
        {
            RedDotManager.SetOf(ArtifactLevelUpComponentSystem.LevelDot, id, false);
            RedDotManager.SetOf(ArtifactLevelUpComponentSystem.StarDot, id, false);
        }
    }
}

public static class ArtifactLevelUpComponentSystem
{
    internal const string LevelDot = "ArtifactLevelUp", StarDot = "ArtifactStarLevelUp";

    private static ArtifactComponent Artifacts => ArtifactComponent.Instance;

    public static bool LevelUpEnable(this ArtifactLevelUpComponent self, int id) => _IfCanLevelUp(id);
    public static bool StarLevelUpEnable(this ArtifactLevelUpComponent self, int id) => _IfCanStarLevelUp(id).possible;

    /// <summary>The copies suffice for the next star, whether or not the money does.</summary>
    public static bool StarLevelUpCountEnough(this ArtifactLevelUpComponent self, int id) => _IfCanStarLevelUp(id).count_enough;

    /// <summary>Sets the artifact's two red dots.</summary>
    public static void Check(this ArtifactLevelUpComponent self, int id)
    {
        _CheckStarLevel(id);
        _CheckLevel(id);
    }

    /// <summary>Goods pay for levels.</summary>
    public static void CheckGoods(this ArtifactLevelUpComponent self)
    {
        foreach (var id in Artifacts.unlock_artifact_map.Keys) _CheckLevel(id);
    }

    /// <summary>Money pays for stars.</summary>
    public static void CheckMoney(this ArtifactLevelUpComponent self)
    {
        foreach (var id in Artifacts.unlock_artifact_map.Keys) _CheckStarLevel(id);
    }

    private static void _CheckLevel(int id) => RedDotManager.SetOf(LevelDot, id, _IfCanLevelUp(id));
    private static void _CheckStarLevel(int id) => RedDotManager.SetOf(StarDot, id, _IfCanStarLevelUp(id).possible);

    private static bool _IfCanLevelUp(int id)
    {
        var levels = ArtifactLevelUpgradeConfigCategory.Instance;
        // The next level's row must exist, but the cost is in the current one: at level 4, row 5
        // shows that there is a further level and row 4 names the price. Every cost must be
        // payable; an empty list passes.
        return Artifacts.GetItem(id) is { } item && levels.Get(item.level + 1, item.config.quality) != null
            && levels.Get(item.level, item.config.quality) is { } step && step.cost.OfType<ThingParam>().All(CanPay);

        // Only goods can be checked here; another kind of cost logs an error and keeps the
        // level-up disabled.
        static bool CanPay(ThingParam cost)
        {
            if (cost is ThingGoodsParam goods) return BagComponent.Instance.IsEnough(goods);
            Log.Error("Artifact Level Up Cost Thing Type is not Goods.");
            return false;
        }
    }

    private static (bool possible, bool count_enough) _IfCanStarLevelUp(int id)
    {
        var stars = ArtifactStarLevelUpgradeConfigCategory.Instance;
        // Locked, at the top star or short of copies, both answers are no. With levelup_self at 3,
        // a count of 3 suffices and 2 doesn't.
        if (Artifacts.GetItem(id) is not { } item || item.star_level >= stars.GetQualityMaxStarLevel(item.config.quality)
            || stars.Get(item.star_level, item.config.quality) is not { } step || item.count < step.levelup_self) return (false, false);
        // A step without a price needs copies alone. Lacking money gives (false, true), so the
        // sort in ArtifactComponentSystem still puts the artifact among those ready for a star.
        return (step.levelup_money is not { } price || MoneyComponent.Instance.IsEnough(price), true);
    }
}

[EventOrder(-90)]
public sealed class ArtifactLevelUp_ArtifactChangeListener : AEvent<ArtifactDataChange>
{
    protected override Task Run(ArtifactDataChange args)
    {
        ArtifactLevelUpComponent.Instance?.Check(args.item.config.id);
        return Task.CompletedTask;
    }
}

[EventOrder(-70)]
public sealed class ArtifactLevelUp_ThingChangeListener : AEvent<ThingChangeEvent>
{
    protected override Task Run(ThingChangeEvent args)
    {
        if (args.Thing_Type == ThingType.Goods) ArtifactLevelUpComponent.Instance?.CheckGoods();
        return Task.CompletedTask;
    }
}

[EventOrder(-60)]
public sealed class ArtifactLevelUp_GoodsChangeListener : AEvent<UserMoneyChange>
{
    protected override Task Run(UserMoneyChange args)
    {
        ArtifactLevelUpComponent.Instance?.CheckMoney();
        return Task.CompletedTask;
    }
}
