namespace Zanpari.Model;

/// <summary>
/// The life of a buff, in frames. When it ends, it takes back the changes of attributes, marks and skills that it made; growth
/// and damage stay.
/// </summary>
public sealed class BuffParam
{
    [Min(0)] public int duration;
    /// <summary>From one <see cref="duration_buff"/> to the next; the first comes at once.</summary>
    [Min(0)] public int interval;
    [RefersByKind<SkillEffectType>] public int start_buff;
    [RefersByKind<SkillEffectType>] public int duration_buff;
    [RefersByKind<SkillEffectType>] public int end_buff;
    /// <summary>For the moment when the carrier dies.</summary>
    [RefersByKind<SkillEffectType>] public int dead_buff;
}
