/*
 * Implements the concrete kinds of ThingParam, mostly pairs of an id within the kind and a count.
 * ThingParamUtil finds the parser for a server text by class name, so renaming a class changes
 * which texts are accepted. Lists are then joined through merge_enable, the inherited Merge, which
 * compares exact class and GetThingId, and Clone, which builds the result with the summed count.
 * GetQuality either returns a constant or reads a config table when called, so that table has to
 * be filled by then. A new kind also needs a ThingType value, a Union entry on ThingParam and a
 * parser in ThingParamUtil.
 */
namespace Zanpari.Model;

/// <summary>
/// The number serves as thing id and as key of ActiveConfigCategory. Server texts may use name or
/// number: "ThingActiveParam:Daily:20" and "ThingActiveParam:1:20" give the same thing.
/// </summary>
public enum ActiveType
{
    None = 0,
    Daily = 1,
    SevenDay = 2,
}

/// <summary>
/// There is no None: 0 is a real pass, and it is also what a server text without an id part yields.
/// </summary>
public enum BattlePassType
{
    AdvancedBattlePass = 0,
    LuxuryBattlePass = 1,
}

/// <summary>
/// As with the battle pass, 0 is a real card and the default of a text without an id. Both card
/// things below use these numbers as their thing id.
/// </summary>
public enum MonthCardType
{
    WelfareCard = 0,
    VideoCard = 1,
}

public sealed class ThingMoneyParam(MoneyType money_type, long count) : ThingParam
{
    /// <summary>
    /// Within the members this name means the field, not the constructor parameter, so Clone and
    /// GetThingId follow the field's present value. The same holds for the other classes here.
    /// </summary>
    [Refers<MoneyConfigCategory>] public MoneyType money_type = money_type;
    /// <summary>
    /// The constructor stores whatever it is given; a text without a count, such as
    /// "ThingMoneyParam:1", arrives here as 0.
    /// </summary>
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.Money;
    public override int GetThingId() => (int)money_type;
    public override long GetCount() => count;
    /// <summary>
    /// The "!" only quiets the compiler: a currency without a row ends in a NullReferenceException,
    /// not in a default quality.
    /// </summary>
    public override QualityType GetQuality() => MoneyConfigCategory.Instance.Get(money_type)!.quality;
    /// <summary>
    /// The parameter hides the field of the same name, so the new thing gets the requested count
    /// and not this one's.
    /// </summary>
    public override ThingParam Clone(long count) => new ThingMoneyParam(money_type, count);
}

public sealed class ThingGoodsParam(int cfg_id, long count) : ThingParam
{
    [Goods] public int cfg_id = cfg_id;
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.Goods;
    public override int GetThingId() => cfg_id;
    public override long GetCount() => count;
    /// <summary>
    /// Falls back to Blue when the row or its goods_param is missing, so an id that the table lacks
    /// can still be shown and sorted.
    /// </summary>
    public override QualityType GetQuality() => GoodsConfigCategory.Instance.Get(cfg_id)?.goods_param?.quality ?? QualityType.Blue;
    public override ThingParam Clone(long count) => new ThingGoodsParam(cfg_id, count);
}

/// <summary>
/// Has no id, so GetThingId stays 0 and any two merge: 30 and 20 become 50. In a server text the
/// count therefore comes second: "ThingExpParam:50".
/// </summary>
public sealed class ThingExpParam(long count) : ThingParam
{
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.Exp;
    public override long GetCount() => count;
    public override QualityType GetQuality() => QualityType.Blue;
    public override ThingParam Clone(long count) => new ThingExpParam(count);
}

public sealed class ThingHeroParam(int cfg_id, long count) : ThingParam
{
    [Refers<HeroConfigCategory>] public int cfg_id = cfg_id;
    [Min(1)] public long count = count;

    /// <summary>Set by screens that celebrate a hero that the player didn't have yet.</summary>
    public bool Is_New { get; set; }

    public override ThingType thing_type => ThingType.Hero;
    public override int GetThingId() => cfg_id;
    public override long GetCount() => count;
    /// <summary>
    /// A plain cast, so the numbers of rare have to match those of QualityType: 5 gives Orange. The
    /// hero's row must exist.
    /// </summary>
    public override QualityType GetQuality() => (QualityType)HeroConfigCategory.Instance.Get(cfg_id)!.rare;
    /// <summary>
    /// Is_New isn't carried over: a cloned or merged hero starts with false, so it has to be set
    /// after merging.
    /// </summary>
    public override ThingParam Clone(long count) => new ThingHeroParam(cfg_id, count);
}

/// <summary>
/// Shares id 0 with ThingExpParam, but Merge compares the class too, so power and experience never
/// add up.
/// </summary>
public sealed class ThingPowerParam(long count) : ThingParam
{
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.Power;
    public override long GetCount() => count;
    public override QualityType GetQuality() => QualityType.Blue;
    public override ThingParam Clone(long count) => new ThingPowerParam(count);
}

