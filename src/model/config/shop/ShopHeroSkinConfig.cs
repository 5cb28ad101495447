using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A look for a hero, and how it can be had.</summary>
public sealed class ShopHeroSkinConfig : IUIParam
{
    [Key] public int id;
    [Refers<HeroSkinConfigCategory>] public int skin_id;
    [NotEmpty] public HeroSkinBuyParam? param;
}

public sealed class ShopHeroSkinConfigCategory : KeyedCategory<ShopHeroSkinConfigCategory, int, ShopHeroSkinConfig>;
