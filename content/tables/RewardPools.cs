using Zanpari.Model;

namespace Zanpari.Content;

public sealed class RewardPools : TableContent
{
    public const int ArtifactDig = 1;

    /// <summary>Who and what walks past the trap of a recruit. Every hero can come this way.</summary>
    public const int Recruit = 2;

    public override IEnumerable<object> Rows() => Pool(Recruit,
    [
        .. AnyHero(UnitRare.Mythic, 44),
        .. AnyHero(UnitRare.Legend, 500),
        .. AnyHero(UnitRare.Rare, 1200),
        .. AnyHero(UnitRare.Uncommon, 1800),
        .. AnyHero(UnitRare.Common, 2400),
        (2036, Coins(300)),
        (600, Item(Goods.BreakMaterial, 1)),
        (500, Money(MoneyType.MythicStone, 1)),
        (500, new ThingHatchEggParam(1, 1)),
        (220, new ThingHatchEggParam(2, 1)),
        (200, Crystals(10)),
    ]).Select(PastTheTrap);

    /// <summary>The weight tells how often a unit sets off; the stored chance, how often it arrives.</summary>
    private static RewardPoolConfig PastTheTrap(RewardPoolConfig outcome)
    {
        outcome.prob = (int)Math.Round(outcome.prob * (100 - RecruitConfig.CaughtPercent) / 100.0);
        return outcome;
    }

    /// <summary>All heroes of a rarity, with the weight shared evenly among them.</summary>
    private static IEnumerable<(int, ThingParam)> AnyHero(UnitRare rare, int weight)
    {
        var heroes = new Heroes().Rows().OfType<HeroConfig>().Where(hero => hero.rare == rare && !hero.Hide).ToList();
        return heroes.Select(hero => (weight / heroes.Count, (ThingParam)new ThingHeroParam(hero.id, 1)));
    }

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
