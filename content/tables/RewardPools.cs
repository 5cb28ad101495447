using Zanpari.Model;

namespace Zanpari.Content;

public sealed class RewardPools : TableContent
{
    public const int ArtifactDig = 1;

    /// <summary>What a recruit's helpers bring along.</summary>
    public const int Recruit = 2;

    public override IEnumerable<object> Rows() => Pool(Recruit,
        (500, Coins(500)),
        (300, Coins(1500)),
        (150, Item(Goods.BreakMaterial, 2)),
        (50, Crystals(50)));

    /// <summary>Outcomes are numbered by pool: the third of pool 2 is 2003. What is shown is what is drawn.</summary>
    public static IEnumerable<RewardPoolConfig> Pool(int pool, params (int Weight, ThingParam Reward)[] outcomes) =>
        outcomes.Select((outcome, i) => new RewardPoolConfig
        {
            id = pool * 1000 + i + 1,
            pool_id = pool,
            weight = outcome.Weight,
            reward = [outcome.Reward],
            prob = outcome.Weight * 10000 / outcomes.Sum(other => other.Weight),
        });
}
