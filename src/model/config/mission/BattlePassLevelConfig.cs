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
    public IReadOnlyDictionary<BattlePassType, List<ThingParam>> Type_2_All_Rewards => field ??= Totals();

    private Dictionary<BattlePassType, List<ThingParam>> Totals() => new()
    {
        [BattlePassType.AdvancedBattlePass] = Merge(row => row.advanced_reward),
        [BattlePassType.LuxuryBattlePass] = Merge(row => row.luxury_reward),
    };

    public int Max_Level => GetAll().Keys.Append(0).Max();

    private List<ThingParam> Merge(Func<BattlePassLevelConfig, ThingParam?> reward) =>
        ThingParamUtil.Merge(GetAll().Values.Select(reward).OfType<ThingParam>(), false);
}
