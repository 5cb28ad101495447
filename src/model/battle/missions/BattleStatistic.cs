/*
 * Keeps the running tallies of one side of a battle. The Add methods raise the stored counters;
 * totals and shares are computed from those at each read, so they need no update of their own.
 * GetScore stands apart: it values a player's present money and heroes and touches no tally.
 */
namespace Zanpari.Model;

/// <summary>What one side has done in a battle.</summary>
public sealed class BattleStatistic : LSEntity
{
    public long damage;
    public int normal_kill;
    public int boss_kill;
    public int summon_boss_kill;
    public int common_summon;
    public int uncommon_summon;
    public int rare_summon;
    public int legend_summon;
    /// <summary>
    /// Raised by AddMythicCount; AddSummonCount passes over mythic heroes.
    /// </summary>
    public int mythic_summon;
    public int uncommon_gamble_success;
    public int uncommon_gamble_count;
    public int rare_gamble_success;
    public int rare_gamble_count;
    public int legend_gamble_success;
    public int legend_gamble_count;
    // How often the heroes were enhanced, and how often the summon.
    public int attack_level;
    public int summon_level;
    /// <summary>Only missions with a reward count.</summary>
    public int mission_complete_count;
    /// <summary>How often each mythic hero was made.</summary>
    public readonly OrderedDictionary<int, int> mythic_hero_times = [];

    public int total_kill => normal_kill + boss_kill + summon_boss_kill;
    public int total_summon => common_summon + uncommon_summon + rare_summon + legend_summon + mythic_summon;
    public int total_gamble => uncommon_gamble_count + rare_gamble_count + legend_gamble_count;
    /// <summary>
    /// A fraction from 0 to 1, not a percentage: 3 successes in 4 gambles give 0.75.
    /// </summary>
    public float uncommon_gamble_pct => Share(uncommon_gamble_success, uncommon_gamble_count);
    public float rare_gamble_pct => Share(rare_gamble_success, rare_gamble_count);
    public float legend_gamble_pct => Share(legend_gamble_success, legend_gamble_count);

    /// <summary>A wave's boss is worth a hundred monsters, a hunted one nothing.</summary>
    internal int contribution => 100 * boss_kill + normal_kill;

    /// <summary>
    /// The cast comes before the division, which would otherwise drop the fraction. A whole of 0
    /// gives 0 instead of NaN.
    /// </summary>
    internal static float Share(int part, int whole) => whole == 0 ? 0 : (float)part / whole;
}

public static class BattleStatisticSystem
{
    internal static void AddKill(this BattleStatistic self, MonsterType type)
    {
        if (type == MonsterType.Normal) self.normal_kill++;
        if (type == MonsterType.Boss) self.boss_kill++;
        if (type == MonsterType.Summon) self.summon_boss_kill++;
    }

    internal static void AddSummonCount(this BattleStatistic self, UnitRare rare)
    {
        if (rare == UnitRare.Common) self.common_summon++;
        if (rare == UnitRare.Uncommon) self.uncommon_summon++;
        if (rare == UnitRare.Rare) self.rare_summon++;
        if (rare == UnitRare.Legend) self.legend_summon++;
    }

    internal static void AddGamble(this BattleStatistic self, UnitRare rare, bool success)
    {
        // Gambles of other rarities are not counted, so total_gamble covers these three.
        if (rare == UnitRare.Uncommon) Count(ref self.uncommon_gamble_count, ref self.uncommon_gamble_success);
        if (rare == UnitRare.Rare) Count(ref self.rare_gamble_count, ref self.rare_gamble_success);
        if (rare == UnitRare.Legend) Count(ref self.legend_gamble_count, ref self.legend_gamble_success);

        // Both counters are passed by reference, so the fields themselves change. A gamble raises
        // the first, and the second too if it succeeded.
        void Count(ref int made, ref int won)
        {
            made++;
            if (success) won++;
        }
    }

    internal static void AddMythicCount(this BattleStatistic self, int hero_id)
    {
        self.mythic_summon++;
        // The key is the hero's id, not a position. A hero made for the first time starts from 0
        // and gets 1.
        self.mythic_hero_times[hero_id] = self.mythic_hero_times.GetValueOrDefault(hero_id) + 1;
    }

    /// <summary>What a player's money and the sale of all their heroes are worth in points.</summary>
    public static long GetScore(this Player player)
    {
        var score = Points(InGameMoneyType.Coin, player.GetMoneyCount(InGameMoneyType.Coin))
            + Points(InGameMoneyType.Chip, player.GetMoneyCount(InGameMoneyType.Chip));
        foreach (var hero in player.GetAllUnits())
        {
            // Heroes that cannot be sold add nothing. After a return of true, rare and its sold
            // entry are relied on to be there, as the next call does not check them.
            if (!player.SellHero_Enable(hero.idx, out _, out _, out var rare)) continue;
            player.GetSellPrice(rare!.sold!, out var type, out var count);
            score += Points(type, count);
        }
        return score;
    }

    private static long Points(InGameMoneyType type, float count)
    {
        var settings = GlobalConfigCategory.Single;
        // Each amount is cut to whole points before it is added: with both ratios at 0.5, three
        // coins and three chips give 1 + 1, not 3. Any type but Coin uses the chip ratio.
        return (long)(count * (type == InGameMoneyType.Coin ? settings.game_coin_2_score_ratio : settings.game_chip_2_score_ratio));
    }
}
