using System.Text.RegularExpressions;
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>Has no rows of its own. It sees to it that whatever a player can own, some other table gives.</summary>
public sealed partial class ItemSources : TableContent
{
    public override IEnumerable<object> Rows() => [];

    public override IEnumerable<string> Check() => Unobtainable(ACategory.All.SelectMany(table => table.Entries, (_, entry) => entry.row));

    /// <summary>Names the items that none of these rows gives.</summary>
    public static IEnumerable<string> Unobtainable(IEnumerable<object> rows)
    {
        var cells = rows.SelectMany(Cell.Within).ToLookup(Gives);
        var given = Things(cells[true]).ToHashSet();

        // Hatching pays the eggs' points by itself. The summon ticket's page has no entry.
        given.UnionWith([(ThingType.Money, (int)MoneyType.HatchScore), (ThingType.Goods, Goods.SummonTicket)]);

        var named = Things(cells[false]).Where(thing => thing.Kind == ThingType.Money);
        return from item in Items().Union(named) where !given.Contains(item) select $"nothing gives {item.Kind} {item.Id}";
    }

    /// <summary>The grades of cloth and ball cores aren't among them, as long as no price is in one.</summary>
    private static IEnumerable<(ThingType Kind, int Id)> Items() =>
    [
        .. Each(ThingType.Money,
            from type in Enum.GetValues<MoneyType>() where type is > 0 and < MoneyType.TrainerSkinUnCommon select (int)type),
        .. Each(ThingType.Goods, GoodsCostConfigCategory.Instance.GetAll().Keys),
        .. Each(ThingType.Goods, GoodsBoxConfigCategory.Instance.GetAll().Keys),
        .. Each(ThingType.Goods, GoodsRandomBoxConfigCategory.Instance.GetAll().Keys),
        .. Each(ThingType.Hero, from hero in HeroConfigCategory.Instance.GetAll().Values where !hero.Hide select hero.id),
        .. Each(ThingType.Artifact, ArtifactConfigCategory.Instance.GetAll().Keys),
        .. Each(ThingType.TrainerSkin, TrainerSkinConfigCategory.Instance.GetAll().Keys),
        .. Each(ThingType.SpriteBall, SpriteBallConfigCategory.Instance.GetAll().Keys),
        .. Each(ThingType.HatchEgg, HatchConfigCategory.Instance.GetAll().Keys),
        .. Each(ThingType.UserFace,
            from face in UserFaceConfigCategory.Instance.GetAll().Values
            where NeedsItself(face.condition_id, OwnConditionType.OwnThingUserFace, face.face_id)
            select face.face_id),
        .. Each(ThingType.UserFaceFrame,
            from frame in UserFaceFrameConfigCategory.Instance.GetAll().Values
            where NeedsItself(frame.condition_id, OwnConditionType.OwnThingUserFaceFrame, frame.face_frame_id)
            select frame.face_frame_id),
    ];

    /// <summary>An avatar or frame is earned by its condition, unless that is to own it.</summary>
    private static bool NeedsItself(int condition_id, OwnConditionType owning, int id) =>
        OwnConditionConfigCategory.Instance.Get(condition_id) is { } condition
        && (condition.condition_type, condition._xParam_key) == (owning, $"{id}");

    /// <summary>A game mode's rewards are only its advertisement.</summary>
    private static bool Gives(Cell cell) => cell.Record is not GamePlayConfig && RewardColumn().IsMatch(cell.Column.Name);

    [GeneratedRegex(@"reward|award|thing|replace|^repeat$|^day\d$")]
    private static partial Regex RewardColumn();

    private static IEnumerable<(ThingType Kind, int Id)> Things(IEnumerable<Cell> cells) =>
        cells.SelectMany(cell => cell.Values).OfType<ThingParam>().Select(thing => (thing.thing_type, thing.GetThingId()));

    private static IEnumerable<(ThingType, int)> Each(ThingType kind, IEnumerable<int> ids) => ids.Select(id => (kind, id));
}
