/*
 * Groups the outcome rows by pool_id, so that a random box's reward_pool_id leads to its weighted
 * candidates.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What a random box may hold.</summary>
public sealed class GoodsRandomBoxRewardConfig
{
    [Key] public int id;
    public int pool_id;
    [NotEmpty] public ThingParam[] reward = [];
    [Min(1)] public int weight;
}

public sealed class GoodsRandomBoxRewardConfigCategory : KeyedCategory<GoodsRandomBoxRewardConfigCategory, int, GoodsRandomBoxRewardConfig>
{
    /// <summary>
    /// Built from the whole table on first use, then kept for later calls.
    /// </summary>
    private DicList<int, GoodsRandomBoxRewardConfig> _pool_2_reward_items => field ??= GetAll().Values.ToDicList(row => row.pool_id);

    /// <summary>
    /// A pool without rows gives an empty list, not null.
    /// </summary>
    public IReadOnlyList<GoodsRandomBoxRewardConfig> GetPoolRewardsCofigs(int pool_id) => _pool_2_reward_items[pool_id] ?? [];
}
