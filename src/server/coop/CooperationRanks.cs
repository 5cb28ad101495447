/*
 * Keeps each player's co-op score, the highest score he has reached and the ranks whose reward he
 * has claimed. Update finds the caller's seat through BattleRecords, has BattleResults mark the
 * battle as counted, then picks a change from the rank table and hands it to Move. Claim pays by
 * the highest score, so a later loss takes no reward away. All of them answer through Pull, which
 * reads the state as it then stands.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

[Section("cooperation")]
public sealed class CooperationScore
{
    /// <summary>
    /// Both scores begin at the table's min_score, the same floor that Move keeps.
    /// </summary>
    public int score = CooperationRankConfigCategory.Instance.min_score;
    public int highest_score = CooperationRankConfigCategory.Instance.min_score;

    /// <summary>The ranks whose reward has been paid.</summary>
    public List<int> rewarded = [];
}

/// <summary>The ladder that co-op battles move a player along. It has no seasons.</summary>
public sealed class CooperationRanks : Area
{
    private const int Whole = 10_000;

    private static CooperationRankConfigCategory Table => CooperationRankConfigCategory.Instance;

    public override void FillCard(Player player, MsgProvideData card) => card.cooperation_rank_score = player.Get<CooperationScore>().score;

    [Endpoint(SERVER_API_COOPERATION_RANK_PULL)]
    public static MsgUserCooperationRankInfo Pull(Player player)
    {
        var state = player.Get<CooperationScore>();
        return new() { score = state.score, highest_score = state.highest_score, rank_reward_str = string.Join('|', state.rewarded) };
    }

    /// <summary>Each battle counts once. A form that names none is about the caller's latest.</summary>
    [Endpoint(SERVER_API_COOPERATION_RANK_UPDATE)]
    public static MsgUserCooperationRankInfo Update(
        Player player, int adventure_cfg_id, int passed_wave, [Range(0, Whole)] int self_percent, string battle_key = "")
    {
        var found = battle_key == "" ? BattleRecords.Latest(player) : BattleRecords.Find(player.Call, player.Uid, battle_key);
        if (found is not { } seat || seat.AdventureId != adventure_cfg_id) throw Refuse.Invalid();
        // This must come before the score moves: a battle already counted gets the present state
        // back, so a repeated request changes nothing.
        if (!BattleResults.TryAdd(player, BattleReport.Ranked, $"{seat.BattleId}")) return Pull(player);

        // The rank comes from the score before this battle. With passed_wave 37 the changes are
        // those of score_change_wave_30.
        var changes = Changes(Table.Get(Table.GetRankFromScore(player.Get<CooperationScore>().score))!, passed_wave);
        // The share, in ten-thousandths, is scaled to an index. With three changes, 5000 gives 1,
        // the middle one; 10000 gives 3, which Min brings back to 2. An empty list changes
        // nothing.
        var change = changes.Length == 0 ? 0 : changes[Math.Min(changes.Length - 1, self_percent * changes.Length / Whole)];
        Move(player, change);
        return Pull(player);
    }

    [DevCommand(GMCode.cooperation_rank_score_change)]
    public static void Move(Player player, [Range(int.MinValue, int.MaxValue)] int change)
    {
        var state = player.Get<CooperationScore>();
        state.score = Math.Max(Table.min_score, state.score + change);
        // Runs after the floor has been applied, and only ever raises the highest score.
        state.highest_score = Math.Max(state.highest_score, state.score);
    }

    [Endpoint(SERVER_API_COOPERATION_RANK_GET_REWARD)]
    public static MsgUserCooperationRankInfo Claim(Player player, CooperationRank rank)
    {
        var row = Table.Get(rank) ?? throw Refuse.Invalid();
        var state = player.Get<CooperationScore>();
        if (state.highest_score < row.min_score) throw Refuse.NotDue();
        if (state.rewarded.Contains((int)rank)) throw Refuse.Claimed();
        // Stored as the number that the check above looks for, so a second claim is refused.
        state.rewarded.Add((int)rank);
        player.Grant(ReasonId.COOPERATION_RANK, row.reach_reward);
        return Pull(player);
    }

    /// <summary>From the smallest share in the battle to the largest.</summary>
    private static int[] Changes(CooperationRankConfig row, int passed_wave) => (passed_wave / 10) switch
    {
        0 => row.score_change_wave_0,
        1 => row.score_change_wave_10,
        2 => row.score_change_wave_20,
        3 => row.score_change_wave_30,
        4 => row.score_change_wave_40,
        5 => row.score_change_wave_50,
        6 => row.score_change_wave_60,
        7 => row.score_change_wave_70,
        _ => row.score_change_wave_80,
    };
}
