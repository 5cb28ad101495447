/*
 * Plays the endless adventure page and the windows it leads to. A test first sets the player's
 * state on the server through Me or Server, then opens the page so that it shows that state,
 * presses controls by their key and compares texts, visibility and counts. Break makes an
 * operation fail until Network.Answers is cleared. Variables for pages and windows are assigned
 * anew after each reopening, because the earlier object may be closed.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class AdventurePageTests : CoopScreens
{
    [BothLanguages]
    public void Wave_awards_are_claimed_together_and_the_arrows_point_to_more()
    {
        Me.UnlockAdventures();
        // Wave 36 is reached in the forest and wave 12 in the volcano, so both have awards to
        // claim.
        Me.EndBattle(wave: 36);
        Me.EndBattle(wave: 12, adventure_cfg_id: Volcano);
        Says(Ann, "Anyone for the forest?");
        // It opens on the hardest that has been played.
        var page = Adventure();
        // The page shows the volcano at first, so one step back leads to the forest.
        Press(page, "btn_prev");
        Assert.Equal(("无尽森林".Text(), new LocalizeKey("{0}波").Format(36)), (TextOf(page, "Text_title"), TextOf(page, "test_max_wave")));
        Assert.Equal(2 / 9f, page.award_slider.Value, 0.001f);
        // One of the five cells that don't fit.
        Assert.Equal(1 / 5f, page.step_scrollview.HorizontalNormalizedPosition, 0.001f);
        Assert.Equal(3, Rows<UIAdventureWaveAwardTpl>(page).Count(cell => cell.reddot_1.Active && cell.reddot_2.Active));
        // There is nothing before the forest, and the dot on the other arrow tells of the
        // volcano's unclaimed awards.
        Assert.Equal((false, true), (IsVisible(page, "btn_prev"), IsVisible(page, "reddot_next")));
        Shot("awards");

        var gold = Me.Count(MoneyType.Gold);
        Press(page, "btn_award", 1);
        // One press claims the awards of all three open cells: 50, 100 and 150, which makes 300.
        Assert.Equal(gold + 50 + 100 + 150, Me.Count(MoneyType.Gold));
        Finish(UI.Close(Opened<UICommonRewardWindow>().ui));
        Assert.Equal(3, Rows<UIAdventureWaveAwardTpl>(page).Count(cell => cell.img_mask_1.Active && cell.img_mask_2.Active));
        Assert.False(IsVisible(page, "btn_award"));

        Press(page, "btn_next");
        Press(TapToOpen<UIRankPage>(page, "btn_rank"), "btn_return");
        // Returning from the ranking must lead back to the volcano that was shown before, not to
        // the forest.
        page = Opened<UIEndlessAdventurePage>();
        Assert.Equal("无尽火山".Text(), TextOf(page, "Text_title"));
        // The volcano is the last, and the forest has nothing left to claim, so its dot is gone.
        Assert.Equal((false, false), (IsVisible(page, "btn_next"), IsVisible(page, "reddot_prev")));
        Shot("volcano");
        Tap(TapToOpen<UIPopupWindow>(page, "btn_rule"), "Submit_Btn");
        Finish(UI.Close(TapToOpen<UIStandaloneDetailWindow>(page, "btn_detail").ui));
        Press(TapToOpen<UIChatWindow>(page, "Btn_Message"), "Btn_Close");
        TapToOpen<UIHomePage>(page, "btn_return");
    }

    [BothLanguages]
    public void A_locked_adventure_names_its_conditions_and_is_not_remembered()
    {
        // Four chapters and level 10 fulfil the first condition but not the second, so the
        // adventure stays locked.
        Me.PassChapters(4);
        Me.Edit(player => player.Profile.level = 10);
        var page = Enter<UIEndlessAdventurePage>("btn_EndlessAdventure");
        Press(page, "btn_next");
        Assert.Equal((true, false), (IsVisible(page, "img_conditon_check_1"), IsVisible(page, "img_conditon_check_2")));
        Assert.False(IsVisible(page, "Btn_match") || IsVisible(page, "Btn_Invite"));
        Shot("locked");
        // The page was left on the locked volcano, yet it opens on the forest again.
        page = TapToOpen<UIEndlessAdventurePage>(TapToOpen<UIHomePage>(page, "btn_return"), "btn_EndlessAdventure");
        Assert.Equal("无尽森林".Text(), TextOf(page, "Text_title"));
    }

    [BothLanguages]
    public void Without_tickets_the_refill_opens_and_what_is_bought_stays()
    {
        Me.Set(Tickets(0));
        Me.Set(Gold(200));
        var page = Adventure();
        var refill = TapToOpen<UITicketBuyWindow>(page, "Btn_match");
        // The client itself notices the missing ticket, so no request for a match goes out.
        Assert.Empty(Sent(SERVER_API_MATCH_START));
        Shot("refill");
        // Without the card the ad button brings no ticket.
        Press(refill, "btn_ad");
        Assert.Equal("0/3", TextOf(page, "Text_Count"));

        Press(refill, "btn_buy");
        Assert.Equal(("1/3", "(2/3)", "100"), (TextOf(page, "Text_Count"), TextOf(refill, "text_buy_count"), TextOf(refill, "text_cost")));
        // The card is obtained through a separate sign-in with the same passport, so the open page
        // doesn't learn of it and is opened anew.
        Server.SignIn(Passport).Post(SERVER_API_MONTH_CARD_TRY_OUT, new { type = MonthCardType.VideoCard });
        page = Adventure();
        Assert.Equal("1/3", TextOf(page, "Text_Count"));
        refill = TapToOpen<UITicketBuyWindow>(page, "Btn_Add");
        Tap(refill, "btn_ad");
        Until(() => TextOf(page, "Text_Count") == "2/3");
        Assert.False(refill.btn_ad.Interactable);

        // A ticket takes four hours to come back. Thirty seconds before that the timer still runs
        // at 2/3; playing those thirty seconds has to bring the third without reopening the page.
        Server.Skip(seconds: 4 * 3600 - 30);
        page = Adventure();
        Assert.Equal(("2/3", true), (TextOf(page, "Text_Count"), IsVisible(page, "Text_Timer")));
        Play(30);
        Assert.Equal("3/3", TextOf(page, "Text_Count"));
        Assert.False(IsVisible(page, "Text_Timer"));
    }

    [BothLanguages]
    public void A_tier_that_was_once_reached_is_claimed_for_good()
    {
        // The climb of 1000 reaches Gold and the loss of 1 drops the player to Silver. The current
        // tier is shown as Silver, while Gold can still be claimed.
        Me.Edit(player => CooperationRanks.Move(player, 1000));
        Me.Edit(player => CooperationRanks.Move(player, -1));
        var page = Adventure();
        Assert.Equal(CooperationRank.Silver.LangCooperationRank(), TextOf(page, "Text_rank"));
        var ladder = TapToOpen<UICooperationRankWindow>(page, "button_rank");
        Assert.Equal([CooperationRank.Gold, CooperationRank.Silver, CooperationRank.Bronze], With("btn_get"));
        // The rows run from Gold down, so index 1 is Silver.
        Press(ladder, "btn_get", 1);
        Assert.Equal([CooperationRank.Silver], With("Image_received"));

        // Opened once more from a new page, to show that the claim outlasts the window it was made
        // in.
        ladder = TapToOpen<UICooperationRankWindow>(Adventure(), "button_rank");
        Assert.Equal([CooperationRank.Silver], With("Image_received"));
        Assert.Equal([CooperationRank.Gold, CooperationRank.Bronze], With("btn_get"));
        Shot("tiers");

        // Reads the variable ladder at each call, so after the reassignment it looks at the new
        // window.
        IEnumerable<CooperationRank> With(string key) =>
            Rows<UICooperationRankRewardItemTpl>(ladder).Where(row => IsVisible(row, key)).Select(row => row.rank);
    }

    [BothLanguages]
    public void The_matching_window_is_open_exactly_while_the_player_is_queued()
    {
        var page = Adventure();
        Break(SERVER_API_MATCH_START);
        Tap(page, "Btn_match");
        Play(8);
        Assert.False(UI.IsOpening<UIMatchWindow>());
        Network.Answers.Clear();
        // The broken request is expected to fail, so its errors are not to count against the rest
        // of the test.
        Logged.Errors.Clear();

        var window = TapToOpen<UIMatchWindow>(page, "Btn_match");
        Play(1);
        Assert.Equal("1", TextOf(window, "Txt_time"));
        SavePicture($"matching-{Say("zh", "en")}");
        Break(SERVER_API_MATCH_CANCEL);
        Press(window, "Btn_Cancel");
        // While the cancelling fails the player is still queued, so the window has to stay.
        Assert.True(UI.IsOpening<UIMatchWindow>());
        Network.Answers.Clear();
        Press(window, "Btn_Cancel");
        // Leaves time for a match that the cancelling should have prevented.
        Play(8);
        Assert.False(UI.IsOpening<UIMatchWindow>() || UI.IsOpening<UIBattlePage>());
        // All three tickets are still there, so a cancelled search costs none.
        Assert.Equal(3, Me.Count(Tickets(0)));

        TapToOpen<UIMatchWindow>(page, "Btn_match");
        // With the link gone the player is no longer queued, so the window has to close without a
        // press.
        Network.DropLinks();
        Play(1);
        Assert.False(UI.IsOpening<UIMatchWindow>());
    }

    /// <summary>
    /// The second row reports success but gives an empty host, so there is no battle to enter and
    /// another title is expected.
    /// </summary>
    [Theory]
    [InlineData(false, "匹配遇到问题"), InlineData(true, "进入战斗失败")]
    public void A_match_that_comes_to_nothing_is_reported_and_leaves_no_window(bool success, string title)
    {
        TapToOpen<UIMatchWindow>(Adventure(), "Btn_match");
        // Published directly to the client, in place of a result from the server.
        Game.EventSystem.PublishSync(new MatchResult { success = success, battle_node_host = "" });
        var notice = Opened<UIPopupWindow>();
        Assert.Equal(title, TextOf(notice, "Title_Text"));
        Press(notice, "Submit_Btn");
        Assert.False(UI.IsOpening<UIMatchWindow>());
        // The analytics event is recorded in both cases, also for a match that failed.
        Assert.Contains(TADataHelper.records, record => record.name == TAEventName.mate_arena_user);
    }
}
