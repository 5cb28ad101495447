using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A box that opens at so many activity points.</summary>
public sealed class ActiveAwardConfig : IUIParam
{
    [Key] public int id;
    [Refers<ActiveConfigCategory>] public ActiveType active_type;
    [Min(1), Unique(Per = nameof(active_type))] public int value;
    [NotEmpty] public ThingParam[] reward = [];
}

public sealed class ActiveAwardConfigCategory : KeyedCategory<ActiveAwardConfigCategory, int, ActiveAwardConfig>
{
    private Dictionary<ActiveType, SortedList<int, ActiveAwardConfig>> _dic => field ??= GetAll().Values
        .GroupBy(row => row.active_type)
        .ToDictionary(track => track.Key, track => new SortedList<int, ActiveAwardConfig>(track.ToDictionary(row => row.value)));

    /// <summary>The track's boxes by their points, the first to open first; null if it has none.</summary>
    public IReadOnlyDictionary<int, ActiveAwardConfig>? Get(ActiveType active_type) => _dic.GetValueOrDefault(active_type);
}
