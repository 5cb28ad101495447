namespace Zanpari.Model;

/// <summary>An offer for a player's first payment. It pays out on three days.</summary>
public sealed class NewChargeConfig
{
    [Key, Min(1)] public int id;
    [Product(IapProductType.NewCharge)] public int iap_id;
    [NotEmpty] public string _title_key;
    public string _desc_key;
    [NotEmpty, Picture] public string banner;
    [NotEmpty] public ThingParam[] day1 = [];
    [NotEmpty] public ThingParam[] day2 = [];
    [NotEmpty] public ThingParam[] day3 = [];

    public IapProductConfig? iap_id_ref => IapProductConfigCategory.Instance.Get(iap_id);
    public string title => _title_key.Text();
    public string desc => _desc_key.Text();

    /// <summary>The number of days with rewards.</summary>
    public int Count => 3;

    /// <summary>The rewards of day 1, 2 or 3.</summary>
    public ThingParam[] GetRewards(int day) => day switch
    {
        1 => day1,
        2 => day2,
        3 => day3,
        _ => throw new KeyNotFoundException($"offer {id} has no day {day}"),
    };

    public IEnumerable<ThingParam[]> ForeachRewards() => [day1, day2, day3];
}

public sealed class NewChargeConfigCategory : KeyedCategory<NewChargeConfigCategory, int, NewChargeConfig>
{
    /// <summary>The first offer, which is shown with an effect; 0 if there is none.</summary>
    public int first_cid => GetAll().Keys.FirstOrDefault(id => id != 0);
}
