/*
 * Follows a signed-in player through dropped links, a stopped server, a second login, a forced
 * logout and refused requests. `Network` cuts or fakes the traffic and `Server` stops or moves the
 * clock, while Play lets game time pass so that the client can react. The tests then compare the
 * client's counts with the server's or look at the popup that is open. Faked answers stay in place
 * until they are cleared.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>What a signed-in player meets when the link or the server goes away.</summary>
public sealed class ConnectionTests : RealGame
{
    private static long ClientGold => MoneyComponent.Instance.GetCount(MoneyType.Gold);

    /// <summary>
    /// The first eggs arrive over the link and the second ones while it is broken. Applying the
    /// first again after the reconnect would give 6 instead of 4, and missing the second would give
    /// 2.
    /// </summary>
    [Fact]
    public void A_broken_link_is_mended_without_a_word_and_what_was_missed_counts_once()
    {
        var eggs = new ThingHatchEggParam(HatchConfigCategory.Instance.GetAll().Keys.First(), 2);
        SignIn();
        Network.PieceSize = 7;
        Give(eggs);
        Network.DropLinks();
        Me.Give(eggs, Gold(9));
        Play(1);
        Assert.Equal((Me.Count(MoneyType.Gold), Me.Count(eggs)), (ClientGold, HatchComponent.Instance.GetNum(eggs.cfg_id)));
        Assert.False(UI.IsOpening<UIPopupWindow>());
    }

    /// <summary>
    /// The first tap comes while the server is still away, so the question has to appear again. The
    /// second comes after the start; the gold given in between must be there, and the last request
    /// shows that the session still works.
    /// </summary>
    [BothLanguages]
    public void While_the_server_is_away_the_player_is_told_and_afterwards_he_goes_on()
    {
        SignIn();
        Server.Stop();
        var question = Opened<UIPopupWindow>();
        Shot("disconnected");
        Assert.Equal("与服务器断开连接".Text(), TextOf(question, "Title_Text"));
        Tap(question, "Submit_Btn");
        Play(1);

        Server.Start();
        Me.Give(Gold(9));
        Tap(Opened<UIPopupWindow>(), "Submit_Btn");
        Play(1);
        Assert.Equal((Me.Count(MoneyType.Gold), false), (ClientGold, UI.IsOpening<UIPopupWindow>()));
        Assert.Equal(ResultCode.Success, Finish(ServerApi.Send(ServerCommon.SERVER_API_MISSION_CHECK_LOGIN)));
    }

    /// <summary>
    /// Both logins use the account "me". This client quits only once the notice is confirmed, and
    /// the gold shows that the other device keeps its link.
    /// </summary>
    [Fact]
    public void A_login_on_another_device_ends_the_game_here()
    {
        SignIn();
        var elsewhere = Server.SignIn("me");
        Play(11);
        var notice = Opened<UIPopupWindow>();
        Assert.Equal(LocalizeKey.Dumplicate_Login, TextOf(notice, "Contnent_Text"));
        Tap(notice, "Submit_Btn");
        Play(1);
        Assert.True(Loop.IsQuitting);
        elsewhere.Give(Gold(1));
        Assert.Single(elsewhere.Link.Synced<MsgUserMoney>());
    }

    /// <summary>
    /// For ServerStop the game waits with a popup and quits on the tap; for PassportStop it is
    /// already quitting after the sync.
    /// </summary>
    [Theory]
    [InlineData(OfflineType.ServerStop, true)]
    [InlineData(OfflineType.PassportStop, false)]
    public void A_player_whom_the_server_logs_out_reads_why_unless_he_is_suspended(OfflineType type, bool is_told)
    {
        SignIn();
        Me.Edit(player => player.Push(ProcDefination.Offline, new MsgUserOffline { type = type }));
        Sync();
        Assert.Equal(!is_told, Loop.IsQuitting);
        if (is_told) Tap(Opened<UIPopupWindow>(), "Submit_Btn");
        Until(() => Loop.IsQuitting);
    }

    [Fact]
    public void A_blocked_battle_holds_the_waiting_overlay()
    {
        SignIn();
        Finish(Game.EventSystem.Publish(new EventType.BattleOperationBlock(true)));
        Assert.Equal((true, "1 battle"), (UI.IsOpening<UIWaitingTop>(), NetworkHelper.PackWaitingReason()));
        Finish(Game.EventSystem.Publish(new EventType.BattleOperationBlock(false)));
        Until(() => !UI.IsOpening<UIWaitingTop>());
    }

    /// <summary>
    /// A lack of money has its own text with the name of the currency, whatever the server wrote.
    /// InvalidParam shows the server's message, unless it is blank; the last code shows nothing.
    /// </summary>
    [Theory]
    [InlineData(ResultCode.MoneyNotEnough, "ignored", "{gold}不足")]
    [InlineData(ResultCode.InvalidParam, "Anything at all", "Anything at all")]
    [InlineData(ResultCode.InvalidParam, " ", null)]
    [InlineData(ResultCode.PaySumActEnd, "ignored", null)]
    public void A_refusal_is_shown_as_its_code_asks(ResultCode code, string message, string? shown)
    {
        SignIn();
        Network.Answers["/api/test"] = _ => Zanpari.Server.Wire.Refusal(code, message);
        Assert.Equal(code, Finish(ServerApi.Send("/api/test")));
        Play(0.5);
        var gold = MoneyConfigCategory.Instance.Get(MoneyType.Gold)!.name;
        Assert.Equal(shown?.Replace("{gold}", gold), UI.GetOne<UIAutoAlert>()?.content_text.Value);
    }

    [Fact]
    public void A_due_power_check_that_fails_is_not_repeated_every_second()
    {
        Me.Set(new ThingPowerParam(1));
        SignIn();
        Break(ServerCommon.SERVER_API_USER_CHECK_POWER);
        Server.Skip(seconds: GlobalConfigCategory.Single.recover_one_power_time);
        // The device's clock is set. The server's time is wrong here until it has been asked for.
        Time.Date = () => Server.Clock.GetUtcNow().AddHours(1);
        // The request fails each time, yet five refreshes a second apart may send it only once.
        for (var second = 0; second < 5; second++)
        {
            Finish(PowerComponent.Instance.Refresh());
            Play(1);
        }
        Assert.Single(Sent(ServerCommon.SERVER_API_USER_CHECK_POWER));

        // Once a minute has passed the check is tried again, and the count becomes 2: the 1 that
        // was set and 1 recovered.
        Network.Answers.Clear();
        Play(60);
        Finish(PowerComponent.Instance.Refresh());
        Until(() => PowerComponent.Instance.Count == 2);
    }
}
