namespace Zanpari.Model;

/// <summary>An item of the bag that is spent on something.</summary>
public sealed class GoodsCostConfig
{
    [Key] public int id;
    [NotEmpty] public GoodsParam goods_param;
}

public sealed class GoodsCostConfigCategory : KeyedCategory<GoodsCostConfigCategory, int, GoodsCostConfig>;
