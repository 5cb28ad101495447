using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The screens that a button of a table can lead to.</summary>
public enum LinkType
{
    None = 0,
    Shop = 1,
    Recruit = 2,
    Hero = 3,
    Artifact = 4,
    Battle = 5,
    PowerBuy = 6,
    Coin = 7,
    /// <summary>Leads nowhere.</summary>
    SkinShop = 8,
    SkinDurationGift = 9,
    FestivalGift = 10,
    Hatch = 11,
    TrainerTalent = 12,
    Adventure = 13,
}

/// <summary>The sections of the shop page.</summary>
public enum ShopLinkParamType
{
    None = 0,
    Daily = 1,
    Coin = 2,
    MythicStone = 3,
    Diamond = 4,
    Relic = 5,
}

public enum FestivalType
{
    None = 0,
    Halloween = 1,
    Christmas = 2,
    NewYear = 3,
}

/// <summary>The tabs of the festival page.</summary>
public enum FestivalTabType
{
    None = 0,
    Main = 1,
    Exchange = 2,
    SignIn = 3,
}

/// <summary>Where exactly in a screen a link leads.</summary>
[Union(0, typeof(LinkTypeParam_Shop))]
[Union(1, typeof(LinkTypeParam_DurationGift))]
[Union(2, typeof(LinkTypeParam_Festival))]
public abstract class LinkTypeParam(LinkType type) : IUIParam
{
    public LinkType type = type;
}

public sealed class LinkTypeParam_Shop(ShopLinkParamType shop_type, LinkType type) : LinkTypeParam(type)
{
    public ShopLinkParamType shop_type = shop_type;
}

public sealed class LinkTypeParam_DurationGift(int skin, LinkType type) : LinkTypeParam(type)
{
    [Refers<HeroSkinConfigCategory>] public int skin = skin;
}

public sealed class LinkTypeParam_Festival(FestivalType festival_type, FestivalTabType festival_tab_type, LinkType type)
    : LinkTypeParam(type)
{
    /// <summary>Only one festival has a page.</summary>
    [Min((int)FestivalType.Halloween), Max((int)FestivalType.Halloween)] public FestivalType festival_type = festival_type;
    public FestivalTabType festival_tab_type = festival_tab_type;
}
