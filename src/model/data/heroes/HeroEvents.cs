using Zanpari.Model;

namespace Zanpari.EventType;

public enum HeroDataSyncType
{
    /// <summary>The whole collection was loaded.</summary>
    Init = 0,
    Add = 1,
    Update = 2,
    Remove = 3,
}

/// <summary>The heroes that have changed, by hid.</summary>
public readonly record struct UserHeroChange(Dictionary<string, HeroDataSyncType> info);

public readonly record struct UserHeroSkinChange;

/// <summary>The claimed awards or the owned heroes may have changed.</summary>
public readonly record struct HeroFetterAwardChangeEvent;

/// <summary>The first fragments of some hero have arrived.</summary>
public readonly record struct HeroDebrisUpdate;

public readonly record struct HeroSummonCommonPoolListEvent;
public readonly record struct HeroSummonCommonPoolSummonEvent(int pool_id);
public readonly record struct HeroSummonThreePoolRefreshEvent;
public readonly record struct HeroSummonThreePoolSummonEvent;

public readonly record struct HatchOpenEgg(int cid, long count, IReadOnlyList<ThingParam> things);

/// <summary>Eggs have been added by a sync.</summary>
public readonly record struct HatchCostScore;

/// <summary>The window with an egg's rewards has closed: its score may fly to the bar.</summary>
public readonly record struct HatchAddScore;
