/*
 * Checks the queue that pairs single players for a battle or gives them the computer as partner.
 * Players enter with Match, Server.Play lets the queue work, and the outcome is read from the
 * pushed match results and from the player list of the seat that follows.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class MatchTests : CoopRules
{
    private static List<MsgMatchRoom> Results(ScriptedPlayer player) => player.Link.Pushed<MsgMatchRoom>(ProcDefination.BattleMatchResult);
    /// <summary>
    /// Takes the player's seat to read the list, so it needs a battle that has already been made
    /// for him.
    /// </summary>
    private static IEnumerable<string> Sides(ScriptedPlayer player) => player.TakeSeat().Start.player_list.Select(side => side.uid);

    [Fact]
    public void The_two_oldest_are_paired_after_a_second_and_the_third_gets_the_computer()
    {
        var tickets = Ann.Count(Tickets());
        // Ann asks twice and must neither be paired with herself nor fill two places.
        foreach (var player in new[] { Ann, Ann, Bob, Eve }) Assert.Equal("", player.Match("1"));
        Server.Play(0.9);
        Assert.Empty(Results(Ann));
        Server.Play(4);
        Assert.Equal(Results(Ann).Single().battle_id, Results(Bob).Single().battle_id);
        Assert.Empty(Results(Eve));
        // 0.9, 4 and 0.3 make 5.2 seconds: Eve is still waiting at 4.9 and has the computer by
        // now.
        Server.Play(0.3);
        Assert.True(Results(Eve).Single().success);
        Assert.Equal([Ann.Uid, Bob.Uid], Sides(Bob));
        Assert.Equal([Eve.Uid, "ai"], Sides(Eve));

        // The match button leads back to an open seat, for nothing.
        Assert.Equal(Ann.SeatAddress(), Ann.Match("1"));
        Assert.Equal(tickets - 1, Ann.Count(Tickets()));
    }

    /// <summary>
    /// Each case changes one condition alone. Six seconds outlast the wait for a partner, so Ann
    /// ends up with the computer.
    /// </summary>
    [Theory, InlineData("2", 1, false), InlineData("1", 2, false), InlineData("1", 1, true)]
    public void Another_version_another_adventure_or_a_blocked_player_is_no_match(string version, int adventure, bool blocked)
    {
        if (blocked) Block(Bob, Ann);
        Ann.Match("1");
        Bob.Match(version, adventure);
        Server.Play(6);
        Assert.Equal([Ann.Uid, "ai"], Sides(Ann));
    }

    [Theory, InlineData("cancels"), InlineData("loses his link"), InlineData("spends his tickets")]
    public void The_other_waits_on_when_one(string does)
    {
        Ann.Match("1");
        Bob.Match("1");
        // All three happen before any time passes, so Ann is still in the queue as the older of
        // the two.
        if (does == "cancels") Ann.Post(SERVER_API_MATCH_CANCEL);
        else if (does == "loses his link") Ann.Link.Drop();
        else Ann.Set(Tickets(0));
        Server.Play(6);
        // Only missing tickets are reported to Ann as a failed match; after cancelling or losing
        // the link she gets no result.
        Assert.Equal(does == "spends his tickets" ? [false] : [], Results(Ann).Select(result => result.success));
        Assert.Equal("", Ann.SeatAddress());
        Assert.Equal([Bob.Uid, "ai"], Sides(Bob));
    }

    [Fact]
    public void The_queue_takes_nobody_without_the_adventure_or_a_ticket()
    {
        var form = new { adventure_cfg_id = 1, client_version = "1" };
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_MATCH_START, form));
        Ann.Set(Tickets(0));
        Assert.Equal(ResultCode.TicketNotEnough, Ann.Try(SERVER_API_MATCH_START, form));
    }
}
