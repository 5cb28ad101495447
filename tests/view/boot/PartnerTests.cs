/*
 * Runs the game's own code for a signed-in player and then reads the trace it leaves:
 * TADataHelper.records for events, the log for a level-up, and the bridge's requests for an order.
 * The records are one shared list, so a test either calls TADataHelper.Init just before the part
 * it checks or reads the tail alone.
 */
using System.Text.Json.Nodes;
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>What the partners are told of a signed-in player, and the mini-game's own login and payment.</summary>
public sealed class PartnerTests : RealGame
{
    [Fact]
    public void Logins_are_counted_each_and_days_once()
    {
        Start();
        for (var login = 0; login < 3; login++)
        {
            if (login == 2) Server.Skip(days: 1);
            TADataSubmitUtils.SendLoginEvent(TimeUtil.Now());
        }
        // Each text is the number of logins, then of active days. The second login falls on the
        // same day and gives "2 1"; the third comes after the skipped day and gives "3 2". Just
        // the last three records are read, as starting the game may add its own.
        Assert.Equal(
            ["1 1", "2 1", "3 2"],
            TADataHelper.records.TakeLast(3)
                .Select(report => $"{report.properties!["total_login_num"]} {report.properties["activedays"]}"));
    }

    [Fact]
    public void Special_events_carry_their_id_without_changing_the_callers_data()
    {
        TADataHelper.Init();
        // The same dictionary goes into five calls. If one of them wrote its id into it, the next
        // record would show it, as in "b wave=3 first_id=... update_id=7".
        Dictionary<string, object?> data = new() { ["wave"] = 3 };
        TADataHelper.SendFirstEvent("a", data);
        TADataHelper.SendUpdatableEvent("b", data, "7");
        TADataHelper.SendOverwritableEvent("c", data, "8");
        TADataHelper.SendUserSetOnceEvent(data);
        TADataHelper.SendUserAddEvent(data);
        TADataHelper.SendUserUnsetEvent("wave");

        // The properties are joined in their stored order, so the id has to follow the caller's
        // data. Unsetting names the key without a value, hence "wave=" with nothing after it.
        Assert.Equal(
            [
                $"a wave=3 first_id={TADataHelper.GetDistinctId()}", "b wave=3 update_id=7", "c wave=3 overwrite_id=8",
                "user_set_once wave=3", "user_add wave=3", "user_unset wave=",
            ],
            TADataHelper.records.Select(record => record.name + string.Concat(record.properties!.Select(p => $" {p.Key}={p.Value}"))));
    }

    [Fact]
    public void Only_a_new_best_in_the_chapters_is_reported()
    {
        SignIn();
        var chapter = StandaloneComponent.Instance.cur_id;
        var wave = StandaloneComponent.Instance.cur_wave;
        // Called after signing in, so that events from the sign-in are not among the records
        // compared below.
        TADataHelper.Init();
        // An earlier chapter doesn't count even with a higher wave, nor does the present best
        // repeated. One wave more in the current chapter does.
        TADataSubmitUtils.SendGuankaLevel(chapter - 1, wave + 9);
        TADataSubmitUtils.SendGuankaLevel(chapter, wave);
        TADataSubmitUtils.SendGuankaLevel(chapter, wave + 1);

        // One new best leaves two records in this order: the event, then the update of the user's
        // properties.
        Assert.Equal([TAEventName.db_challenge_adventure, TADataHelper.UserSet], TADataHelper.records.Select(record => record.name));
        var battle = TADataHelper.records.First().properties!;
        var user = TADataHelper.records.Last().properties!;
        Assert.Equal([wave + 1, Me.Uid], new[] { battle["db_guanka_level"], battle["base_role_id"] });
        Assert.Equal([Me.Count(MoneyType.Gold), Me.Uid], new[] { user["base_diamonds"], user["dbu_role_id"] });
    }

    [Fact]
    public void A_level_up_is_reported_with_the_new_level()
    {
        SignIn();
        // Gives just the experience listed for level 1, which is enough for a single step to level
        // 2 and so for a single report.
        Give(new ThingExpParam(LevelConfigCategory.Instance.Get(1)!.exp));
        Assert.Contains("\"roleLevel\":\"2\"", Assert.Single(Logged.All, line => line.Contains("\"levelUp\"")));
    }

    [Theory]
    [InlineData(true, "p_7")]
    [InlineData(false, "typed")]
    public void The_mini_games_own_login_takes_the_passport_from_the_platform_or_from_the_field(bool is_mini_game, string passport)
    {
        var page = Start();
        // Filled in for both rows, so that the first one shows the platform's ids "p" and "7"
        // winning over the field as "p_7".
        page.passport_inputfield.Value = "typed";
        Define.IsWebGL = is_mini_game;
        U8SDKManager.platformUserId = "p";
        U8SDKManager.sdkUserId = "7";
        // The order matters: the SDK's own step runs before the login, and a failure of the first
        // leaves the second out.
        Assert.True(Finish(new U8Init_LoginTask().Run(page)) && Finish(new U8_LoginTask().Run(page)));
        // Cleared before the passport is compared, so that a wrong passport doesn't leave the ids
        // to other tests.
        U8SDKManager.platformUserId = null;
        U8SDKManager.sdkUserId = null;
        Assert.Equal(passport, PassportComponent.Instance.passport);
    }

    [Fact]
    public void The_mini_game_orders_at_the_platform_or_buys_at_the_test_endpoint()
    {
        SignIn();
        var offer = ShopDiamondConfigCategory.Instance.GetAll().Values.First();
        var product = IapProductConfigCategory.Instance.Get(offer.iap_id)!;
        Finish(U8SDKManager.pay(product.id, 5));
        var order = JsonNode.Parse(PalvexWxSDKBridge.Instance.requests["Pay"])!;
        // The cast comes before the multiplication, so the expected amount is a whole price times
        // 100: a price of 6 is ordered as 600. The custom data joins the product and the second
        // argument of pay with a bar.
        Assert.Equal(
            ((int)product.price * 100, $"{product.id}|5", PartnerConfig.instance.mini_game.production_pay_server + "/pay_callback_u8.php"),
            ((int)order["goodsPrice"]!, (string?)order["customData"], (string?)order["payNoticeUrl"]));

        // Read after the order, so that the rise belongs to Buy alone.
        var gold = Me.Count(MoneyType.Gold);
        Finish(U8SDKManager.Buy(product.id, offer.id));
        Assert.True(Me.Count(MoneyType.Gold) > gold);
    }
}
