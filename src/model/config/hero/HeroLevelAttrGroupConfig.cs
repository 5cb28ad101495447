namespace Zanpari.Model;

/// <summary>The factors by which a hero's attributes grow with its level, one for each attribute in the heroes' order.</summary>
public sealed class HeroLevelAttrGroupConfig
{
    [Key, NoGap(1)] public int level;
    [NotEmpty] public NumericKV kv;
}

public sealed class HeroLevelAttrGroupConfigCategory : KeyedCategory<HeroLevelAttrGroupConfigCategory, int, HeroLevelAttrGroupConfig>;
