using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A boss that players hunt on their own, one after the other of a group.</summary>
public sealed class BattleSummonBossConfig
{
    [Key] public int id;
    public int group_id;
    [Min(1)] public int monster_level;
    [Refers<MonsterConfigCategory>] public int monster_id;
    /// <summary>The score is paid once for each entry.</summary>
    [Length(1)] public InGameMoneyParam[] kill_rewards = [];
}

public sealed class BattleSummonBossConfigCategory : KeyedCategory<BattleSummonBossConfigCategory, int, BattleSummonBossConfig>
{
    private DicList<int, BattleSummonBossConfig> _group => field ??= GetAll().Values.ToDicList(row => row.group_id);

    public IReadOnlyList<BattleSummonBossConfig> GetByGroup(int group) => _group[group] ?? [];
}
