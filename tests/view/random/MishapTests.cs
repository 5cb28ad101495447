/*
 * Replays short courses of events in which a tap, a change of page, a stage of the battle or a
 * failed request comes at an awkward moment. Most start a page change without waiting for it, act
 * while it is under way, and then let it finish. The login tests break single requests, see the
 * login fail or go on, and mend them with Network.Answers.Clear before the next try. What is
 * asserted is the state the client ends in, or that nothing was logged as an error.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.View.Tests;

/// <summary>What the random player has run into, each in its shortest form.</summary>
public sealed class MishapTests : BattleGame
{
    [Fact]
    public void A_page_that_is_being_left_takes_no_taps()
    {
        SignIn();
        Play(2);
        Finish(UI.CloseAll(UILayer.Window));
        DelayLoads();
        // The push is not waited for. With loads delayed, home is still on the screen when the tap
        // comes, though it is already being left.
        var shop = UI.Push<UIShopPage>();
        Tap(Opened<UIHomePage>(), "Btn_Message");
        Finish(shop);
        Play(2);
        Assert.False(UI.IsOpening<UIChatWindow>());
    }

    [Fact]
    public void A_result_takes_no_taps_once_home_is_coming()
    {
        StartBattle();
        Battle.stage = BattleWaveStage.Finish;
        var result = Opened<UIBattleStandaloneFinishWindow>();
        Play(1);
        DelayLoads();
        // Again not waited for, so that the tap on the result falls between the order to go home
        // and its arrival.
        var home = UI.ResetStack<UIHomePage>();
        Tap(result, "Close_Btn");
        Finish(home);
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_window_is_kept_up_to_date_while_its_question_is_open()
    {
        var page = StartBattle();
        Tap(page, "extra_menu_btn");
        Tap(page, "quit_btn");
        Opened<UIPopupWindow>();
        // The visit is asked for with the question already open, so it completes only if the page
        // beneath it is still being updated.
        var visit = UIVisitor.VisitOne<UIBattlePage>(static _ => { });
        Play(0.5);
        Assert.True(visit.IsCompletedSuccessfully);
    }

    [Fact]
    public void A_battle_that_is_over_takes_no_command()
    {
        StartBattle();
        // Money comes first, so that the refusal is due to the stage and not to an empty purse.
        SetMoney(1000);
        Battle.stage = BattleWaveStage.Success;
        Assert.False(Finish(Own.SummonHero_Send()));
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_card_that_is_taken_while_a_lesson_holds_the_battle_comes_when_it_goes_on()
    {
        StartBattle();
        Battle.stage = BattleWaveStage.Prepare;
        Waves.round_frame = 90;
        Own.GenHeroCardData([BattleCardType.Blue, BattleCardType.Purple, BattleCardType.Gold]);
        // The pause follows the cards without a frame between them, so the client first sees them
        // while the battle is held.
        Battle.stage = BattleWaveStage.Pause;
        Play(15);
        Assert.False(UI.IsOpening<UIBattleSelectWindow>());
        Assert.Equal(0, Own.GetHeroCount());

        // Nobody taps here. The hero has to come from the battle going on, and soon after it does.
        Battle.stage = BattleWaveStage.Prepare;
        Play(0.2);
        Assert.Equal(1, Own.GetHeroCount());
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_result_that_comes_as_the_battle_is_quit_does_not_stay_over_home()
    {
        // The result opens some frames after the finish, and the fault depends on the exact frame.
        // So the quit is tried after each count from 108 to 123, with a battle of its own.
        for (var frames = 108; frames < 124; frames++)
        {
            StartBattle();
            DelayLoads();
            Finish(UI.Open<UIBattleGambleWindow>());
            Battle.stage = BattleWaveStage.Finish;
            for (var i = 0; i < frames; i++) Frame();
            // Starts the way home once and runs single frames until it is done, clicking the
            // result's close button in each frame in which the window exists.
            for (var home = UI.ResetStack<UIHomePage>(); !home.IsCompleted; Frame())
                if (UI.GetOne<UIBattleStandaloneFinishWindow>() is { } result) Hand.Click(Hand.PlaceOf(result.close_btn.Node));
            Play(1);
            Assert.False(UI.IsOpening<UIBattleStandaloneFinishWindow>(), $"quit after {frames} frames");
            // Makes up for the power that a battle costs, so that the next round can start one.
            Me.Give(new ThingPowerParam(10));
        }
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void Blocking_a_player_takes_his_request_off_the_list()
    {
        SignIn();
        Play(2);
        var other = Server.SignIn("other");
        other.Post(ServerCommon.LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        // The request has to be on the client's list before the block, or the empty list at the
        // end would prove nothing.
        Until(() => FriendComponent.Instance.BeRequests.Count == 1);
        Finish(BlacklistComponent.Instance.AddToBlacklist(other.Uid));
        Assert.Empty(FriendComponent.Instance.BeRequests);
    }

    [Theory]
    [InlineData(ServerCommon.SERVER_API_TICKET_LOAD)]
    [InlineData(ServerCommon.SERVER_API_ADVENTURE_GET)]
    public void The_login_stops_when_a_part_of_the_account_has_not_arrived_and_loads_it_at_the_next_try(string path)
    {
        // Tickets are in the account before the login, so a load that was skipped at the second
        // try would show in the count.
        Me.Give(new ThingTicketParam(1, 3));
        Break(path);
        var title = Start();
        LocalData.SetValue(LocalDataKey.LoginAgreement, true);
        title.ui_toggle.IsOn = true;
        Assert.False(Finish(title.EnterGame()));

        Network.Answers.Clear();
        Assert.True(Finish(title.EnterGame()));
        Assert.Equal(Me.Count(new ThingTicketParam(1, 0)), TicketComponent.Instance.Get(1)!.count);
        Assert.NotNull(AdventureComponent.Instance.Get(1));
    }

    [Fact]
    public void What_the_login_does_not_wait_for_is_made_up_for_if_it_fails_behind_the_title()
    {
        Server.SignIn("other").Post(ServerCommon.LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        Break(ServerCommon.LOBBY_SERVER_API__GET_FRIEND_ALL_INFO);
        // Only this one stops the login. The other two fail without being waited for, while the
        // title is still up.
        Break(ServerCommon.SERVER_API_ADVENTURE_GET);
        Break(ServerCommon.SERVER_API_MISSION_CHECK_LOGIN);
        var title = Start();
        LocalData.SetValue(LocalDataKey.LoginAgreement, true);
        title.ui_toggle.IsOn = true;
        Assert.False(Finish(title.EnterGame()));
        Server.SkipToNextDay();
        Play(2);

        Network.Answers.Clear();
        Assert.True(Finish(title.EnterGame()));
        Play(20);
        Assert.Single(FriendComponent.Instance.BeRequests);
        // One day from before the skip and one from after it, although the check of the first day
        // had failed.
        Assert.Equal(2, Me.Get<Profile>().login_days);
    }

    [Fact]
    public void The_tour_goes_on_when_the_answer_to_a_finished_group_is_lost()
    {
        const int Group = 99;
        SignIn();
        // The server carries out the request and only its reply is lost. The client has to go on
        // as if it had heard, and must not run the group again.
        Network.LosesNextReply = true;
        Assert.True(Finish(UserCommand.SendGuide(Group)));
        Assert.False(GuideComponent.Instance.CheckRun(Group));
    }
}
