namespace Zanpari.Model;

/// <summary>The battle's wave, whoever the unit is.</summary>
public sealed class WaveConditionConfig
{
    [Key, Kind(SkillConditionType.Wave)] public int id;
    /// <summary>A wave of 3 means each third one; else the battle's wave is compared. The first one is compared in any case.</summary>
    public bool use_every;
    [Not(CompareType.None)] public CompareType compare;
    /// <summary>Compared waves count from 0.</summary>
    public int wave;
}

public sealed class WaveConditionConfigCategory : KeyedCategory<WaveConditionConfigCategory, int, WaveConditionConfig>;
