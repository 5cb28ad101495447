namespace Zanpari.Model;

/// <summary>What waiting is worth, by the chapter that the player has reached.</summary>
public sealed class MythicAfkRewardConfig
{
    [Key, Covers<BattleStandloneConfigCategory>] public int battle_id;
    /// <summary>For an hour.</summary>
    [NotEmpty] public ThingParam[] reward = [];
    public ThingParam[] level_reward = [];
    public string[] random_reward = [];
    public ThingParam[] sweep_reward = [];
}

public sealed class MythicAfkRewardConfigCategory : KeyedCategory<MythicAfkRewardConfigCategory, int, MythicAfkRewardConfig>
{
    /// <summary>The rows that have a reward of their own for being reached.</summary>
    public IReadOnlyList<MythicAfkRewardConfig> level_reward_configs =>
        field ??= [.. GetAll().Values.Where(row => row.level_reward.Length > 0)];

    /// <summary>The row for a chapter. Who is past them all waits at the last one.</summary>
    public MythicAfkRewardConfig? GetConfig(int battle_id) => Get(Math.Min(battle_id, GetAll().Keys.Append(0).Max()));
}
