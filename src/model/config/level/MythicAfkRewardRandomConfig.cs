namespace Zanpari.Model;

/// <summary>What may turn up while the player waits. The game server draws it.</summary>
public sealed class MythicAfkRewardRandomConfig
{
    [Key] public int id;
    public int day_limit;
    public ThingParam? reward;
}

public sealed class MythicAfkRewardRandomConfigCategory
    : KeyedCategory<MythicAfkRewardRandomConfigCategory, int, MythicAfkRewardRandomConfig>;
