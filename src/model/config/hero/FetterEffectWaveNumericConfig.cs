namespace Zanpari.Model;

/// <summary>An attribute rises with every wave. What it has gained stays.</summary>
public sealed class FetterEffectWaveNumericConfig
{
    [Key, Kind(FetterType.WaveNumeric)] public int id;
    [Component(OfHeroes = true)] public NumericType key;
    public long value;
}

public sealed class FetterEffectWaveNumericConfigCategory
    : KeyedCategory<FetterEffectWaveNumericConfigCategory, int, FetterEffectWaveNumericConfig>;
