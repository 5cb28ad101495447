using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The kinds of thing, across the whole client.</summary>
public enum ThingType
{
    None = 0,
    Money = 1,
    Goods = 2,
    Exp = 3,
    Hero = 4,
    InGame = 5,
    Power = 6,
    Artifact = 7,
    Active = 8,
    NewCharge = 9,
    BattlePass = 10,
    BattlePassExp = 11,
    MonthCard = 12,
    HeroSkin = 13,
    UserFace = 14,
    UserFaceFrame = 15,
    HatchEgg = 16,
    HeroDebris = 17,
    MonthCardDay = 18,
    Ticket = 19,
    TrainerSkin = 20,
    SpriteBall = 21,
}

/// <summary>
/// So many of one thing that a player can own, get or pay: a reward, a cost, a price. Things are shared by whoever reads them, so
/// nobody changes one: <see cref="Clone"/> and <see cref="Merge"/> make new ones.
/// </summary>
[Union(0, typeof(ThingMoneyParam))]
[Union(1, typeof(ThingGoodsParam))]
[Union(2, typeof(ThingExpParam))]
[Union(3, typeof(ThingHeroParam))]
[Union(4, typeof(ThingPowerParam))]
[Union(5, typeof(ThingArtifactParam))]
[Union(6, typeof(ThingActiveParam))]
[Union(7, typeof(ThingNewChargeParam))]
[Union(8, typeof(ThingBattlePassParam))]
[Union(9, typeof(ThingBattlePassExpParam))]
[Union(10, typeof(ThingMonthCardParam))]
[Union(11, typeof(ThingHeroSkinParam))]
[Union(12, typeof(ThingUserFaceParam))]
[Union(13, typeof(ThingUserFaceFrameParam))]
[Union(14, typeof(ThingTrainerSkinParam))]
[Union(15, typeof(ThingSpriteBallParam))]
[Union(16, typeof(ThingHeroDebrisParam))]
[Union(17, typeof(ThingHatchEggParam))]
[Union(18, typeof(ThingMonthCardDayParam))]
[Union(19, typeof(ThingTicketParam))]
public abstract class ThingParam : IUIParam
{
    public abstract ThingType thing_type { get; }

    /// <summary>Whether a list of things shows several of this kind and id as one.</summary>
    public virtual bool merge_enable => true;

    /// <summary>The id within the kind, 0 where the kind has none.</summary>
    public virtual int GetThingId() => 0;

    public virtual long GetCount() => 1;

    /// <summary>How precious it is; for many kinds a table says so, and must have the thing's row.</summary>
    public abstract QualityType GetQuality();

    /// <summary>The same thing, so many of it.</summary>
    public abstract ThingParam Clone(long count);

    /// <summary>Both together, or null when they aren't the same thing.</summary>
    public virtual ThingParam? Merge(ThingParam? other) =>
        other?.GetType() == GetType() && other.GetThingId() == GetThingId() ? Clone(GetCount() + other.GetCount()) : null;

    /// <summary>Whether its arrival is celebrated in a window of its own.</summary>
    public bool IsSpecialDisplayThing() => thing_type is ThingType.Hero or ThingType.Artifact;
}
