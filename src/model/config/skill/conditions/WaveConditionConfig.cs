namespace Zanpari.Model;

/// <summary>The battle's wave, whoever the unit is.</summary>
public sealed class WaveConditionConfig
{
    [Key, Kind(SkillConditionType.Wave)] public int id;
    /// <summary>It is met in every so manieth wave; only the first one is compared.</summary>
    public bool use_every;
    [Not(CompareType.None)] public CompareType compare;
    /// <summary>Compared waves count from 0.</summary>
    public int wave;
}

public sealed class WaveConditionConfigCategory : KeyedCategory<WaveConditionConfigCategory, int, WaveConditionConfig>;
