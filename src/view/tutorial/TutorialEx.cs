using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A template on the way from a window down to a button: its class, and its number among like ones.</summary>
public sealed record UITplIndexConfig(string tpl_name, int index = 0)
{
    public static List<UITplIndexConfig> Path(IEnumerable<TutorialTplDesc> tpls) =>
        [.. tpls.Select(tpl => new UITplIndexConfig(tpl.name, tpl.idx))];
}

/// <summary>A button that a tutorial points at, and what a tap on it does.</summary>
public sealed record TutorialTarget(UIBase window, IButtonClickedEvent clickable, ButtonClickBinder binder);

/// <summary>Finds the buttons that scripts and tables name.</summary>
public static class TutorialEx
{
    /// <summary>Null if the window isn't shown or has no such button. Without a window's name, the path begins with it.</summary>
    public static async Task<TutorialTarget?> Find(string? ui_base_name, IReadOnlyList<UITplIndexConfig>? tpls, string clickable_name)
    {
        var path = tpls ?? [];
        if (string.IsNullOrEmpty(ui_base_name))
        {
            ui_base_name = path[0].tpl_name;
            path = [.. path.Skip(1)];
        }
        if (UIComponent.Instance.FindClass(ui_base_name) is not { } type) return null;

        // A tap that is still being handled may change the window's buttons.
        await UIVisitor.VisitOne(type, static _ => { }).OrCancelled();
        return UIComponent.Instance?.GetOne(type)?.ui is { } window
            && window.TryGetClickable(clickable_name, out var binder, out var clickable, path.Count, i => (path[i].tpl_name, path[i].index))
            ? new TutorialTarget(window, clickable, binder)
            : null;
    }

    public static IButtonClickedEvent? TryGetClickable(ReferenceBinder binder, string clickable_name) =>
        binder.TryGetClickable(clickable_name, out var clickable) ? clickable : null;
}
