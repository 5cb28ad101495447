/*
 * Turns a kind and an id, an item or a ThingParam into texts, picture paths, amounts and windows.
 * The static constructor creates the handlers once, on first use, and files them by item class and
 * by kind. Calls by kind fetch the handler and throw where it returns a null text; the checks and
 * the tip build on these calls. The extension classes at the end only unpack kind and id.
 * EventSystem must know the handler types before the first use, since the tables aren't filled
 * again.
 */
using System.Reflection;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Names, icons, owned amounts and windows for items of any kind.</summary>
public static class ThingUtil
{
    private static readonly Dictionary<Type, IThingHandler> _type___handler = [];
    /// <summary>
    /// Holds the same instances as the table above, keyed by kind.
    /// </summary>
    private static readonly Dictionary<ThingType, IThingHandler> _thing_type___handler = [];

    static ThingUtil()
    {
        // A class may carry several marks. If it were listed twice, a second pass would repeat its
        // Add below and throw, so Distinct lets it through once.
        foreach (var type in EventSystem.Instance.GetTypes(typeof(ThingHandlerRegister)).Distinct())
        {
            // One instance serves all marks of the class and all callers, so a handler must not
            // keep data of a single call. It needs a public constructor without parameters.
            var handler = (IThingHandler)Activator.CreateInstance(type)!;
            foreach (var mark in type.GetCustomAttributes<ThingHandlerRegister>(false))
            {
                // Two handlers for one item class throw here, and ThingUtil then stays unusable,
                // since a failed static constructor isn't run again. For one kind, the handler
                // registered last wins.
                _type___handler.Add(mark.type, handler);
                _thing_type___handler[mark.thing_type] = handler;
            }
        }
    }

    /// <exception cref="KeyNotFoundException">Items of this kind are never shown.</exception>
    public static IThingHandler GetThingHandler(ThingType thing_type) => _thing_type___handler[thing_type];

    /// <summary>
    /// Goes by the exact class, so an item of a subclass isn't found under its base class. An
    /// unregistered class gives null, where GetThingHandler would throw.
    /// </summary>
    public static IThingHandler? GetHandler(IThing? thing) => thing == null ? null : _type___handler.GetValueOrDefault(thing.GetType());

    /// <summary>
    /// Fails in two ways: KeyNotFoundException for a kind without a handler, and the exception from
    /// NotFound for an id whose text is null.
    /// </summary>
    public static string GetIconPath(ThingType thing_type, int thing_id) =>
        GetThingHandler(thing_type).GetIconPath(thing_id) ?? throw NotFound(thing_type, thing_id);

    public static string GetName(ThingType thing_type, int thing_id) =>
        GetThingHandler(thing_type).GetName(thing_id) ?? throw NotFound(thing_type, thing_id);

    public static string GetComment(ThingType thing_type, int thing_id) =>
        GetThingHandler(thing_type).GetComment(thing_id) ?? throw NotFound(thing_type, thing_id);

    public static string GetProbabilityName(ThingType thing_type, int thing_id) =>
        GetThingHandler(thing_type).GetProbabilityName(thing_id) ?? throw NotFound(thing_type, thing_id);

    public static long GetUserCount(ThingType thing_type, int thing_id) => GetThingHandler(thing_type).GetUserCount(thing_id);

    public static string GetQualityBgPath(ThingType thing_type, QualityType type) => GetThingHandler(thing_type).GetQualityPath(type);

    public static string LangQuality(QualityType quality) => quality switch
    {
        QualityType.Gray => LocalizeKey.UnitRare_Common,
        QualityType.Green => LocalizeKey.UnitRare_Uncommon,
        QualityType.Blue => LocalizeKey.UnitRare_Rare,
        QualityType.Purple => LocalizeKey.UnitRare_Legend,
        QualityType.Orange => LocalizeKey.UnitRare_Mythic,
        _ => "",
    };

    /// <summary>For names on a dark background.</summary>
    public static Color GetTextColorByQuality(QualityType quality) => quality switch
    {
        QualityType.Green => Color.Parse("#56A9F2"),
        QualityType.Blue => Color.Parse("#AF7BEE"),
        QualityType.Purple => Color.Parse("#F7DA50"),
        QualityType.Orange => Color.Parse("#F3894C"),
        _ => Color.White,
    };

    /// <summary>
    /// A null item is never enough. An exact match is: owning 5 covers a need of 5.
    /// </summary>
    public static bool CheckThingEnough(ThingParam? thing) =>
        thing != null && GetUserCount(thing.thing_type, thing.GetThingId()) >= thing.GetCount();

    /// <summary>Tells the player if he has too little.</summary>
    public static bool CheckMoneyEnoughAndTips(MoneyType money_type, long count_need)
    {
        // The name is looked up only after this, so a missing money row matters only when the
        // player is short.
        if (GetUserCount(ThingType.Money, (int)money_type) >= count_need) return true;
        UIUtils.AutoAlert(LocalizeKey.alert_not_enough.Format(GetName(ThingType.Money, (int)money_type)));
        return false;
    }

