namespace Zanpari.Model;

/// <summary>A condition and the unit that has to meet it. No condition is met by everybody.</summary>
public sealed class ConditionParam
{
    [RefersByKind<SkillConditionType>] public int condition;
    /// <summary>The caster has to meet it, else the target.</summary>
    public bool use_from;
}
