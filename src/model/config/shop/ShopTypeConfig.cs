namespace Zanpari.Model;

/// <summary>The shops that take the game's currencies.</summary>
public enum ShopType
{
    None = 0,
    Daily = 1,
    Coin = 2,
    MythicStone = 3,
}

public enum RefreshCycle
{
    None = 0,
    Daily = 1,
    Weekly = 2,
    Monthly = 3,
}

public sealed class ShopTypeConfig
{
    [Key, SameAs(nameof(shop_type))] public int id;
    [EveryValue] public ShopType shop_type;
    public bool enable;
    /// <summary>How often its items change by themselves.</summary>
    public RefreshCycle refresh_cycle;
    public int refresh_time_offset;
    /// <summary>Players may change its items.</summary>
    public bool refresh_manual;
    public int item_count;
    public ShopRefreshParam? refresh_param;
}

/// <summary>What it costs players to change a shop's items.</summary>
public sealed class ShopRefreshParam
{
    [Refers<MoneyConfigCategory>] public MoneyType cost_type;
    /// <summary>The price of each change within a cycle. There are no more changes than prices.</summary>
    public int[] cost_count = [];
    /// <summary>So many more for an advertisement each.</summary>
    public int free_refresh_count;
}

public sealed class ShopTypeConfigCategory : KeyedCategory<ShopTypeConfigCategory, int, ShopTypeConfig>;
