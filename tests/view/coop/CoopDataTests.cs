/*
 * Checks what the client's rank, ladder, adventure and name components hold after answers from the
 * server. Time is moved with Server.Skip, requests are counted with Sent, and a second SignIn
 * plays the part of a restart, after which the component instance has to be fetched again. One
 * test puts its own handler into Network.Answers, where the path of a request chooses who answers
 * it.
 */
using Xunit;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>What the client keeps of invitations and ranks.</summary>
public sealed class CoopDataTests : RealGame
{
    [Fact]
    public void A_rank_list_is_kept_for_a_minute_puts_the_player_first_and_ends_with_its_season()
    {
        Server.SignInPartner().EndBattle(12, partner: Me);
        SignIn();
        var list = Finish(RankComponent.Instance.Get(1))!;
        Assert.Equal(Me.Uid, list.rank_list.Single().user1!.uid);
        var season_end = list.rank_list[0].valid_time;

        Server.Skip(seconds: 58);
        Finish(RankComponent.Instance.Get(1));
        Assert.Single(Sent(SERVER_API_RANK_GET));
        Server.Skip(seconds: season_end - Server.Now - 10);
        Assert.Equal(1, Finish(RankComponent.Instance.Get(1))!.my_rank);
        // Ten seconds before the season's end plus 20 is ten past it. The list fetched last is
        // then still younger than a minute, so the empty answer must come without a third request.
        Server.Skip(seconds: 20);
        Assert.Equivalent(new MsgBattleRankInfo(), Finish(RankComponent.Instance.Get(1)), strict: true);
        Assert.Equal(2, Sent(SERVER_API_RANK_GET).Count);
    }

    [Fact]
    public void The_score_and_a_claimed_rank_are_there_after_a_restart()
    {
        SignIn();
        var ladder = CooperationRankComponent.Instance;
        while (ladder.rank < CooperationRank.Silver)
        {
            // A battle that brought no score would keep the loop from ending, so the assertion
            // below stops it.
            var before = ladder.score;
            Finish(ladder.CooperationRankUpdate(Me.RecordBattle(), 1, 40, 5000));
            Assert.True(ladder.score > before);
        }
        Finish(ladder.CooperationRankGetReward(CooperationRank.Silver));

        SignIn();
        ladder = CooperationRankComponent.Instance;
        Assert.Equal(CooperationRank.Silver, ladder.highest_rank);
        Assert.Equal([CooperationRank.Silver], Enum.GetValues<CooperationRank>().Where(ladder.IsGetCooperationRankReward));
    }

    [Fact]
    public void A_result_whose_answer_is_lost_is_sent_again_and_paid_once()
    {
        SignIn();
        var battle = Me.RecordBattle();
        var coins = Me.Count(MoneyType.Coin);
        var paid = 0L;
        Network.Answers[SERVER_API_ADVENTURE_END] = form =>
        {
            // The server books the battle before the reply is thrown away, and paid notes the
            // coins at that moment. With the handler cleared, the repeated request reaches the
            // server too and must leave that sum alone.
            Server.Game.Answer(SERVER_API_ADVENTURE_END, form);
            paid = Me.Count(MoneyType.Coin);
            Network.Answers.Clear();
            throw new HttpRequestException("Connection reset");
        };
        Assert.True(Finish(AdventureComponent.Instance.AdventureEnd(battle, "ai_1", 1, 12, 0, "", new(), win: false)));
        Assert.True(paid > coins);
        Assert.Equal((paid, 12), (Me.Count(MoneyType.Coin), AdventureComponent.Instance.Get(1)!.max_wave));
    }

    [BothLanguages]
    public void The_computers_partners_are_named_in_the_players_language()
    {
        SignIn();
        // Names are drawn at random, so one draw would prove little.
        for (var i = 0; i < 200; i++)
            Assert.Matches(Say(@"^\p{IsCJKUnifiedIdeographs}+$", "^[A-Za-z]+$"), LangNameComponent.Instance.GetRandomName());
    }
}
