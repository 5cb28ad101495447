/*
 * Lists ready-made teams, each with a grade, a difficulty and its heroes, under an id of its own.
 */
namespace Zanpari.Model;

public enum TeamRecommendType
{
    None = 0,
    A = 1,
    S = 2,
    SS = 3,
    SSS = 4,
}

/// <summary>How hard it is to bring a team together.</summary>
public enum MoldingDifficultyType
{
    None = 0,
    Simple = 1,
    Medium = 2,
    Difficulty = 3,
}

/// <summary>A team that the game recommends.</summary>
public sealed class HeroRecommendTeamConfig
{
    [Key] public int id;
    [NotEmpty] public string _team_name_key;
    /// <summary>
    /// None is 0, the value an unset field has, so this rule catches a forgotten difficulty, as the
    /// next one does a forgotten grade.
    /// </summary>
    [Not(MoldingDifficultyType.None)] public MoldingDifficultyType molding_difficulty;
    [Not(TeamRecommendType.None)] public TeamRecommendType recommend;
    public string _des_key;
    [NotEmpty, Picture] public string team_icon;
    /// <summary>
    /// Each entry must be the id of a HeroConfig row.
    /// </summary>
    [NotEmpty, Refers<HeroConfigCategory>] public int[] hero_ids = [];

    public string team_name => _team_name_key.Text();
    public string des => _des_key.Text();
}

public sealed class HeroRecommendTeamConfigCategory : KeyedCategory<HeroRecommendTeamConfigCategory, int, HeroRecommendTeamConfig>;
