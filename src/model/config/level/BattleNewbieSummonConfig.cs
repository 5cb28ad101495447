namespace Zanpari.Model;

/// <summary>A new player's luck: the hero that a certain summon brings.</summary>
public sealed class BattleNewbieSummonConfig
{
    [Key] public int id;
    [Refers<RoomConfigCategory>] public int room_cfg_id;
    /// <summary>The player's so-manyth battle, from 1.</summary>
    [Min(1)] public int battle_count;
    /// <summary>The so-manyth summon of that battle, from 1.</summary>
    [Min(1)] public int summon_times;
    [Refers<HeroConfigCategory>] public int hero_cfg_id;
}

public sealed class BattleNewbieSummonConfigCategory : KeyedCategory<BattleNewbieSummonConfigCategory, int, BattleNewbieSummonConfig>
{
    private readonly Dictionary<(int room_cfg_id, int battle_count, int summon_times), int> _dic = [];

    /// <summary>The hero, or 0 where chance decides.</summary>
    public int GetHero(int room_cfg_id, int battle_count, int summon_times) =>
        _dic.GetValueOrDefault((room_cfg_id, battle_count, summon_times));

    protected override void CustomEndInit()
    {
        foreach (var row in GetAll().Values)
            _dic[(row.room_cfg_id, row.battle_count, row.summon_times)] = row.hero_cfg_id;
    }
}
