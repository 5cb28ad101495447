/*
 * Taps one spot twice, 0.15 seconds apart, and checks that the second tap neither repeats the
 * first one's request nor dismisses what has just opened. DoubleTap looks up the place once,
 * before the first tap, so the second lands there even if a window now covers the button.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>A hasty player taps twice where once would do. He pays no price that he hasn't read, and sees what he gets.</summary>
public sealed class DoubleTapTests : RealGame
{
    [Fact]
    public void A_shop_is_refreshed_once()
    {
        Me.PassChapters(4);
        Me.Give(Gold(1000));
        SignIn();
        Finish(UI.Push<UIShopPage>());
        var daily = Opened<UIShopPage>()._type__tpl[ShopType.Daily];
        DoubleTap(daily, "btn_refresh");
        // One request went out and the counter reads 2/3; a second refresh would change both.
        Assert.Equal((1, "2/3"), (Sent(SERVER_API_SHOP_REFRESH).Count, TextOf(daily, "text_refresh_count")));
    }

    [Fact]
    public void What_opens_under_the_finger_stays_until_it_has_been_seen()
    {
        Me.Give(Gold(5000));
        DoubleTap(GoHome(), "Btn_Add");
        Assert.True(UI.IsOpening<UIPowerBuyWindow>());
        CloseWindows();

        Finish(UI.ResetStack<UIHeroPage>());
        DoubleTap(Opened<UIHeroPage>(), "btn_unlock");
        Assert.True(UI.IsOpening<UICommonSpecialRewardWindow>());
    }

    private static void DoubleTap(Entity window, string key)
    {
        var place = Reach(Find(window, key));
        Hand.Click(place);
        Play(0.15);
        Hand.Click(place);
        Play(1);
    }
}
