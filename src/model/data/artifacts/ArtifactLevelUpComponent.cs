using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Which artifacts can rise a level or gain a star now.</summary>
[SceneComponent(28)]
public sealed class ArtifactLevelUpComponent : Entity, IAccountData
{
    public void Forget()
    {
        foreach (var id in ArtifactConfigCategory.Instance.GetAll().Keys) ArtifactLevelUpComponentSystem.SetDots(id, false, false);
    }
}

public static class ArtifactLevelUpComponentSystem
{
    private static ArtifactComponent Artifacts => Game.Scene.GetComponent<ArtifactComponent>();

    public static bool LevelUpEnable(this ArtifactLevelUpComponent self, int id)
    {
        var levels = ArtifactLevelUpgradeConfigCategory.Instance;
        return Artifacts.GetItem(id) is { } item && levels.Get(item.level + 1, item.config.quality) != null
            && levels.Get(item.level, item.config.quality) is { } step
            && step.cost.All(cost => BagComponent.Instance.IsEnough(cost as ThingGoodsParam));
    }

    public static bool StarLevelUpEnable(this ArtifactLevelUpComponent self, int id) =>
        StarWithinReach(id) is { } step
        && (step.levelup_money is not { } price || Game.Scene.GetComponent<MoneyComponent>().IsEnough(price));

    /// <summary>The copies suffice for the next star, whether or not the money does.</summary>
    public static bool StarLevelUpCountEnough(this ArtifactLevelUpComponent self, int id) => StarWithinReach(id) != null;

    public static void Check(this ArtifactLevelUpComponent self, int id) => SetDots(id, self.LevelUpEnable(id), self.StarLevelUpEnable(id));

    internal static void CheckAll(this ArtifactLevelUpComponent self)
    {
        foreach (var id in Artifacts.unlock_artifact_map.Keys) self.Check(id);
    }

    internal static void SetDots(int id, bool level, bool star)
    {
        RedDotManager.SetOf("ArtifactLevelUp", id, level);
        RedDotManager.SetOf("ArtifactStarLevelUp", id, star);
    }

    private static ArtifactStarLevelUpgradeConfig? StarWithinReach(int id)
    {
        var stars = ArtifactStarLevelUpgradeConfigCategory.Instance;
        if (Artifacts.GetItem(id) is not { } item || item.star_level >= stars.GetQualityMaxStarLevel(item.config.quality)) return null;
        return stars.Get(item.star_level, item.config.quality) is { } step && item.count >= step.levelup_self ? step : null;
    }
}

[EventOrder(-90)]
public sealed class ArtifactLevelUp_ArtifactChangeListener : AEvent<ArtifactDataChange>
{
    protected override Task Run(ArtifactDataChange args)
    {
        Game.Scene.GetComponent<ArtifactLevelUpComponent>()?.Check(args.item.config.id);
        return Task.CompletedTask;
    }
}

[EventOrder(-70)]
public sealed class ArtifactLevelUp_ThingChangeListener : AEvent<ThingChangeEvent>
{
    protected override Task Run(ThingChangeEvent args)
    {
        if (args.Thing_Type == ThingType.Goods) Game.Scene.GetComponent<ArtifactLevelUpComponent>()?.CheckAll();
        return Task.CompletedTask;
    }
}

[EventOrder(-60)]
public sealed class ArtifactLevelUp_GoodsChangeListener : AEvent<UserMoneyChange>
{
    protected override Task Run(UserMoneyChange args)
    {
        Game.Scene.GetComponent<ArtifactLevelUpComponent>()?.CheckAll();
        return Task.CompletedTask;
    }
}
