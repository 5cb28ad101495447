namespace Zanpari.Model;

/// <summary>How many value gifts the server offers a player at once.</summary>
public sealed class ShopChaoZhiConfig(int id)
{
    /// <summary>The rows are stored without it.</summary>
    [Key] public int id { get; } = id;
    public int max_exist;
}

public sealed class ShopChaoZhiConfigCategory : KeyedCategory<ShopChaoZhiConfigCategory, int, ShopChaoZhiConfig>;
