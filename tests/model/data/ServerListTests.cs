/*
 * Feeds PassportComponent a sign-in result with six servers and checks the login server, the
 * groups and the sorting. The opening times are tiny Unix times, long past, or int.MaxValue, which
 * is still to come, so the real clock can be used. The second test adds characters and a last
 * server to the same list.
 */
using Xunit;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

/// <summary>Which server a passport logs into, and in which order it sees the others.</summary>
public sealed class ServerListTests : World
{
    /// <summary>
    /// Field initialisers run before the constructor of the base class, so Game.Scene must already
    /// be usable at this point.
    /// </summary>
    private readonly PassportComponent _passport = Game.Scene.AddComponent<PassportComponent>();

    private readonly MsgPassportSignInResult _list = new()
    {
        passport = new MsgPassport(),
        entry_list =
        [
            Entry(1, group: 3, ServerState.Hot, opened: 100),
            Entry(2, group: 1, ServerState.New, opened: 50),
            Entry(3, group: 3, ServerState.New, opened: 80),
            Entry(4, group: 3, ServerState.New, opened: 200, new_until: 300),
            Entry(5, group: 5, ServerState.New, opened: int.MaxValue),
            Entry(6, group: 6, ServerState.Stop, opened: 400),
        ],
    };

    // The offset to the server's clock is static, and an earlier test may have left any.
    public ServerListTests() => TimeUtil.Update((int)TimeInfo.Clock.GetUtcNow().ToUnixTimeSeconds(), 0);

    [Fact]
    public void A_new_passport_goes_to_the_newest_server_that_is_open_and_still_new()
    {
        _passport.SetSignInResult(_list);
        // Server 3 wins: 4 opened later but its new time ran out at 300, 5 is not open yet, and 2
        // opened earlier. Without a character the uid is empty.
        Assert.Equal((3, "S3", ""), (_passport.login_entry_id, _passport.GetServerName(), _passport.uid));
        Assert.Equal([0, 1, 3], _list.GetGroupList());
        // Within a group the latest opening comes first: 200, 100, 80.
        Assert.Equal([4, 1, 3], _list.GetServerList(3)!.Select(entry => entry.entry_id));
        Assert.Null(_list.GetServerList(MsgPassportSignInResultExt.OwnGroup));
    }

    [Fact]
    public void A_known_passport_goes_where_it_was_and_sees_its_characters_first()
    {
        _list.passport!.last_entry_id = 2;
        _list.visitied_entiry_list =
        [
            new() { entry_id = 1, uid = "a", last_login_time = 10, last_offline_time = 20 },
            new() { entry_id = 2, uid = "b", last_login_time = 5 },
            new() { entry_id = 3, uid = "c", last_login_time = 30, last_offline_time = 15 },
        ];
        _list.InitData();
        _passport.SetSignInResult(_list);
        var recommended = new List<int>();
        _passport.GetRecommendServers(recommended);

        Assert.Equal(("b", "S4", 104), (_passport.uid, _list.GetEntryName(4), _list.GetEntryServerId(4)));
        // The last used server leads although its login time is the oldest. Then 3 with login 30
        // comes before 1 with login 10, even though 1 went offline later.
        Assert.Equal([2, 3, 1], _list.GetServerList(MsgPassportSignInResultExt.OwnGroup)!.Select(entry => entry.entry_id));
        // Servers with a character move ahead of 4, which led the plain list.
        Assert.Equal([3, 1, 4], _passport.GetSortServersByGroupId(3).Select(entry => entry.entry_id));
        // Groups stand in the order of their first entry, and those of the unopened and the
        // stopped server are included here.
        Assert.Equal([3, 1, 5, 6], _passport.GetAllServerGroup());
        // Only the stopped server is missing.
        Assert.Equal([1, 2, 3, 4, 5], recommended);
    }

    /// <summary>
    /// Both ends are exclusive: a ban that starts or ends at this very second does not hold.
    /// </summary>
    [Theory]
    [InlineData(-9, 9, true)]
    [InlineData(0, 9, false)]
    [InlineData(-9, 0, false)]
    public void A_ban_holds_only_between_its_ends(int start, int end, bool holds) =>
        Assert.Equal(holds, new MsgPassportStop { start_time = TimeUtil.Now() + start, end_time = TimeUtil.Now() + end }.IfStop());

    /// <summary>
    /// The id, the server id and the name differ, so that mixing them up would show.
    /// </summary>
    private static MsgEntry Entry(int id, int group, ServerState state, int opened, int new_until = int.MaxValue) => new()
    {
        entry_id = id,
        server_id = 100 + id,
        entry_name = $"S{id}",
        group_id = group,
        server_state = (int)state,
        open_time = opened,
        show_new_time = new_until,
    };
}
