namespace Zanpari.Model;

public enum RecruitType
{
    One = 0,
    Ten = 1,
}

/// <summary>A way to recruit: one helper, or ten at once.</summary>
public sealed class RecruitConfig
{
    /// <summary>So many of a hundred units walk into the trap.</summary>
    public const int CaughtPercent = 30;

    [Key, EveryValue] public RecruitType id;
    /// <summary>In recruit tokens.</summary>
    [Min(1)] public int consume;
    /// <summary>The pool whose chances are shown.</summary>
    [Refers<RewardPoolConfigCategory>(Column = nameof(RewardPoolConfig.pool_id))] public int display_pool;
    public int[] reward_pool = [];
    public int special_count;
    public int[] special_pool = [];
    public int max_wave;
    public int[] wave_select_counts = [];
    /// <summary>So many rewards of a wave earn a free recruit; one entry a wave.</summary>
    [NotEmpty, Min(1)] public int[] free_require_counts = [];
}

public sealed class RecruitConfigCategory : EnumCategory<RecruitConfigCategory, RecruitType, RecruitConfig>;
