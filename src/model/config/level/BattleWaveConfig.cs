using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A card that players may choose when a boss has died. It brings a hero of its colour; a gamble may bring none.</summary>
public enum BattleCardType
{
    None = 0,
    Blue = 1,
    Purple = 2,
    Gold = 3,
    PurpleGamble = 4,
    GoldGamble = 5,
}

/// <summary>One wave of a battle. A battle plays the waves of its room's group in stored order.</summary>
public sealed class BattleWaveConfig
{
    [Key] public int id;
    public int next_id;
    [NoGap(1, Per = nameof(wave_group))] public int idx;
    public int wave_group;
    public BattleWaveLevel level;
    public bool is_boss;
    /// <summary>Coins for every player when the wave starts.</summary>
    public int start_rewards;
    [Refers<MonsterConfigCategory>] public int monster_id;
    [Min(1)] public int monster_level;
    /// <summary>What each of its monsters pays every player.</summary>
    public InGameMoneyParam[] kill_rewards = [];
    /// <summary>The monsters' armour as players are told it.</summary>
    public int defence_value;
    /// <summary>The cards after a boss; the last wave's are never offered.</summary>
    [Length(3, OrNone = true)] public BattleCardType[] select_rewards = [];
    /// <summary>What a battle is worth that ends here.</summary>
    public ThingParam[] end_rewards = [];
    public int wave_point;
}

public sealed class BattleWaveConfigCategory : KeyedCategory<BattleWaveConfigCategory, int, BattleWaveConfig>
{
    private DicList<int, BattleWaveConfig> _configs => field ??= GetAll().Values.ToDicList(row => row.wave_group);
    private Dictionary<(int group, int idx), BattleWaveConfig> _level_idx_dic =>
        field ??= GetAll().Values.ToDictionary(row => (row.wave_group, row.idx));

    public BattleWaveConfig? Get(int group, int idx) => _level_idx_dic.GetValueOrDefault((group, idx));
    public IReadOnlyList<BattleWaveConfig> GetLevelConfigs(int group) => _configs[group] ?? [];
    public int GetMaxWaveIdx(int group) => GetLevelConfigs(group) is [.., var last] ? last.idx : 0;

    /// <summary>
    /// The wave that tells what a battle is worth: the last one when it is won, else the last that was passed. Who passed none gets
    /// the first wave's reward.
    /// </summary>
    public BattleWaveConfig? GetAwardByPassedWave(int group_id, int passed_wave, bool win)
    {
        var wave = Math.Max(passed_wave, 1);
        if (_configs[group_id] is not { } groups)
            Log.Error($" BattleWaveConfig groups == null, group_id: {group_id}, wave: {wave}, win: {win}");
        else if (win || wave <= groups.Count)
            return win ? groups[^1] : groups[wave - 1];
        else
            Log.Error($" BattleWaveConfig groups.Count <= array_idx, group_id: {group_id}, wave: {wave}, win: {win}");
        return null;
    }
}
