/*
 * Answers through Blacklist and Friends how two players stand to each other, and copies the basic
 * fields of a profile into a message.
 */
namespace Zanpari.Server;

internal static class Ties
{
    public static bool Shun(Call call, string one, string other) => Blacklist.Between(call, one, other);

    public static bool AreFriends(Call call, string one, string other) => Friends.Are(call, one, other);

    public static MsgUserBasicInfo Basic(Player player) => new()
    {
        name = player.Profile.name,
        level = player.Profile.level,
        face = player.Profile.face,
        face_frame_id = player.Profile.face_frame_id,
    };
}
