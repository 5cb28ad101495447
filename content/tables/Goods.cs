/*
 * Holds the ids of the goods and builds their rows: plain goods, a box whose content the player
 * chooses, and a box that draws from a weighted pool. Other tables refer to goods by the
 * constants, so an id is written down once. The rows go to separate tables for each sort of goods,
 * though the ids share one range, and Check looks across the loaded tables for an id used twice.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>What the bag can hold.</summary>
public sealed class Goods : TableContent
{
    public const int BreakMaterial = 10006;
    public const int PayTicket = 12000;
    public const int SummonTicket = 10001;
    public const int ArtifactDust = 10002;
    public const int GoldenThread = 10003;
    public const int BallPolish = 10004;
    public const int PumpkinCandy = 10010;
    public const int ChoiceBox = 11001;
    public const int SurpriseBox = 11101;

    /// <summary>
    /// Ties the surprise box to its outcomes: the box names this pool and every Outcome row is put
    /// into it, so both sides have to use the same number.
    /// </summary>
    private const int RandomBoxPool = 1;

    public override IEnumerable<object> Rows() =>
    [
        Cost(SummonTicket, QualityType.Purple, "summon-ticket", "召唤券", "召唤一次精灵"),
        Cost(ArtifactDust, QualityType.Blue, "sparkles", "圣物尘", "从遗迹里扫出来的闪光粉末，圣物沾上它就会变强"),
        Cost(GoldenThread, QualityType.Blue, "thread", "金丝线", "裁缝精灵纺的线，训练家的衣服全靠它升星"),
        Cost(BallPolish, QualityType.Blue, "lotion-bottle", "抛光蜡", "把精灵球擦得锃亮，升星时用得上"),
        Cost(BreakMaterial, QualityType.Purple, "break-stone", "突破石", "精灵遇到瓶颈时，用它冲破极限"),
        Cost(PumpkinCandy, QualityType.Blue, "candy", "南瓜糖果", "万圣节的糖果，能在节日商店换礼物"),
        Cost(PayTicket, QualityType.Orange, "voucher", "代金券", "购买商品时可以代替现金"),

        new GoodsBoxConfig
        {
            id = ChoiceBox,
            goods_param = Look(QualityType.Purple, "wrapped-gift", "自选礼盒", "打开后任选一样"),
            thing_list =
            [
                Choice(Coins(10000)), Choice(Crystals(100)), Choice(Money(MoneyType.RecruitToken, 2)),
                Choice(Money(MoneyType.MythicStone, 5)), Choice(Item(BreakMaterial, 8)), Choice(Item(ArtifactDust, 150)),
                Choice(Money(MoneyType.TalentPart, 40)), Choice(Money(MoneyType.ArtifactBox, 3)),
            ],
        },

        new GoodsRandomBoxConfig
        {
            id = SurpriseBox,
            goods_param = Look(QualityType.Blue, "package", "惊喜盒", "不打开就不知道里面是什么"),
            reward_pool_id = RandomBoxPool,
        },
        Outcome(1, 30, Coins(2000)),
        Outcome(2, 15, Item(BreakMaterial, 5)),
        Outcome(3, 5, Crystals(200)),
        Outcome(4, 20, Item(ArtifactDust, 60)),
        Outcome(5, 12, Money(MoneyType.RecruitToken, 1)),
        Outcome(6, 12, Money(MoneyType.ArtifactBox, 1)),
        Outcome(7, 5, Money(MoneyType.MythicStone, 3)),
        Outcome(8, 1, Item(ChoiceBox, 1)),
    ];

    public override IEnumerable<string> Check()
    {
        // Keys can't repeat within one table, so a count above 1 means that different tables claim
        // the id. Were 11001 both a plain good and a box, it would be counted twice and reported
        // once. The tables must be loaded before this runs.
        var ids = GoodsCostConfigCategory.Instance.GetAll().Keys
            .Concat(GoodsBoxConfigCategory.Instance.GetAll().Keys)
            .Concat(GoodsRandomBoxConfigCategory.Instance.GetAll().Keys);
        foreach (var id in ids.CountBy(id => id).Where(id => id.Value > 1))
            yield return $"goods {id.Key} stand in more than one table";
    }

    private static GoodsCostConfig Cost(int id, QualityType quality, string icon, string name, string comment) =>
        new() { id = id, goods_param = Look(quality, icon, name, comment) };

    /// <summary>
    /// The name and comment keys carry the Chinese text itself, and every good gets the same limit
    /// of 99999.
    /// </summary>
    private static GoodsParam Look(QualityType quality, string icon, string name, string comment) =>
        new() { quality = quality, max_count = 99999, icon = icon, _name_key = name, _comment_key = comment };

    private static GoodsBoxParam Choice(ThingParam thing) => new() { thing = thing };

    /// <summary>
    /// The weights of the pool add up to 100, so each reads as a percentage: coins 30, the choice
    /// box 1. Changing one alone shifts the share of all the others.
    /// </summary>
    private static GoodsRandomBoxRewardConfig Outcome(int id, int weight, ThingParam reward) =>
        new() { id = id, pool_id = RandomBoxPool, weight = weight, reward = [reward] };
}
