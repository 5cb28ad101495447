/*
 * Runs the command classes against scripted replies and compares the recorded lines of path and
 * form, the returned codes and the state of the components. A test adds the components that its
 * command works on, queues replies with Reply or Refuse, and lets Finish run the command to its
 * end. Where nothing is queued, the request gets an empty success. Syncs come over the socket
 * instead, so that test connects first.
 */
using Xunit;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

/// <summary>What the request wrappers send, and where their replies go.</summary>
public sealed class RequestTests : ScriptedNetwork
{
    /// <summary>
    /// A field initializer runs before the base constructors, so this component is in the scene
    /// before ScriptedNetwork sets up the transport and adds its own.
    /// </summary>
    private readonly PassportComponent _passport = Game.Scene.AddComponent<PassportComponent>();

    public RequestTests() => _passport.uid = "7";

    [Fact]
    public void Flags_and_kinds_go_out_in_the_form_that_each_endpoint_takes()
    {
        // The endpoints differ in how they take the same kind of value: a flag goes out as 1 or as
        // True and False, an enum as its number or, for active_type, as its name. A null string
        // leaves its field in place with nothing after the equals sign.
        Finish(ArtifactCommand.Dig(true, 10));
        Finish(MonthCardCommond.TryOut(MonthCardType.VideoCard));
        Finish(AdventureCommand.AdventureEnd("b", null, 1, 2, 3, null, new() { list = [new() { percent = 1 }] }, true));
        Refuse();
        Assert.False(Finish(ActiveCommand.Load(ActiveType.Daily)));
        Refuse();
        Assert.Equal(ResultCode.Reject, Finish(ShopCommand.Refresh(ShopType.Coin, false)));
        Refuse();
        // Whatever SwitchServer sends lies beyond Requests[..5], so only its result on a refusal,
        // -1, is checked.
        Assert.Equal(-1, Finish(UserCommand.SwitchServer(2)));
        Assert.Equal(
            [
                "/api/artifact/dig uid=7&ad=1&count=10",
                "/api/monthcard/try_out uid=7&type=1",
                "/api/adventure/end uid=7&battle_id=b&another_uid=&cfg_id=1&wave=2&score=3&ai_info=&detail=CgIgAQ%3D%3D&win=True",
                "/api/active/load uid=7&active_type=Daily",
                "/api/shop_refresh uid=7&shop_type=2&ad=False",
            ],
            Requests[..5]);
    }

    [Fact]
    public void A_list_is_asked_for_until_it_has_come_and_then_no_more()
    {
        Game.Scene.AddComponent<UserOwnConditionComponent>();
        // The refused first call leaves the list missing, so the second call asks again and gets
        // the empty success. The third returns Success without a request, which keeps the count at
        // 2.
        Refuse();
        Assert.Equal(ResultCode.Reject, Finish(UserOwnConditionCommand.CheckInitialize()));
        Assert.Equal(ResultCode.Success, Finish(UserOwnConditionCommand.CheckInitialize()));
        Assert.Equal(ResultCode.Success, Finish(UserOwnConditionCommand.CheckInitialize()));
        Assert.Equal(2, Requests.Count);
    }

    [Fact]
    public void The_version_reply_can_move_the_game_server()
    {
        // The server is static state that outlives the test, so the finally block puts it back
        // even after a failed assertion.
        var before = AppConfig.app_config.app_server;
        try
        {
            // With no reply queued, the version message comes empty. It names no server, and the
            // same object must stay in place.
            Finish(LoginCommand.GetVersionInfo());
            Assert.Same(before, AppConfig.app_config.app_server);
            Reply(new MsgVersionInfo { login_url = "http://review:81", server_type = ServerType.Review });
            Finish(LoginCommand.GetVersionInfo());
            Assert.Equal(("http://review:81", true), (AppConfig.app_server_url, _passport.IsReview()));
        }
        finally
        {
            AppConfig.SetAppServer(before);
        }
    }

