namespace Zanpari.Model;

/// <summary>The factors by which a hero's attributes grow with its stars, one for each attribute in the heroes' order.</summary>
public sealed class HeroAttrGroupConfig
{
    [Key, NoGap(0)] public int star;
    [NotEmpty] public NumericKV kv;
}

public sealed class HeroAttrGroupConfigCategory : KeyedCategory<HeroAttrGroupConfigCategory, int, HeroAttrGroupConfig>;
