namespace Zanpari.Model;

/// <summary>An attribute is higher while the effect lasts.</summary>
public sealed class FetterEffectNumericConfig
{
    [Key, Kind(FetterType.Numeric)] public int id;
    [Component(OfHeroes = true)] public NumericType key;
    public long value;
}

public sealed class FetterEffectNumericConfigCategory : KeyedCategory<FetterEffectNumericConfigCategory, int, FetterEffectNumericConfig>;
