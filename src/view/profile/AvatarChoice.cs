using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An avatar or a frame, and how far the player is from owning it.</summary>
/// <param name="own_cond">His counter of its condition. Without one the condition counts as met.</param>
public abstract record AvatarChoice(int id, string name, string unlock_text, long needed, bool is_unlock, UserOwnCondition? own_cond)
    : IUIParam
{
    public bool can_unlock => !is_unlock && (own_cond == null || own_cond.own_count >= needed);
}
