namespace Zanpari.Model;

/// <summary>What may come out of an egg. The server draws.</summary>
public sealed class HatchRewardPoolConfig
{
    [Key] public int group;
    [NotEmpty] public HatchRewardPoolItem[] items = [];
}

public sealed class HatchRewardPoolItem
{
    public int weight;
    [NotEmpty] public HatchRewardItem? reward;
}

/// <summary>A pool among those of an egg.</summary>
public sealed class HatchRewardGroupItem
{
    [Refers<HatchRewardPoolConfigCategory>] public int group;
    public int weight;

    public HatchRewardPoolConfig? group_ref => HatchRewardPoolConfigCategory.Instance.Get(group);
}

[Union(0, typeof(HatchRewardItem_IdleCoin))]
[Union(1, typeof(HatchRewardItem_Thing))]
public abstract class HatchRewardItem;

/// <summary>The coins that pile up in so many minutes.</summary>
public sealed class HatchRewardItem_IdleCoin : HatchRewardItem
{
    [Min(1)] public int minute;
}

public sealed class HatchRewardItem_Thing : HatchRewardItem
{
    [NotEmpty] public ThingParam[] thing = [];
}

public sealed class HatchRewardPoolConfigCategory : KeyedCategory<HatchRewardPoolConfigCategory, int, HatchRewardPoolConfig>;
