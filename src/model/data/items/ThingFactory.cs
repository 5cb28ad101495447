/*
 * Turns the parameters of a thing into the entity class that fits its kind, with the table row
 * attached where the kind has one. Both public methods end in Make, which looks up the row by id
 * and passes it to one of three local functions. These all come down to Plain, the one place where
 * the child is added to the parent and its common fields are filled. The factory holds no state of
 * its own: the items belong to the entity that was passed in.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Makes items out of the parameters of tables and messages.</summary>
[SceneComponent(1)]
public sealed class ThingFactory : SceneComponent<ThingFactory>
{
    /// <summary>A new child of the parent, or null for a kind that is never shown as an item.</summary>
    /// <exception cref="ArgumentException">The thing's table has no row for it.</exception>
    public Thing? Create(Entity parent, ThingParam param)
    {
        // Null comes only from the last arm of the switch, for a kind that has no class here. It
        // is logged and handed on, so a caller has to be ready for it.
        var thing = Make(parent, param);
        if (thing == null) Log.Error("[Thing] factory is null: {0}", param.thing_type);
        return thing;
    }

    /// <summary>
    /// A null list gives an empty one. OfType drops the nulls that Create returns, so the result
    /// can be shorter than the input and positions need not match: three parameters with one
    /// unknown kind give two items. A missing row still throws out of the whole call.
    /// </summary>
    public List<IThing> CreateThings(Entity parent, IReadOnlyList<ThingParam>? things) =>
        [.. (things ?? []).Select(param => Create(parent, param)).OfType<IThing>()];

    /// <summary>
    /// The row is looked up and checked before any child is made, so an unknown kind or a missing
    /// row leaves the parent without a half-filled item.
    /// </summary>
    internal static Thing? Make(Entity parent, ThingParam param)
    {
        var id = param.GetThingId();
        return param.thing_type switch
        {
            ThingType.Money => WithRow<ThingMoney, MoneyConfig>(MoneyConfigCategory.Instance.Get(id)),
            ThingType.Goods => WithRow<ThingGoods, CommonGoodsConfig>(GoodsConfigCategory.Instance.Get(id)),
            ThingType.Exp => Plain<ThingExp>(),
            ThingType.Hero => WithRow<ThingHero, HeroConfig>(HeroConfigCategory.Instance.Get(id)),
            ThingType.Power => Plain<ThingPower>(),
            ThingType.Artifact => WithRow<ThingArtifact, ArtifactConfig>(ArtifactConfigCategory.Instance.Get(id)),
            ThingType.Active => WithRow<ThingActive, ActiveConfig>(ActiveConfigCategory.Instance.Get(id)),
            ThingType.BattlePass =>
                WithRow<ThingBattlePass, BattlePassConfig>(BattlePassConfigCategory.Instance.Get(id), row => row.quality),
            ThingType.BattlePassExp => Plain<ThingBattlePassExp>(),
            ThingType.MonthCard => WithCard<ThingMonthCard>(),
            ThingType.HeroSkin => WithRow<ThingHeroSkin, HeroSkinConfig>(HeroSkinConfigCategory.Instance.Get(id)),
            ThingType.UserFace => WithRow<ThingUserFace, UserFaceConfig>(UserFaceConfigCategory.Instance.Get(id)),
            ThingType.UserFaceFrame => WithRow<ThingUserFaceFrame, UserFaceFrameConfig>(UserFaceFrameConfigCategory.Instance.Get(id)),
            ThingType.HatchEgg => WithRow<ThingHatchEgg, HatchConfig>(HatchConfigCategory.Instance.Get(id)),
            ThingType.HeroDebris => WithRow<ThingHeroDebris, HeroDebrisConfig>(HeroDebrisConfigCategory.Instance.Get(id)),
            ThingType.MonthCardDay => WithCard<ThingMonthCardDay>(),
            ThingType.Ticket => WithRow<ThingTicket, TicketConfig>(TicketConfigCategory.Instance.Get(id), row => row.quality),
            ThingType.TrainerSkin => WithRow<ThingTrainerSkin, TrainerSkinConfig>(TrainerSkinConfigCategory.Instance.Get(id)),
            ThingType.SpriteBall => WithRow<ThingSpriteBall, SpriteBallConfig>(SpriteBallConfigCategory.Instance.Get(id)),
            _ => null,
        };

        T Plain<T>() where T : Thing
        {
            var thing = parent.AddChild<T>();
            thing.type = param.thing_type;
            thing.id = id;
            thing.quality = param.GetQuality();
            // A skin is had or not: its cell shows no number.
            thing.count = thing is ThingHeroSkin ? 0 : param.GetCount();
            return thing;
        }

        // Passes, cards and tickets are sorted by a fixed quality, but shown in that of their row.
        T WithRow<T, TRow>(TRow? row, Func<TRow, QualityType>? quality = null) where T : Thing<TRow> where TRow : class
        {
            if (row == null) throw new ArgumentException($"[Thing] {typeof(TRow).Name} is null! id = {id}");
            var thing = Plain<T>();
            thing.config = row;
            // This has to follow Plain, which has already set the quality from the parameter and
            // would otherwise overwrite that of the row.
            if (quality != null) thing.quality = quality(row);
            return thing;
        }

        // Both card kinds read the same table, so the id is that of a month card even where the
        // thing stands for days of it.
        T WithCard<T>() where T : Thing<MonthCardConfig> =>
            WithRow<T, MonthCardConfig>(MonthCardConfigCategory.Instance.Get(id), row => row.quality);
    }
}
