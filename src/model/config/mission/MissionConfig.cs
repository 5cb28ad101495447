using Zanpari.Framework;

namespace Zanpari.Model;

public sealed class MissionConfig : IUIParam
{
    [Key] public int id;
    /// <summary>All missions of a chain share one number here, and are shown one at a time, by their ids. 0 is no chain.</summary>
    public int pre;
    [Refers<MissionGroupConfigCategory>] public MissionGroup group;
    /// <summary>Its reward can only be had while this is on.</summary>
    public EnableGroup enable_group;
    [Refers<MissionConditionConfigCategory>] public MissionCondition condition;
    /// <summary>Narrows what counts: to a room, a level or a star.</summary>
    [Only(typeof(IntCondition))] public MissionConditionSubType? sub_condition;
    [Min(1)] public int target_condition_value;
    public RefreshTime refresh_time;
    [NotEmpty] public ThingParam[] reward = [];
    /// <summary>The hint that leads the player to it.</summary>
    public TutorialGroup tutorial;
}

[Union(0, typeof(QualityTypeCondition))]
[Union(1, typeof(IntCondition))]
[Union(2, typeof(MoneyTypeCondition))]
public abstract class MissionConditionSubType
{
    /// <summary>The number under which the server keeps the count.</summary>
    public virtual int ToIntImplement() => 0;
}

/// <summary>The server counts nothing by its quality, so no mission has this yet.</summary>
public sealed class QualityTypeCondition(QualityType value) : MissionConditionSubType
{
    public QualityType value = value;

    public override int ToIntImplement() => (int)value;
}

public sealed class IntCondition(int value) : MissionConditionSubType
{
    public int value = value;

    public override int ToIntImplement() => value;
}

/// <summary>The server counts all currencies as one, so no mission has this yet.</summary>
public sealed class MoneyTypeCondition(MoneyType value) : MissionConditionSubType
{
    public MoneyType value = value;
}

public static class MissionConditionSubTypeExt
{
    public static int ToInt(this MissionConditionSubType? sub_type) => sub_type?.ToIntImplement() ?? 0;
}

public sealed class MissionConfigCategory : KeyedCategory<MissionConfigCategory, int, MissionConfig>
{
    private Dictionary<MissionGroup, DicList<int, MissionConfig>> group_pre_dic => field ??= GetAll().Values
        .GroupBy(row => row.group).ToDictionary(group => group.Key, Chains);

    private Dictionary<MissionCondition, DicList<int, MissionConfig>> condition_dic => field ??= GetAll().Values
        .GroupBy(row => row.condition).ToDictionary(counter => counter.Key, counter => counter.ToDicList(row => row.sub_condition.ToInt()));

    private DicList<int, MissionConfig> _pre => field ??= Chains(GetAll().Values);

    /// <summary>The group's missions by chain, those of a chain by id; null if it has none.</summary>
    public DicList<int, MissionConfig>? Get(MissionGroup group) => group_pre_dic.GetValueOrDefault(group);

    /// <summary>The missions of a chain, by id; null if there is none. Missions without a chain aren't listed.</summary>
    public IReadOnlyList<MissionConfig>? GetPre(int pre)
    {
        var chain = _pre[pre];
        return chain != null && pre == 0 ? [] : chain;
    }

    /// <summary>The missions that share this count of the server, or null.</summary>
    public IReadOnlyList<MissionConfig>? Get(MissionCondition condition, int sub_condition) =>
        condition_dic.GetValueOrDefault(condition)?[sub_condition];

    private static DicList<int, MissionConfig> Chains(IEnumerable<MissionConfig> missions)
    {
        var chains = missions.ToDicList(row => row.pre);
        foreach (var chain in chains.Values) chain.Sort((one, other) => one.id.CompareTo(other.id));
        return chains;
    }
}
