/*
 * Answers what icon, name, description and owned amount an item has, with one class per kind.
 * ThingUtil creates the instances and passes ids in. A handler with a Row method looks the config
 * up on each call, and a missing row mostly becomes a null text, which ThingUtil turns into an
 * exception; some handlers give a fixed or fallback text instead. The owned amount is asked
 * separately from the texts, mostly from a player component. Members that a handler doesn't
 * override come from ThingHanlderBase. The handlers hold no state, so one instance can serve all
 * callers.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// One handler for each kind of item that can be shown. ThingUtil finds them by their attribute.

[ThingHandlerRegister(typeof(ThingMoney), ThingType.Money)]
public sealed class ThingMoneyHandler : ThingHanlderBase
{
    /// <summary>
    /// Built from the id without asking the table, so an id with no row still gets a path, while
    /// its name and description are null.
    /// </summary>
    public override string GetIconPath(int id) => StringHelper.Format(Paths.money_icon, id);
    public override string? GetName(int id) => Row(id)?.name;
    public override string? GetComment(int id) => Row(id)?.desc;
    /// <summary>
    /// The item id doubles as the MoneyType value: id 3 asks for (MoneyType)3, and the cast doesn't
    /// check that such a member exists.
    /// </summary>
    public override long GetUserCount(int id) => MoneyComponent.Instance.GetCount((MoneyType)id);
    /// <summary>
    /// Without this override the kind would give the base's fixed text instead of its name.
    /// </summary>
    public override string? GetProbabilityName(int id) => GetName(id);

    private static MoneyConfig? Row(int id) => MoneyConfigCategory.Instance.Get(id);
}

[ThingHandlerRegister(typeof(ThingGoods), ThingType.Goods)]
public sealed class ThingGoodsHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.icon;
    public override string? GetName(int id) => Row(id)?.name;
    public override string? GetComment(int id) => Row(id)?.comment;
    public override long GetUserCount(int id) => BagComponent.Instance.GetCount(id);
    public override string? GetProbabilityName(int id) => GetName(id);

    /// <summary>
    /// Two things lead to null here: no row for the id, or a row whose goods_param is null. The
    /// texts above treat both alike.
    /// </summary>
    private static GoodsParam? Row(int id) => GoodsConfigCategory.Instance.Get(id)?.goods_param;
}

/// <summary>
/// No table is read and the id is ignored: each id gives the same icon, texts and amount, so
/// ThingUtil doesn't reject a wrong one.
/// </summary>
[ThingHandlerRegister(typeof(ThingExp), ThingType.Exp)]
public sealed class ThingExpHandler : ThingHanlderBase
{
    public override string GetIconPath(int id) => Paths.exp_icon;
    public override string GetName(int id) => LocalizeKey.Exp;
    public override string GetComment(int id) => LocalizeKey.ExpComment;
    public override long GetUserCount(int id) => SignedIn.user.exp;
}

[ThingHandlerRegister(typeof(ThingHero), ThingType.Hero)]
public sealed class ThingHeroHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.avatar_path;
    public override string? GetName(int id) => Row(id)?.name;
    public override string? GetComment(int id) => Row(id)?.thing_describe;
    /// <summary>
    /// A hero that GetHero doesn't find counts as 0, so price checks have a number to compare.
    /// </summary>
    public override long GetUserCount(int id) => HeroComponent.Instance.GetHero(id)?.count ?? 0;
    public override string? GetProbabilityName(int id) => GetName(id);

    private static HeroConfig? Row(int id) => HeroConfigCategory.Instance.Get(id);
}

/// <summary>
/// As with experience, the id is ignored. The amount is the same number that UICurrencyTpl writes
/// before the slash.
/// </summary>
[ThingHandlerRegister(typeof(ThingPower), ThingType.Power)]
public sealed class ThingPowerHandler : ThingHanlderBase
{
    public override string GetIconPath(int id) => Paths.power_icon;
    public override string GetName(int id) => LocalizeKey.Power;
    public override string GetComment(int id) => LocalizeKey.PowerComment;
    public override long GetUserCount(int id) => PowerComponent.Instance.Count;
}

[ThingHandlerRegister(typeof(ThingArtifact), ThingType.Artifact)]
public sealed class ThingArtifactHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.icon;
    public override string? GetName(int id) => Row(id)?.name;
    public override string? GetComment(int id) => Row(id)?.comment;
    public override long GetUserCount(int id) => ArtifactComponent.Instance.GetArtifactCount(id);
    public override string? GetProbabilityName(int id) => GetName(id);
    /// <summary>
    /// Artifacts have their own path pattern in place of the base's. The enum member's number goes
    /// into it, so renumbering QualityType would point to other pictures.
    /// </summary>
    public override string GetQualityPath(QualityType type) => StringHelper.Format(Paths.artifact_quality_path, (int)type);

    private static ArtifactConfig? Row(int id) => ArtifactConfigCategory.Instance.Get(id);
}

[ThingHandlerRegister(typeof(ThingActive), ThingType.Active)]
public sealed class ThingActiveHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.icon;
    public override string? GetName(int id) => Row(id)?.name;
    public override string? GetComment(int id) => Row(id)?.desc;
    /// <summary>
    /// The amount is a value kept per ActiveType, with the id cast to that enum, rather than a
    /// count of items in a bag.
    /// </summary>
    public override long GetUserCount(int id) => ActiveComponent.Instance.GetActiveValue((ActiveType)id);

    private static ActiveConfig? Row(int id) => ActiveConfigCategory.Instance.Get(id);
}

[ThingHandlerRegister(typeof(ThingBattlePass), ThingType.BattlePass)]
public sealed class ThingBattlePassHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.icon_path;
    public override string? GetName(int id) => Row(id)?.name;
    /// <summary>
    /// Doesn't consult the table: for an unknown id ThingUtil.GetComment returns this text, while
    /// its GetName and GetIconPath throw.
    /// </summary>
    public override string GetComment(int id) => "";
    /// <summary>
    /// A yes or no turned into 1 or 0 so that CheckThingEnough can use it: a need of 1 is met once
    /// the pass is unlocked, a need of 2 never is.
    /// </summary>
    public override long GetUserCount(int id) => BattlePassComponent.Instance.IfBattlePassUnlock((BattlePassType)id) ? 1 : 0;

    private static BattlePassConfig? Row(int id) => BattlePassConfigCategory.Instance.Get(id);
}

/// <summary>
/// Separate from the pass itself: the id is ignored, and the amount is the component's exp
/// whichever passes are unlocked.
/// </summary>
[ThingHandlerRegister(typeof(ThingBattlePassExp), ThingType.BattlePassExp)]
public sealed class ThingBattlePassExpHandler : ThingHanlderBase
{
    public override string GetIconPath(int id) => Paths.battle_pass_exp_icon;
    public override string GetName(int id) => LocalizeKey.BattlePassExp;
    public override string GetComment(int id) => LocalizeKey.BattlePassExpComment;
    public override long GetUserCount(int id) => BattlePassComponent.Instance.exp;
}

[ThingHandlerRegister(typeof(ThingMonthCard), ThingType.MonthCard)]
public sealed class ThingMonthCardHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.icon_path;
    public override string? GetName(int id) => Row(id)?.name;
    public override string GetComment(int id) => "";
    /// <summary>
    /// Gives 1 or 0 as for the battle pass, so the amount never goes beyond 1.
    /// </summary>
    public override long GetUserCount(int id) => MonthCardComponent.Instance.IfMonthCardUnlock((MonthCardType)id) ? 1 : 0;

    private static MonthCardConfig? Row(int id) => MonthCardConfigCategory.Instance.Get(id);
}

[ThingHandlerRegister(typeof(ThingHeroSkin), ThingType.HeroSkin)]
public sealed class ThingHeroSkinHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.icon;
    public override string? GetName(int id) => Row(id)?.name;
    public override string? GetComment(int id) => Row(id)?.name;
    /// <summary>
    /// No component is asked, so CheckThingEnough passes for a skin only if the needed count is 0
    /// or less.
    /// </summary>
    public override long GetUserCount(int id) => 0;
    public override string? GetProbabilityName(int id) => GetName(id);

    private static HeroSkinConfig? Row(int id) => HeroSkinConfigCategory.Instance.Get(id);
}

[ThingHandlerRegister(typeof(ThingUserFace), ThingType.UserFace)]
public sealed class ThingUserFaceHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.icon;
    public override string? GetName(int id) => Row(id)?.name;
    public override string? GetComment(int id) => Row(id)?.desc;
    public override long GetUserCount(int id) => UserFaceComponent.Instance.GetFaceCount(id);
    public override string? GetProbabilityName(int id) => GetName(id);
    /// <summary>
    /// Replaces the base's pattern with one shared by faces and face frames; only the quality's
    /// number varies.
    /// </summary>
    public override string GetQualityPath(QualityType type) => StringHelper.Format(Paths.user_face_bg, (int)type);

    private static UserFaceConfig? Row(int id) => UserFaceConfigCategory.Instance.Get(id);
}

[ThingHandlerRegister(typeof(ThingUserFaceFrame), ThingType.UserFaceFrame)]
public sealed class ThingUserFaceFrameHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.icon;
    public override string? GetName(int id) => Row(id)?.name;
    public override string? GetComment(int id) => Row(id)?.desc;
    public override long GetUserCount(int id) => UserFaceFrameComponent.Instance.GetFrameCount(id);
    public override string? GetProbabilityName(int id) => GetName(id);
    /// <summary>
    /// Same pattern as in ThingUserFaceHandler, so a change to user_face_bg shows on both kinds.
    /// </summary>
    public override string GetQualityPath(QualityType type) => StringHelper.Format(Paths.user_face_bg, (int)type);

    private static UserFaceFrameConfig? Row(int id) => UserFaceFrameConfigCategory.Instance.Get(id);
}

[ThingHandlerRegister(typeof(ThingHatchEgg), ThingType.HatchEgg)]
public sealed class ThingHatchEggHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.icon_img;
    public override string? GetName(int id) => Row(id)?.name;
    public override string? GetComment(int id) => Row(id)?.tips;
    /// <summary>
    /// Counted under the parent's id: if egg 12 has parent 3, and 3 has none, both ask for
    /// GetNum(3) and report the same amount. Adding the two would count those eggs twice.
    /// </summary>
    public override long GetUserCount(int id) => HatchComponent.Instance.GetNum(Family(id));
    public override string? GetProbabilityName(int id) => GetName(id);

    /// <summary>
    /// Takes two lookups: Family reads the egg's own row for its parent, then the parent's row is
    /// returned. Only one step is followed, so a parent's own parent plays no part. An unknown id
    /// comes back from Family unchanged, so the second lookup misses too and the texts are null.
    /// </summary>
    private static HatchConfig? Row(int id) => HatchConfigCategory.Instance.Get(Family(id));

    /// <summary>Every variant of an egg looks like its parent and is counted with it.</summary>
    private static int Family(int id) => HatchConfigCategory.Instance.Get(id) is { parent: > 0 } egg ? egg.parent : id;
}

/// <summary>
/// Ids are those of the debris table, for the texts as well as the count; a hero's id isn't
/// translated here.
/// </summary>
[ThingHandlerRegister(typeof(ThingHeroDebris), ThingType.HeroDebris)]
public sealed class ThingHeroDebrisHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.icon;
    public override string? GetName(int id) => Row(id)?.name;
    public override string? GetComment(int id) => Row(id)?.desc;
    public override long GetUserCount(int id) => HeroDebrisComponent.Instance.GetCount(id);

    private static HeroDebrisConfig? Row(int id) => HeroDebrisConfigCategory.Instance.Get(id);
}

[ThingHandlerRegister(typeof(ThingTicket), ThingType.Ticket)]
public sealed class ThingTicketHandler : ThingHanlderBase
{
    public override string? GetIconPath(int id) => Row(id)?.icon;
    public override string? GetName(int id) => Row(id)?.name;
    /// <summary>
    /// The name serves as description too, so the tip from OpenThingDetailDefault gets the same
    /// text twice.
    /// </summary>
    public override string? GetComment(int id) => Row(id)?.name;
    /// <summary>
    /// No entry for the ticket counts as 0.
    /// </summary>
    public override long GetUserCount(int id) => TicketComponent.Instance.Get(id)?.count ?? 0;

    private static TicketConfig? Row(int id) => TicketConfigCategory.Instance.Get(id);
}

[ThingHandlerRegister(typeof(ThingTrainerSkin), ThingType.TrainerSkin)]
public sealed class ThingTrainerSkinHandler : ThingHanlderBase
{
    /// <summary>
    /// The fallback takes the place of null, so a missing row doesn't make ThingUtil throw: the
    /// caller receives this text as the path. The name below works alike.
    /// </summary>
    public override string GetIconPath(int id) => Row(id)?.small_img ?? "";
    public override string GetName(int id) => Row(id)?.name ?? "";
    public override string GetComment(int id) => "";
    public override long GetUserCount(int id) => TrainerSkinComponent.Instance.GetItem(id)?.count ?? 0;

    private static TrainerSkinConfig? Row(int id) => TrainerSkinConfigCategory.Instance.Get(id);
}

/// <summary>
/// Icon, name and description all have a fallback, so ThingUtil doesn't report an unknown ball as
/// not found.
/// </summary>
[ThingHandlerRegister(typeof(ThingSpriteBall), ThingType.SpriteBall)]
public sealed class ThingSpriteBallHandler : ThingHanlderBase
{
    public override string GetIconPath(int id) => Row(id)?.icon ?? "";
    public override string GetName(int id) => Row(id)?.name ?? "";
    public override string GetComment(int id) => Row(id)?.desc ?? "";
    /// <summary>
    /// A ball that GetBall doesn't find counts as 0.
    /// </summary>
    public override long GetUserCount(int id) => SpriteBallComponent.Instance.GetBall(id)?.count ?? 0;

    private static SpriteBallConfig? Row(int id) => SpriteBallConfigCategory.Instance.Get(id);
}
