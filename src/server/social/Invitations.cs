/*
 * Counts the players someone has brought in and pays rewards for reaching set numbers, plus one a
 * day for sharing. OnLogin raises the inviter's count and mails the invited player a welcome; the
 * claims check that state, record the claim and then grant. Each claim answers with a fresh Info,
 * the same data that goes out at login.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

[Section("invitations")]
public sealed class InvitationState
{
    public int invited;
    public List<int> claimed_steps = [];

    /// <summary>The daily reward has been taken for the time before this.</summary>
    public int shared_until;
}

/// <summary>The rewards for sharing the game, and for bringing new players into it.</summary>
public sealed class Invitations : Area
{
    public override void OnLogin(Player player, string inviter)
    {
        // An empty inviter, the player's own uid and an unknown uid are ignored without an error,
        // so the login goes on.
        if (inviter == "" || inviter == player.Uid || player.Call.Find(inviter) is not { } host) return;
        // The count belongs to the inviter's state, not to that of the player logging in.
        host.Get<InvitationState>().invited++;
        host.Push(ProcDefination.SHARE_INVITE);
        var welcome = ShareInviteCommonConfigCategory.Single;
        Mailbox.Send(player, $"#{welcome.mail_title}", $"#{welcome.mail_conttent}", welcome.mail_reward);
    }

    public override void FillLogin(Player player, MsgUserGetResult reply) => reply.share_invite_info = Info(player);

    [Endpoint(SERVER_API_GET_SHARE_INVITE_INFO)]
    public static MsgUserShareInvite Info(Player player)
    {
        var state = player.Get<InvitationState>();
        return new MsgUserShareInvite
        {
            invite_num = state.invited,
            reward_ids = string.Join('|', state.claimed_steps),
            is_day_reward = player.Now < state.shared_until,
            refresh_time = player.Clock.Tomorrow,
        };
    }

    [Endpoint(SERVER_API_GET_SHARE_INVITE_REWARD)]
    public static MsgUserShareInvite ClaimStep(Player player, int id)
    {
        var step = ShareInviteConfigCategory.Instance.Get(id) ?? throw Refuse.Invalid();
        var state = player.Get<InvitationState>();
        if (state.claimed_steps.Contains(id)) throw Refuse.Claimed();
        // The count is compared but not used up: with 5 invited, steps for 1, 3 and 5 can all be
        // claimed, each once.
        if (state.invited < step.condition) throw Refuse.NotDue();
        state.claimed_steps.Add(id);
        player.Grant(ReasonId.SHARE_INVITE, step.reward);
        return Info(player);
    }

    [Endpoint(SERVER_API_GET_SHARE_INVITE_DAY_REWARD)]
    public static MsgUserShareInvite ClaimDay(Player player)
    {
        if (Info(player).is_day_reward) throw Refuse.Claimed();
        // The start of the next day ends the claim, so the reward comes back then, not 24 hours
        // later.
        player.Get<InvitationState>().shared_until = player.Clock.Tomorrow;
        player.Grant(ReasonId.SHARE_INVITE_DAY, ShareInviteCommonConfigCategory.Single.day_reward);
        return Info(player);
    }

    /// <summary>An invitation counts only when it brings a new account.</summary>
    [Endpoint(SERVER_API_TEST_ADD_INVITE)]
    public static void AddByHand(Player player) => throw Refuse.Because();
}
