/*
 * Opens screens one after another in a running game and has each one checked. The first test stays
 * at the title, so it calls Start and does not log in; the others need an account and go through
 * SignIn or GoHome. Look makes the round for one window: open, picture, close. A screen is closed
 * before the next one opens, or it would still be in the picture.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The screens that no other test looks at in both languages: each is opened in the real game, checked and pictured.</summary>
public sealed class GalleryTests : RealGame
{
    [BothLanguages]
    public void The_title_and_all_that_opens_over_it()
    {
        var page = Start();
        Shot("welcome");
        Tap(page, "btn_agree");
        Shot("title");

        (string State, Action Open, string CloseKey)[] cases =
        [
            ("terms", page.ShowUserAgreement, "Agreement_close_btn"),
            ("privacy", page.ShowUserPrivacy, "Agreement_close_btn"),
            ("age", () => Tap(page, "Age_btn"), "Btn_Close"),
        ];
        foreach (var (state, open, close_key) in cases)
        {
            open();
            Shot(state);
            Tap(page, close_key);
            Assert.False(page.agreement_root.Active || page.age_tpl.Active, state);
        }
        page.ShowUserForceUpgrade(true, "https://example.com/update");
        Shot("update");
    }

    [BothLanguages]
    public void What_opens_over_the_home_page()
    {
        SignIn();
        Opened<UIHomePage>();
        Look<UIAggrementWindow>("terms", new OpenParamString(AggrementConfig.instance.user));
        Look<UITutorialTipWindow>("tip", new OpenParamString("先召唤5只精灵，守住这条路".Text()));
        Look<UIWaitingTop>("waiting");
        Look<UICommonTransitionTop>("transition", then: banner => banner.WaitAnim(LocalizeKey.ADVENTURE_MAP_NAME_1));
    }

    [Fact]
    public void Large_amounts_fit_every_screen()
    {
        // The server's account is filled before GoHome signs in, so the amounts come with the
        // login and need no Sync.
        Me.UnlockAdventures();
        Me.PassChapters(12);
        Me.SetBattleCount(50);
        Me.Give([.. Things(count: 123_456).Where(thing => thing is not ThingHatchEggParam)]);
        GoHome();
        List<string> faults = [];
        foreach (var (name, open) in LostLinkTests.OpenScreen)
        {
            Finish(open());
            // Faults are gathered under the screen's name and asserted once after the loop, so one
            // run reports all bad screens.
            faults.AddRange(ScreenChecks.Faults(Settle(), IsEnglish).Select(fault => $"{name}: {fault}"));
            CloseWindows();
        }
        AssertNoFaults(faults);
    }

    private static void Look<T>(string state, IUIParam? param = null, Action<T>? then = null) where T : Entity
    {
        var window = Finish(UI.Open<T>(param))!;
        then?.Invoke(window);
        Shot(state);
        // A window that had closed itself before or during the picture would fail here.
        Assert.True(UI.IsOpening<T>(), state);
        Finish(UI.CloseOne(typeof(T).Name));
    }
}
