namespace Zanpari.Model;

/// <summary>The field holds more heroes while the effect lasts.</summary>
public sealed class FetterEffectHeroCountConfig
{
    [Key, Kind(FetterType.HeroCount)] public int id;
    [Min(1)] public int hero_count;
}

public sealed class FetterEffectHeroCountConfigCategory
    : KeyedCategory<FetterEffectHeroCountConfigCategory, int, FetterEffectHeroCountConfig>;
