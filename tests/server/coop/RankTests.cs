/*
 * Checks what follows from a battle's result: the reward, the season's list of best battles, the
 * stored details, the cooperation score and the list of chapters. Results are sent as a client
 * would send them, mostly through EndBattle or a posted form, and then read back through the list
 * calls. Several tests move the clock to a season's end or restart the server, because payments
 * and seasons must come through both unchanged.
 */
using Zanpari.Framework;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class RankTests : CoopRules
{
    private static MsgBattleRankInfo List(ScriptedPlayer player) =>
        player.Post<MsgBattleRankInfo>(SERVER_API_RANK_GET, new { room_cfg_id = 1 });

    /// <summary>
    /// Sends no battle key, unlike the test of late results, which names the battle that each
    /// update is for.
    /// </summary>
    private static MsgUserCooperationRankInfo Update(ScriptedPlayer player, int passed_wave, int self_percent) =>
        player.Post<MsgUserCooperationRankInfo>(
            SERVER_API_COOPERATION_RANK_UPDATE, new { adventure_cfg_id = 1, passed_wave, self_percent });

    [Fact]
    public void A_result_is_paid_once_to_each_who_had_a_seat_even_after_a_restart()
    {
        var battle_id = Battle().Ann.Start.room_id;
        var form = new { battle_id, cfg_id = 1, wave = 12, score = 500, win = false };
        // Eve had no seat in this battle. The next two forms fail on an adventure that isn't the
        // battle's and on a wave out of range; none of the three uses up the one payment.
        Assert.Equal(ResultCode.InvalidParam, Eve.Try(SERVER_API_ADVENTURE_END, form));
        Assert.Equal(ResultCode.InvalidParam, Ann.Try(SERVER_API_ADVENTURE_END, form with { cfg_id = 2 }));
        Assert.Equal(ResultCode.InvalidParam, Ann.Try(SERVER_API_ADVENTURE_END, form with { wave = 9999 }));
        // Closing the seat first doesn't cost Ann her reward.
        Ann.Post(SERVER_API_BATTLE_CLOSE);
        Ann.Post(SERVER_API_ADVENTURE_END, form);
        var paid = Assert.Single(Ann.Rewards);

        Server.Restart();
        Ann.Connect();
        Bob.Connect();
        // The repeated form claims wave 50, but the first result stands: the best wave stays 12
        // and nothing more is paid.
        Assert.Equal(12, Ann.Post<MsgAdventure>(SERVER_API_ADVENTURE_END, form with { wave = 50 }).max_wave);
        Assert.Empty(Ann.Rewards);
        Bob.Post(SERVER_API_ADVENTURE_END, form);
        Assert.Equal([paid], Bob.Rewards);
        Assert.Equivalent(new { battle_id, wave = 12, score = 500L, user1 = new { uid = Ann.Uid } }, List(Eve).rank_list.Single());
    }

    /// <summary>A traveller's machine, or one whose zone is set after the game was first played. Its days begin at other hours.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(9)]
    [InlineData(-5)]
    [InlineData(-10)]
    public void Another_time_zone_ends_no_season(int hours_ahead)
    {
        // Gives each value in Seasons something to lose: a best wave and a rank, pass experience,
        // the advanced pass and the day's activity.
        Ann.EndBattle(30);
        Ann.Give(
            new ThingBattlePassExpParam(3000), new ThingBattlePassParam(BattlePassType.AdvancedBattlePass, 1),
            new ThingActiveParam(ActiveType.Daily, 20));
        var before = Seasons();
        Server.Clock.SetZone(hours_ahead);
        Server.Restart();
        Ann.Connect();
        Assert.Equal(before, Seasons());

        // Each ends once, and what is left of it in that zone is no season of its own.
        Server.Skip(seconds: Waves().refresh_time - Server.Now);
        // The clock stands exactly on the end time, so that second already belongs to the next
        // season.
        Assert.Equal((0, 0), (Waves().max_wave, List(Ann).my_rank));
        // The new week may be a day longer or shorter, since its end falls on a day's start in the
        // changed zone. A far shorter one would be a leftover of the old season.
        Assert.InRange(Waves().refresh_time - Server.Now, Clock.Week - Clock.Day, Clock.Week + Clock.Day);
        Server.Skip(seconds: Pass().end_time - Server.Now);
        Assert.Equal(0, Pass().level);
        Assert.InRange(Pass().end_time - Server.Now, 27 * Clock.Day, 29 * Clock.Day);
        // Two seasons have ended, the week's and the pass's, and two mails are there.
        Assert.Equal(2, Ann.Post<MsgUserMailResultNew>(SERVER_API_MAIL_LOAD).mail_result!.mail_list.Count);

        MsgAdventure Waves() => Ann.Post<MsgAdventureList>(SERVER_API_ADVENTURE_GET).list[0];
        MsgBattlePass Pass() => Ann.Post<MsgBattlePass>(SERVER_API_BATTLEPASS_GET);
        (int, int, int, int, long) Seasons() => (
            Pass().level, Pass().advanced_unlock, Waves().max_wave, List(Ann).my_rank,
            Ann.Count(new ThingActiveParam(ActiveType.Daily, 0)));
    }

    [Fact]
    public void The_list_holds_each_players_best_battle_of_the_season()
    {
        Ann.EndBattle(10, partner: Bob);
        var together = Ann.EndBattle(20, 5, Bob);
        // The next battle has the same wave and score, so only the time can put it behind this
        // one.
        Server.Skip(seconds: 1);
        var later = Eve.EndBattle(20, 5);
        var best = Ann.EndBattle(20, 6);
        Eve.EndBattle(90, adventure_cfg_id: 2);

        var list = List(Bob);
        // Wave 20 with score 6 comes before the two with score 5, and of those the earlier leads.
        // Ann's battle with Bob stays beside her better one because it is Bob's best. Wave 10 is
        // nobody's best, and wave 90 belongs to another adventure.
        Assert.Equal([best, together, later], list.rank_list.Select(record => record.battle_id));
        Assert.Equivalent(new { uid = "ai", info = new { name = "Robot" } }, list.rank_list[0].user2);
        // A player's own record is turned to his side: Bob comes first in it, though Ann sent the
        // result.
        Assert.Equal((2, Bob.Uid, Ann.Uid), (list.my_rank, list.my_rank_record!.user1!.uid, list.my_rank_record.user2!.uid));
        Assert.Equal(0, List(Me).my_rank);

        // Ann had dropped out, and Bob fought on.
        Bob.Post(SERVER_API_ADVENTURE_END, new { battle_id = together, cfg_id = 1, wave = 30, score = 9, win = false });
        // Bob's wave 30 raises the shared battle above Ann's 20 with score 6. It is now the best
        // of both, so her battle with the computer drops out.
        Assert.Equal([together, later], List(Bob).rank_list.Select(record => record.battle_id));
        Server.Skip(seconds: list.rank_list[0].valid_time - Server.Now);
        Assert.Empty(List(Bob).rank_list);
    }

    [Fact]
    public void A_participant_who_sent_no_detail_gets_his_partners_turned_round()
    {
        var report = new MsgBattleRecordDetailList
        {
            list = [new() { uid = Ann.Uid, hero = [new() { cell_y = 1 }] }, new() { uid = Bob.Uid, hero = [new() { cell_y = 5 }] }],
        };
        var detail = Convert.ToBase64String(Wire.Encode(report));
        var battle_id = Ann.EndBattle(10, partner: Bob, detail: detail);
        Assert.Equal(detail, Eve.Post<string>(SERVER_API_RANK_GET_DETAIL, new { battle_id }));
        var own = Convert.FromBase64String(Bob.Post<string>(SERVER_API_RANK_GET_DETAIL_SELF, new { room_cfg_id = 1 }));
        // Bob now stands first and the rows are mirrored as 8 minus cell_y: his 5 becomes 3, and
        // Ann's 1 becomes 7.
        Assert.Equal(
            [(Bob.Uid, 3), (Ann.Uid, 7)],
            ProtobufHelper.FromBytes<MsgBattleRecordDetailList>(own).list.Select(side => (side.uid, side.hero[0].cell_y)));

        // The last one is cut after eight characters, which is still whole Base64 but no whole
        // report. A damaged detail doesn't stop the battle from being recorded; it only reads back
        // empty.
        foreach (var damaged in new[] { "not Base64", "/////w==", detail[..8] })
            Assert.Equal("", Bob.Post<string>(SERVER_API_RANK_GET_DETAIL, new { battle_id = Eve.EndBattle(1, detail: damaged) }));
    }

    [Fact]
    public void A_result_that_comes_after_that_of_a_later_battle_moves_the_score_too_and_once()
    {
        var first = Ann.RecordBattle();
        var second = Ann.RecordBattle();
        var change = CooperationRankConfigCategory.Instance.Get(CooperationRank.Bronze)!.score_change_wave_80[^1];
        // Each battle moves the score once, in whatever order the results come: the second gives
        // one change, the first makes it two, and repeating either leaves it at two.
        foreach (var (battle_key, score) in new[] { (second, change), (first, 2 * change), (first, 2 * change), (second, 2 * change) })
        {
            var form = new { adventure_cfg_id = 1, passed_wave = 100, self_percent = 10_000, battle_key };
            Assert.Equal(score, Ann.Post<MsgUserCooperationRankInfo>(SERVER_API_COOPERATION_RANK_UPDATE, form).score);
        }
    }

    [Fact]
    public void The_score_moves_once_a_battle_by_wave_and_share_and_a_rank_pays_once()
    {
        var ranks = CooperationRankConfigCategory.Instance;
        var bronze = ranks.Get(CooperationRank.Bronze)!;
        var gold = ranks.Get(CooperationRank.Gold)!;
        var claim = new { rank = CooperationRank.Gold };
        // No battle has been recorded for Ann yet, so there is nothing that an update could count
        // for.
        Assert.Equal(ResultCode.InvalidParam,
            Ann.Try(SERVER_API_COOPERATION_RANK_UPDATE, new { adventure_cfg_id = 1, passed_wave = 9, self_percent = 0 }));
        Ann.RecordBattle();
        // Wave 100 with a share of 10,000 takes the last column of the wave 80 row; sending it
        // again must not add it twice.
        Assert.Equal(bronze.score_change_wave_80[^1], Update(Ann, 100, 10_000).score);
        Assert.Equal(bronze.score_change_wave_80[^1], Update(Ann, 100, 10_000).score);
        Assert.Equal(ResultCode.Reject, Ann.Try(SERVER_API_COOPERATION_RANK_GET_REWARD, claim));

        // Puts Ann exactly on gold's lower bound, so the next loss is read from gold's row and
        // takes her below it.
        Ann.Edit(player => player.Get<CooperationScore>().score = player.Get<CooperationScore>().highest_score = gold.min_score);
        Ann.RecordBattle();
        var fallen = Update(Ann, 9, 2499);
        Assert.Equal((gold.min_score + gold.score_change_wave_0[0], gold.min_score), (fallen.score, fallen.highest_score));
        Assert.True(fallen.score < gold.min_score);
        // The claim goes by the highest score, not the present one, so a player who has fallen
        // back still gets the reward, once.
        Assert.Equal("3", Ann.Post<MsgUserCooperationRankInfo>(SERVER_API_COOPERATION_RANK_GET_REWARD, claim).rank_reward_str);
        Assert.Equal([(ReasonId.COOPERATION_RANK, ThingText.Join(gold.reach_reward))], Ann.Rewards);
        Assert.Equal(ResultCode.Reject, Ann.Try(SERVER_API_COOPERATION_RANK_GET_REWARD, claim));
    }

    [Fact]
    public void The_chapters_list_goes_by_chapter_then_wave_then_score()
    {
        var first = ChapterProgress.First;
        (ScriptedPlayer Player, int Chapter, int Wave, int Score)[] results =
            [(Ann, first, 3, 900), (Bob, first + 1, 2, 1), (Eve, first + 1, 2, 5), (Eve, first, 3, 999), (Ann, first, 3, 950)];
        foreach (var (player, id, passed_wave, score) in results)
            player.Post(SERVER_API_STANDALONE_SETTLEMENT, new { id, passed_wave, success = false, score });
        var list = Ann.Post<MsgStandaloneRankInfo>(SERVER_API_STANDALONE_RANK);
        Assert.Equal([(Eve.Uid, 5), (Bob.Uid, 1), (Ann.Uid, 950)], list.rank_list.Select(record => (record.user!.uid, record.score)));
        Assert.Equal(3, list.my_rank);
    }
}
