/*
 * Follows a gift of limited time from its offer to its purchase or its end, checking that the
 * entry on the home page and the window disappear together.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class DurationGiftTests : RealGame
{
    /// <summary>
    /// Runs before each test signs in, so the player already has the battles that the gift asks
    /// for.
    /// </summary>
    public DurationGiftTests() => Me.SetBattleCount(GlobalConfigCategory.Single.duartion_gift_challenge_limit);

    [BothLanguages]
    public void A_gift_is_offered_at_the_login_and_goes_when_it_is_bought()
    {
        OffersGifts = true;
        SignIn();
        var window = Opened<UIDurationGiftWindow>();
        Shot("offer");
        Assert.Equal([false, true, true], Rows<UIDurationGiftNodeTpl>(window).Select(node => node.img_add.Node.Active));
        Tap(window, "btn_buy");
        Play(1);
        // The purchase may ask for a confirmation first; without that popup there is nothing to
        // tap.
        if (UI.GetOne<UIPopupWindow>() is { } till) Tap(till, "Submit_Btn");
        Until(() => Rows<UIDurationGiftMenuBtnTpl>(UI.GetOne<UIHomePage>()!).Count == 0 && !UI.IsOpening<UIDurationGiftWindow>());
        Assert.Contains(300701, HeroComponent.Instance.ToBattleSkinList());
    }

    [Fact]
    public void Entry_and_window_go_when_the_time_is_up()
    {
        var home = GoHome();
        var entry = Assert.Single(Rows<UIDurationGiftMenuBtnTpl>(home));
        // The end is moved close enough for Play(6) to run past it while the window is open.
        entry.msg.end = TimeUtil.Now() + 4;
        Tap(entry, "Btn_Bg");
        Opened<UIDurationGiftWindow>();
        Play(6);
        Assert.Empty(Rows<UIDurationGiftMenuBtnTpl>(home));
        Assert.False(UI.IsOpening<UIDurationGiftWindow>());
    }
}
