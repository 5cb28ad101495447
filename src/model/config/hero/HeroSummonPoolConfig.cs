using System.Globalization;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// A pool to summon heroes from. The common one is always open, others for a while and with featured heroes; one shows three heroes at
/// a time.
/// </summary>
public sealed class HeroSummonPoolConfig
{
    private const string TimeFormat = "yyyy-MM-dd HH:mm:ss";

    [Key] public int id;
    [JustOne] public bool is_three_pool;
    /// <summary>What it draws from. Weights, floors and prices go by it.</summary>
    [Drawable] public int pool_id;
    /// <summary>Start and end in the server's time: "2027-01-01 00:00:00#2027-01-15 00:00:00". Empty: always.</summary>
    [Period] public string? open_time;
    [Refers<HeroConfigCategory>] public int[] up_hero = [];

    /// <summary>When it closes, in the server's time; no time at all for a pool that never does.</summary>
    public DateTime end_time => Time(1);

    /// <param name="now">In the server's time.</param>
    public bool IsOpen(DateTime now) => string.IsNullOrEmpty(open_time) || (Time(0) <= now && now < end_time);

    private DateTime Time(int part)
    {
        var text = open_time?.Split('#').ElementAtOrDefault(part);
        DateTime.TryParseExact(text, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time);
        return time;
    }

    private sealed class PeriodAttribute : RuleAttribute
    {
        protected override string? Check(Cell cell)
        {
            var pool = (HeroSummonPoolConfig)cell.Record;
            var is_period = pool.Time(0) != default && pool.Time(0) < pool.end_time;
            return is_period || string.IsNullOrEmpty(pool.open_time) ? null : $"isn't '{TimeFormat}#{TimeFormat}'";
        }
    }

    private sealed class JustOneAttribute : RuleAttribute
    {
        public override IEnumerable<string> Check(IReadOnlyList<Cell> column) =>
            column.Count(cell => cell.Value is true) == 1 ? [] : ["it takes just one pool of three"];
    }

    /// <summary>The screens show a draw's chances, its price, and how far away the next guaranteed hero is.</summary>
    private sealed class DrawableAttribute : RuleAttribute
    {
        protected override string? Check(Cell cell)
        {
            var pool = (HeroSummonPoolConfig)cell.Record;
            var rare = pool.is_three_pool ? UnitRare.Legend : UnitRare.Mythic;
            if (HeroSummonPoolWeightConfigCategory.Instance.GetPoolWeightList(pool.pool_id) == null) return "has no weights";
            if (HeroSummonPoolFloorConfigCategory.Instance.Get(pool.pool_id, rare) == null) return $"has no floor for {rare}";
            var has_price = pool.is_three_pool || HeroSummonCommonPoolCostConfigCategory.Instance.Get(pool.pool_id) != null;
            return has_price ? null : "has no price";
        }
    }
}

public sealed class HeroSummonPoolConfigCategory : KeyedCategory<HeroSummonPoolConfigCategory, int, HeroSummonPoolConfig>
{
    public HeroSummonPoolConfig? three_pool_config => GetAll().Values.LastOrDefault(row => row.is_three_pool);

    public int GetRewardPoolId(int id) => Get(id)?.pool_id ?? 0;
    public int GetThreePoolRewardPoolId() => three_pool_config?.pool_id ?? 0;
}
