namespace Zanpari.Model;

/// <summary>When a reward for payments is due. The client's buttons and the server's check both go by this.</summary>
public static class PaySumRules
{
    /// <param name="rewarded_rounds">How often this reward has been claimed.</param>
    /// <param name="round">The round that the server has opened, from 1.</param>
    /// <param name="days">What was paid on each day.</param>
    public static (bool can_reward, bool rewarded) State(
        PaySumConfig row, bool is_extra, int rewarded_rounds, int round, IEnumerable<double> days)
    {
        switch (row.type)
        {
            case PaySumType.PaySum when !is_extra:
                if (rewarded_rounds >= round) return (false, true);
                var (full_rounds, rest) = Math.DivRem((int)days.Sum(), PaySumConfigCategory.Instance.round_sum_base);
                return (rewarded_rounds < full_rounds + (rest >= row.need_count ? 1 : 0), false);
            case PaySumType.Pay6Day or PaySumType.Pay30Day when !is_extra || row.extra_rewards != null:
                // The type's number is the amount that makes a day count.
                return rewarded_rounds > 0 ? (false, true) : (days.Count(paid => paid >= (int)row.type) >= row.need_count, false);
            default:
                return (false, false);
        }
    }
}
