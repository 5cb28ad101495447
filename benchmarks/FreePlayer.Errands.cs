/*
 * Spends and collects everything the free player can between battles. PlayDay calls RunErrands
 * before the day's first battle and again after each one. Nearly every action is a separate server
 * turn sent through Try, where a refusal is an ordinary answer; Repeat sends the same request
 * until it is refused, and Upgrade adds the accepted ones to the day's count. Read fetches state,
 * and as most loops decide on a fresh reading, each purchase affects the next decision.
 */
using Zanpari.Model;
using Zanpari.Server;
using Goods = Zanpari.Content.Goods;
using Player = Zanpari.Server.Player;

namespace Zanpari.Bench;

// What he does between battles. He tries whatever has a button, and lets the rules refuse what isn't due or can't be paid.
public sealed partial class FreePlayer
{
    /// <summary>
    /// Levels asked for in one LevelUp request. An accepted request counts as one upgrade, not
    /// five.
    /// </summary>
    private const int LevelsATap = 5;

    /// <summary>The numbers of battles, won or lost, by which home brings its buttons.</summary>
    private const int BattlesBeforeShop = 3, BattlesBeforeRecruit = 4, BattlesBeforeTrainer = 5;

    private static IEnumerable<HeroConfig> AllHeroes => HeroConfigCategory.Instance.GetAll().Values.Where(hero => !hero.Hide);

    /// <summary>
    /// Rewards come first, so that the steps after them can spend them, and heroes before the shop,
    /// because Wants asks whether he owns them all. The second Claim collects what the errands have
    /// made due.
    /// </summary>
    private void RunErrands()
    {
        Claim();
        BuyHeroes();
        if (HasFought(BattlesBeforeShop)) Shop();
        if (HasFought(BattlesBeforeRecruit)) Recruit();
        if (Has(UnlockRule.EggHatch)) Hatch();
        OpenBoxes();
        if (HasFought(BattlesBeforeShop)) RaiseArtifacts();
        RaiseTrainer();
        RaiseHeroes();
        Claim();
    }

    private void Claim()
    {
        Try(me => IdleRewards.Collect(me));
        // Sweeps once at most, and only above half of the maximum, which keeps stamina for
        // battles. With a maximum of 30 he sweeps at 16 but not at 15.
        if (Count(new ThingPowerParam(0)) > GlobalConfigCategory.Single.max_power / 2) Try(me => IdleRewards.Sweep(me));
        Try(me => WeekDayGifts.TakeFree(me));
        Try(me => Mailbox.ForAll(me, MailOperate.ReceiveReward));
        foreach (var row in PowerBuyConfigCategory.Instance.GetAll().Values.Where(row => row.buy_type == PowerBuyType.FREE))
            Try(me => PowerShop.Buy(me, row.id));
        // The request names only the chapter, so it is repeated until no further box is granted.
        foreach (var id in BattleStandloneConfigCategory.Instance.GetAll().Keys) Repeat(me => Chapters.OpenBox(me, id));
        foreach (var group in Enum.GetValues<MissionGroup>()) Try(me => Missions.ClaimGroup(me, group));
        // Moves on only after a successful claim, so one Claim advances the main line by one step
        // at most.
        if (Try(Mainline.Claim)) Try(Mainline.Next);
        foreach (var id in ActiveAwardConfigCategory.Instance.GetAll().Keys) Try(me => ActivityPoints.OpenBox(me, id));
        Try(me => BattlePass.Pick(me));
        foreach (var id in FetterBattleConfigCategory.Instance.GetAll().Keys) Try(me => FetterAwards.Claim(me, id));
        foreach (var id in AdventureConfigCategory.Instance.GetAll().Keys) Try(me => Adventures.Claim(me, id));
        foreach (var rank in Enum.GetValues<CooperationRank>()) Try(me => CooperationRanks.Claim(me, rank));
        if (Read(Battles.Fought) >= GlobalConfigCategory.Single.activity_holiday_challenge_limit) Celebrate();
    }

