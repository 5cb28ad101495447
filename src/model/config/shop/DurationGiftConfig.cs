namespace Zanpari.Model;

/// <summary>A pack that is sold for a while. The server says when.</summary>
public sealed class DurationGiftConfig
{
    [Key] public int gift_id;
    [Product(IapProductType.DurationGift)] public int iap_id;
    public int open;
    public int close;
    [NotEmpty] public string _name_key;
    /// <summary>Its button on the home page.</summary>
    [NotEmpty, Picture] public string menu_icon;
    /// <summary>It can be bought so many times.</summary>
    [Min(1)] public int chance;
    /// <summary>What the gift's window shows. Each gift has its own.</summary>
    [NotEmpty, Unique] public string prefab;
    [NotEmpty] public ThingParam[] rewards = [];

    public IapProductConfig? iap_id_ref => IapProductConfigCategory.Instance.Get(iap_id);
    public string name => _name_key.Text();
}

public sealed class DurationGiftConfigCategory : KeyedCategory<DurationGiftConfigCategory, int, DurationGiftConfig>;
