namespace Zanpari.Model;

/// <summary>A level of the player. The last level is the one without a next row.</summary>
public sealed class LevelConfig
{
    [Key, NoGap(1)] public int id;
    /// <summary>From this level to the next.</summary>
    [Min(1)] public int exp;
    /// <summary>What players get as they leave this level.</summary>
    public ThingParam[] level_up_reward = [];
}

public sealed class LevelConfigCategory : KeyedCategory<LevelConfigCategory, int, LevelConfig>;
