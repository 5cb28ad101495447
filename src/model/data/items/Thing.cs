using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Something that the account can own, get or pay, as the screens show it. A window can be opened with one.</summary>
public interface IThing : IUIParam
{
    ThingType type { get; }

    /// <summary>The id within the kind, 0 where the kind has none.</summary>
    int id { get; }
    long count { get; set; }
    QualityType quality { get; }

    /// <summary>Adds the other's count if it is the same thing.</summary>
    bool Merge(IThing other);
}

/// <summary>An item as an entity: it ends with whoever had <see cref="ThingFactory"/> make it.</summary>
public abstract class Thing : Entity, IThing
{
    public ThingType type { get; internal set; }
    public int id { get; internal set; }
    public long count { get; set; }
    public QualityType quality { get; set; }

    public bool Merge(IThing other)
    {
        if (other.type != type || other.id != id) return false;
        count += other.count;
        return true;
    }
}

/// <summary>An item of a kind that has a table.</summary>
public abstract class Thing<TConfig> : Thing
{
    public TConfig config { get; internal set; }
}

public sealed class ThingMoney : Thing<MoneyConfig>;
public sealed class ThingGoods : Thing<CommonGoodsConfig>;
public sealed class ThingExp : Thing;
public sealed class ThingHero : Thing<HeroConfig>;
public sealed class ThingPower : Thing;
public sealed class ThingArtifact : Thing<ArtifactConfig>;
public sealed class ThingBattlePass : Thing<BattlePassConfig>;
public sealed class ThingBattlePassExp : Thing;
public sealed class ThingMonthCard : Thing<MonthCardConfig>;
public sealed class ThingHeroSkin : Thing<HeroSkinConfig>;
public sealed class ThingUserFace : Thing<UserFaceConfig>;
public sealed class ThingUserFaceFrame : Thing<UserFaceFrameConfig>;
public sealed class ThingHatchEgg : Thing<HatchConfig>;
public sealed class ThingHeroDebris : Thing<HeroDebrisConfig>;
public sealed class ThingMonthCardDay : Thing<MonthCardConfig>;
public sealed class ThingTicket : Thing<TicketConfig>;
public sealed class ThingTrainerSkin : Thing<TrainerSkinConfig>;
public sealed class ThingSpriteBall : Thing<SpriteBallConfig>;

public sealed class ThingActive : Thing<ActiveConfig>
{
    public ActiveType active_type => (ActiveType)id;
}

/// <summary>A component that adds to an item and stands for it.</summary>
public abstract class ThingExtension<T> : Entity, IThing where T : Thing
{
    public T thing => GetParent<T>();
    public ThingType type => thing.type;
    public int id => thing.id;
    public QualityType quality => thing.quality;

    public long count
    {
        get => thing.count;
        set => thing.count = value;
    }

    public bool Merge(IThing other) => throw new NotSupportedException("what an account owns is changed by the server only");
}

/// <summary>Stands where an item is asked for and there is none. It can only be counted and merged.</summary>
public sealed class EmptyThing : IThing
{
    public ThingType type => throw new NotSupportedException("an empty item has no kind");
    public int id => throw new NotSupportedException("an empty item has no id");
    public QualityType quality => throw new NotSupportedException("an empty item has no quality");

    public long count
    {
        get => 0;
        set => throw new NotSupportedException("an empty item stays empty");
    }

    public bool Merge(IThing other) => false;
}
