namespace Zanpari.Model;

/// <summary>
/// What a fetter does. An effect's id is its kind times <see cref="Division"/> plus a number. Each kind has its table,
/// FetterEffect…Config.
/// </summary>
public enum FetterType
{
    None = 0,
    Numeric = 100,
    WaveNumeric = 101,
    Passive = 200,
    SkillChance = 300,
    HeroCount = 400,
    Division = 100000,
}
