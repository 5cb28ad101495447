/*
 * Builds the eggs, their reward pools and the steps that trade points for further eggs. Egg makes
 * a pool and an egg under the same number and lets the egg draw from that pool alone. Gift, Idle,
 * Outfit and Ball make the weighted entries of a pool, and Step names the egg that a score brings.
 * Check looks at the loaded eggs, so their category has to be filled first.
 */
using Zanpari.Model;
using static Zanpari.Model.QualityType;

namespace Zanpari.Content;

/// <summary>The eggs and what hatches from them. Opening them adds points, which buy further eggs.</summary>
public sealed class Eggs : TableContent
{
    /// <summary>The page has so many tabs.</summary>
    private const int Tabs = 5;

    /// <summary>
    /// The weights of each egg add up to 100, so each one reads as a percentage: egg 1 has 45 + 25
    /// + 15 + 15. Change one and another has to give way, or the numbers stop being percentages.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        .. Egg(1, Gray, "egg-speckled", "斑点蛋", "草丛里随手就能捡到", 1,
            Gift(45, Coins(500)), Idle(25, 30), Gift(15, Crystals(10)), Gift(15, Item(Goods.ArtifactDust, 20))),
        .. Egg(2, Green, "egg-forest", "森林蛋", "壳上长着会发光的苔藓", 2,
            Gift(30, Coins(1000)), Idle(20, 60), Gift(10, Item(Goods.SurpriseBox, 1)), Outfit(15, 1, Green), Ball(25, 1, Green)),
        .. Egg(3, Blue, "egg-ocean", "海浪蛋", "贴近耳朵，能听见潮水的声音", 4,
            Gift(20, Coins(2000)), Idle(15, 120), Gift(10, Crystals(50)), Gift(15, Item(Goods.SurpriseBox, 2)),
            Outfit(20, 2, Blue), Ball(20, 2, Blue)),
        .. Egg(4, Purple, "egg-starry", "星空蛋", "天黑以后，里面会有流星划过", 8,
            Idle(20, 240), Gift(15, Crystals(100)), Gift(15, Item(Goods.ChoiceBox, 1)), Outfit(25, 3, Purple), Ball(25, 3, Purple)),
        .. Egg(5, Orange, "egg-lava", "熔岩蛋", "抱着它睡觉，冬天也不冷", 15,
            Idle(10, 480), Gift(15, Crystals(200)), Gift(15, Money(MoneyType.MythicStone, 20)), Outfit(30, 4, Orange), Ball(30, 4, Orange)),

        Step(1, 50, 3),
        Step(2, 100, 4),
        Step(3, 200, 5),

        new HatchConstConfig { item_appear_interval = 0.12f, max_row = 3, row_move_interval = 0.2f, row_add_interval = 0.2f },
    ];

    public override IEnumerable<string> Check()
    {
        var eggs = HatchConfigCategory.Instance.GetAll().Values;
        if (eggs.Count(egg => egg.parent == 0) > Tabs)
            yield return $"more than {Tabs} eggs stand for themselves";
        // An egg may be shown as another only if that one stands for itself. If egg 7 pointed to 6
        // and 6 to 5, egg 7 would be reported. A parent that comes back as null doesn't match the
        // pattern.
        foreach (var egg in eggs.Where(egg => HatchConfigCategory.Instance.Get(egg.parent) is { parent: not 0 }))
            yield return $"egg {egg.id} is shown as one that is shown as another itself";
    }

    /// <summary>
    /// The egg has one group with one entry, so the weight of 1 decides nothing and the real choice
    /// is among the items of the pool. The score is written into the description in both languages,
    /// which keeps the text in step with the points.
    /// </summary>
    private static object[] Egg(
        int id, QualityType quality, string icon, string name, string tips, int score, params HatchRewardPoolItem[] items) =>
    [
        new HatchRewardPoolConfig { group = id, items = items },
        new HatchConfig
        {
            id = id,
            item = [[new HatchRewardGroupItem { group = id, weight = 1 }]],
            score = score,
            quality = quality,
            icon_img = icon,
            _name_key = name,
            _tips_key = tips,
            _desc1_key = "打开后随机获得一份礼物",
            _desc2_key = Text($"每开一枚，孵化积分+{score}", $"Hatch points +{score} each"),
        },
    ];

    private static HatchRewardPoolItem Idle(int weight, int minutes) =>
        new() { weight = weight, reward = new HatchRewardItem_IdleCoin { minute = minutes } };

    /// <summary>
    /// The things of one gift share a single weight and come together. Outfit and Ball need that,
    /// to hand out a copy and its material at once.
    /// </summary>
    private static HatchRewardPoolItem Gift(int weight, params ThingParam[] things) =>
        new() { weight = weight, reward = new HatchRewardItem_Thing { thing = things } };

    /// <summary>
    /// A copy brings its share of what a star costs besides. The trainer's dot only looks at the copies, and would shine for weeks.
    /// So nothing else gives that material: it would be left over.
    /// </summary>
    private static HatchRewardPoolItem Outfit(int weight, int id, QualityType quality) =>
        Gift(weight, new ThingTrainerSkinParam(id, 1), StarMaterial(Goods.GoldenThread, quality, 1));

    /// <inheritdoc cref="Outfit"/>
    private static HatchRewardPoolItem Ball(int weight, int id, QualityType quality) =>
        Gift(weight, new ThingSpriteBallParam(id, 1), StarMaterial(Goods.BallPolish, quality, 1));

    private static HatchLoopConfig Step(int index, int score, int egg) =>
        new() { index = index, score = score, rewards = new ThingHatchEggParam(egg, 1) };
}