    private void Celebrate()
    {
        // Needs at least one global row and one summon shop row, since both are read by index.
        var holiday = Read(Holiday.Config);
        var id = holiday.config_global[0].activity_id;
        foreach (var row in holiday.arr_config_login) Try(me => Holiday.ClaimLogin(me, id, row.login_day));
        foreach (var row in holiday.arr_config_gift.Where(row => row is { price: 0, charge_cfg_id: 0 }))
            Try(me => Holiday.BuyGift(me, id, row.gift_id));

        // One thing of the first layer opens the second, and he saves his candy for that.
        foreach (var row in holiday.arr_config_summon_shop.Where(row => row.layer == 2).Prepend(holiday.arr_config_summon_shop[0]))
            if (row.layer == 2 || Read(me => me.Get<HolidayState>().shop.Count) == 0)
                Try(me => Holiday.BuyInShop(me, id, row.cfg_id, 1));
    }

    private void BuyHeroes()
    {
        // Buying is tried only when assembling has been refused.
        foreach (var hero in AllHeroes.Where(hero => !Owns(hero.id)))
            if (!Try(me => Heroes.Assemble(me, hero.id))) Try(me => Heroes.Buy(me, hero.id));
    }

    private void Shop()
    {
        foreach (var shop in Read(ItemShops.GetAll).shops)
            foreach (var slot in shop.items)
            {
                var row = ShopItemConfigCategory.Instance.Get(slot.cfg_id)!;
                // The slot holds how many free purchases are used, the row how many there are:
                // with 1 used of 2, he asks once more.
                for (var free = slot.free_count; free < row.free_chance; free++) Try(me => ItemShops.Buy(me, shop.shop_type, slot.id));
                // Wants is asked again before each purchase, as his coins shrink. With 1000 coins
                // and a price of 90 he buys at 1000 and at 910, but stops at 820, where a tenth is
                // only 82.
                while (Wants(row) && Try(me => ItemShops.Buy(me, shop.shop_type, slot.id))) { }
            }
    }

    /// <summary>He saves crystals for heroes until he has them all, mythic stones for their stars, and most coins for upgrades.</summary>
    private bool Wants(ShopItemConfig item) => (item.cost_type, item.thing) switch
    {
        (MoneyType.Gold, _) => AllHeroes.All(hero => Owns(hero.id)),
        (MoneyType.MythicStone, _) => false,
        (_, ThingMoneyParam { money_type: MoneyType.TalentPart }) when !HasFought(BattlesBeforeTrainer) => false,
        _ => item.cost_count <= Count(MoneyType.Coin) / 10,
    };

    /// <summary>
    /// These calls go through Read, so a refusal is thrown to the caller instead of ending the
    /// loop.
    /// </summary>
    private void Recruit()
    {
        // A tenfold recruit brings ten of each hero, so single ones find new heroes sooner. Nobody sits through dozens of them.
        while (Count(MoneyType.RecruitToken) is > 0 and var tokens)
        {
            var type = tokens >= 20 ? RecruitType.Ten : RecruitType.One;
            // A recruit comes in waves: each reply names the next one to ask for, and 0 ends it.
            var wave = 0;
            do wave = Read(me => Recruiting.Recruit(me, type, wave)).next_wave_id;
            while (wave != 0);
        }
    }

    private void Hatch()
    {
        // Each accepted SpendScore sends him through all the eggs again; the first refusal ends
        // the errand.
        do
            foreach (var id in HatchConfigCategory.Instance.GetAll().Keys) Repeat(me => Hatching.Open(me, id, 1));
        while (Try(me => Hatching.SpendScore(me)));
    }

    private void OpenBoxes()
    {
        Repeat(me => Boxes.Use(me, Goods.SurpriseBox, 1));
        var choices = GoodsBoxConfigCategory.Instance.Get(Goods.ChoiceBox)!.thing_list.Length;
        // The index is drawn inside the request, so each box gets its own choice. The server
        // shares these dice, and an extra draw changes everything random after it.
        Repeat(me => Boxes.Use(me, Goods.ChoiceBox, 1, $"{_dice.Next(choices)}:1"));
    }

