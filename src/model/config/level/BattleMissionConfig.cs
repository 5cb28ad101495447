namespace Zanpari.Model;

/// <summary>The small missions of a battle, each worth a reward once.</summary>
[Flags]
public enum BattleMissionType
{
    None = 0,
    AllCommon = 1 << 0,
    AllUncommon = 1 << 1,
    AllRare = 1 << 2,
    LegendCount = 1 << 3,
    CoinCount = 1 << 4,
    ChipCount = 1 << 5,
    SummonBoss = 1 << 6,
    SellHero = 1 << 7,
    SummonRare = 1 << 8,
    SummonLegend = 1 << 9,
    GambleCount = 1 << 10,
    AnyGambleFail = 1 << 11,
    LegendGambleSuccess = 1 << 12,
    LegendGambleFail = 1 << 13,
    MaxMonster = 1 << 14,
    All = (1 << 15) - 1,
}

/// <summary>What the missions of a battle ask for and pay. One without a reward is done in silence.</summary>
public sealed class BattleMissionConfig
{
    [Key] public int id;
    /// <summary>The missions that players are told about. The others pay all the same.</summary>
    public BattleMissionType mission_switch;

    // Five different heroes of a rarity on the field: common, uncommon, rare.
    public InGameMoneyParam? normal_hero_reward;
    public InGameMoneyParam? rare_hero_reward;
    public InGameMoneyParam? hero_reward;

    [Min(1)] public int legend_count;
    public InGameMoneyParam? legend_reward;
    [Min(1)] public int coin_count;
    public InGameMoneyParam? coin_reward;
    [Min(1)] public int chip_count;
    public InGameMoneyParam? chip_reward;
    /// <summary>The last wave in which the hunt still counts; the first wave is 0.</summary>
    public int summon_boss_kill_wave;
    public InGameMoneyParam? summon_boss_reward;
    [Min(1)] public int sell_hero_count;
    public InGameMoneyParam? sell_reward;
    [Min(1)] public int summon_rare_count;
    public InGameMoneyParam? summon_rare_reward;
    [Min(1)] public int summon_legend_count;
    public InGameMoneyParam? summon_legend_reward;
    [Min(1)] public int gamble_count;
    public InGameMoneyParam? gamble_reward;
    [Min(1)] public int any_gamble_fail_count;
    public InGameMoneyParam? any_gamble_fail_reward;
    [Min(1)] public int legend_gamble_success_count;
    public InGameMoneyParam? legend_gamble_success_reward;
    [Min(1)] public int legend_gamble_fail_count;
    public InGameMoneyParam? legend_gamble_fail_reward;
    /// <summary>So many monsters on the field, without having lost.</summary>
    [Min(1)] public int max_monster_count;
    public InGameMoneyParam? max_monster_reward;
}

public sealed class BattleMissionConfigCategory : KeyedCategory<BattleMissionConfigCategory, int, BattleMissionConfig>;
