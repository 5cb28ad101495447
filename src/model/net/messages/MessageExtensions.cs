/*
 * Builds an AI partner from a player's battle message and tests whether a mail has body text; both
 * methods only read their argument.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

public static class MsgBattleUserInfoExt
{
    /// <summary>Returns an AI partner as strong as the given player, without the player's name, looks and privileges.</summary>
    public static MsgBattleUserInfo GenAI(this MsgBattleUserInfo self)
    {
        // The round trip through bytes makes a deep copy, so clearing nested fields such as
        // user.name below leaves the player's own message intact.
        var ai = ProtobufHelper.FromBytes<MsgBattleUserInfo>(ProtobufHelper.ToBytes(self));
        ai.uid = "ai";
        ai.is_ai = true;
        if (ai.user is { } user)
        {
            user.name = "";
            user.face = "";
            user.face_frame_id = 0;
        }
        ai.battle_count = 0;
        ai.is_vip = ai.is_vvip = false;
        ai.heroskins?.skins = "";
        ai.cooperation_rank_score = CooperationRankConfigCategory.Instance.min_score;
        return ai;
    }
}

public static class MsgUserMailExtensions
{
    public static bool HasContent(this MsgUserMail self) => !string.IsNullOrEmpty(self.content);
}
