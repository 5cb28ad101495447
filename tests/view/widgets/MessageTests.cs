/*
 * Exercises the popups, alerts and waiting overlay that UIUtils and NetworkHelper put on the
 * screen. A popup's task stays open until a button or the closing of its window completes it, so
 * the tests keep the task, act on the window, and then look at the result. The waiting overlay is
 * counted by reason instead, and goes when the last count does. SlowOverlay can hold that overlay
 * back just before it shows, through a static field that a test sets.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>Questions, alerts and the waiting overlay.</summary>
public sealed class MessageTests : Screens
{
    [Fact]
    public void Every_question_waits_for_its_own_answer()
    {
        var first = UIUtils.Popup(LocalizeKey.popup_hint, "一？");
        // The first question takes the default button texts and closes on a touch outside; this
        // one has its own submit text, no cancel button, and a background that catches no hits.
        var second = UIUtils.Popup("二", "二？", "好的", enable_edge_hide: false);
        Play(0.5);
        Shot("question");
        var one = Popup("一？");
        var two = Popup("二？");
        Assert.Equal(("提示", "确定", "取消"), (one.title_text.Value, one.submit_text.Value, one.cancel_text.Value));
        Assert.Equal(("好的", false), (two.submit_text.Value, two.cancel_btn.Node.Active));
        Assert.True(one.bg_btn.CatchesHits && !two.bg_btn.CatchesHits);

        Tap(two, "Submit_Btn");
        Assert.True(Finish(second));
        Assert.False(first.IsCompleted);
        // Both handlers are raised directly, as if submit and cancel were touched together. The
        // answer must remain true, from the first.
        one.submit_btn.onClick.Raise();
        one.cancel_btn.onClick.Raise();
        Assert.True(Finish(first), "the first touch counts");
        Assert.False(UI.IsOpening<UIPopupWindow>());
    }

    [Fact]
    public void Windows_are_heard_when_they_come_and_go()
    {
        // Only the windowless backend has a speaker to listen to; with another one the test ends
        // here without checking anything.
        if (Loop.Backend is not NoWindow { Speaker: var speaker }) return;
        var heard = new List<string>();
        speaker.Heard = path => heard.Add(path.Split('/')[^1]);
        UIUtils.AutoAlert("");
        _ = UIUtils.Popup("", "");
        Play(0.5);
        // An alert and a popup were opened, yet one sound is heard: the alert comes silently.
        Assert.Equal(["common_ui_popup"], heard);
        CloseWindows();
        Assert.Equal(["common_ui_popup", "common_ui_button"], heard);
    }

    [Fact]
    public void Who_asks_is_told_when_all_windows_are_closed()
    {
        var question = UIUtils.Popup("", "还在吗？");
        Play(0.5);
        CloseWindows();
        Assert.True(question.IsCanceled);
    }

    [Fact]
    public void An_alert_goes_by_itself_in_game_time()
    {
        UIUtils.AutoAlert(LocalizeKey.alert_not_enough.Format("幻晶球"));
        Play(0.4);
        const string Long = "Please read and accept the Terms of Use and the Privacy Policy";
        UIUtils.AutoAlert(Long);
        Shot("alerts");
        // At double speed the alerts must run out sooner, as they follow the game's clock.
        Time.Scale = 2;
        Play(0.2);
        var alerts = All<UIAutoAlert>();
        var first = Text("幻晶球不足");
        var second = Text(Long);
        Assert.True(second.Size.X < Screen.Width, "it breaks into lines");
        // Y grows upwards here, so the earlier alert lies higher. The text's height is multiplied
        // by Canvas.Unit to compare it with positions.
        Assert.True(first.Position.Y - second.Position.Y > second.Size.Y * Canvas.Unit, "the earlier one has made room for all of them");
        Play(1);
        Assert.False(UI.IsOpening<UIAutoAlert>());

        Node Text(string value) => alerts.Single(alert => alert.content_text.Value == value).content_text.Node;
    }

    [Fact]
    public void The_overlay_stays_as_long_as_anybody_waits()
    {
        // Closing a reason that nobody waits for must leave the counts alone; the text below would
        // show it otherwise.
        NetworkHelper.CloseWaitingUI("nobody");
        Finish(NetworkHelper.WaitingUI("battle"));
        Finish(NetworkHelper.WaitingUI("battle"));
        Finish(NetworkHelper.WaitingUI("/api/mail"));
        Assert.Equal("2 battle\r\n1 /api/mail", NetworkHelper.PackWaitingReason());

        var overlay = UI.GetOne<UIWaitingTop>()!;
        // Nine taps on the overlay do nothing visible. The tenth brings an alert that lists the
        // reasons still waited for.
        for (var taps = 0; taps < 9; taps++) Tap(overlay, "Empty_Btn");
        Assert.False(UI.IsOpening<UIAutoAlert>());
        Tap(overlay, "Empty_Btn");
        Play(0.4);
        Assert.Equal("2 battle\r\n1 /api/mail", UI.GetOne<UIAutoAlert>()!.content_text.Value);

        // The counts go from 2 and 1 to 1 and 1, then 1 and 0, then nothing. The overlay must
        // still be there before each of the three closings.
        foreach (var reason in new[] { "battle", "/api/mail", "battle" })
        {
            Assert.True(UI.IsOpening<UIWaitingTop>());
            NetworkHelper.CloseWaitingUI(reason);
            Play(0.3);
        }
        Assert.False(UI.IsOpening<UIWaitingTop>());
        Assert.Equal("", NetworkHelper.PackWaitingReason());

        // Over before it was there, while somebody else begins to wait.
        SlowOverlay.Ready = new TaskCompletionSource();
        // "quick" begins and ends while SlowOverlay holds the overlay back, and "battle" begins
        // before it is released. The late overlay must then stay for "battle" and not close on
        // behalf of "quick".
        _ = NetworkHelper.WaitingUI("quick");
        NetworkHelper.CloseWaitingUI("quick");
        _ = NetworkHelper.WaitingUI("battle");
        SlowOverlay.Ready.SetResult();
        Play(0.3);
        Assert.True(UI.IsOpening<UIWaitingTop>());
        NetworkHelper.CloseWaitingUI("battle");
        Play(0.3);
        Assert.False(UI.IsOpening<UIWaitingTop>());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    [InlineData(9, false)]
    public void The_player_is_asked_three_times_for_a_network(int back_after, bool connected)
    {
        // Server and network are shared by the whole process, so both are kept here and put back
        // in the finally block, even when an assertion fails.
        var server = AppConfig.app_config.app_server;
        var network = Device.Network;
        AppConfig.SetAppServer(new ServerUri("http://zanpari.example"));
        Device.Network = NetworkKind.None;
        try
        {
            var asked = 0;
            // With 0 retries the answer is false and no question appears. With 3, a network that
            // returns during the second question gives true after two, and one due at the ninth is
            // too late: false after three.
            var answer = NetworkHelper.IsNetworkConnectRetry(back_after == 0 ? 0 : 3);
            for (; !answer.IsCompleted; asked++)
            {
                Play(0.5);
                if (UI.GetOne<UIPopupWindow>() is not { } question) break;
                Assert.Equal($"网络连接失败, 正在重试({asked + 1}/3)...", question.contnent_text.Value);
                if (asked + 1 == back_after) Device.Network = NetworkKind.Local;
                // Whatever closes all windows has answered too.
                if (asked == 0) CloseWindows();
                else Tap(question, "Submit_Btn");
                Play(0.5);
            }
            Assert.Equal((connected, Math.Min(back_after, 3)), (Finish(answer), asked));
        }
        finally
        {
            AppConfig.SetAppServer(server);
            Device.Network = network;
        }
    }

    public sealed class SlowOverlay : AEvent<UIBeforeShow>
    {
        /// <summary>
        /// Left null, it delays nothing. Once its task is completed, later overlays pass without
        /// waiting.
        /// </summary>
        public static TaskCompletionSource? Ready;

        protected override Task Run(UIBeforeShow args) =>
            args.name == nameof(UIWaitingTop) && Ready != null ? Ready.Task : Task.CompletedTask;
    }

    private static UIPopupWindow Popup(string content)
    {
        // The pooled list is given back only after Single has found its window, which fails if no
        // popup or more than one has this content.
        using var all = ListComponent<UIPopupWindow>.Create();
        UI.GetAll(all, true);
        return all.List.Single(window => window.contnent_text.Value == content);
    }
}
