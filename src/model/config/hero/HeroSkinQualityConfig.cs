namespace Zanpari.Model;

public sealed class HeroSkinQualityConfig
{
    [Key] public QualityType quality;
    /// <summary>What a skin of this quality that the player has already turns into, in skin currency.</summary>
    public int repeat;
}

public sealed class HeroSkinQualityConfigCategory : EnumCategory<HeroSkinQualityConfigCategory, QualityType, HeroSkinQualityConfig>;