    /// <summary>Groups items by kind and adds the counts of duplicates to the first of each, which changes that item.</summary>
    public static List<IThing> Merge(IEnumerable<IThing> things_list)
    {
        var merged = new List<IThing>();
        // GroupBy keeps kinds in order of first appearance, and items within a kind in theirs.
        // Exists stops at the first earlier item whose Merge returns true; that item has taken
        // over the count, so the later one is left out. Goods A x5, hero B x1, goods A x3 become
        // goods A x8, hero B x1. Merging the same input again would add the 3 once more and give
        // 11.
        foreach (var thing in things_list.GroupBy(thing => thing.type).SelectMany(kind => kind))
            if (!merged.Exists(earlier => earlier.type == thing.type && earlier.Merge(thing)))
                merged.Add(thing);
        return merged;
    }

    /// <summary>Opens the window that suits the item's kind, or a tip at the tapped control.</summary>
    public static Task OpenThingDetailWindow(UIBase ui, ThingType thing_type, int id)
    {
        var windows = UIComponent.Instance;
        if (thing_type == ThingType.Goods)
        {
            // Nothing is awaited here: the caller gets a finished task whatever state the window
            // is in.
            UIBagHelper.OpenItemDetailWindows(ui, id, is_use: false);
            return Task.CompletedTask;
        }
        // Kinds with no window of their own end in the tip, the only arm that needs ui.
        return thing_type switch
        {
            ThingType.Hero =>
                windows.Open<UIHeroInfoWindow>(new UIHeroInfoWindow.OpenParam(HeroConfigCategory.Instance.Get(id)!, hide_btn: true)),
            ThingType.HeroSkin => windows.Open<UIHeroSkinDetailWindow>(new UIHeroSkinDetailWindow.OpenParam(id)),
            ThingType.Artifact => windows.Open<UIThingArtifactDetailWindow>(new UIThingArtifactDetailWindow.OpenParam(id)),
            ThingType.UserFace => windows.Open<UIThingUserFaceDetailWindow>(new UIThingUserFaceDetailWindow.OpenParam(id)),
            ThingType.UserFaceFrame => windows.Open<UIThingUserFaceFrameDetailWindow>(new UIThingUserFaceFrameDetailWindow.OpenParam(id)),
            ThingType.TrainerSkin => windows.Open<UITrainerSkinTipWindow>(new UITrainerSkinTipWindow.OpenParam(id)),
            ThingType.SpriteBall => windows.Open<UISpriteBallTipWindow>(new UISpriteBallTipWindow.OpenParam(id)),
            _ => OpenThingDetailDefault(ui, thing_type, id),
        };
    }

    /// <summary>Opens a tip with name and description at the control that was just tapped.</summary>
    public static Task OpenThingDetailDefault(UIBase ui, ThingType thing_type, int id)
    {
        // Both texts are read before the check below, so an unknown id throws even when no tip
        // could be placed.
        var name = GetName(thing_type, id);
        var content = GetComment(thing_type, id);
        // Without a camera on the canvas or a selected control there is no place for the tip, so
        // nothing opens and no error is raised.
        if (ui.canvas is not { WorldCamera: not null } canvas || Pointers.Selected is not { } tapped) return Task.CompletedTask;
        // Brings the control's size into canvas units: a world scale of 0.02 on a canvas of 0.01
        // gives 2, so a height of 50 is passed as 100. Height goes before width in OpenParam.
        var scale = tapped.WorldScale / canvas.Node.WorldScale;
        return UIComponent.Instance.Open<UIThingDetailWindow>(
            new UIThingDetailWindow.OpenParam(tapped.ScreenPoint(), tapped.Size.Y * scale.Y, tapped.Size.X * scale.X, name, content));
    }

    /// <summary>
    /// A handler that keeps the base version opens nothing and doesn't call click_buy.
    /// </summary>
    public static Task OpenBuyWindow(ThingParam param, MoneyType type, int price, Func<Task> click_buy) =>
        GetThingHandler(param.thing_type).OpenBuyWindow(param, type, price, click_buy);

    /// <summary>Shows what the player has received: heroes and artifacts first, then the rest.</summary>
    /// <param name="add_param_count">Hero cells add the received copies to their progress.</param>
    public static Task ShowReawrdWindow(IReadOnlyCollection<ThingParam> param, bool add_param_count = false) =>
        param.Any(thing => thing.IsSpecialDisplayThing())
            ? UIComponent.Instance.Open<UICommonSpecialRewardWindow>(new UICommonSpecialRewardWindow.OpenParam(param, add_param_count))
            : UIComponent.Instance.Open<UICommonRewardWindow>(new UICommonRewardWindow.OpenParam(param));

    /// <summary>
    /// Returned rather than thrown, so that it fits behind the "?? throw" of the callers.
    /// </summary>
    private static NullReferenceException NotFound(ThingType thing_type, int id) => new($"Thing type = {thing_type}, id = {id} not found");
}

/// <summary>
/// The kind comes from the item's type property and not from its class, so GetHandler plays no
/// part.
/// </summary>
public static class IThingExtension
{
    public static string GetIcon(this IThing thing) => ThingUtil.GetIconPath(thing.type, thing.id);
    public static string GetName(this IThing thing) => ThingUtil.GetName(thing.type, thing.id);
    public static string GetComment(this IThing thing) => ThingUtil.GetComment(thing.type, thing.id);
}

public static class IThingParamExtension
{
    public static string GetIcon(this ThingParam thing_param) => ThingUtil.GetIconPath(thing_param.thing_type, thing_param.GetThingId());
    public static string GetName(this ThingParam thing_param) => ThingUtil.GetName(thing_param.thing_type, thing_param.GetThingId());
}
