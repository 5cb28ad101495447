/*
 * Keeps the state that each condition of this kind asks for.
 */
namespace Zanpari.Model;

/// <summary>The unit is in this state.</summary>
public sealed class ErrorStateConditionConfig
{
    [Key, Kind(SkillConditionType.ErrorState)] public int id;
    /// <summary>
    /// Flags combine: 9 is Stun with Frozen.
    /// </summary>
    [Not(UnitErrorState.None)] public UnitErrorState error_state;
}

public sealed class ErrorStateConditionConfigCategory : KeyedCategory<ErrorStateConditionConfigCategory, int, ErrorStateConditionConfig>;
