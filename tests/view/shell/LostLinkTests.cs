using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>Whatever gets lost between client and server, afterwards the client holds and shows what a fresh login does.</summary>
public sealed class LostLinkTests : RealGame
{
    public enum Mishap { PushesLostInFlight, LongOutage, ServerRestart, SleepWithoutTheLink }

    public static TheoryData<Mishap, bool> Mishaps() =>
        [.. from mishap in Enum.GetValues<Mishap>() from the_day_turns in new[] { false, true } select (mishap, the_day_turns)];

    [Theory, MemberData(nameof(Mishaps))]
    public void After_a_lost_link_the_client_is_up_to_date(Mishap mishap, bool the_day_turns)
    {
        Begin();
        Network.IsDown = mishap == Mishap.LongOutage;
        Play(1);
        ReceiveThings();
        ActElsewhere();
        if (mishap == Mishap.PushesLostInFlight) Network.DropLinks();
        if (mishap == Mishap.ServerRestart) Server.Restart();
        if (mishap == Mishap.LongOutage) Play(70);
        if (mishap == Mishap.SleepWithoutTheLink)
        {
            Network.DropLinks();
            Server.Skip(hours: 3);
        }
        if (the_day_turns) Server.SkipToNextDay();

        Network.IsDown = false;
        if (mishap == Mishap.LongOutage) Tap(Opened<UIPopupWindow>(), "Submit_Btn");
        Play(5);
        CloseWindows();
        AssertLikeFreshLogin();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void After_a_sleep_that_keeps_the_link_the_client_is_up_to_date(bool the_day_turns)
    {
        Begin();
        ReceiveThings();
        Play(1);
        Server.Skip(hours: 3);
        if (the_day_turns) Server.SkipToNextDay();
        Play(12);
        CloseWindows();
        AssertLikeFreshLogin();
    }

    private void Begin()
    {
        Me.UnlockAdventures();
        Me.SetBattleCount(50);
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
        Me.SetBattleCount(60);
    }

    /// <summary>What the player does himself, without this client. It changes what only replies tell of.</summary>
    private void ActElsewhere()
    {
        var holiday = ActivityHolidayConfigManager.dic__cfg_id__gift_config.Values.First(gift => gift.charge_cfg_id != 0);
        foreach (var product in IapProductConfigCategory.Instance.GetAll().Values.DistinctBy(product => product.iap_product_type))
        {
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

        void Act(string path, object form) =>
            Assert.Equal(0, Server.Game.Answer(path, new Dictionary<string, string>(ScriptedPlayer.Fields(form)) { ["uid"] = Me.Uid })[0]);
    }
}
