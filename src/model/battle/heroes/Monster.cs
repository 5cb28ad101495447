using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What makes a unit a monster.</summary>
public sealed class Monster : LSEntity
{
    public MonsterConfig config;
    public MonsterType monster_type;
    public int id;
    /// <summary>What its death pays. It comes from the wave, the hunt or the dungeon, not from the monster's row.</summary>
    public IReadOnlyList<InGameMoneyParam>? kill_rewards;
}

public sealed class MonsterAwakeSystem : AwakeSystem<Monster, int>
{
    protected override void Awake(Monster self, int id)
    {
        self.id = id;
        self.config = MonsterConfigCategory.Instance.Get(id)!;
        self.monster_type = self.config.monster_type;
        self.kill_rewards = null;
    }
}
