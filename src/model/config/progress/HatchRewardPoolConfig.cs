using MemoryPack;

namespace Zanpari.Model;

/// <summary>What may come out of an egg. The server draws.</summary>
[MemoryPackable]
public sealed partial class HatchRewardPoolConfig
{
    [Key] public int group;
    [NotEmpty] public HatchRewardPoolItem[] items { get => field ?? []; set; }
}

[MemoryPackable]
public sealed partial class HatchRewardPoolItem
{
    public int weight;
    [NotEmpty] public HatchRewardItem? reward;
}

/// <summary>A pool among those of an egg.</summary>
[MemoryPackable]
public sealed partial class HatchRewardGroupItem
{
    [Refers<HatchRewardPoolConfigCategory>] public int group;
    public int weight;

    [MemoryPackIgnore] public HatchRewardPoolConfig? group_ref => HatchRewardPoolConfigCategory.Instance.Get(group);
}

[MemoryPackable]
[MemoryPackUnion(0, typeof(HatchRewardItem_IdleCoin))]
[MemoryPackUnion(1, typeof(HatchRewardItem_Thing))]
public abstract partial class HatchRewardItem;

/// <summary>The coins that pile up in so many minutes.</summary>
[MemoryPackable]
public sealed partial class HatchRewardItem_IdleCoin : HatchRewardItem
{
    [Min(1)] public int minute;
}

[MemoryPackable]
public sealed partial class HatchRewardItem_Thing : HatchRewardItem
{
    [NotEmpty] public ThingParam[] thing { get => field ?? []; set; }
}

public sealed class HatchRewardPoolConfigCategory : KeyedCategory<HatchRewardPoolConfigCategory, int, HatchRewardPoolConfig>;
