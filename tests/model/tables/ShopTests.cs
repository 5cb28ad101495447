/*
 * Checks the tables behind missions, activity boxes, the battle pass, prices and shop links. The
 * first three tests build tables with Of from unsorted rows and look at how they are grouped,
 * sorted or added up. The last two fix values that must not drift: the amounts of price points and
 * the way a link's stored type selects its class.
 */
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class ShopTests
{
    [Fact]
    public void Missions_are_found_by_group_and_by_counter()
    {
        var missions = MissionConfigCategory.Of(
            Mission(7, MissionGroup.Daily, 12, MissionCondition.Login_Daily),
            Mission(3, MissionGroup.Daily, 0, MissionCondition.Login_Daily, new MoneyTypeCondition(MoneyType.Gold)),
            Mission(5, MissionGroup.Daily, 12, MissionCondition.Hatch_Main, new QualityTypeCondition(QualityType.Purple)),
            Mission(4, MissionGroup.Main, 12, MissionCondition.Hatch_Main, new IntCondition(-3)));

        var daily = missions.Get(MissionGroup.Daily)!;
        // Groups are split by pre, and the keys keep the order in which the table first names
        // them.
        Assert.Equal([12, 0], daily.Keys);
        // Within a key missions are sorted by id, though 7 stands before 5 in the table.
        Assert.Equal([5, 7], Ids(daily[12]));
        Assert.Equal([4, 5, 7], Ids(missions.GetPre(12)));
        // Mission 3 has pre 0 but isn't listed, as 0 means that nothing comes before it. The
        // result is empty here, but null for 7, which no mission follows.
        Assert.Empty(missions.GetPre(0)!);
        Assert.Null(missions.GetPre(7));
        Assert.Null(missions.Get(MissionGroup.SevenDay1));

        // A mission without a sub-condition is filed under 0. Here table order holds, not id
        // order.
        Assert.Equal([7, 3], Ids(missions.Get(MissionCondition.Login_Daily, 0)));
        // A quality is looked up by its number, and an IntCondition by its own value, even a
        // negative one.
        Assert.Equal([5], Ids(missions.Get(MissionCondition.Hatch_Main, 4)));
        Assert.Equal([4], Ids(missions.Get(MissionCondition.Hatch_Main, -3)));
        Assert.Null(missions.Get(MissionCondition.Hatch_Main, 0));

        static MissionConfig Mission(int id, MissionGroup group, int pre, MissionCondition condition, MissionConditionSubType? of = null) =>
            new() { id = id, group = group, pre = pre, condition = condition, sub_condition = of };
        static IEnumerable<int> Ids(IEnumerable<MissionConfig>? missions) => missions!.Select(mission => mission.id);
    }

    [Fact]
    public void Boxes_open_by_their_points()
    {
        var boxes = ActiveAwardConfigCategory.Of(Box(103, 100), Box(101, 20), Box(102, 60));
        // The boxes are given with 100, 20 and 60 points and must come back rising.
        Assert.Equal([101, 102, 103], boxes.Get(ActiveType.Daily)!.Values.Select(box => box.id));
        Assert.Null(boxes.Get(ActiveType.SevenDay));

        static ActiveAwardConfig Box(int id, int value) => new() { id = id, active_type = ActiveType.Daily, value = value };
    }

    [Fact]
    public void A_pass_adds_up_its_rewards()
    {
        var levels = BattlePassLevelConfigCategory.Of(Level(3, 100), Level(1, 50), Level(2, 7));
        // The three coin rewards become one: 100 + 50 + 7 = 157. The three equal artifacts on the
        // luxury side stay separate.
        var rewards = Assert.Single(levels.Type_2_All_Rewards[BattlePassType.AdvancedBattlePass]);
        Assert.Equal((3, 157, 3), (levels.Max_Level, rewards.GetCount(), levels.Type_2_All_Rewards[BattlePassType.LuxuryBattlePass].Count));

        static BattlePassLevelConfig Level(int level, int coins) => new()
        {
            level = level,
            advanced_reward = new ThingMoneyParam(MoneyType.Coin, coins),
            luxury_reward = new ThingArtifactParam(1, 1),
        };
    }

    /// <summary>Stores and analytics compare these, so they are as imprecise as they have always been.</summary>
    [Fact]
    public void A_price_point_has_its_amount()
    {
        // 4.99 held as a float and widened to double gives this long number, so computing in
        // double or decimal would fail. The cents are still 499, where cutting off 498.99… would
        // give 498.
        Assert.Equal((4.989999771118164, 499), (PurchasePrice.p_4_99.ToPrice(), PurchasePrice.p_4_99.ToPriceInt()));
        // Neither an amountless number nor None throws; both are worth 0.
        Assert.Equal((0, 0), (((PurchasePrice)23).ToPrice(), PurchasePrice.None.ToPriceInt()));
        Assert.Equal(PurchasePrice.p_25_99, PurchasePriceEx.ToPurchasePrice("p_25_99"));
        // Names match by case, and an unknown one gives None.
        Assert.Equal(PurchasePrice.None, PurchasePriceEx.ToPurchasePrice("P_25_99"));
        Assert.Equal((23, 2599), (PurchasePriceEx.PRODUCT_ID_2_DOLLAR.Count, PurchasePriceEx.PRODUCT_ID_2_DOLLAR["p_25_99"]));
    }

    [Fact]
    public void A_link_stores_its_type_first()
    {
        // Read is asked for the base type and must pick the subclass from the data.
        var link = Assert.IsType<LinkTypeParam_Shop>(Form.Read<LinkTypeParam>([0, 2, 1, 0, 0, 0, 4, 0, 0, 0]));
        Assert.Equal((LinkType.Shop, ShopLinkParamType.Diamond), (link.type, link.shop_type));
    }
}
