namespace Zanpari.Model;

/// <summary>What a step of the payment rewards counts.</summary>
public enum PaySumType
{
    None = 0,
    /// <summary>The amount paid. These steps start anew once the last of them is reached.</summary>
    PaySum = 1,
    /// <summary>The days with at least 6 paid.</summary>
    Pay6Day = 6,
    /// <summary>The days with at least 30 paid.</summary>
    Pay30Day = 30,
}

/// <summary>A reward for what a player has paid in all.</summary>
public sealed class PaySumConfig
{
    [Key] public int id;
    [Not(PaySumType.None)] public PaySumType type;
    [Min(1), Unique(Per = nameof(type))] public int need_count;
    [NotEmpty] public ThingParam[] rewards = [];
    /// <summary>Of steps that count days; it is claimed by itself.</summary>
    public ThingParam? extra_rewards;
}

public sealed class PaySumConfigCategory : KeyedCategory<PaySumConfigCategory, int, PaySumConfig>
{
    /// <summary>The amount after which the steps start anew; 0 if none counts amounts.</summary>
    public int round_sum_base => GetAll().Values.Where(row => row.type == PaySumType.PaySum).Select(row => row.need_count).Append(0).Max();
}
