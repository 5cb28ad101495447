using System.Diagnostics.CodeAnalysis;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>
/// Sits on the root of every UI asset and finds its controls by key, so that code never searches the tree. The UI file fills it.
/// </summary>
public sealed class ReferenceBinder : Component, IReferences
{
    public StringComponentDictionary _item_map = [];
    public ClickableDictionary _all_clickables = [];
    public List<RedDotUI> _all_reddots = [];

    /// <summary>The texts that are in the file. What is there is the text's key in every language.</summary>
    public List<Text> _all_tmps = [];

    private readonly Dictionary<Text, string> _origin_text = [];

    /// <summary>The control under the key, or another component of its node; null where the asset has none of that kind.</summary>
    public T? GetRefComponent<T>(string key) where T : class
    {
        if (!_item_map.TryGetValue(key, out var control)) return null;
        return control as T ?? control.Node as T ?? control.Node.Get<T>();
    }

    public Component? GetRefComponent(string key) => _item_map.GetValueOrDefault(key);

    public bool TryGetClickable(string name, [NotNullWhen(true)] out IButtonClickedEvent? clickable)
    {
        clickable = (IButtonClickedEvent?)_all_clickables.GetValueOrDefault(name);
        return clickable != null;
    }

    public void ForeachRedDot(Action<RedDotUI> action) => _all_reddots.ForEach(action);

    protected override void OnCreate()
    {
        if (LocalizeComponent.Instance == null) return;
        LocalizeComponent.on_language_change += _AutoLocalize;
        OnRestored();
    }

    protected override void OnRestored()
    {
        if (LocalizeComponent.Instance == null) return;
        _origin_text.Clear();
        foreach (var text in _all_tmps) _origin_text[text] = text.Value!;
        _AutoLocalize();
    }

    protected override void OnDestroy() => LocalizeComponent.on_language_change -= _AutoLocalize;

    private void _AutoLocalize()
    {
        foreach (var (text, key) in _origin_text) text.Value = LocalizeComponent.Instance.GetText(key);
    }

    void IReferences.Add(string key, Component control)
    {
        _item_map.Add(key, control);
        if (control is IButtonClickedEvent) _all_clickables.Add(key, control);
    }

    void IReferences.Complete() => Collect(Node);

    // What lies below another binder is that one's own.
    private void Collect(Node node)
    {
        if (node.Get<RedDotUI>() is { } dot) _all_reddots.Add(dot);
        if (node.Get<Text>() is { Value.Length: > 0 } text) _all_tmps.Add(text);
        foreach (var child in node.Children)
            if (child.Get<ReferenceBinder>() == null) Collect(child);
        // Its words change with its state, so it translates them itself.
        if (node.Get<ButtonEx>() is { _with_text: true, _text: { } own }) _all_tmps.Remove(own);
    }
}

/// <summary>A map that UI assets store.</summary>
public abstract class UnitySerializedDictionary<TKey, TValue> : Dictionary<TKey, TValue> where TKey : notnull;

public sealed class StringComponentDictionary : UnitySerializedDictionary<string, Component>;

public sealed class ClickableDictionary : UnitySerializedDictionary<string, Component>;