    private void RaiseArtifacts()
    {
        Repeat(me => Artifacts.Dig(me, ad: false, count: 1));
        foreach (var artifact in Read(Artifacts.State).msg_unlocks) Upgrade(me => Artifacts.StarUp(me, artifact.id));
        // Always raises the lowest artifact, read anew each time, and stops when that one is
        // refused, even if another could still be raised.
        while (Read(Artifacts.State).msg_unlocks.MinBy(artifact => artifact.level) is { } lowest
            && Try(me => Artifacts.LevelUp(me, lowest.id)))
            _today.Upgrades++;
    }

    private void RaiseTrainer()
    {
        if (HasFought(BattlesBeforeTrainer)) Upgrade(me => Trainer.Activate(me, me.Get<Trainer>().talent + 1));
        foreach (var id in TrainerSkinConfigCategory.Instance.GetAll().Keys)
        {
            // The next star is worked out at each attempt: a skin he lacks counts as 0 stars and
            // asks for 1, one with 2 stars asks for 3.
            Upgrade(me => Wearables.RaiseSkin(me, id, NextStar(me.Get<TrainerSkinWardrobe>(), id)));
            Try(me => Wearables.DressSkin(me, id));
        }
        if (!Has(UnlockRule.SpriteBall)) return;
        foreach (var id in SpriteBallConfigCategory.Instance.GetAll().Keys)
        {
            Upgrade(me => Wearables.RaiseBall(me, id, NextStar(me.Get<SpriteBallWardrobe>(), id)));
            Try(me => Wearables.DressBall(me, id));
        }

        static int NextStar(Wardrobe wardrobe, int id) => (wardrobe.items.GetValueOrDefault(id)?.star_level ?? 0) + 1;
    }

    /// <summary>Stars first. Then levels, evenly, but for the lesser heroes, who are soon merged away and may lag behind.</summary>
    private void RaiseHeroes()
    {
        var heroes = Read(Heroes.List).list;
        // The mythic hero with the fewest stars is picked once and gets all the exchanges of this
        // round.
        if (heroes.Where(hero => Rarity(hero) == UnitRare.Mythic).MinBy(hero => hero.star) is { } mythic)
            Repeat(me => Heroes.Exchange(me, mythic.config_id, 1, mythic.hid));
        // The rarest go first, so they have first call on whatever star-ups share.
        foreach (var hero in heroes.OrderByDescending(Rarity)) Upgrade(me => Heroes.StarUp(me, hero.hid));
        // The lowest weighted level goes next: a lesser hero at 10 weighs 30, a rare one at 14
        // weighs 28 and is raised first. The new level is written back into the list to keep the
        // order right. A refused hero is removed, so the loop ends when the list is empty.
        while (heroes.MinBy(hero => hero.level * (Rarity(hero) < UnitRare.Rare ? 3 : 2)) is { } next)
            if (Try(me => next.level = Heroes.LevelUp(me, next.hid, LevelsATap).level)) _today.Upgrades++;
            else heroes.Remove(next);

        static UnitRare Rarity(MsgHero hero) => HeroConfigCategory.Instance.Get(hero.config_id)!.rare;
    }

    private bool HasFought(int battles) => Read(Battles.Fought) >= battles;

    private bool Owns(int hero) => Read(me => me.Get<HeroCollection>().heroes.ContainsKey(hero));

    /// <summary>
    /// The old count is read before Repeat runs, so a step must not change Upgrades itself; its
    /// change would be overwritten.
    /// </summary>
    private void Upgrade(Action<Player> step) => _today.Upgrades += Repeat(step);

    /// <summary>Until the rules refuse. Returns how often they haven't.</summary>
    private int Repeat(Action<Player> request)
    {
        // Only a refusal ends this loop, so the request must use something up or run into a limit.
        var times = 0;
        while (Try(request)) times++;
        return times;
    }
}
