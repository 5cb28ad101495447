/*
 * Tests the top bar, the tab menu and the head icon on the hub page, and the check that keeps
 * picture downloads to public addresses. The tests change the account, let time play and then read
 * the texts, so the order of those steps matters. Links are observed by putting Recorder objects
 * in the handler table, which note the link and open nothing.
 */
using System.Net;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class TopBarAndMenuTests : OnHubPage
{
    [BothLanguages]
    public void The_top_bar_follows_the_account()
    {
        Me.Set(Coins(100));
        var bar = OpenPage().bar;
        var levels = LevelConfigCategory.Instance;
        // The experience fills levels 1 and 2 exactly and leaves 30, which is why the bar must end
        // at level 3 with 30.
        Give(Coins(12245), new ThingExpParam(levels.Get(1)!.exp + levels.Get(2)!.exp + 30), new ThingPowerParam(60));
        var coins = bar.currency_coin_tpl.text_count;
        // The number climbs to its new value, so right after the gift it lies between the old 100
        // and the final amount. Parsing works because numbers this small carry no unit.
        Assert.InRange(int.Parse(coins.Value!), 101, 9999);
        UserComponent.Instance.UpdateName("<b>Bartholomew15");
        UserComponent.Instance.UpdateFace("panda");
        Shot("top-bar");
        Assert.Equal(("3", $"30 / {levels.Get(3)!.exp}"), (bar.text_level.Value, bar.text_exp.Value));
        Assert.Equal(("<b>Bartholomew15", Pictures.Get("panda")), (bar.text_name.PlainValue, bar.img_head.Sprite));
        Assert.Equal(NewNumberFormatUtil.FromNumber(Me.Count(MoneyType.Coin), NumberFormatType.UNIT), coins.Value);

        // The highest level has no next one to count towards: the slider is full and the text
        // empty.
        bar.UpdateExpAndLevel(levels.GetAll().Keys.Max(), 0);
        Assert.Equal((1, ""), (bar.slider_exp.Value, bar.text_exp.Value));
    }

    [Fact]
    public void Stamina_counts_down_refills_and_then_shows_no_timer()
    {
        Me.Set(new ThingPowerParam(59));
        var page = OpenPage();
        var power = page.bar.currency_power_tpl;
        Finish(UI.Deactive(page.ui));
        Finish(UI.Active(page.ui));
        Play(10);
        Shot("refilling");
        Assert.Equal("59/60", power.text_count.Value);
        // Accepts 05:30 to 05:59, which leaves room for the time spent on hiding and showing the
        // page as well as the ten seconds played.
        Assert.Matches(@"^05:[345]\d$", power.text_timer.Value);

        // Ten seconds of the wait are already over, so a full period surely brings the last point.
        // At 60/60 the timer must be empty.
        Play(GlobalConfigCategory.Single.recover_one_power_time);
        Assert.Equal(("60/60", ""), (power.text_count.Value, power.text_timer.Value));
    }

    [Fact]
    public void Mythic_stones_replace_stamina_once()
    {
        var page = OpenPage();
        // Two calls overlap and a third follows later, yet three counters must remain, all with an
        // invisible plus.
        Finish(Task.WhenAll(page.bar.ReplacePowerByHeroDebris(), page.bar.ReplacePowerByHeroDebris()));
        Give(new ThingMoneyParam(MoneyType.MythicStone, 7));
        Finish(page.bar.ReplacePowerByHeroDebris());
        Shot("stones");
        var counters = Rows<UICurrencyTpl>(page);
        Assert.Equal([0, 0, 0], counters.Select(counter => counter.image_add.Alpha));
        Assert.Equal("7", counters[0].text_count.Value);

        Tap(counters[0], "Btn_Add");
        Assert.StartsWith("[万能碎片]", TextOf(Opened<UIThingDetailWindow>(), "Txt_Content"));
    }

    [Fact]
    public void A_plus_follows_the_link_to_more_of_its_item()
    {
        var page = OpenPage();
        var links = UILinkComponent.Instance.handlers;
        var followed = new List<string>();
        foreach (var type in new[] { LinkType.Shop, LinkType.PowerBuy }) links[type] = new Recorder(type, followed);
        foreach (var counter in Rows<UICurrencyTpl>(page)) Tap(counter, "Btn_Add");
        Finish(UILinkHelper.Open(LinkType.SkinShop));
        // The blank after PowerBuy is meant: Recorder writes the type, a space and the shop type,
        // which is empty without a shop parameter. SkinShop has no recorder and adds no entry.
        Assert.Equal(["PowerBuy ", "Shop Coin", "Shop Diamond"], followed);
    }

    [Fact]
    public void A_tab_opens_its_page_once_and_a_locked_one_says_what_is_missing()
    {
        var first = OpenPage();
        Assert.False(IsVisible(first, "Btn_Trainer"));
        Tap(first, "Btn_Fight");
        var home = Opened<UIHomePage>();
        var life = home.InstanceId;
        Press(home, "Btn_Fight");
        // The same InstanceId shows that pressing the open tab did not build the page again.
        Assert.Equal(life, home.InstanceId);

        var page = Finish(UI.ResetStack<UISampleHubPage>())!;
        var shop = page.menu.btn_shop.Node;
        // The chapter is changed while the button is inactive, because the lock is judged anew
        // when the button becomes active.
        shop.Active = false;
        shop.Get<ButtonLock>()!._chapter_id = 100004;
        shop.Active = true;
        Tap(page, "Btn_Shop");
        Assert.Equal($"通关{RoomConfigCategory.Instance.Get(100003)!.desc}后解锁", Alert());
        page.menu.btn_trainer.Node.Active = true;
        page.menu.ShowTab(MainMenuType.Trainer);
        RedDotManager.Set("ArtifactNew", true);
        RedDotManager.Set("ShopDailyFree", true);
        Shot("six-tabs");
        // Both dots were switched on, but the locked shop tab must not show its own.
        Assert.Equal((false, true), (HasDot(page.menu.btn_shop), HasDot(page.menu.btn_artifact)));

        static bool HasDot(Button tab) => tab.Node.GetBelow<RedDot>()!.Node.ActiveInHierarchy;
    }

    [Theory]
    [InlineData("panda", "panda")]
    [InlineData(null, "fox")]
    [InlineData("0", "fox")]
    [InlineData("../UILoginPage", "fox")]
    [InlineData("pile-of-poo", "fox")]
    [InlineData("http://127.0.0.1:1/face.png", "fox")]
    public void A_head_shows_only_the_games_avatars_or_a_public_picture(string? face, string shown)
    {
        var page = OpenPage();
        var head = Finish(page.ui.AddTpl<UIHeadIconTpl>(page.head));
        Finish(head.Refresh(new(face, face_frame_id: -1)));
        // Waits for the web picture to be settled, so the fox is checked after the refused address
        // has been dealt with and not merely before.
        if (face?.StartsWith("http") == true) Finish(U8SDKManager.LoadWeixinImage(face));
        Until(() => head.img_head.Sprite != null);
        Assert.Equal((Pictures.Get(shown), Pictures.Get("frame-wood")), (head.img_head.Sprite, head.img_face_frame.Sprite));
    }

    [Fact]
    public void Addresses_of_the_players_own_network_are_never_contacted()
    {
        // Loopback, private, link-local and unspecified addresses, in IPv4 and IPv6. The last is a
        // private IPv4 address in IPv6 form, which a check of IPv6 ranges alone would miss.
        string[] refused =
            ["127.0.0.1", "10.1.2.3", "172.31.0.1", "192.168.1.1", "169.254.169.254", "0.0.0.0", "::1", "fd00::1", "::ffff:10.0.0.1"];
        Assert.DoesNotContain(refused, address => PublicWeb.IsPublic(IPAddress.Parse(address)));
        Assert.All(["93.184.216.34", "2606:2800::1"], address => Assert.True(PublicWeb.IsPublic(IPAddress.Parse(address))));
        var error = Assert.Throws<HttpRequestException>(() => Finish(PublicWeb.Fetch("http://localhost:1/")));
        Assert.Contains("not a public address", error.Message);
    }

    private sealed class Recorder(LinkType type, List<string> followed) : AUILinkHandler
    {
        public override Task Handle(LinkTypeParam? param)
        {
            followed.Add($"{type} {(param as LinkTypeParam_Shop)?.shop_type}");
            return Task.CompletedTask;
        }
    }
}
