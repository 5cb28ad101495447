namespace Zanpari.Model;

/// <summary>Something that the shops sell. The server picks what stands in each, and at which discount.</summary>
public sealed class ShopItemConfig
{
    [Key] public int id;
    [NotEmpty, Only(typeof(ThingMoneyParam), typeof(ThingHeroParam), typeof(ThingArtifactParam))] public ThingParam thing;
    /// <summary>Of money, which is shown in a large picture.</summary>
    public string _desc_key;
    [Picture] public string icon_img;
    [Refers<MoneyConfigCategory>] public MoneyType cost_type;
    /// <summary>The price is multiplied by a percentage, in 32 bits.</summary>
    [Max(21_000_000)] public int cost_count;
    /// <summary>It can be had for nothing so many times.</summary>
    public int free_chance;
    /// <summary>It can be had for an advertisement so many times.</summary>
    public int ad_chance;
    /// <summary>So many are sold; below 0, any number.</summary>
    public int stock;

    public string desc => _desc_key.Text();
}

public sealed class ShopItemConfigCategory : KeyedCategory<ShopItemConfigCategory, int, ShopItemConfig>;
