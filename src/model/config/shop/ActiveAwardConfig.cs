using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A box that opens at so many activity points.</summary>
public sealed class ActiveAwardConfig : IUIParam
{
    [Key] public int id;
    [Refers<ActiveConfigCategory>] public ActiveType active_type;
    [Min(1)] public int value;
    [NotEmpty] public ThingParam[] reward = [];
}

public sealed class ActiveAwardConfigCategory : KeyedCategory<ActiveAwardConfigCategory, int, ActiveAwardConfig>
{
    private readonly Dictionary<ActiveType, SortedList<int, ActiveAwardConfig>> _dic = [];

    /// <summary>The track's boxes by their points, the first to open first; null if it has none.</summary>
    public IReadOnlyDictionary<int, ActiveAwardConfig>? Get(ActiveType active_type) => _dic.GetValueOrDefault(active_type);

    protected override void CustomEndInit()
    {
        foreach (var row in GetAll().Values)
        {
            if (!_dic.TryGetValue(row.active_type, out var boxes))
                _dic.Add(row.active_type, boxes = []);
            boxes.Add(row.value, row);
        }
    }
}
