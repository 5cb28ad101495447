using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>A row of tabs, of which one is selected and shows its panel.</summary>
public sealed class Tabs : Component
{
    public List<ButtonWithAttachment> _tabs = [];

    /// <summary>For each tab the key of its panel, if it has one, and that panel.</summary>
    public List<string?> _panel_keys = [];
    public List<Node?> _panels = [];

    /// <summary>The place of the selected tab; -1 while none is.</summary>
    public int index => _tabs.FindIndex(static tab => tab.active);

    /// <summary>The key of the selected tab.</summary>
    public string? selected => index < 0 ? null : _tabs[index].Node.Name;

    /// <summary>
    /// Highlights the tab with this key, shows its panel and hides the others. A template's hooks run as it shows and hides.
    /// </summary>
    public Task Select(string key) => _tabs.FindIndex(tab => tab.Node.Name == key) is >= 0 and var place
        ? Select(place)
        : throw new KeyNotFoundException($"'{Node.Name}' has no tab '{key}'");

    /// <summary>The same by the tab's place, from 0.</summary>
    public async Task Select(int place)
    {
        var chosen = _panels[place];
        for (var i = 0; i < _tabs.Count; i++) _tabs[i].active = i == place;
        foreach (var panel in _panels)
        {
            if (panel != null && panel != chosen) await SetShown(panel, false);
            // Another tab may have been selected while that panel was hiding.
            if (index != place) return;
        }
        if (chosen != null) await SetShown(chosen, true);
    }

    /// <summary>Finds the panels, once the whole file is read.</summary>
    internal void Link(ReferenceBinder binder)
    {
        _panels = _panel_keys.ConvertAll(key =>
            key == null ? null : binder.GetRefComponent<Node>(key) ?? throw new KeyNotFoundException($"a tab's panel '{key}' is no key"));
        foreach (var panel in _panels) panel?.Active = index >= 0 && panel == _panels[index];
    }

    private static Task SetShown(Node panel, bool shown)
    {
        var windows = UIComponent.Instance;
        if (windows.uibases.Values.SelectMany(static all => all.Values).FirstOrDefault(ui => ui.gameobject == panel) is { } tpl)
            return shown ? windows.Active(tpl) : windows.Deactive(tpl);
        panel.Active = shown;
        return Task.CompletedTask;
    }
}