public sealed class ThingArtifactParam(int cfg_id, long count) : ThingParam
{
    [Refers<ArtifactConfigCategory>] public int cfg_id = cfg_id;
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.Artifact;
    /// <summary>
    /// Keeps two of the same artifact as two entries in a merged list. ThingParamUtil.Merge joins
    /// them only with force_merge_artifact, which works because the inherited Merge is left in
    /// place.
    /// </summary>
    public override bool merge_enable => false;
    public override int GetThingId() => cfg_id;
    public override long GetCount() => count;
    public override QualityType GetQuality() => ArtifactConfigCategory.Instance.Get(cfg_id)!.quality;
    public override ThingParam Clone(long count) => new ThingArtifactParam(cfg_id, count);
}

public sealed class ThingActiveParam(ActiveType active_type, long count) : ThingParam
{
    [Refers<ActiveConfigCategory>] public ActiveType active_type = active_type;
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.Active;
    public override int GetThingId() => (int)active_type;
    public override long GetCount() => count;
    public override QualityType GetQuality() => ActiveConfigCategory.Instance.Get(active_type)!.quality;
    public override ThingParam Clone(long count) => new ThingActiveParam(active_type, count);
}

/// <summary>
/// Holds no count, so the inherited GetCount answers 1.
/// </summary>
public sealed class ThingNewChargeParam(int cfg_id) : ThingParam
{
    [Refers<NewChargeConfigCategory>] public int cfg_id = cfg_id;

    public override ThingType thing_type => ThingType.NewCharge;
    public override bool merge_enable => false;
    public override int GetThingId() => cfg_id;
    public override QualityType GetQuality() => QualityType.Orange;
    /// <summary>
    /// The count is dropped, as there is no place for it: Clone(5) still counts 1.
    /// </summary>
    public override ThingParam Clone(long count) => new ThingNewChargeParam(cfg_id);
    /// <summary>
    /// The inherited Merge would build its sum through Clone and lose it, turning two into one.
    /// Null keeps them apart for direct callers too, who don't look at merge_enable.
    /// </summary>
    public override ThingParam? Merge(ThingParam? other) => null;
}

public sealed class ThingBattlePassParam(BattlePassType type, long count) : ThingParam
{
    public BattlePassType type = type;
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.BattlePass;
    /// <summary>
    /// Only keeps list entries apart; a direct call of Merge still adds the counts of two equal
    /// passes.
    /// </summary>
    public override bool merge_enable => false;
    /// <summary>
    /// Here 0 means AdvancedBattlePass, not a kind without ids.
    /// </summary>
    public override int GetThingId() => (int)type;
    public override long GetCount() => count;
    public override QualityType GetQuality() => QualityType.Purple;
    public override ThingParam Clone(long count) => new ThingBattlePassParam(type, count);
}

public sealed class ThingBattlePassExpParam(long count) : ThingParam
{
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.BattlePassExp;
    /// <summary>
    /// Unlike ThingExpParam, gains of 30 and 20 stay two entries in a merged list.
    /// </summary>
    public override bool merge_enable => false;
    public override long GetCount() => count;
    public override QualityType GetQuality() => QualityType.Green;
    public override ThingParam Clone(long count) => new ThingBattlePassExpParam(count);
}

public sealed class ThingMonthCardParam(MonthCardType type, long count) : ThingParam
{
    public MonthCardType type = type;
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.MonthCard;
    public override bool merge_enable => false;
    public override int GetThingId() => (int)type;
    public override long GetCount() => count;
    public override QualityType GetQuality() => QualityType.Purple;
    public override ThingParam Clone(long count) => new ThingMonthCardParam(type, count);
}

/// <summary>
/// One skin without a count, built like ThingNewChargeParam: Clone ignores the number and Merge
/// refuses, so a skin never counts more than 1.
/// </summary>
public sealed class ThingHeroSkinParam(int cfg_id) : ThingParam
{
    [Refers<HeroSkinConfigCategory>] public int cfg_id = cfg_id;

    public override ThingType thing_type => ThingType.HeroSkin;
    public override bool merge_enable => false;
    public override int GetThingId() => cfg_id;
    public override QualityType GetQuality() => HeroSkinConfigCategory.Instance.Get(cfg_id)!.quality;
    public override ThingParam Clone(long count) => new ThingHeroSkinParam(cfg_id);
    public override ThingParam? Merge(ThingParam? other) => null;
}

public sealed class ThingUserFaceParam(int cfg_id, long count) : ThingParam
{
    [Refers<UserFaceConfigCategory>] public int cfg_id = cfg_id;
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.UserFace;
    public override int GetThingId() => cfg_id;
    public override long GetCount() => count;
    /// <summary>
    /// A constant, so no row of UserFaceConfigCategory is needed to sort or show it.
    /// </summary>
    public override QualityType GetQuality() => QualityType.Orange;
    public override ThingParam Clone(long count) => new ThingUserFaceParam(cfg_id, count);
}

