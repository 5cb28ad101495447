namespace Zanpari.Model;

/// <summary>
/// What a condition tests. A condition's id is its kind times <see cref="Division"/> plus a number, so an id alone finds its row. Each
/// kind has its table, …ConditionConfig, and its case in <see cref="SkillCondition"/>: without one it is always met, as id 0 is.
/// </summary>
public enum SkillConditionType
{
    None = 0,
    NumericValue = 100,
    BuffFlag = 200,
    Random = 300,
    UniRace = 400,
    Wave = 500,
    ErrorState = 600,
    Division = 10000,
}
