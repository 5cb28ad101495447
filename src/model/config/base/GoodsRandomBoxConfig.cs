namespace Zanpari.Model;

/// <summary>A box that holds a surprise: one of the outcomes of its pool.</summary>
public sealed class GoodsRandomBoxConfig
{
    [Key] public int id;
    [NotEmpty] public GoodsParam goods_param;
    [Refers<GoodsRandomBoxRewardConfigCategory>(Column = nameof(GoodsRandomBoxRewardConfig.pool_id))] public int reward_pool_id;
}

public sealed class GoodsRandomBoxConfigCategory : KeyedCategory<GoodsRandomBoxConfigCategory, int, GoodsRandomBoxConfig>;
