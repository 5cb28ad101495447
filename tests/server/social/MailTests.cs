/*
 * Checks the mailbox: claiming, deleting and expiry, and the mails the server writes itself when a
 * season, a pass or a pay sum ends or an invitation succeeds. Send puts a mail straight into the
 * player's mailbox and returns its id, and Mails loads the list as a client would. Several tests
 * move the clock to an exact second or sign in again, as that is when the server settles what is
 * due.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class MailTests : SocialRules
{
    [Fact]
    public void A_reward_is_paid_once_and_only_to_its_owner()
    {
        var form = new { mail_id = Send(Gold(7)) };
        var gold = Me.Count(MoneyType.Gold);
        foreach (var path in new[] { SERVER_API_MAIL_READ, SERVER_API_MAIL_RECEIVE_REWARD, SERVER_API_MAIL_DELETE })
            Assert.Equal(ResultCode.Reject, Ann.Try(path, form));
        // The owner cannot delete the mail either while its reward is unclaimed; the same call
        // succeeds after the claim.
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_MAIL_DELETE, form));

        // Claiming also marks the mail as read. Equivalent compares just the members named here,
        // so other fields of the mail do not matter.
        Assert.Equivalent(new { readed = true, reward_received = true, reward = ThingText.Write(Gold(7)) },
            Me.Post<MsgUserMail>(SERVER_API_MAIL_RECEIVE_REWARD, form));
        Server.Restart();
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_MAIL_RECEIVE_REWARD, form));
        Assert.Equal(gold + 7, Me.Count(MoneyType.Gold));
        Assert.True(Me.Post<bool>(SERVER_API_MAIL_DELETE, form));
        Assert.Empty(Mails(Me));
    }

    [Fact]
    public void Deleting_all_spares_what_is_unread_or_unclaimed()
    {
        var letter = Send();
        var first = Send(Gold(1));
        var second = Send(Gold(2));
        Assert.Equal(3, ForAll(MailOperate.Delete).mail_list.Count);
        ForAll(MailOperate.Read);
        Assert.Equal([first, second], ForAll(MailOperate.Delete).mail_list.Select(mail => mail.mail_id));
        // A new mail must not take over the id of the deleted one. It is never read in this test,
        // yet the last deletion removes it, so claiming all rewards must also mark mails without a
        // reward as read.
        Assert.NotEqual(letter, Send());
        // The rewards of both mails come back merged into one entry: 1 + 2 = 3.
        Assert.Equal([ThingText.Write(Gold(3))], ForAll(MailOperate.ReceiveReward).thing_list!.thing_param_list);
        Assert.Empty(ForAll(MailOperate.ReceiveReward).thing_list!.thing_param_list);
        Assert.Empty(ForAll(MailOperate.Delete).mail_list);

        MsgUserMailResult ForAll(MailOperate operate) => Me.Post<MsgUserMailResult>(SERVER_API_MAIL_BATCH_OPERATE, new { operate });
    }

    [Fact]
    public void A_mail_expires_thirty_days_after_the_midnight_before_it_and_leaves_its_reward()
    {
        var (mail_id, gold) = (Send(Gold(1)), Me.Count(MoneyType.Gold));
        // Midnight lies before now, so the difference is negative. For a mail sent at 10:00 this
        // skips 30 days less 10 hours and one second, to 23:59:59 on the 29th day after it. One
        // second later the mail is gone.
        Server.Skip(days: 30, seconds: Me.Read(player => player.Clock.Midnight - player.Now) - 1);
        Assert.Single(Mails(Me));
        Server.Skip(seconds: 1);
        Assert.Empty(Mails(Me));
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_MAIL_RECEIVE_REWARD, new { mail_id }));
        // The expired mail cannot be claimed, but its gold has been added by the time the day is
        // reported. The second pass makes sure that the next day does not add it again.
        for (var day = 0; day < 2; day++, Server.Skip(days: 1))
        {
            Me.Post(SERVER_API_MISSION_CHECK_LOGIN);
            Assert.Equal(gold + 1, Me.Count(MoneyType.Gold));
        }
    }

    [Fact]
    public void Season_awards_that_were_left_behind_wait_in_the_mail()
    {
        var season_end = Me.Post<MsgAdventureList>(SERVER_API_ADVENTURE_GET).list[0].refresh_time;
        // Writes the record directly, without claiming anything, so that the whole award of wave
        // 10 is still owed when the clock stands at the season's end.
        Me.Edit(player => player.Get<AdventureProgress>().records[1].waves.max_wave = 10);
        Server.Skip(seconds: season_end - Server.Now);
        var mail = Assert.Single(Mails(Server.SignIn("me")));
        var award = AdventureAwardConfigCategory.Instance.Get(1, 10)!.season_award!;
        Assert.Equal(("#ADVENTURE_MAIL_TITLE", ThingText.Write(award)), (mail.title, mail.reward));
    }

    [Fact]
    public void What_was_paid_for_and_not_claimed_is_mailed_once_when_its_period_ends()
    {
        var level = BattlePassLevelConfigCategory.Instance.Get(1)!;
        var steps = PaySumConfigCategory.Instance.GetAll().Values;
        Me.Give(new ThingBattlePassExpParam(level.level_up_exp), new ThingBattlePassParam(BattlePassType.LuxuryBattlePass, 1));
        Me.Edit(player => PaySum.Add(player, PaySumConfigCategory.Instance.round_sum_base + steps.First().need_count));
        Me.Post(SERVER_API_PAY_SUM_GET_REWARD, new { steps.First().id, is_extra = false });
        Assert.Empty(Mails(Me));

        Server.Skip(days: 60);
        // The whole sum has been paid once and its first step twice, of which one is claimed. The day counts for both kinds of days.
        var first_days = steps.Where(row => row is { type: not PaySumType.PaySum, need_count: 1 }).ToList();
        // Each step of the sum is owed once: the first one was claimed for the closed round but is
        // due again from the carried sum. The steps for one day of paying add both their reward
        // and their extra reward.
        var paid = steps.Where(row => row.type == PaySumType.PaySum).Concat(first_days).SelectMany(row => row.rewards)
            .Concat(first_days.Select(row => row.extra_rewards!));
        Assert.Equal(
            [
                ("#server/pass_over_title", Sorted([level.normal_reward!, level.luxury_reward!])),
                ("#server/pay_sum_over_title", Sorted(paid)),
            ],
            Mails(Server.SignIn("me")).Select(mail => (mail.title, Sorted(ThingParamUtil.ParseFromListString(mail.reward)))));
        // Another day and another sign-in must not send the two mails again.
        Server.Skip(days: 1);
        Assert.Equal(2, Mails(Server.SignIn("me")).Count);

        // Merging and sorting make the comparison independent of the order of the things and of
        // how their amounts were split.
        static string Sorted(IEnumerable<ThingParam> things) =>
            string.Join('+', ThingParamUtil.Merge(things, force_merge_artifact: false).Select(ThingText.Write).Order());
    }

    [Fact]
    public void An_invitation_counts_only_for_a_new_account_and_each_reward_is_paid_once()
    {
        Server.SignIn("stray", invite_uid: "nobody");
        // Reading the property signs Ann in, so her account exists before the invitation and does
        // not count. Neither does the unknown inviter, as invite_num is 1 after the one real
        // invitation below.
        _ = Ann;
        Assert.Empty(Mails(Server.SignIn("ann", invite_uid: Me.Uid)));
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_GET_SHARE_INVITE_REWARD, new { id = 1 }));

        Assert.True(Assert.Single(Mails(Server.SignIn("new", invite_uid: Me.Uid))).reward_have);
        Assert.Contains(ProcDefination.SHARE_INVITE, Me.Link.Codes);
        Assert.Equivalent(new { invite_num = 1, reward_ids = "1" },
            Me.Post<MsgUserShareInvite>(SERVER_API_GET_SHARE_INVITE_REWARD, new { id = 1 }));
        Assert.Equal(ReasonId.SHARE_INVITE, Assert.Single(Me.Rewards).Reason);
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_GET_SHARE_INVITE_REWARD, new { id = 1 }));

        var turn = Me.Post<MsgUserShareInvite>(SERVER_API_GET_SHARE_INVITE_DAY_REWARD).refresh_time;
        // One second before the turn the daily reward is still refused. At the turn it is granted,
        // and the next one is due exactly a day after it.
        Server.Skip(seconds: turn - Server.Now - 1);
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_GET_SHARE_INVITE_DAY_REWARD));
        Server.Skip(seconds: 1);
        Assert.Equal(turn + Clock.Day, Me.Post<MsgUserShareInvite>(SERVER_API_GET_SHARE_INVITE_DAY_REWARD).refresh_time);
    }

    private static List<MsgUserMail> Mails(ScriptedPlayer player) =>
        player.Post<MsgUserMailResultNew>(SERVER_API_MAIL_LOAD).mail_result!.mail_list;

    private string Send(params ThingParam[] reward)
    {
        Me.Edit(player => Mailbox.Send(player, "Hello", "For you", reward));
        // Relies on the newest mail being last in the list.
        return Mails(Me)[^1].mail_id;
    }
}
