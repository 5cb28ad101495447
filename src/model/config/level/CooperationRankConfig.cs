namespace Zanpari.Model;

/// <summary>The score from which a rank is reached, and what reaching it is worth.</summary>
public sealed class CooperationRankConfig
{
    [Key, EveryValue, Rising] public CooperationRank rank;
    [Rising] public int min_score;
    // How the score changes with the last wave passed. The game server applies it.
    public int[] score_change_wave_0 = [];
    public int[] score_change_wave_10 = [];
    public int[] score_change_wave_20 = [];
    public int[] score_change_wave_30 = [];
    public int[] score_change_wave_40 = [];
    public int[] score_change_wave_50 = [];
    public int[] score_change_wave_60 = [];
    public int[] score_change_wave_70 = [];
    public int[] score_change_wave_80 = [];
    public ThingParam[] reach_reward = [];
}

public sealed class CooperationRankConfigCategory : EnumCategory<CooperationRankConfigCategory, CooperationRank, CooperationRankConfig>
{
    /// <summary>The highest rank first.</summary>
    public IReadOnlyList<CooperationRank> reverse_ranks => field ??= [.. GetAll().Values.Select(row => row.rank).Reverse()];

    public CooperationRank lowest_rank => reverse_ranks[^1];
    public CooperationRank highest_rank => reverse_ranks[0];
    public int min_score => Get(lowest_rank)!.min_score;

    public CooperationRank GetRankFromScore(int score)
    {
        foreach (var rank in reverse_ranks)
            if (Get(rank)!.min_score <= score) return rank;
        return lowest_rank;
    }
}