    /// <summary>
    /// Without eggs no request goes out and the queued refusal stays unused. With 3 all are asked
    /// for; with 25 the count stops at 10. It is the last field of the form, hence
    /// Split('&amp;')[^1].
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(3, "count=3")]
    [InlineData(25, "count=10")]
    public void One_request_opens_up_to_ten_eggs(int owned, string? sent)
    {
        Game.Scene.AddComponent<HatchComponent>().egg_map[1] = owned;
        Refuse();
        Assert.False(Finish(HatchCommand.RequestOpenEgg(1)));
        Assert.Equal(sent, Requests.SingleOrDefault()?.Split('&')[^1]);
    }

    [Fact]
    public void A_sync_reaches_the_account_and_its_last_power_record_counts()
    {
        var money = Game.Scene.AddComponent<MoneyComponent>();
        var power = Game.Scene.AddComponent<PowerComponent>();
        Connect();
        // Power comes twice in one push, around a record of another kind. The result has to be 4,
        // the last value, and neither 5 nor the sum, 9.
        Socket.Push(ProcDefination.UserDataSync, NetUtils.WriteMessages(
            [new MsgUserPower { count = 5 }, new MsgUserMoney { type = MoneyType.Gold, count = 80 }, new MsgUserPower { count = 4 }]));
        Frame();
        Assert.Equal((80, 4), (money.GetCount(MoneyType.Gold), power.Count));
    }

    [Fact]
    public void A_notice_that_wasnt_fetched_is_a_failure_and_one_that_was_is_kept()
    {
        // A text set this way doesn't count as fetched, so the first command still sends a
        // request, and its refusal leaves "old" in place. Once "new" has come, the third command
        // sends nothing, so two requests are recorded.
        _passport.SetNoticeLang(Engine.SystemLanguage.English, "old");
        Refuse();
        Assert.Equal((ResultCode.Reject, "old"), (Finish(PassportCommand.GetNotice()), _passport.notice_text));
        Reply(new MsgNotice { notice_text = "new" });
        Assert.Equal((ResultCode.Success, "new"), (Finish(PassportCommand.GetNotice()), _passport.notice_text));
        Finish(PassportCommand.GetNotice());
        Assert.Equal(["/api/notice_get lang=0", "/api/notice_get lang=0"], Requests);
    }

    [Fact]
    public void The_subscription_flags_are_asked_for_again_after_a_failure()
    {
        var flags = Game.Scene.AddComponent<WXSubColletComponent>();
        Refuse();
        // A refusal comes out as an exception here, while UserOwnConditionCommand returns it as a
        // code. The flag must stay false, or the missing data would pass for loaded.
        Assert.Throws<ResultCodeException>(() => Finish(WXPushCommand.CheckInitialize()));
        Assert.False(flags.initialize);
    }

    [Fact]
    public void Requests_that_no_screen_sends_keep_their_form()
    {
        // The calls are wrapped in functions so that none starts before the loop has queued its
        // refusal. Started while the array is built, they would all get the empty success instead.
        Func<Task>[] requests =
        [
            () => AdventureCommand.AdventureStart(1),
            () => MatchCommand.RequestFakeMatchStart(1),
            () => MonthCardCommond.GetDayAward(MonthCardType.VideoCard),
            () => UserCommand.ChangeName("Ann"),
            () => ShopCommand.Get(ShopType.Daily),
            SpriteBallCommand.UnDressBall,
            () => ShareInviteCommand.TestAddInviteId("8"),
            () => WXPushCommand.RemovwWXSubscribe("t"),
        ];
        foreach (var request in requests)
        {
            Refuse();
            Finish(request());
        }
        Assert.Equal(
            [
                "/api/adventure/start uid=7&adventure_cfg_id=1",
                "/api/match_start/fake uid=7&adventure_cfg_id=1",
                "/api/monthcard/get_data_award uid=7&type=1",
                "/api/user/change/name uid=7&name=Ann",
                "/api/shop_get uid=7&shop_type=1",
                "/api/sprite_ball/undress uid=7",
                "/api/test_add_invite uid=7&invite_uid=8",
                "/api/remove/wx/subscribe uid=7&template_id=t",
            ],
            Requests);
    }
}
