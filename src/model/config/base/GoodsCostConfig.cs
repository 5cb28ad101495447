using MemoryPack;

namespace Zanpari.Model;

/// <summary>An item of the bag that is spent on something.</summary>
[MemoryPackable]
public sealed partial class GoodsCostConfig
{
    [Key] public int id;
    [NotEmpty] public GoodsParam goods_param;
}

public sealed class GoodsCostConfigCategory : KeyedCategory<GoodsCostConfigCategory, int, GoodsCostConfig>;
