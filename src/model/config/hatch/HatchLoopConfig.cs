namespace Zanpari.Model;

/// <summary>An egg that hatch points buy. The server goes through the rows round and round.</summary>
public sealed class HatchLoopConfig
{
    [Key, NoGap(1)] public int index;
    [Min(1)] public int score;
    [NotEmpty, Only(typeof(ThingHatchEggParam))] public ThingParam? rewards;
}

public sealed class HatchLoopConfigCategory : KeyedCategory<HatchLoopConfigCategory, int, HatchLoopConfig>;
