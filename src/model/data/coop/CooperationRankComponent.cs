/*
 * Holds the player's co-op scores, the ranks worked out from them and the set of claimed rank
 * rewards. Pulling, reporting a battle and claiming a reward all ask for the same kind of message
 * and pass it to Receive, which stores it, runs the callback if there is one and publishes the
 * refresh event. One pull is part of the login loads, and StartTimer, called when the component
 * awakes, hands DayWatch another to run.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>The player's place on the ladder that co-op battles move him along.</summary>
[SceneComponent(71)]
public sealed class CooperationRankComponent : SceneComponent<CooperationRankComponent>, IAccountData
{
    public int score, highest_score;
    public CooperationRank rank;

    /// <summary>The rewards go by this one.</summary>
    public CooperationRank highest_rank;

    /// <summary>The ranks whose reward has been claimed.</summary>
    public readonly HashSet<int> rank_reward_set = [];

    public void Forget()
    {
        score = 0;
        highest_score = 0;
        rank = CooperationRank.None;
        highest_rank = CooperationRank.None;
        rank_reward_set.Clear();
    }
}

public static class CooperationRankComponentSystem
{
    /// <summary>
    /// The set holds plain numbers, parsed from the server's text, hence the cast.
    /// </summary>
    public static bool IsGetCooperationRankReward(this CooperationRankComponent self, CooperationRank rank) =>
        self.rank_reward_set.Contains((int)rank);

    public static Task PullInfo(this CooperationRankComponent self, Action? callback = null) =>
        self.Receive(Post<MsgUserCooperationRankInfo>(SERVER_API_COOPERATION_RANK_PULL), callback);

    /// <summary>Reports a finished battle.</summary>
    /// <param name="self_percent">The player's share in it, in ten-thousandths.</param>
    public static async Task CooperationRankUpdate(
        this CooperationRankComponent self, string battle_id, int adventure_cfg_id, int passed_wave, int self_percent)
    {
        using var form = ParamUtils.PackHttpParams().With(
            ("adventure_cfg_id", adventure_cfg_id), ("passed_wave", passed_wave), ("self_percent", self_percent),
            ("battle_key", battle_id));
        // Awaited rather than returned, because the form is disposed when this method ends and the
        // request may still need it.
        await self.Receive(PostResult<MsgUserCooperationRankInfo>(SERVER_API_COOPERATION_RANK_UPDATE, form));
    }

    public static Task CooperationRankGetReward(this CooperationRankComponent self, CooperationRank rank) =>
        self.Receive(Post<MsgUserCooperationRankInfo>(SERVER_API_COOPERATION_RANK_GET_REWARD, ("rank", rank)));

    internal static void StartTimer(this CooperationRankComponent self) =>
        DayWatch.Start(self, TimeUtil.GetTimeOfToday, () => self.PullInfo().ForgetLog());

    private static Task Receive(
        this CooperationRankComponent self, Task<HttpResponse<MsgUserCooperationRankInfo>> request, Action? callback = null) =>
        request.Then(reply =>
        {
            // Stored first, so that the callback and the event's listeners read the new values.
            // Without a message the old ones stay, yet both still run.
            self._UnpackCooperationRankInfo(reply);
            callback?.Invoke();
            EventSystem.Instance.PublishSync(new CooperationRankRefreshEvent());
        });

    private static void _UnpackCooperationRankInfo(this CooperationRankComponent self, MsgUserCooperationRankInfo? msg)
    {
        if (msg == null) return;
        var ranks = CooperationRankConfigCategory.Instance;
        self.score = msg.score;
        // Both ranks are looked up from the message's scores, so a score must not be changed
        // without setting its rank again.
        self.rank = ranks.GetRankFromScore(msg.score);
        self.highest_score = msg.highest_score;
        self.highest_rank = ranks.GetRankFromScore(msg.highest_score);
        // The message replaces the claimed ranks as a whole, so the old set goes first. Pieces
        // that aren't numbers are skipped: "1|3|" yields 1 and 3.
        self.rank_reward_set.Clear();
        foreach (var piece in msg.rank_reward_str.Split('|'))
            if (int.TryParse(piece, out var rank)) self.rank_reward_set.Add(rank);
    }
}

public sealed class CooperationRankComponentAwakeSystem : AwakeSystem<CooperationRankComponent>
{
    protected override void Awake(CooperationRankComponent self) => self.StartTimer();
}

public sealed class CooperationRankComponentDestroySystem : DestroySystem<CooperationRankComponent>
{
    protected override void Destroy(CooperationRankComponent self) => self.Forget();
}

[EventOrder(220)]
public sealed class LoginLoadData_CooperationRankComponent() : AccountLoad(AtLogin.Start, SERVER_API_COOPERATION_RANK_PULL)
{
    public override Task Load() => CooperationRankComponent.Instance.PullInfo();
}
