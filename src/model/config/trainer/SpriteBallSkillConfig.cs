namespace Zanpari.Model;

/// <summary>The battle skill of a ball: a hero comes each time so much of one thing has been spent or won.</summary>
public sealed class SpriteBallSkillConfig
{
    [Key] public int ball_skill_id;
    [NotEmpty] public string _name_key;
    // One of the three is given: coins spent, chips spent, or gambles that brought a rare hero or better.
    public int coin;
    public int chip;
    public int gamble;
    [Refers<HeroConfigCategory>] public int hero_id;
    /// <summary>It fires no more often in a battle.</summary>
    [Min(1)] public int max_count;
    public string _desc_key;
    public int star_level;
    [NotEmpty, Picture] public string icon;

    public string name => _name_key.Text();
    public string desc => _desc_key.Text();
}

public sealed class SpriteBallSkillConfigCategory : KeyedCategory<SpriteBallSkillConfigCategory, int, SpriteBallSkillConfig>;
