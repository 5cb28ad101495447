namespace Zanpari.Model;

/// <summary>How power is paid for.</summary>
public enum PowerBuyType
{
    AD = 1,
    GOLD = 2,
    FREE = 3,
}

/// <summary>A way to get more power.</summary>
public sealed class PowerBuyConfig
{
    [Key] public int id;
    [Min(1)] public int daily_limit_count;
    [Unique, EveryValue] public PowerBuyType buy_type;
    /// <summary>The price in crystals, for those who pay with them.</summary>
    public int buy_param;
    [Min(1)] public int power_count;
}

public sealed class PowerBuyConfigCategory : KeyedCategory<PowerBuyConfigCategory, int, PowerBuyConfig>;
