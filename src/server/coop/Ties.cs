namespace Zanpari.Server;

internal static class Ties
{
    // TODO(Blacklist): ask it, both ways.
    public static bool Shun(Call call, string one, string other) => false;

    // TODO(Friends): ask them.
    public static bool AreFriends(Call call, string one, string other) => call.Find(other) != null;

    public static MsgUserBasicInfo Basic(Player player) => new()
    {
        name = player.Profile.name,
        level = player.Profile.level,
        face = player.Profile.face,
        face_frame_id = player.Profile.face_frame_id,
    };
}
