using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What it is worth to reach a wave of an adventure: once, and again each season.</summary>
public sealed class AdventureAwardConfig : IUIParam
{
    public int id;
    [Key, Refers<AdventureConfigCategory>] public int adventure_id;
    [Key, Rising(Per = nameof(adventure_id))] public int wave;
    public ThingParam? one_time_award;
    public ThingParam? season_award;
}

public sealed class AdventureAwardConfigCategory : PairCategory<AdventureAwardConfigCategory, int, int, AdventureAwardConfig>
{
    private DicList<int, AdventureAwardConfig> _dic => field ??=
        GetAll().Values.Where(row => row is { one_time_award: not null, season_award: not null }).ToDicList(row => row.adventure_id);

    /// <summary>The adventure's rows that have both awards: those that players see. Null if there are none.</summary>
    public IReadOnlyList<AdventureAwardConfig>? GetAllSpecialAward(int adventure_cfg_id) => _dic[adventure_cfg_id];
}
