using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A level of the battle pass, with a reward for everybody and one for each pass that is sold.</summary>
public sealed class BattlePassLevelConfig : IUIParam
{
    [Key, NoGap(1)] public int level;
    /// <summary>From the level below to this one.</summary>
    [Min(1)] public int level_up_exp;
    [NotEmpty] public ThingParam? normal_reward;
    [NotEmpty] public ThingParam? advanced_reward;
    [NotEmpty] public ThingParam? luxury_reward;
}

public sealed class BattlePassLevelConfigCategory : KeyedCategory<BattlePassLevelConfigCategory, int, BattlePassLevelConfig>
{
    /// <summary>All that a pass gives, with equal things added up.</summary>
    public readonly Dictionary<BattlePassType, List<ThingParam>> Type_2_All_Rewards = [];

    public int Max_Level { get; private set; }

    protected override void CustomEndInit()
    {
        var rows = GetAll().Values;
        Type_2_All_Rewards.Add(BattlePassType.AdvancedBattlePass, Merge(rows.Select(row => row.advanced_reward)));
        Type_2_All_Rewards.Add(BattlePassType.LuxuryBattlePass, Merge(rows.Select(row => row.luxury_reward)));
        foreach (var row in rows)
            Max_Level = Math.Max(Max_Level, row.level);
    }

    private static List<ThingParam> Merge(IEnumerable<ThingParam?> rewards) => ThingParamUtil.Merge(rewards.OfType<ThingParam>(), false);
}
