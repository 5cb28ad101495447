/*
 * Lists what can be bought with money and checks the finished tables for offers that contradict
 * each other. Each helper makes a pair of rows: a product with the price, from Products, and the
 * offer that points to it by iap_id. Gifts with a badge also get their former price and value from
 * Before and Badge, which compare the contents with the price through Worth. Check reads the
 * loaded categories instead of Rows, so it has to run after the tables are in place.
 */
using Zanpari.Model;
using static Zanpari.Content.Products;

namespace Zanpari.Content;

/// <summary>The offers that are sold for real money.</summary>
public sealed class Offers : TableContent
{
    /// <summary>
    /// Each helper's first argument numbers the offer among its own kind, so the same number may
    /// come back under another helper. Two skins at the end of their group have no product: one
    /// costs skin currency, the other only shows a text, so neither goes through SkinOffer.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        .. FirstCharge(1, 6, "首充小礼包", "一杯奶茶钱，三天都有惊喜", "bubble-tea",
            [Crystals(60), new ThingHatchEggParam(2, 1)],
            [Coins(5000), new ThingHeroParam(3007, 1)],
            [Orbs(3), Money(MoneyType.ArtifactBox, 1), new ThingPowerParam(30)]),
        .. FirstCharge(2, 30, "冒险家礼包", "装备齐全，出门不慌", "compass",
            [Crystals(300), new ThingTrainerSkinParam(4, 1)],
            [Coins(20000), new ThingHeroParam(4001, 1)],
            [Orbs(10), Money(MoneyType.ArtifactBox, 5), new ThingPowerParam(60)]),
        .. FirstCharge(3, 68, "大冒险家礼包", "连宝箱都想跟你走", "world-map",
            [Crystals(680), new ThingArtifactParam(7, 1)],
            [Coins(50000), new ThingHeroDebrisParam(5016, 20)],
            [Orbs(20), Money(MoneyType.ArtifactBox, 10), new ThingHatchEggParam(5, 1)]),

        .. CrystalPack(1, 6, "一小把幻晶", "crystals-handful"),
        .. CrystalPack(2, 30, "一袋幻晶", "crystals-bag"),
        .. CrystalPack(3, 68, "一罐幻晶", "crystals-jar"),
        .. CrystalPack(4, 128, "一箱幻晶", "crystals-chest"),
        .. CrystalPack(5, 328, "一车幻晶", "crystals-cart"),
        .. CrystalPack(6, 648, "一座幻晶山", "crystals-mountain"),

        .. MonthCard(MonthCardType.WelfareCard, 12, "普通月卡", "credit-card", QualityType.Blue, 120, 40),
        .. MonthCard(MonthCardType.VideoCard, 30, "高级月卡", "crown", QualityType.Purple, 300, 100),

        .. NewGift(1, 6, ShopNewGiftType.New, "新手补给", "backpack", Crystals(100), Coins(10000), Orbs(5)),
        .. NewGift(2, 30, ShopNewGiftType.New, "召唤师补给", "magic-wand", Crystals(400), Orbs(20)),
        .. NewGift(3, 12, ShopNewGiftType.Hero, "精灵成长包", "potted-plant", new ThingHeroParam(4002, 1), Item(Goods.BreakMaterial, 20)),
        .. NewGift(4, 30, ShopNewGiftType.Artifact, "考古工具包", "pick", new ThingArtifactParam(6, 1), Item(Goods.ArtifactDust, 300)),
        .. NewGift(5, 68, ShopNewGiftType.Hero, "精灵大聚会", "circus-tent",
            new ThingHeroParam(4004, 2), Orbs(20), Item(Goods.BreakMaterial, 60)),
        .. NewGift(6, 68, ShopNewGiftType.Artifact, "遗迹宝藏", "classical-building",
            Money(MoneyType.ArtifactBox, 30), Item(Goods.ArtifactDust, 800), Coins(50000)),

        .. ValueGift(1, 6, "再来一次！", "boxing-glove", new GiftTriggerParam_Default(GiftTriggerType.StandaloneFail),
            Crystals(60), Item(Goods.BreakMaterial, 10), new ThingPowerParam(60)),
        .. ValueGift(2, 30, "乘胜追击", "trophy", new GiftTriggerParam_Battle(Chapters.First + 4, GiftTriggerType.StandaloneWin),
            Crystals(300), Orbs(15), Coins(50000)),
        .. ValueGift(
            3, 30, "新纪录！", "sports-medal", new GiftTriggerParam_BattleRecord(Adventures.Normal, 50),
            Crystals(300), new ThingArtifactParam(8, 1), Item(Goods.ArtifactDust, 200)),
        .. ValueGift(4, 12, "升级派对", "party-popper", new GiftTriggerParam_LevelUp(10),
            Crystals(120), new ThingHatchEggParam(3, 3)),
        new ShopChaoZhiConfig(1) { max_exist = 3 },

        .. DurationGift(
            1, 68, "赛车手礼包", "racer-mouse", "UIDurationGiftRacer", new ThingHeroSkinParam(300701), Crystals(300), Orbs(10)),
        .. SkinOffer(1, 68, "孔雀舞王", 501601),
        new ShopHeroSkinConfig { id = 2, skin_id = 300701, param = new HeroSkinBuyParam_SkinCurrency { count = 100 } },
        new ShopHeroSkinConfig { id = 3, skin_id = 501501, param = new HeroSkinBuyParam_Look { _desc_key = "活动获得" } },

        .. WeekDayGift(1, 6, RefreshCycle.Daily, "每日早餐", "pancakes", Crystals(60), new ThingPowerParam(30)),
        .. WeekDayGift(2, 12, RefreshCycle.Daily, "每日便当", "bento-box", Crystals(120), new ThingPowerParam(60), Coins(10000)),
        .. WeekDayGift(3, 30, RefreshCycle.Weekly, "周末野餐篮", "basket",
            Crystals(300), Orbs(10), Item(Goods.BreakMaterial, 10)),
        .. WeekDayGift(4, 68, RefreshCycle.Weekly, "周末烟花箱", "fireworks",
            Crystals(680), new ThingHatchEggParam(4, 3), Item(Goods.ArtifactDust, 300)),
    ];

    /// <summary>
    /// This is an iterator: a rule runs only when the caller reads on to it, and every yielded
    /// string is one problem. No strings means that nothing was found.
    /// </summary>
    public override IEnumerable<string> Check()
    {
        // All kinds go into one list, so a drawing counts as shared even if a month card and a
        // gift use it. Skin offers have no drawing of their own here and are left out.
        string[] drawings =
        [
            .. NewChargeConfigCategory.Instance.GetAll().Values.Select(row => row.banner),
            .. ShopDiamondConfigCategory.Instance.GetAll().Values.Select(row => row.icon_img),
            .. MonthCardConfigCategory.Instance.GetAll().Values.Select(row => row.icon_path),
            .. ShopNewGiftConfigCategory.Instance.GetAll().Values.Select(row => row.banner_icon),
            .. ShopChaoZhiGiftConfigCategory.Instance.GetAll().Values.Select(row => row.banner_icon),
            .. WeekDayGiftConfigCategory.Instance.GetAll().Values.Select(row => row.banner_icon),
            .. DurationGiftConfigCategory.Instance.GetAll().Values.Select(row => row.menu_icon),
        ];
        // CountBy pairs each name with its number of uses, so a drawing used three times gives one
        // message with a 3, not three messages.
        foreach (var (drawing, count) in drawings.CountBy(name => name).Where(name => name.Value > 1))
            yield return $"{count} offers share the drawing {drawing}";
        // Equal days are reported too, since such a window would have no length.
        foreach (var gift in DurationGiftConfigCategory.Instance.GetAll().Values.Where(gift => gift.close <= gift.open))
            yield return $"duration gift {gift.gift_id} closes before it opens";
        // Only triggers tied to one room are tested. Happens allows StandaloneWin and
        // StandaloneFail in standalone rooms, and BattleWin and BattleFail in all others. Gift 2
        // waits for StandaloneWin in room Chapters.First + 4, so that room must be a standalone
        // one.
        foreach (var gift in ShopChaoZhiGiftConfigCategory.Instance.GetAll().Values)
            if (gift.trigger is GiftTriggerParam_Battle battle && !Happens(battle.type, battle.room_cfg_id_ref!.level))
                yield return $"value gift {gift.gift_id} is never offered: {battle.type} doesn't happen in room {battle.room_cfg_id}";

        // Collects the looks that cost nothing: those among mission rewards and the trainer skin
        // that players start with. Rewards that aren't looks all land under the default key, which
        // the comparison below leaves out.
        var for_all = MissionConfigCategory.Instance.GetAll().Values.SelectMany(mission => mission.reward)
            .Append(new ThingTrainerSkinParam(GlobalConfigCategory.Single.default_trainer_skin_id, 1)).ToLookup(Look);
        // The contents of all three days count, as one payment brings them all. The cast gives the
        // collection expression a type, which the lambda couldn't infer by itself.
        ThingParam[] sold =
        [
            .. NewChargeConfigCategory.Instance.GetAll().Values.SelectMany(row => (ThingParam[])[.. row.day1, .. row.day2, .. row.day3]),
            .. DurationGiftConfigCategory.Instance.GetAll().Values.SelectMany(row => row.rewards),
        ];
        // Without the test for default, crystals in a gift would match crystals from a mission,
        // and nearly every offer would be reported.
        foreach (var look in sold.Select(Look).Where(look => look != default && for_all.Contains(look)))
            yield return $"{look} is sold for money, but everybody gets it";

        // Reduces a thing to what makes it the same look. The kind belongs to the key, because a
        // hero skin and a trainer skin may have the same number. Everything else becomes default
        // and so drops out of the comparison.
        static (ThingType Kind, int Id) Look(ThingParam thing) =>
            thing is ThingHeroSkinParam or ThingTrainerSkinParam ? (thing.thing_type, thing.GetThingId()) : default;
    }

    /// <summary>How a battle of that mode can end.</summary>
    private static bool Happens(GiftTriggerType end, BattleWaveLevel mode) => mode == BattleWaveLevel.Standalone
        ? end is GiftTriggerType.StandaloneWin or GiftTriggerType.StandaloneFail
        : end is GiftTriggerType.BattleWin or GiftTriggerType.BattleFail;

    /// <summary>
    /// Short for the currency spent on recruiting, which the offers hand out often.
    /// </summary>
    private static ThingMoneyParam Orbs(int count) => Money(MoneyType.RecruitToken, count);

    /// <summary>
    /// One payment with rewards on three days. The title serves twice, as the product's name and as
    /// the heading of the offer.
    /// </summary>
    private static object[] FirstCharge(
        int id, int price, string title, string desc, string banner, ThingParam[] day1, ThingParam[] day2, ThingParam[] day3)
    {
        // The product's id is its type times 1000 plus this number, so numbers must be unique
        // within a kind and stay below 1000, or they would run into the ids of the next type.
        var product = Product(IapProductType.NewCharge, id, price, title);
        return
        [
            product,
            new NewChargeConfig
            {
                id = id,
                iap_id = product.id,
                _title_key = title,
                _desc_key = desc,
                banner = banner,
                day1 = day1,
                day2 = day2,
                day3 = day3,
            },
        ];
    }

    /// <summary>
    /// The amount follows from the price at ten crystals a yuan, so 6 gives 60 and 648 gives 6480.
    /// A pack can't be made more generous without changing that rule for all of them.
    /// </summary>
    private static object[] CrystalPack(int id, int price, string name, string icon)
    {
        // The offer copies the id from the product, so the two stay linked if the numbering in
        // Products changes.
        var product = Product(IapProductType.ShopDiamond, id, price, name);
        return
        [
            product,
            new ShopDiamondConfig { id = id, iap_id = product.id, diamond_count = price * 10, _name_key = name, icon_img = icon },
        ];
    }

    /// <summary>
    /// A card pays once when bought and again each day: the first gives 120 crystals, then 40 a
    /// day. The 20 power a day is the same for every card, as it isn't a parameter.
    /// </summary>
    private static object[] MonthCard(MonthCardType type, int price, string name, string icon, QualityType quality, int once, int daily)
    {
        // A card has no number of its own, so its type plus one stands in for it. That allows one
        // card for each type, as a second would get the same product id.
        var product = Product(IapProductType.MonthlyCard, (int)type + 1, price, name);
        return
        [
            product,
            new MonthCardConfig
            {
                type = type,
                iap_id = product.id,
                _name_key = name,
                icon_path = icon,
                quality = quality,
                buy_reward = [Crystals(once)],
                day_reward = [Crystals(daily), new ThingPowerParam(20)],
            },
        ];
    }

    /// <summary>
    /// Can be bought once and is sorted by its id. Badge gives 0 for contents worth 100 percent of
    /// the price or less, and Before is then empty. Contents worth 150 percent give a badge of 150
    /// and show their worth as the former price. Types other than New and Hero all get the sand
    /// banner.
    /// </summary>
    private static object[] NewGift(
        int id, int price, ShopNewGiftType type, string name, string icon, params ThingParam[] rewards)
    {
        // Only the price passed here is charged. The former price and the badge are for display
        // and don't reach the product.
        var product = Product(IapProductType.NewGift, id, price, name);
        return
        [
            product,
            new ShopNewGiftConfig
            {
                gift_id = id,
                iap_id = product.id,
                gift_type = type,
                _name_key = name,
                order = id,
                limit_count = 1,
                rewards = rewards,
                _orign_price_key = Before(price, rewards),
                value_percent = Badge(price, rewards),
                banner = type switch
                {
                    ShopNewGiftType.New => "banner.sky",
                    ShopNewGiftType.Hero => "banner.mint",
                    _ => "banner.sand",
                },
                banner_icon = icon,
                reward_area_type = ShopGiftRewardAreaType.Right,
            },
        ];
    }

    /// <summary>Offered in a character's first week only, in a window of its own.</summary>
    private static object[] DurationGift(int id, int price, string name, string icon, string view, params ThingParam[] rewards)
    {
        // The offer closes on day 7, and Check reports it if the opening isn't earlier. It has no
        // badge or former price, unlike the other gifts, and the view names the window that shows
        // it.
        var product = Product(IapProductType.DurationGift, id, price, name);
        return
        [
            product,
            new DurationGiftConfig
            {
                gift_id = id,
                iap_id = product.id,
                _name_key = name,
                menu_icon = icon,
                close = 7,
                chance = 1,
                prefab = view,
                rewards = rewards,
            },
        ];
    }

    /// <summary>
    /// Sells a single skin, so the price belongs to the way of buying it and not to the skin's row.
    /// The id is shared with the skins listed by hand in Rows, which therefore go on from 2.
    /// </summary>
    private static object[] SkinOffer(int id, int price, string name, int skin)
    {
        var product = Product(IapProductType.HeroSkin, id, price, name);
        return [product, new ShopHeroSkinConfig { id = id, skin_id = skin, param = new HeroSkinBuyParam_RMB { iap_id = product.id } }];
    }

    /// <summary>
    /// Offered when its trigger fires instead of standing in the shop all the time. Each gift is a
    /// group of its own, as the group is its id. The banner changes with the id: even ones are
    /// sunny, odd ones berry.
    /// </summary>
    private static object[] ValueGift(
        int id, int price, string name, string icon, GiftTriggerParam trigger, params ThingParam[] rewards)
    {
        // A new trigger that names a room has to fit the room's mode, or Check reports the gift as
        // never offered.
        var product = Product(IapProductType.ShopChaoZhi_TimeGift, id, price, name);
        return
        [
            product,
            new ShopChaoZhiGiftConfig
            {
                gift_id = id,
                iap_id = product.id,
                _name_key = name,
                group = id,
                trigger = trigger,
                trigger_hour = 4,
                rewards = rewards,
                _orign_price_key = Before(price, rewards),
                value_percent = Badge(price, rewards),
                banner = id % 2 == 0 ? "banner.sunny" : "banner.berry",
                banner_icon = icon,
                reward_area_type = ShopGiftRewardAreaType.Right,
            },
        ];
    }

    /// <summary>
    /// Both cycles share this helper and one run of ids, so a daily and a weekly gift can't have
    /// the same number. The cycle also picks the banner: sunny for daily ones, violet for the rest.
    /// </summary>
    private static object[] WeekDayGift(
        int id, int price, RefreshCycle cycle, string name, string icon, params ThingParam[] rewards)
    {
        // Badge and Before work as they do for new gifts, so a change to the contents or the price
        // alters the badge without further edits.
        var product = Product(IapProductType.ShopChaoZhi_WeekDayGift, id, price, name);
        return
        [
            product,
            new WeekDayGiftConfig
            {
                gift_id = id,
                iap_id = product.id,
                _name_key = name,
                order = id,
                limit_count = 1,
                refresh_cycle = cycle,
                rewards = rewards,
                _orign_price_key = Before(price, rewards),
                value_percent = Badge(price, rewards),
                banner = cycle == RefreshCycle.Daily ? "banner.sunny" : "banner.violet",
                banner_icon = icon,
                reward_area_type = ShopGiftRewardAreaType.Right,
            },
        ];
    }

    /// <summary>What the contents are worth, in percent of the price; 0 and no badge if that is nothing to boast of.</summary>
    private static int Badge(int price, ThingParam[] rewards) => Worth.Percent(price, rewards) is > 100 and var percent ? percent : 0;

    /// <summary>What the contents would cost one by one, for a gift with a badge.</summary>
    private static string Before(int price, ThingParam[] rewards) =>
        Badge(price, rewards) == 0 ? "" : Text($"¥{Worth.InYuan(rewards):0.#}", $"¥{Worth.InYuan(rewards):0.#}");
}
