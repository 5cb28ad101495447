using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>What it takes to raise a hero, by rarity.</summary>
public sealed class HeroGrowth : TableContent
{
    private const int MaxLevel = 60;

    public override IEnumerable<object> Rows()
    {
        for (var rare = UnitRare.Common; rare <= UnitRare.Mythic; rare++)
            for (var level = 1; level <= MaxLevel; level++)
                yield return new HeroLevelConfig
                {
                    rare = rare,
                    level = level,
                    levelup_cost = LevelCost((int)rare, level),
                    attack_damage_addon = level % 5 == 0 ? 20 : 0,
                };
    }

    /// <summary>Every tenth level is a break: it costs material instead of patience.</summary>
    private static ThingParam[] LevelCost(int rare, int level)
    {
        var coins = new ThingMoneyParam(MoneyType.Coin, 50L * rare * level);
        return level % 10 == 0 ? [new ThingGoodsParam(Goods.BreakMaterial, rare * level / 10), coins] : [coins];
    }
}
