using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>An outcome of a reward pool. The server draws; the client shows the chances and what came.</summary>
public sealed class RewardPoolConfig
{
    [Key] public int id;
    public int pool_id;
    /// <summary>Its share within the pool.</summary>
    [Min(1)] public int weight;
    /// <summary>Screens show the first one.</summary>
    [NotEmpty] public ThingParam[] reward = [];
    /// <summary>The chance that is shown, in hundredths of a percent.</summary>
    public int prob;
}

public sealed class RewardPoolConfigCategory : KeyedCategory<RewardPoolConfigCategory, int, RewardPoolConfig>
{
    private DicList<int, RewardPoolConfig> pool_2_cfgs => field ??= GetAll().Values.ToDicList(row => row.pool_id);

    public IReadOnlyList<RewardPoolConfig> GetPoolCfgs(int pool) => pool_2_cfgs[pool] ?? [];
}
