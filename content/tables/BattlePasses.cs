/*
 * Builds the rows of the hunting pass: two passes for sale, and fifty levels with a normal, an
 * advanced and a luxury reward. Rows works the rewards out from the level number, in a rhythm of
 * five. Pass makes the two rows that put a pass on sale.
 */
using Zanpari.Model;
using static Zanpari.Content.Products;

namespace Zanpari.Content;

/// <summary>The hunting pass: a free reward a level, and better ones for those who buy a pass.</summary>
public sealed class BattlePasses : TableContent
{
    private const int MaxLevel = 50;

    /// <summary>
    /// The normal reward tests 25 before 5, since 25 and 50 divide by both and would otherwise give
    /// crystals. Divisions drop the rest before they are multiplied: level 47 gives 10 + 4 * 5 = 30
    /// talent parts. level_up_exp runs from 100 at level 1 to 590 at level 50.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        .. Pass(BattlePassType.AdvancedBattlePass, 30, "高级狩猎通行证", "ticket", QualityType.Purple),
        .. Pass(BattlePassType.LuxuryBattlePass, 68, "豪华狩猎通行证", "admission-tickets", QualityType.Orange),
        .. Enumerable.Range(1, MaxLevel).Select(level => new BattlePassLevelConfig
        {
            level = level,
            level_up_exp = 100 + 10 * (level - 1),
            normal_reward = level % 25 == 0 ? Item(Goods.PayTicket, 6)
                : level % 5 == 0 ? Crystals(50)
                : Coins(500L * level),
            advanced_reward = (level % 5) switch
            {
                0 => Money(MoneyType.RecruitToken, 5),
                1 => Item(Goods.BreakMaterial, 3 + level / 5),
                2 => Money(MoneyType.TalentPart, 10 + level / 10 * 5),
                3 => Item(Goods.ArtifactDust, 40 + level / 10 * 20),
                _ => Money(MoneyType.ArtifactBox, 2),
            },
            luxury_reward = (level % 5) switch
            {
                0 => level % 10 == 0 ? new ThingHatchEggParam(5, 1) : Item(Goods.ChoiceBox, 1),
                2 => Money(MoneyType.SkinCurrency, 10),
                4 => Money(MoneyType.MythicStone, 5),
                _ => Crystals(60),
            },
        }),
    ];

    private static object[] Pass(BattlePassType type, int price, string name, string icon, QualityType quality)
    {
        // The pass refers to this product by its id, so both rows have to be returned together.
        var product = Product(IapProductType.BattleToken, (int)type + 1, price, name);
        return [product, new BattlePassConfig { type = type, iap_id = product.id, _name_key = name, icon_path = icon, quality = quality }];
    }
}
