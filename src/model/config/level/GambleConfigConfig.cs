namespace Zanpari.Model;

/// <summary>A wish for a hero of a rarity, and how often it comes true.</summary>
public sealed class GambleConfigConfig
{
    [Key] public UnitRare rare;
    [NotEmpty, InGameCost] public InGameMoneyParam cost;
    /// <summary>In a thousand.</summary>
    [Min(0)] public int rate;
    public string icon;
}

public sealed class GambleConfigConfigCategory : EnumCategory<GambleConfigConfigCategory, UnitRare, GambleConfigConfig>;