public sealed class ThingUserFaceFrameParam(int cfg_id, long count) : ThingParam
{
    [Refers<UserFaceFrameConfigCategory>] public int cfg_id = cfg_id;
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.UserFaceFrame;
    public override int GetThingId() => cfg_id;
    public override long GetCount() => count;
    public override QualityType GetQuality() => QualityType.Orange;
    public override ThingParam Clone(long count) => new ThingUserFaceFrameParam(cfg_id, count);
}

public sealed class ThingTrainerSkinParam(int cfg_id, long count) : ThingParam
{
    [Refers<TrainerSkinConfigCategory>] public int cfg_id = cfg_id;
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.TrainerSkin;
    public override int GetThingId() => cfg_id;
    public override long GetCount() => count;
    /// <summary>
    /// Green stands in for a missing row, so an unknown id doesn't throw here. ThingSpriteBallParam
    /// does the same.
    /// </summary>
    public override QualityType GetQuality() => TrainerSkinConfigCategory.Instance.Get(cfg_id)?.quality ?? QualityType.Green;
    public override ThingParam Clone(long count) => new ThingTrainerSkinParam(cfg_id, count);
}

public sealed class ThingSpriteBallParam(int cfg_id, long count) : ThingParam
{
    [Refers<SpriteBallConfigCategory>] public int cfg_id = cfg_id;
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.SpriteBall;
    public override int GetThingId() => cfg_id;
    public override long GetCount() => count;
    public override QualityType GetQuality() => SpriteBallConfigCategory.Instance.Get(cfg_id)?.quality ?? QualityType.Green;
    public override ThingParam Clone(long count) => new ThingSpriteBallParam(cfg_id, count);
}

public sealed class ThingHeroDebrisParam(int cfg_id, long count) : ThingParam
{
    [Refers<HeroDebrisConfigCategory>] public int cfg_id = cfg_id;
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.HeroDebris;
    public override int GetThingId() => cfg_id;
    public override long GetCount() => count;
    /// <summary>
    /// The same cast as in ThingHeroParam, but from the debris table's own row, which must exist.
    /// </summary>
    public override QualityType GetQuality() => (QualityType)HeroDebrisConfigCategory.Instance.Get(cfg_id)!.rare;
    public override ThingParam Clone(long count) => new ThingHeroDebrisParam(cfg_id, count);
}

public sealed class ThingHatchEggParam(int cfg_id, long count) : ThingParam
{
    [Refers<HatchConfigCategory>] public int cfg_id = cfg_id;
    [Min(1)] public long count = count;

    public override ThingType thing_type => ThingType.HatchEgg;
    public override int GetThingId() => cfg_id;
    public override long GetCount() => count;
    /// <summary>
    /// Needs the egg's row in HatchConfigCategory; there is no fallback.
    /// </summary>
    public override QualityType GetQuality() => HatchConfigCategory.Instance.Get(cfg_id)!.quality;
    public override ThingParam Clone(long count) => new ThingHatchEggParam(cfg_id, count);
}

/// <summary>
/// Days of a card, with the days in the role of the count: "ThingMonthCardDayParam:VideoCard:7" has
/// id 1 and count 7. It never merges with a ThingMonthCardParam of the same type, as the classes
/// differ.
/// </summary>
public sealed class ThingMonthCardDayParam(MonthCardType type, long day) : ThingParam
{
    public MonthCardType type = type;
    [Min(1)] public long day = day;

    public override ThingType thing_type => ThingType.MonthCardDay;
    public override bool merge_enable => false;
    public override int GetThingId() => (int)type;
    public override long GetCount() => day;
    public override QualityType GetQuality() => QualityType.Purple;
    /// <summary>
    /// The count becomes the new number of days, so Clone(30) makes 30 days of the same card.
    /// </summary>
    public override ThingParam Clone(long count) => new ThingMonthCardDayParam(type, count);
}

public sealed class ThingTicketParam(int cfg_id, long count) : ThingParam
{
    [Refers<TicketConfigCategory>] public int cfg_id = cfg_id;
    [Min(1)] public long count = count;

    /// <summary>
    /// Looked up at each access, so it follows cfg_id; callers have to expect null for a ticket
    /// without a row.
    /// </summary>
    public TicketConfig? cfg_id_ref => TicketConfigCategory.Instance.Get(cfg_id);

    public override ThingType thing_type => ThingType.Ticket;
    public override int GetThingId() => cfg_id;
    public override long GetCount() => count;
    public override QualityType GetQuality() => QualityType.Blue;
    public override ThingParam Clone(long count) => new ThingTicketParam(cfg_id, count);
}
