using Xunit;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

/// <summary>What the request wrappers send, and where their replies go.</summary>
public sealed class RequestTests : ScriptedNetwork
{
    private readonly PassportComponent _passport = Game.Scene.AddComponent<PassportComponent>();

    public RequestTests() => _passport.uid = "7";

    [Fact]
    public void Flags_and_kinds_go_out_in_the_form_that_each_endpoint_takes()
    {
        Finish(ArtifactCommand.Dig(true, 10));
        Finish(MonthCardCommond.TryOut(MonthCardType.VideoCard));
        Finish(AdventureCommand.AdventureEnd("b", null, 1, 2, 3, null, new() { list = [new() { percent = 1 }] }, true));
        Refuse();
        Assert.False(Finish(ActiveCommand.Load(ActiveType.Daily)));
        Refuse();
        Assert.Equal(ResultCode.Reject, Finish(ShopCommand.Refresh(ShopType.Coin, false)));
        Refuse();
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
        Refuse();
        Assert.Equal(ResultCode.Reject, Finish(UserOwnConditionCommand.CheckInitialize()));
        Assert.Equal(ResultCode.Success, Finish(UserOwnConditionCommand.CheckInitialize()));
        Assert.Equal(ResultCode.Success, Finish(UserOwnConditionCommand.CheckInitialize()));
        Assert.Equal(2, Requests.Count);
    }

    [Fact]
    public void The_version_reply_can_move_the_game_server()
    {
        var before = AppConfig.app_config.app_server;
        try
        {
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
        var (money, power) = (Game.Scene.AddComponent<MoneyComponent>(), Game.Scene.AddComponent<PowerComponent>());
        Connect();
        Socket.Push(ProcDefination.UserDataSync, NetUtils.WriteMessages(
            [new MsgUserPower { count = 5 }, new MsgUserMoney { type = MoneyType.Gold, count = 80 }, new MsgUserPower { count = 4 }]));
        Frame();
        Assert.Equal((80, 4), (money.GetCount(MoneyType.Gold), power.Count));
    }
}
