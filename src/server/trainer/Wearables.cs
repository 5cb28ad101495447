/*
 * Answers the requests to list, wear and raise trainer skins and balls. Both kinds have their own
 * endpoints, tables and messages but share two steps: Activated guards what may be worn, and Raise
 * pays for the next star. The results are written to the player's wardrobe, from which the replies
 * are built.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>Activating, raising and wearing the trainer's outfits and balls.</summary>
public static class Wearables
{
    [Endpoint(SERVER_API_TRAINER_SKIN_GET_ALL)]
    public static MsgTrainerSkinAll Skins(Player player)
    {
        var skins = player.Get<TrainerSkinWardrobe>();
        return new() { cur_skin_msg = new() { cur_skin_id = skins.worn }, items = [.. skins.items.Keys.Select(skins.Record)] };
    }

    [Endpoint(SERVER_API_TRAINER_SKIN_DRESS)]
    public static MsgTrainerSkin DressSkin(Player player, int skin_id)
    {
        // Tells an id that the table lacks from one that is merely locked, which Activated refuses
        // with its own text.
        if (TrainerSkinConfigCategory.Instance.Get(skin_id) == null) throw Refuse.Invalid();
        var skins = player.Get<TrainerSkinWardrobe>();
        // Activated throws before the assignment, so a refusal leaves the worn skin as it was.
        return new() { cur_skin_id = skins.worn = Activated(skins, skin_id) };
    }

    [Endpoint(SERVER_API_TRAINER_SKIN_UPGRADE_STAR_LEVEL)]
    public static MsgTrainerSkinItem RaiseSkin(Player player, int skin_id, int star_level)
    {
        // The table sets the limit: a star without a row is refused here, before Raise could add
        // an entry for it.
        var row = TrainerSkinStarLevelConfigCategory.Instance.Get(skin_id, star_level) ?? throw Refuse.Invalid();
        var skins = player.Get<TrainerSkinWardrobe>();
        Raise(player, skins, skin_id, star_level, row.special_cost, row.common_cost);
        // Raise has made sure of the entry, so Record can index it.
        return skins.Record(skin_id);
    }

    [Endpoint(SERVER_API_SPRITE_BALL_GET_ALL)]
    public static MsgSpriteBallAll Balls(Player player)
    {
        var balls = player.Get<SpriteBallWardrobe>();
        return new() { cur_ball_msg = new() { cur_ball_id = balls.worn }, items = [.. balls.items.Keys.Select(balls.Record)] };
    }

    [Endpoint(SERVER_API_SPRITE_BALL_DRESS)]
    public static MsgSpriteBall DressBall(Player player, int ball_id)
    {
        if (SpriteBallConfigCategory.Instance.Get(ball_id) == null) throw Refuse.Invalid();
        var balls = player.Get<SpriteBallWardrobe>();
        return new() { cur_ball_id = balls.worn = Activated(balls, ball_id) };
    }

    /// <summary>
    /// Needs no check, as 0 stands for no ball and taking off none is harmless.
    /// </summary>
    [Endpoint(SERVER_API_SPRITE_BALL_UNDRESS)]
    public static MsgSpriteBall UndressBall(Player player) => new() { cur_ball_id = player.Get<SpriteBallWardrobe>().worn = 0 };

    [Endpoint(SERVER_API_SPRITE_BALL_UPGRADE_STAR_LEVEL)]
    public static MsgSpriteBallItem RaiseBall(Player player, int ball_id, int star_level)
    {
        var row = SpriteBallStarLevelConfigCategory.Instance.Get(ball_id, star_level) ?? throw Refuse.Invalid();
        var balls = player.Get<SpriteBallWardrobe>();
        Raise(player, balls, ball_id, star_level, row.special_cost, row.common_cost);
        return balls.Record(ball_id);
    }

    /// <summary>Returns the id, or refuses unless the item has a star.</summary>
    internal static int Activated(Wardrobe wardrobe, int id) =>
        wardrobe.items.GetValueOrDefault(id) is { star_level: > 0 } ? id : throw Refuse.Because("server/locked");

    /// <param name="star_level">The star to reach. It has to be the next one, so a double tap pays once.</param>
    private static void Raise(Player player, Wardrobe wardrobe, int id, int star_level, ThingParam? copies, ThingParam? material)
    {
        // The price may be copies of another item, so the player needn't have any of this one yet.
        wardrobe.items.TryAdd(id, new Wearable());
        // An item at star 1 accepts only 2. When the same request comes again the item is at 2 and
        // wants 3, so it is refused before anything is paid.
        if (star_level != wardrobe.items[id].star_level + 1) throw Refuse.Because();
        player.Pay([copies]);
        // Looked at ahead of Pay, so that a shortage is refused with the text about star material
        // and not with the one of the material's own rule. The copies are paid by now, so the
        // count is what remains after them.
        if (material != null && player.Count(material) < material.GetCount())
            throw new ResultCodeException(ResultCode.GoodsNotEnough, "server/star_material_short");
        player.Pay([material]);
        // Written last, once both prices are paid. This also activates an item, as its first star
        // lifts it from 0 to 1.
        wardrobe.items[id].star_level = star_level;
    }
}
