/*
 * Checks where links and the controls of the home page lead. Routes lists each starting point with
 * the screen it must open and the way it gets there, and Follow walks one route from a new home
 * page and checks both. The main test first builds a player for whom the entries are available,
 * then makes sure that no LinkType is missing from the table. Links to a shop that is still locked
 * have a test of their own.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class NavigationTests : RealGame
{
    private const int RacerSkin = 300701;

    /// <summary>
    /// Window opens over home and leaves the page stack alone; Push lays a page on home, and Pop
    /// leads back; Reset replaces the stack; Nowhere leaves the very same home page in place,
    /// without an alert.
    /// </summary>
    private enum Way { Window, Push, Reset, Nowhere }

    /// <param name="from">The key of a control of the home page, a link's type, or its parameter.</param>
    private sealed record Route(object from, Way way, Type screen, Action<Entity>? check = null);

    /// <summary>
    /// Wraps the typed check in one that takes an Entity, so that routes to different screens fit
    /// into one array. The cast holds because Follow looks the screen up by the same type.
    /// </summary>
    private static Route To<T>(object from, Way way, Action<T>? check = null) where T : Entity =>
        new(from, way, typeof(T), screen => check?.Invoke((T)screen));

    /// <summary>
    /// Each LinkType needs a row with the bare value, even if another row uses it with a parameter:
    /// the test for completeness compares the starting points themselves. SkinDurationGift, for
    /// example, opens a gift with a skin and leads nowhere without one.
    /// </summary>
    private static readonly Route[] Routes =
    [
        To<UIShopPage>(LinkType.Shop, Way.Reset, shop => Assert.Null(shop.ui.open_param)),
        To<UIShopPage>(new LinkTypeParam_Shop(ShopLinkParamType.Coin, LinkType.Shop), Way.Reset, ShowsCoins),
        To<UIShopPage>(LinkType.Coin, Way.Reset, ShowsCoins),
        To<UIRecruitPage>(LinkType.Recruit, Way.Push),
        To<UIHeroPage>(LinkType.Hero, Way.Push),
        To<UIArtifactPage>(LinkType.Artifact, Way.Push),
        To<UIHomePage>(LinkType.Battle, Way.Reset),
        To<UIPowerBuyWindow>(LinkType.PowerBuy, Way.Window),
        To<UIHatchPage>(LinkType.Hatch, Way.Push),
        To<UITrainerNewPage>(LinkType.TrainerTalent, Way.Reset),
        To<UIEndlessAdventurePage>(LinkType.Adventure, Way.Push),
        To<UIDurationGiftWindow>(Gift(RacerSkin), Way.Window),
        To<UIAutoAlert>(Gift(skin: -1), Way.Window),
        To<UIActivityHolidayPage>(Festival(FestivalTabType.Exchange), Way.Push, page => ShowsTab(page, ActivityHolidayTab.SUMMON_SHOP)),
        To<UIActivityHolidayPage>(Festival(FestivalTabType.SignIn), Way.Push, page => ShowsTab(page, ActivityHolidayTab.LOGIN)),
        To<UIHomePage>(Festival(FestivalTabType.Main, FestivalType.Christmas), Way.Nowhere),
        To<UIHomePage>(LinkType.FestivalGift, Way.Nowhere),
        To<UIHomePage>(LinkType.SkinDurationGift, Way.Nowhere),
        To<UIHomePage>(LinkType.SkinShop, Way.Nowhere),
        To<UIHomePage>(LinkType.None, Way.Nowhere),

        To<UINewChargeWindow>("Menu_FirstCharge", Way.Window),
        To<UIShopChaoZhiPage>("Menu_SpecialShop", Way.Push),
        To<UIBattlePassPage>("Menu_Luck", Way.Push),
        To<UIPaySumWindow>("Menu_PaySum", Way.Window),
        To<UIActivityHolidayPage>("Menu_ActivityHoliday", Way.Push),
        To<UIDurationGiftWindow>("gift_menu", Way.Window),
        To<UIMissionWindow>("Menu_Exploer", Way.Window),
        To<UISevenDayTaskWindow>("Menu_SevenDayTask", Way.Window),
        To<UIHatchPage>("Menu_hatch", Way.Push),
        To<UIInviteRewardsWindow>("Menu_Share_Invite", Way.Window),
        To<UIFriendWindow>("Btn_friend", Way.Window),
        To<UIRankPage>("Btn_ranks", Way.Push),
        To<UIRecruitPage>("Btn_Recruit", Way.Push),
        To<UIAfkRewardWindow>("Btn_afk", Way.Window),
        To<UIEndlessAdventurePage>("btn_EndlessAdventure", Way.Push),
        To<UIChatWindow>("Btn_Message", Way.Window),
        To<UIRoomBeInviteWindow>("btn_room_invite", Way.Window),
        To<UIMainlineWindow>("btn_open_window_1", Way.Window),
        To<UIStandaloneDetailWindow>("dungeon_info_btn", Way.Window),
        To<UIStandaloneRewardsWindow>("Box_1", Way.Window),

        To<UIBagWindow>("Btn_bag", Way.Window),
        To<UIMailWindow>("Btn_mail", Way.Window),
        To<UINoticeDetailWindow>("Btn_notice", Way.Window),
        To<UIInviteSubscribeWindow>("Menu_Subscribe", Way.Window),
        To<UIInviteGameCircleWindow>("Menu_GameCircle", Way.Window),

        To<UISetWindow>("Head_Btn", Way.Window),
        To<UIPowerBuyWindow>("currency_power", Way.Window),
        To<UIShopPage>("currency_coin", Way.Reset, ShowsCoins),
        To<UIShopPage>("currency_gold", Way.Reset,
            shop => Assert.Equal(new UIShopPage.OpenParam(ShopLinkParamType.Diamond), shop.ui.open_param)),
        To<UIShopPage>("Btn_Shop", Way.Reset),
        To<UIHeroPage>("Btn_Guardian", Way.Reset),
        To<UIHomePage>("Btn_Fight", Way.Reset),
        To<UIArtifactPage>("Btn_Artifact", Way.Reset),
        To<UIGamePlayPage>("Btn_Gameplay", Way.Reset),
        To<UITrainerNewPage>("Btn_Trainer", Way.Reset),
        To<UIBattlePage>("Btn_match", Way.Reset),
    ];

    [Fact]
    public void Every_link_and_every_entry_of_home_leads_to_its_screen()
    {
        // Adventures, chapters and battles are raised before the sign-in, so that entries which
        // depend on them are there when the page is first drawn.
        Me.UnlockAdventures();
        Me.PassChapters(9);
        Me.SetBattleCount(20);
        var friend = Server.SignInPartner();
        // The friendship takes both sides: the player asks and the partner agrees.
        Server.SignIn(Passport).Post(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = friend.Uid });
        friend.Post(LOBBY_SERVER_API__AGREE_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        GoHome();
        PassportComponent.Instance.notice_text = "欢迎";
        // Sent once the player is at home, and brought to the client by the Sync below, so that
        // the entry for room invitations has something to open.
        friend.Post(SERVER_API_ROOM_INVITE, new { room_id = friend.CreateRoom(), target_uids = Me.Uid });
        Sync();

        // Lists the link types without a row of their own. A new LinkType therefore fails here
        // until its route is added.
        Assert.Empty(Enum.GetValues<LinkType>().Cast<object>().Except(Routes.Select(route => route.from)));
        // Assert.All goes on after a failure and reports the failing routes together.
        Assert.All(Routes, Follow);
    }

    [Fact]
    public void Links_to_the_shop_wait_until_it_is_open()
    {
        Me.SetBattleCount(0);
        Me.Edit(player => player.Profile.guides = [1, 2]);
        GoHome();
        // Without the shop the link to the coins does nothing, not even an alert, while the link
        // to the shop itself names the chapter that opens it.
        Finish(UILinkHelper.Open(LinkType.Coin));
        Assert.False(UI.IsOpening<UIAutoAlert>());
        Finish(UILinkHelper.Open(LinkType.Shop));
        Assert.Equal($"通关{RoomConfigCategory.Instance.Get(100003)!.desc}后解锁", Alert());
        Assert.Equal(nameof(UIHomePage), UI.Peak());
    }

    private static void Follow(Route route)
    {
        // Routes run one after another in the same game, so windows and pages of the last one have
        // to go first.
        CloseWindows();
        var home = Finish(UI.ResetStack<UIHomePage>())!;
        // An alert still on screen would be taken for the result of this route, both where one is
        // expected and where none may appear.
        Until(() => !UI.IsOpening<UIAutoAlert>());
        // Kept to tell later whether this page has survived or another has taken its place.
        var life = home.InstanceId;
        if (route.from is string key)
        {
            // An entry that is not on the page itself lies in the menu behind this button, which
            // has to be unfolded before the tap.
            if (!IsVisible(home, key)) Tap(home, "Btn_sym_menu");
            var entry = Find(home, key);
            // Some entries take their taps on a separate area below them; where there is none, the
            // button is tapped.
            Tap(entry.GetBelow<Empty4Raycast>()?.Node ?? entry.GetBelow<Button>()!.Node);
        }
        else
        {
            var param = route.from as LinkTypeParam;
            // A parameter brings its own link type. Without one the starting point is the boxed
            // LinkType itself, and the parameter passed on is null.
            Finish(UILinkHelper.Open(param?.type ?? (LinkType)route.from, param));
        }
        Play(0.5);

        var screen = UI.GetOne(route.screen);
        Assert.NotNull(screen);
        route.check?.Invoke(screen);
        Assert.Equal(route.way == Way.Window ? nameof(UIHomePage) : route.screen.Name, UI.Peak());
        // The name on top cannot tell a rebuilt home page from an untouched one, but the id can:
        // it must have changed after Reset and be the same for Nowhere.
        if (route.way is Way.Reset or Way.Nowhere) Assert.Equal(route.way == Way.Nowhere, home.InstanceId == life);
        if (route.way == Way.Nowhere) Assert.False(UI.IsOpening<UIAutoAlert>());
        if (route.way != Way.Push) return;
        // A pushed page must have left home beneath it, so one step back has to arrive there.
        Finish(UI.Pop());
        Assert.Equal(nameof(UIHomePage), UI.Peak());
    }

    /// <summary>
    /// A skin of -1 matches no gift on offer, and its route expects an alert in place of the gift
    /// window.
    /// </summary>
    private static LinkTypeParam_DurationGift Gift(int skin) => new(skin, LinkType.SkinDurationGift);

    /// <summary>
    /// Halloween is the festival whose tabs open; the route that asks for Christmas expects to stay
    /// at home.
    /// </summary>
    private static LinkTypeParam_Festival Festival(FestivalTabType tab, FestivalType festival = FestivalType.Halloween) =>
        new(festival, tab, LinkType.FestivalGift);

    /// <summary>
    /// The shop is one long page, so arriving at the coins means that their section has been
    /// scrolled to a height within the screen.
    /// </summary>
    private static void ShowsCoins(UIShopPage shop) => Assert.InRange(shop.gold_node.ScreenPoint().Y, 0, Screen.Height);

    /// <summary>
    /// Exactly one panel may be active, and its key must be the wanted tab; two open panels fail as
    /// well.
    /// </summary>
    private static void ShowsTab(UIActivityHolidayPage page, ActivityHolidayTab tab) =>
        Assert.Equal(tab, Assert.Single(page.panel, panel => panel.Value.ui.is_active).Key);
}
