using MemoryPack;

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
[MemoryPackable]
[MemoryPackUnion(0, typeof(ThingMoneyParam))]
[MemoryPackUnion(1, typeof(ThingGoodsParam))]
[MemoryPackUnion(2, typeof(ThingExpParam))]
[MemoryPackUnion(3, typeof(ThingHeroParam))]
[MemoryPackUnion(4, typeof(ThingPowerParam))]
[MemoryPackUnion(5, typeof(ThingArtifactParam))]
[MemoryPackUnion(6, typeof(ThingActiveParam))]
[MemoryPackUnion(7, typeof(ThingNewChargeParam))]
[MemoryPackUnion(8, typeof(ThingBattlePassParam))]
[MemoryPackUnion(9, typeof(ThingBattlePassExpParam))]
[MemoryPackUnion(10, typeof(ThingMonthCardParam))]
[MemoryPackUnion(11, typeof(ThingHeroSkinParam))]
[MemoryPackUnion(12, typeof(ThingUserFaceParam))]
[MemoryPackUnion(13, typeof(ThingUserFaceFrameParam))]
[MemoryPackUnion(14, typeof(ThingTrainerSkinParam))]
[MemoryPackUnion(15, typeof(ThingSpriteBallParam))]
[MemoryPackUnion(16, typeof(ThingHeroDebrisParam))]
[MemoryPackUnion(17, typeof(ThingHatchEggParam))]
[MemoryPackUnion(18, typeof(ThingMonthCardDayParam))]
[MemoryPackUnion(19, typeof(ThingTicketParam))]
public abstract partial class ThingParam
{
    [MemoryPackIgnore] public abstract ThingType thing_type { get; }

    /// <summary>Whether a list of things shows several of this kind and id as one.</summary>
    [MemoryPackIgnore] public virtual bool merge_enable => true;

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
