using System.Diagnostics.CodeAnalysis;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Sits on the root of every UI asset and finds its parts by key, so that code never searches the tree.</summary>
public sealed class ReferenceBinder : Component
{
    public Dictionary<string, Component> _item_map = [];
    public Dictionary<string, Component> _all_clickables = [];
    public List<RedDotUI> _all_reddots = [];

    /// <summary>The part under the key; null where the asset has none, or one of another kind.</summary>
    public T? GetRefComponent<T>(string key) where T : class => _item_map.GetValueOrDefault(key) as T;

    public bool TryGetClickable(string name, [NotNullWhen(true)] out IButtonClickedEvent? clickable)
    {
        clickable = (IButtonClickedEvent?)_all_clickables.GetValueOrDefault(name);
        return clickable != null;
    }

    public void ForeachRedDot(Action<RedDotUI> action) => _all_reddots.ForEach(action);
}
