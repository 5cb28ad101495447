namespace Zanpari.Model;

/// <summary>Replaces the hero whom a new player's summon names. Ordinary summons name none and never look here.</summary>
public sealed class BattleNewbieSummonConfig
{
    [Key] public int id;
    [Refers<RoomConfigCategory>] public int room_cfg_id;
    /// <summary>Which of the player's battles, from 1.</summary>
    [Min(1)] public int battle_count;
    /// <summary>Which summon of that battle, from 1.</summary>
    [Min(1)] public int summon_times;
    [Refers<HeroConfigCategory>] public int hero_cfg_id;
}

public sealed class BattleNewbieSummonConfigCategory : KeyedCategory<BattleNewbieSummonConfigCategory, int, BattleNewbieSummonConfig>
{
    /// <summary>The hero, or 0 where none is scripted.</summary>
    public int GetHero(int room_cfg_id, int battle_count, int summon_times) =>
        GetAll().Values.LastOrDefault(row =>
            row.room_cfg_id == room_cfg_id && row.battle_count == battle_count && row.summon_times == summon_times)?.hero_cfg_id ?? 0;
}
