/*
 * Makes the client miss something, then checks that it ends up with what a fresh login would show.
 * Most tests run Begin, change the account through ReceiveThings and ActElsewhere, disturb the
 * link, the server or the clock, let time pass, and finish with CloseWindows and
 * AssertLikeFreshLogin. ReceiveThings does what the server announces by pushes; ActElsewhere does
 * what only replies would tell. Time moves only while Play, Frame, Until or Finish runs, so the
 * place of these calls decides what is still under way when the link breaks.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>Whatever gets lost between client and server, afterwards the client holds and shows what a fresh login does.</summary>
public sealed class LostLinkTests : RealGame
{
    /// <summary>
    /// Each value selects its own steps in After_a_lost_link_the_client_is_up_to_date, before and
    /// after the account changes.
    /// </summary>
    public enum Mishap { PushesLostInFlight, LongOutage, ServerRestart, SleepWithoutTheLink }

    /// <summary>
    /// Maps a screen's name to the way of opening it. The names are the test cases; the functions
    /// run only inside a test, so configs and components such as the hero or the first ball are
    /// looked up after the login.
    /// </summary>
    internal static readonly Dictionary<string, Func<Task<Entity>>> OpenScreen = new()
    {
        ["shop"] = async () => (await UI.Push<UIShopPage>())!,
        ["hatchery"] = async () => (await UI.Push<UIHatchPage>())!,
        ["artifacts"] = async () => (await UI.Push<UIArtifactPage>())!,
        ["pass"] = async () => (await UI.Push<UIBattlePassPage>())!,
        ["cards"] = () => Offers(UIShopChaoZhiPage.Tab.Card),
        ["gifts for new players"] = () => Offers(UIShopChaoZhiPage.Tab.Chance),
        ["gifts of the day"] = () => Offers(UIShopChaoZhiPage.Tab.Discount),
        ["first charge"] = async () => await UI.Open<UINewChargeWindow>(),
        ["pay sum"] = async () => await UI.Open<UIPaySumWindow>(),
        ["idle rewards"] = async () => await UI.Open<UIAfkRewardWindow>(),
        ["missions"] = async () => await UI.Open<UIMissionWindow>(),
        ["mail"] = async () => await UI.Open<UIMailWindow>(),
        ["seven days"] = async () => await UI.Open<UISevenDayTaskWindow>(),
        ["mainline"] = async () => await UI.Open<UIMainlineWindow>(),
        ["holiday"] = async () => (await UI.Push<UIActivityHolidayPage>())!,
        ["adventure"] = async () => (await UI.Push<UIEndlessAdventurePage>())!,
        ["ranks of two"] = async () => await UI.Open<UICooperationRankWindow>(),
        ["tickets"] = async () => await UI.Open<UITicketBuyWindow>(TicketConfigCategory.Instance.GetAll().Values.First()),
        ["energy"] = async () => await UI.Open<UIPowerBuyWindow>(),
        ["recruiting"] = async () => (await UI.Push<UIRecruitPage>())!,
        ["pools"] = async () => (await UI.Push<UIPoolPage>())!,
        ["bag"] = async () => await UI.Open<UIBagWindow>(),
        ["heroes"] = async () => (await UI.Push<UIHeroPage>())!,
        ["hero"] = async () => await UI.Open<UIHeroInfoWindow>(new UIHeroInfoWindow.OpenParam(Hero)),
        ["hero's stars"] = async () => await UI.Open<UIHeroStarUpWindow>(new UIHeroStarUpWindow.OpenParam(Hero)),
        ["fragments"] = async () => await UI.Open<UIHeroDebrisExchangeWindow>(
            new UIHeroDebrisExchangeWindow.OpenParam(HeroComponent.Instance.GetHero(Mythic.id)!.hid, Mythic)),
        ["artifact"] = async () => await UI.Open<UIArtifactDetailWindow>(new UIArtifactDetailWindow.OpenParam(1)),
        ["outfit"] = () => Trainer(UITrainerNewPage.TarinerTabType.NONE),
        ["talents"] = () => Trainer(UITrainerNewPage.TarinerTabType.TALENT),
        ["skills"] = () => Trainer(UITrainerNewPage.TarinerTabType.SKILL),
        ["balls"] = () => Trainer(UITrainerNewPage.TarinerTabType.SPRITE_BALL),
        ["outfit's stars"] = async () => await UI.Open<UITrainerSkinStarUpWindow>(
            new UITrainerSkinStarUpWindow.OpenParam(TrainerSkinComponent.Instance.GetItem(1))),
        ["ball's stars"] = async () => await UI.Open<UISpriteBallStarUpWindow>(
            new UISpriteBallStarUpWindow.OpenParam(SpriteBallComponent.Instance.GetBall(1))),
        ["faces"] = async () => await UI.Open<UIFaceChangeWindow>(),
        ["friends"] = async () => await UI.Open<UIFriendWindow>(),
        ["friend requests"] = async () => await UI.Open<UIFriendApplyWindow>(),
        ["chat"] = async () => await UI.Open<UIChatWindow>(),
        ["sharing"] = async () => await UI.Open<UIInviteRewardsWindow>(),
    };

    public static TheoryData<string> Screens() => [.. OpenScreen.Keys];

    /// <summary>
    /// Pairs every mishap with both values of the flag: 4 times 2 gives 8 cases.
    /// </summary>
    public static TheoryData<Mishap, bool> Mishaps() =>
        [.. from mishap in Enum.GetValues<Mishap>() from the_day_turns in new[] { false, true } select (mishap, the_day_turns)];

    [Theory, MemberData(nameof(Mishaps))]
    public void After_a_lost_link_the_client_is_up_to_date(Mishap mishap, bool the_day_turns)
    {
        Begin();
        // Only in the long outage is the link already down when the account changes. In the other
        // cases the pushes set out and are then cut off or overtaken.
        Network.IsDown = mishap == Mishap.LongOutage;
        Play(1);
        ReceiveThings();
        ActElsewhere();
        // No time is played between the changes and this call, so with a latency of 50 ms the
        // pushes are still on their way.
        if (mishap == Mishap.PushesLostInFlight) Network.DropLinks();
        if (mishap == Mishap.ServerRestart) Server.Restart();
        // Long enough for the popup about the lost connection, which is confirmed further down
        // once the network is back.
        if (mishap == Mishap.LongOutage) Play(70);
        if (mishap == Mishap.SleepWithoutTheLink)
        {
            Network.DropLinks();
            Server.Skip(hours: 3);
        }
        // Comes before the network returns, so after a long outage the client learns of the new
        // day and of the missed changes together.
        if (the_day_turns) Server.SkipToNextDay();

        Network.IsDown = false;
        // Only this mishap needs the player's tap; the others have to mend themselves within the 5
        // seconds.
        if (mishap == Mishap.LongOutage) Tap(Opened<UIPopupWindow>(), "Submit_Btn");
        Play(5);
        CloseWindows();
        AssertLikeFreshLogin();
    }

    /// <summary>
    /// Nothing is lost here, as the pushes get a second to arrive before the jump. What may be out
    /// of date afterwards is whatever depends on time: 3 hours, a day, or a week of 168 hours.
    /// </summary>
    [Theory, InlineData(3), InlineData(24), InlineData(7 * 24)]
    public void After_a_sleep_that_keeps_the_link_the_client_is_up_to_date(int hours)
    {
        Begin();
        ReceiveThings();
        Play(1);
        Server.Skip(hours: hours);
        Play(12);
        CloseWindows();
        AssertLikeFreshLogin();
    }

    /// <summary>
    /// Moves the clock 8 hours back, a year back or a year ahead. In one case the next reply is
    /// lost as well, so the first attempt to learn the new time may fail.
    /// </summary>
    [Theory, InlineData(-8, false), InlineData(-8, true), InlineData(-365 * 24, false), InlineData(365 * 24, false)]
    public void After_the_clock_has_been_set_the_client_is_up_to_date(int hours, bool an_answer_is_lost)
    {
        Begin();
        Network.LosesNextReply = an_answer_is_lost;
        Server.Skip(hours: hours);
        Play(12);
        // The client must have taken over the server's time, to within a second.
        Assert.InRange(TimeUtil.Now() - Server.Now, -1, 1);
        CloseWindows();
        AssertLikeFreshLogin();
    }

    /// <summary>The server makes up for those hours in a long break, so that its day hasn't turned yet when the client's clock says so.</summary>
    [Fact]
    public void After_a_clock_that_was_hours_ahead_and_a_sleep_the_client_is_up_to_date()
    {
        // The clock goes back by 8 hours and then ahead by 18, which is 10 hours in all. Both
        // jumps get 12 seconds, so the client settles on the earlier time before the second one
        // comes.
        Begin();
        Server.Skip(hours: -8);
        Play(12);
        Server.Skip(hours: 18);
        Play(12);
        Assert.InRange(TimeUtil.Now() - Server.Now, -1, 1);
        CloseWindows();
        AssertLikeFreshLogin();
    }

    /// <summary>
    /// The server carries out each command but its reply is dropped, so the client has to find out
    /// by itself what has changed. The long preparation makes the commands succeed; a refused one
    /// would change nothing and prove nothing.
    /// </summary>
    [Fact]
    public void A_request_that_was_carried_out_without_an_answer_leaves_nothing_out_of_date()
    {
        Me.UnlockAdventures();
        Me.PassChapters(12);
        Me.SetBattleCount(50);
        Me.EndBattle(wave: 30);
        Me.Edit(player =>
        {
            // Puts each mission's counter at its target, so that the rewards requested below have
            // been earned.
            foreach (var mission in MissionConfigCategory.Instance.GetAll().Values)
                Counters.Set(player, mission.condition, mission.target_condition_value);
            Mailbox.Send(player, "Hello", "A present", [Gold(10)]);
            Mailbox.Send(player, "Hello", "Another", [Gold(10)]);
            Mailbox.Send(player, "Hello", "Nothing", []);
        });
        // Heroes are left out, so that a mythic one is still locked for the unlock command.
        Me.Give([.. Things(count: 500).Where(thing => thing is not ThingHeroParam), Gold(200_000), Coins(20_000_000)]);
        Me.Give(new ThingHeroParam(3007, 100), new ThingActiveParam(ActiveType.Daily, 100));
        var other = Server.SignIn("other").Uid;
        GoHome();
        Server.Skip(hours: 2);
        Play(12);
        CloseWindows();
        var hero = HeroComponent.Instance.GetHero(3007)!;
        // Taken from what the client knows after the login: the first visible mythic hero that the
        // player doesn't own.
        var locked = HeroConfigCategory.Instance.GetAll().Values
            .First(row => !row.Hide && row.rare == UnitRare.Mythic && HeroComponent.Instance.GetHero(row.id) == null).id;
        var outfit = TrainerSkinConfigCategory.Instance.GetAll().Values.ElementAt(1);
        var ball = SpriteBallConfigCategory.Instance.GetAll().Keys.First();
        var summons = HeroSummonComponent.Instance;
        // The order matters, since the commands share one account. The locked hero is unlocked
        // before its fragments are exchanged, a ball is put on before it is taken off, mail "1" is
        // emptied before it is deleted, and a player is blocked before he is released. Values
        // inside a lambda, such as the new hero's hid, are read only when its turn comes.
        Func<Task>[] acts =
        [
            () => HeroCommand.RequestLevelUp(hero.hid, 1),
            () => HeroCommand.RequestCollect(hero.hid),
            () => HeroCommand.RequestNoTips(hero.hid),
            () => HeroCommand.RequestStarUp(hero.hid),
            () => HeroCommand.RequestDebrisUnLock(locked),
            () => HeroDebrisCommand.RequestHeroDebrisExchange(locked, HeroComponent.Instance.GetHero(locked)!.hid, 1),
            () => HatchCommand.RequestOpenEgg(HatchConfigCategory.Instance.GetAll().Keys.First()),
            () => HatchCommand.RequestCostScore(),
            () => RecruitCommand.Recruit(RecruitType.One, 0),
            () => summons.ThreePoolMultiple(2),
            () => summons.ThreePoolSummon(),
            () => summons.ThreePoolAbandon(),
            () => summons.ThreePoolRefresh(false),
            () => summons.CommonPoolSummon(summons.CommonPoolInfo!.pool_id, 1),
            () => summons.CommonPoolSummonFree(summons.CommonPoolInfo!.pool_id),
            () => summons.CommonPoolSummonAd(summons.CommonPoolInfo!.pool_id),
            () => ArtifactComponent.Instance.Dig(false, 1),
            () => ArtifactComponent.Instance.UpgradeLevel(1),
            () => ArtifactComponent.Instance.UpgradeStarLevel(1),
            () => ArtifactComponent.Instance.RemoveNew(2),
            () => TrainerComponent.Instance.ActivateTalent(1),
            () => TrainerSkinCommand.UpgradeSkinStarLevel(outfit.skin_id, 1),
            () => TrainerSkinCommand.DressSkin(outfit.skin_id),
            () => TrainerSkillCommand.DressSkill(outfit.skin_skill_id),
            () => TrainerSkillCommand.UnDressSkill(outfit.skin_skill_id),
            () => SpriteBallCommand.UpgradeBallStarLevel(ball, 1),
            () => SpriteBallCommand.DressBall(ball),
            () => SpriteBallCommand.UnDressBall(),
            () => UserFaceCommand.DressFace(UserFaceComponent.Instance.item_map.Keys.Last()),
            () => UserFaceFrameCommand.DressFace(UserFaceFrameComponent.Instance.item_map.Keys.Last()),
            () => UserCommand.UpdateUserName("Another"),
            () => MissionComponent.Instance.GetAward(MissionConfigCategory.Instance.Get(MissionGroup.Mainline1)!.GetAll().First().id),
            () => MissionComponent.Instance.GetAwardGroup(MissionGroup.Mainline1),
            () => MainlineComponent.Instance.GetStepAward(),
            () => MainlineComponent.Instance.NextStep(),
            () => ActiveCommand.GetAward(ActiveAwardConfigCategory.Instance.Get(ActiveType.Daily)!.Values.First().id),
            () => AdventureComponent.Instance.GetReward(1),
            () => StandaloneComponent.Instance.OpenBox(100001),
            () => StandaloneComponent.Instance.SetSelectedID(100003),
            () => AfkRewardComponent.Instance.GetAfkReward(),
            () => AfkRewardComponent.Instance.GetAfkSweepReward(),
            () => BattlePassComponent.Instance.PickAward(),
            () => MonthCardComponent.Instance.TryOut(MonthCardType.VideoCard),
            () => TicketComponent.Instance.Buy(1),
            () => TicketComponent.Instance.WatchAd(1),
            () => PowerBuyCommand.Buy(PowerBuyComponent.Instance.GetPowerBuyItem(PowerBuyType.GOLD)!.item_config.id),
            () => ShopCommand.Buy(ShopType.Coin, ShopComponent.Instance.Get(ShopType.Coin)!.items[0].id),
            () => ShopCommand.Refresh(ShopType.Daily, false),
            () => ShopChaoZhiCommand.RequestWeekDayFreeReward(),
            () => WXPushCommand.GetColletReward(),
            () => ShareInviteCommand.GetShareinviteDayReward(),
            () => MailComponent.Instance.Read("3"),
            () => MailComponent.Instance.ReceiveReward("1"),
            () => MailComponent.Instance.BatchOperate(MailOperate.ReceiveReward),
            () => MailComponent.Instance.Delete("1"),
            () => FriendComponent.Instance.RequestToBeFriend(other),
            () => BlacklistComponent.Instance.AddToBlacklist(other),
            () => BlacklistComponent.Instance.ReleaseFromBlacklist(other),
            () => ActivityHolidayComponent.Instance.RequestGetLoginReward(1),
            () => ActivityHolidayComponent.Instance.BuyFreeGift(
                ActivityHolidayConfigManager.dic__cfg_id__gift_config.Values.First(gift => gift.charge_cfg_id == 0).gift_id),
            () => ActivityHolidayComponent.Instance.RequestHolidaySummonShopBuyItem(
                ActivityHolidayConfigManager.dic__cfg_id__summon_shop_config.Values.First().cfg_id, 1),
            () => UserCommand.SendGuide(1),
            () => BagComponent.Instance.UseItem(11001, 1, "0:1"),
        ];
        foreach (var act in acts)
        {
            // Set again for each command, as it concerns a single reply. The second played
            // afterwards lets the client recover before the next command.
            Network.LosesNextReply = true;
            Finish(Settled(act));
            Play(1);
        }
        // Each lost reply is compared with its own path and Success, so a command that the server
        // refused fails the test with its path in the message.
        Assert.All(Network.Lost, reply => Assert.Equal((reply.Path, ResultCode.Success), reply));
        // One lost reply per command: a command that sent nothing would leave the count short.
        Assert.Equal(acts.Length, Network.Lost.Count);
        CloseWindows();
        AssertLikeFreshLogin();

        // Some commands throw what came of them.
        static async Task Settled(Func<Task> act)
        {
            // Only ResultCodeException is swallowed; any other exception still fails the test.
            try
            {
                await act();
            }
            catch (ResultCodeException)
            {
            }
        }
    }

    /// <summary>
    /// Breaks one path of the account load at a time. While it stays broken, the client may repeat
    /// that request, but must not begin the whole load again, which would show as another login
    /// check.
    /// </summary>
    [Fact]
    public void What_stays_without_an_answer_is_asked_for_again_alone()
    {
        Begin();
        // Without latency, half a second is enough for the first round of requests, so the count
        // taken after it is final unless a new load starts.
        Network.Latency = TimeSpan.Zero;
        foreach (var part in AccountLoad.All)
            foreach (var path in part.paths)
            {
                Break(path);
                AccountReloadComponent.Instance!.Run().ForgetLog();
                Play(0.5);
                var loads = Sent(SERVER_API_MISSION_CHECK_LOGIN).Count;
                Play(6);
                Assert.Equal(loads, Sent(SERVER_API_MISSION_CHECK_LOGIN).Count);
                // Removes the broken answer, so that the next path is tested alone.
                Network.Answers.Clear();
            }
        CloseWindows();
        AssertLikeFreshLogin();
    }

    [Fact]
    public void A_request_that_only_reads_does_not_load_the_whole_account()
    {
        // The number is how often the request is sent when its first reply is lost: 2 means that
        // it is repeated once, 1 that it is left at that.
        Begin();
        (Func<Task> Read, int Requests)[] cases =
        [
            (ShopCommand.GetAll, 2),
            (() => TicketComponent.Instance.Load(), 2),
            (() => RankCommand.Load(1), 1),
        ];
        foreach (var (read, requests) in cases)
        {
            var first = Network.Requests.Count;
            Network.LosesNextReply = true;
            Finish(read());
            Play(3);
            // The first request after the mark names the path. The total is checked too, so that
            // no request of another kind can slip in.
            Assert.Equal(requests, Network.Requests.Skip(first).Count(request => request.Path == Network.Requests[first].Path));
            Assert.Equal(first + requests, Network.Requests.Count);
        }
    }

    /// <summary>
    /// The player turns to another chapter while the reload is waiting for its answer. When the
    /// answer replaces the data, the chapter on the screen and the one that the button starts must
    /// still be the same.
    /// </summary>
    [Fact]
    public void The_battle_button_starts_the_chapter_that_is_shown_also_while_the_account_is_loaded_again()
    {
        Me.PassChapters(8);
        var home = GoHome();
        Finish(BattlePlayers.LoadOwn());
        var known = StandaloneComponent.Instance.data;
        var loads = Sent(SERVER_API_STANDALONE_LOAD).Count;
        Network.Latency = TimeSpan.FromSeconds(1);
        AccountReloadComponent.Instance!.Run().ForgetLog();
        Until(() => Sent(SERVER_API_STANDALONE_LOAD).Count > loads);
        Tap(home, "Left_Btn");
        // Compares references: the reload is through with this part when the component holds a new
        // data object.
        Until(() => StandaloneComponent.Instance.data != known);
        var shown = home.stanalone.config!.id;
        Tap(home, "Btn_match");
        Opened<UIBattlePage>();
        Assert.Equal(shown, Room.Instance.room_id);
    }

    [Fact]
    public void An_egg_that_comes_while_the_account_is_loaded_again_counts_once()
    {
        Begin();
        var egg = new ThingHatchEggParam(1, 1);
        // Gives the egg just before the server answers, so the answer already includes it while a
        // push announces it too. Adding the push on top of the answer would count it twice.
        Network.Answers[SERVER_API_USER_HATCH_GET_ALL] = form =>
        {
            // Removes this handler first, so that it gives one egg only, however often the path is
            // asked for.
            Network.Answers.Clear();
            Me.Give(egg);
            return Server.Game.Answer(SERVER_API_USER_HATCH_GET_ALL, form);
        };
        Finish(AccountReloadComponent.Instance!.Run());
        Assert.Equal(Me.Count(egg), HatchComponent.Instance.egg_map[1]);
    }

    [Fact]
    public void A_new_day_begins_also_when_the_first_request_for_it_fails()
    {
        Begin();
        // The account starts on day 1, so after each skip the server must have counted exactly
        // `day` login days: 2, then 3.
        for (var day = 2; day < 4; day++)
        {
            Break(SERVER_API_MISSION_CHECK_LOGIN);
            Server.SkipToNextDay();
            Play(3);
            Network.Answers.Clear();
            Play(5);
            Assert.Equal(day, Me.Get<Profile>().login_days);
            // Leaves time between the two rounds, so that the retries of one day are over before
            // the next begins.
            Play(100);
        }
    }

    /// <summary>
    /// The match is made on the server and costs the only ticket. The link drops in the very frame
    /// in which the ticket is seen to be gone, so the push that starts the battle is lost, and the
    /// client still has to get there.
    /// </summary>
    [Fact]
    public void A_player_whose_start_push_is_lost_gets_into_the_battle_that_his_last_ticket_has_paid()
    {
        Begin();
        Me.Set(new ThingTicketParam(1, 1));
        Play(1);
        Tap(Finish(UI.Push<UIEndlessAdventurePage>())!, "Btn_match");
        Opened<UIMatchWindow>();
        while (Me.Count(new ThingTicketParam(1, 0)) > 0) Frame();
        Network.DropLinks();
        Opened<UIBattlePage>();
        AssertNoFaults(Logged.Errors);
    }

    /// <summary>
    /// Here the login check fails as well, so the client doesn't learn of its paid battle and the
    /// player starts a chapter from home. When the check works again, the home page has to offer
    /// the way back.
    /// </summary>
    [Fact]
    public void A_player_who_starts_a_chapter_before_he_hears_of_his_battle_finds_the_way_into_it_at_home()
    {
        Begin();
        Me.Set(new ThingTicketParam(1, 1));
        Finish(BattlePlayers.LoadOwn());
        Tap(Finish(UI.Push<UIEndlessAdventurePage>())!, "Btn_match");
        Opened<UIMatchWindow>();
        while (Me.Count(new ThingTicketParam(1, 0)) > 0) Frame();
        Break(SERVER_API_MISSION_CHECK_LOGIN);
        Network.DropLinks();
        Play(1);
        Finish(UI.ResetStack<UIHomePage>());
        Tap(Opened<UIHomePage>(), "Btn_match");
        Opened<UIBattlePage>();

        Network.Answers.Clear();
        Play(10);
        Finish(UI.ResetStack<UIHomePage>());
        Assert.True(IsVisible(Opened<UIHomePage>(), "battle_goes_on"));
    }

    /// <summary>
    /// Opens the screen, scrolls it, lets the client miss changes, and takes its texts once the
    /// link is back. The same screen opened afresh from the home page then has to show the same
    /// texts.
    /// </summary>
    [Theory, MemberData(nameof(Screens))]
    public void An_open_screen_shows_what_has_been_missed_and_stays_where_it_was_scrolled(string screen)
    {
        Me.Give([.. Things(count: 20)]);
        Me.Edit(player =>
        {
            player.Get<SpriteBallWardrobe>().items[1] = new() { star_level = 1, count = 20 };
            for (var mail = 0; mail < 12; mail++) Mailbox.Send(player, "Hello", $"{mail}", []);
        });
        Begin();
        var before = Show();
        var lists = before.gameobject.GetAllBelow<ScrollView>(hidden: false);
        // Halfway, so that a list that jumps back to its start is noticed.
        foreach (var list in lists) list.NormalizedPosition = new(0.5f);
        // Some run on to a whole row.
        Play(3);
        var places = lists.ConvertAll(Place);
        ReceiveThings();
        ActElsewhere();
        Network.DropLinks();
        Play(4);
        // The screen must be updated in place; closing it and opening another would also lose the
        // scroll positions.
        Assert.False(before.IsDisposed);
        var texts = Texts(before);
        AssertNoFaults(Logged.Errors);
        Assert.Equal(places, lists.ConvertAll(Place));

        CloseWindows();
        Finish(UI.ResetStack<UIHomePage>());
        // The fresh screen gives the expected texts and is opened only now, after `texts` was
        // taken from the old one.
        Assert.Equal(Texts(Show()), texts);

        UIBase Show()
        {
            var shown = Finish(OpenScreen[screen]());
            Play(1);
            return shown.GetParent<UIBase>();
        }

        // Positions are cut to whole units, so that tiny drifts don't count.
        static (string, int, int) Place(ScrollView list) =>
            (list.Node.Name, (int)list.Content!.AnchoredPosition.X, (int)list.Content.AnchoredPosition.Y);

        // Texts with a colon are left out, because a clock such as 12:05 differs between the two
        // moments.
        static string[] Texts(UIBase ui) =>
            [.. ui.gameobject.GetAllBelow<Text>(hidden: false).Select(text => text.PlainValue).Where(text => !text.Contains(':'))];
    }

    /// <summary>
    /// Reloading in the background must not cover the screen in any of the 600 frames, though each
    /// exchange is slow. The purchase afterwards shows the contrast: for a request of the player's
    /// own, the overlay does appear.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Loading_the_account_again_on_a_slow_link_leaves_the_player_alone(bool the_day_turns)
    {
        Begin();
        Network.Latency = TimeSpan.FromSeconds(2);
        if (the_day_turns) Server.SkipToNextDay();
        else Network.DropLinks();
        for (var frames = 0; frames < 600; frames++, Frame()) Assert.False(UI.IsOpening<UIWaitingTop>());
        // Makes sure that a reload really took place; otherwise the loop above would have proved
        // nothing.
        Assert.NotEmpty(Sent(SERVER_API_MISSION_CHECK_LOGIN));

        Finish(UI.Push<UIShopPage>());
        var purchase = ShopCommand.Refresh(ShopType.Daily, false);
        Opened<UIWaitingTop>();
        Finish(purchase);
    }

    private static HeroConfig Hero => HeroConfigCategory.Instance.Get(3007)!;
    private static HeroConfig Mythic => HeroConfigCategory.Instance.GetAll().Values.First(row => !row.Hide && row.rare == UnitRare.Mythic);

    private static async Task<Entity> Offers(UIShopChaoZhiPage.Tab tab) =>
        (await UI.Push<UIShopChaoZhiPage>(new UIShopChaoZhiPage.OpenParam(tab)))!;

    private static async Task<Entity> Trainer(UITrainerNewPage.TarinerTabType tab)
    {
        var page = (await UI.Push<UITrainerNewPage>())!;
        // Opens the tab as the player would, through its button's handler. NONE falls to the last
        // arm, which stands for the outfit.
        await (tab switch
        {
            UITrainerNewPage.TarinerTabType.SPRITE_BALL => page.OnClickbtn_ball(),
            UITrainerNewPage.TarinerTabType.TALENT => page.OnClickbtn_talent(),
            UITrainerNewPage.TarinerTabType.SKILL => page.OnClickbtn_skill(),
            _ => page.OnClickbtn_hide(),
        });
        return page;
    }

    /// <summary>
    /// The account is prepared before GoHome, so the client starts out knowing it. The latency
    /// comes last: it leaves the login quick, and afterwards gives messages a time on the way in
    /// which they can be lost.
    /// </summary>
    private void Begin()
    {
        Me.UnlockAdventures();
        Me.SetBattleCount(50);
        Me.EndBattle(wave: 10);
        GoHome();
        Network.Latency = TimeSpan.FromMilliseconds(50);
    }

    /// <summary>What the server and others do for the player. The client is told by pushes.</summary>
    private void ReceiveThings()
    {
        var other = Server.SignIn("other");
        other.Post(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        other.Post(SERVER_API_CHAT_MESSAGE_SEND, new { type = "World", channel_id = "world", message = "1Hello" });
        Me.Edit(player =>
        {
            TimeGifts.Trigger(player, GiftTriggerType.StandaloneFail);
            Mailbox.Send(player, "Hello", "A present", [Gold(10)]);
            player.Report(MissionConditionType.Hatch, 30);
        });
        Me.Give([.. Things(count: 3)]);
        // Ten more than the 50 from Begin, so the client has a difference to catch up with.
        Me.SetBattleCount(60);
    }

    /// <summary>What the player does himself, without this client. It changes what only replies tell of.</summary>
    private void ActElsewhere()
    {
        var holiday = ActivityHolidayConfigManager.dic__cfg_id__gift_config.Values.First(gift => gift.charge_cfg_id != 0);
        // Buys one product of each type, the first that the table has.
        foreach (var product in IapProductConfigCategory.Instance.GetAll().Values.DistinctBy(product => product.iap_product_type))
        {
            // The gift goes into the order's param behind the product id, as in "12|1". Cards and
            // battle tokens use 0, a holiday purchase names a gift with a charge, and other types
            // use 1.
            var gift = product.iap_product_type switch
            {
                IapProductType.MonthlyCard or IapProductType.BattleToken => 0,
                IapProductType.ActivityHoliday => holiday.gift_id,
                _ => 1,
            };
            Act(SERVER_API_BUY_TEST,
                new { order_id = $"{product.id}", productId = product.product_id_googleplay, param = $"{product.id}|{gift}" });
        }
        Me.PassChapters(10);
        Me.EndBattle(wave: 30);
        Act(SERVER_API_USER_CHANGE_NAME, new { name = "Another" });
        Me.Edit(player =>
        {
            // Outfit 1 must already be in the wardrobe, as its level is raised; ball 1 is put in
            // or replaced.
            player.Get<TrainerSkinWardrobe>().items[1].star_level++;
            player.Get<SpriteBallWardrobe>().items[1] = new() { star_level = 2, count = 30 };
        });

        // Hands the form straight to the server in the player's name, past this client and its
        // network. The first element of the answer must be 0, so a refused act fails the test at
        // once.
        void Act(string path, object form) =>
            Assert.Equal(0, Server.Game.Answer(path, new Dictionary<string, string>(ScriptedPlayer.Fields(form)) { ["uid"] = Me.Uid })[0]);
    }
}
