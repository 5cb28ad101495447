/*
 * Gives out faces and frames, checks the conditions for unlocking more, and lets the player wear
 * those that are owned. A request to activate one looks up its config row, compares the
 * condition's count with what the row needs, and adds it through player.Give; a request to wear
 * one needs it to be in AvatarCollection. Count works out a condition from heroes, artifacts and
 * avatars, and Recount stores the counts of all configured conditions for the client.
 */
namespace Zanpari.Server;

/// <summary>Unlocking and wearing faces and frames.</summary>
public sealed class Avatars : Area
{
    public override int Order => -10;

    public override void OnNewAccount(Player player)
    {
        // Sets only what a new character wears. Ownership comes from OnLogin, which runs later in
        // the same first login.
        player.Profile.face = UserFaceConfigCategory.Instance.default_config?.icon ?? "";
        player.Profile.face_frame_id = UserFaceFrameConfigCategory.Instance.default_config?.face_frame_id ?? 0;
    }

    /// <summary>At every login, because new content may have brought more that everybody owns.</summary>
    public override void OnLogin(Player player, string inviter)
    {
        player.Give(UserFaceConfigCategory.Instance.GetAll().Values.Where(row => IsFree(row.condition_id_ref))
            .Select(row => new ThingUserFaceParam(row.face_id, 1)));
        player.Give(UserFaceFrameConfigCategory.Instance.GetAll().Values.Where(row => IsFree(row.condition_id_ref))
            .Select(row => new ThingUserFaceFrameParam(row.face_frame_id, 1)));

        // A row with no condition at all isn't free: it needs one of type None. Unlock refuses
        // such a row too, so neither way hands it out.
        static bool IsFree(OwnConditionConfig? condition) => condition is { condition_type: OwnConditionType.None };
    }

    public override void BeforeSave(Player player)
    {
        // These are the sections that Count reads. A condition type that reads another one needs
        // it here as well, or its counter stays old on save.
        if (player.Changed<HeroCollection>() || player.Changed<ArtifactCollection>() || player.Changed<AvatarCollection>()) Recount(player);
    }

    [Endpoint(ServerCommon.SERVER_API_OWN_CONDITION_GET_ALL)]
    public static MsgOwnConditionAll Conditions(Player player) => new() { condtions_list = Recount(player).Conditions() };

    [Endpoint(ServerCommon.SERVER_API_USER_FACE_GET_ALL)]
    public static MsgUserFaceAll Faces(Player player) =>
        new() { items = [.. player.Get<AvatarCollection>().faces.Select(AvatarCollection.Face)] };

    [Endpoint(ServerCommon.SERVER_API_USER_FACE_FRAME_GET_ALL)]
    public static MsgUserFaceFrameAll Frames(Player player) =>
        new() { items = [.. player.Get<AvatarCollection>().frames.Select(AvatarCollection.Frame)] };

    [Endpoint(ServerCommon.SERVER_API_USER_FACE_ACTIVE)]
    public static MsgUserFaceItem ActivateFace(Player player, int face_id)
    {
        var row = UserFaceConfigCategory.Instance.Get(face_id) ?? throw Refuse.Invalid();
        Unlock(player, new ThingUserFaceParam(face_id, 1), row.condition_id_ref, row.condition_count);
        return AvatarCollection.Face(face_id);
    }

    [Endpoint(ServerCommon.SERVER_API_USER_FACE_FRAME_ACTIVE)]
    public static MsgUserFaceFrameItem ActivateFrame(Player player, int frame_id)
    {
        var row = UserFaceFrameConfigCategory.Instance.Get(frame_id) ?? throw Refuse.Invalid();
        Unlock(player, new ThingUserFaceFrameParam(frame_id, 1), row.condition_id_ref, row.condition_count);
        return AvatarCollection.Frame(frame_id);
    }

    [Endpoint(ServerCommon.SERVER_API_USER_FACE_DRESS)]
    public static MsgUserFace WearFace(Player player, int face_id)
    {
        var row = UserFaceConfigCategory.Instance.Get(face_id) ?? throw Refuse.Invalid();
        if (!player.Get<AvatarCollection>().faces.Contains(face_id)) throw Refuse.Because("server/locked");
        // The profile keeps the icon, not the id, in the same field as a platform picture. Frames
        // are kept by id.
        return new MsgUserFace { face = player.Profile.face = row.icon };
    }

    [Endpoint(ServerCommon.SERVER_API_USER_FACE_FRAME_DRESS)]
    public static MsgUserFaceFrame WearFrame(Player player, int frame_id)
    {
        if (UserFaceFrameConfigCategory.Instance.Get(frame_id) == null) throw Refuse.Invalid();
        if (!player.Get<AvatarCollection>().frames.Contains(frame_id)) throw Refuse.Because("server/locked");
        return new MsgUserFaceFrame { cur_frame_id = player.Profile.face_frame_id = frame_id };
    }

    private static void Unlock(Player player, ThingParam avatar, OwnConditionConfig? condition, long needed)
    {
        // With 50 needed, 49 is refused and 50 passes. A type that Count doesn't know counts 0, so
        // it stays locked for any need above 0.
        if (condition == null || Count(player, condition) < needed) throw Refuse.Because("server/locked");
        player.Give(avatar);
    }

    /// <summary>Zeros too: the client takes a condition that it doesn't know as met.</summary>
    private static AvatarCollection Recount(Player player)
    {
        var avatars = player.Get<AvatarCollection>();
        // Built anew each time, so a condition that has left the config drops out.
        avatars.counters =
            OwnConditionConfigCategory.Instance.GetAll().Values.ToDictionary(row => row.condition_id, row => Count(player, row));
        return avatars;
    }

    private static long Count(Player player, OwnConditionConfig condition)
    {
        // A key that isn't a number leaves id at 0; the totals don't use it. For HeroStar with key
        // "12", the result is the stars of the hero stored under 12, or 0 without it.
        int.TryParse(condition._xParam_key, out var id);
        return condition.condition_type switch
        {
            OwnConditionType.HeroStar => player.Get<HeroCollection>().heroes.GetValueOrDefault(id)?.star ?? 0,
            OwnConditionType.HeroTotalStar => player.Get<HeroCollection>().heroes.Values.Sum(hero => hero.star),
            OwnConditionType.ArtifactTotalLevel => player.Get<ArtifactCollection>().artifacts.Values.Sum(artifact => artifact.level),
            OwnConditionType.ArtifactTotalStarLevel =>
                player.Get<ArtifactCollection>().artifacts.Values.Sum(artifact => artifact.star_level),
            OwnConditionType.OwnThingUserFace => player.Get<AvatarCollection>().faces.Count(face => face == id),
            OwnConditionType.OwnThingUserFaceFrame => player.Get<AvatarCollection>().frames.Count(frame => frame == id),
            _ => 0,
        };
    }
}
