/*
 * Drives U8SDKManager without a platform: a test calls the manager, reads what it asked for from
 * the bridge's requests, and plays an answer back by invoking the bridge's callback by name. The
 * results land in static fields of U8SDKManager, which outlive a test, so Dispose puts them back.
 */
using Xunit;
using Zanpari.Framework;

namespace Zanpari.View.Tests;

/// <summary>What the game asks of a mini-game platform, and what it keeps of the answers.</summary>
public sealed class MiniGameTests : Screens
{
    private static PalvexWxSDKBridge Bridge => PalvexWxSDKBridge.Instance;

    public override void Dispose()
    {
        U8SDKManager.wx_push_sets.Clear();
        U8SDKManager.query_uid = U8SDKManager.query_room_id = U8SDKManager.nickName = U8SDKManager.avatarUrl = U8SDKManager.unionId = "";
        U8SDKManager.platformUserId = null;
        U8SDKManager.sdkUserId = null;
        U8SDKManager._is_u8_open = false;
        base.Dispose();
    }

    [Fact]
    public void An_invitation_is_taken_from_a_successful_init_answer_only()
    {
        // sdkUserId is a number here, yet it is expected back as the text "7".
        const string Data = """
            {"userInfo":{"platformUserId":"p","sdkUserId":7,"clientId":"c"},"launchOptions":{"query":{"uid":"friend","room_id":"42"}}}
            """;
        Assert.True(U8SDKManager.Init() is { IsCompletedSuccessfully: true, Result: true }, "nobody waits for the platform");
        // In turn: nothing, no JSON, JSON that is no object, good data under a code other than
        // 1000, and the right code without ids or launch options.
        string[] refusals = ["", "<html>", "[]", $$"""{"code":1001,"data":{{Data}}}""", """{"code":1000,"data":{"userInfo":{}}}"""];
        foreach (var refusal in refusals)
            Bridge.CallBackFromJs("InitCallBackFromJs", refusal);
        Assert.Equal((null, ""), (U8SDKManager.platformUserId, U8SDKManager.query_room_id));

        Answer("Init", Data);
        Assert.Equal(
            ("p", "7", "friend", "42"),
            (U8SDKManager.platformUserId, U8SDKManager.sdkUserId, U8SDKManager.query_uid, U8SDKManager.query_room_id));
        // The test never asks for the settings itself, so the request has to come from Init or
        // from the handling of its answer.
        Assert.Contains("GetSetting", Bridge.requests);
        Assert.DoesNotContain(Logged.All, line => line.Contains(PartnerConfig.instance.mini_game.action_secret_key));
    }

    [Theory]
    [InlineData("true", true)]
    [InlineData("false", false)]
    public void A_subscription_counts_when_it_is_accepted_and_the_main_switch_is_on(string main_switch, bool is_subscribed)
    {
        Finish(U8SDKManager.RequestSubscribeMessage(["a", "b"]));
        Assert.Equal("""{"tmplIds":["a","b"]}""", Bridge.requests["RequestSubscribeMessage"]);
        Answer("RequestSubscribeMessage", "{}");
        // In a string with two dollar signs a pair of braces ends an interpolation, so the closing
        // braces of the JSON are kept apart by spaces.
        Answer("GetSetting", $$"""{"subscriptionsSetting":{"itemSettings":{"a":"accept","b":"reject"},"mainSwitch":{{main_switch}} } }""");
        // The count is 2 in both rows: a rejected item counts, and so do items under a main switch
        // that is off.
        Assert.Equal(
            (is_subscribed, false, 2),
            (U8SDKManager.CheckSubscribe("a"), U8SDKManager.CheckSubscribe("b"), U8SDKManager.CheckSubscribeItemCount()));
    }

    [Fact]
    public void The_avatar_is_only_taken_with_the_players_permission()
    {
        Finish(U8SDKManager.GetUserInfo());
        Answer("GetUserInfo", """{"nickName":"Ann","avatarUrl":"first","unionId":"u","scopeUserInfo":true}""");
        // Without the permission the name and the union id are still replaced, while the avatar of
        // the first answer stays.
        Answer("GetUserInfo", """{"nickName":"Bea","avatarUrl":"second","unionId":"v","scopeUserInfo":false}""");
        Assert.Equal(("Bea", "first", "v"), (U8SDKManager.nickName, U8SDKManager.avatarUrl, U8SDKManager.unionId));
    }

    [Theory]
    [InlineData(true, false, """{"eventName":"roomyq","properties":{"result":1}}""")]
    [InlineData(true, true, null)]
    [InlineData(false, false, null)]
    public void Events_are_relayed_only_by_a_release_build_with_an_open_SDK(bool is_open, bool is_debug, string? sent)
    {
        U8SDKManager._is_u8_open = is_open;
        Define.IsDevelopmentBuild = is_debug;
        U8SDKManager.PostTAEvent(TAEventName.roomyq, new { result = 1 });
        // A missing key reads as null, which is how the rows say that nothing was sent.
        Assert.Equal(sent, Bridge.requests.GetValueOrDefault("SsReport"));
    }

    /// <summary>
    /// The data goes in unquoted, so it must be valid JSON itself. "Init" leads to
    /// InitCallBackFromJs.
    /// </summary>
    private static void Answer(string operation, string data) =>
        Bridge.CallBackFromJs(operation + "CallBackFromJs", $$"""{"code":1000,"data":{{data}} }""");
}
