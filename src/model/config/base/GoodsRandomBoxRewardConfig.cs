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
    private readonly DicList<int, GoodsRandomBoxRewardConfig> _pool_2_reward_items = [];

    public IReadOnlyList<GoodsRandomBoxRewardConfig> GetPoolRewardsCofigs(int pool_id) => _pool_2_reward_items[pool_id] ?? [];

    protected override void CustomEndInit()
    {
        foreach (var row in GetAll().Values)
            _pool_2_reward_items.Add(row.pool_id, row);
    }
}
