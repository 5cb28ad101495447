/*
 * Fills two of the page's nodes with shared widgets and remembers which toggle was selected last.
 * The life cycle class adds the widgets once the node references are bound and keeps them in `bar`
 * and `menu`; the attribute on the page sends toggle events to the system class, which stores only
 * the id.
 */
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View.Tests;

/// <summary>A page that embeds the shared widgets.</summary>
[UIAlias]
[UIToggleSelect(typeof(UISampleHubPageSystem), nameof(UISampleHubPageSystem.OnSelectChange))]
public sealed class UISampleHubPage : Entity
{
    [Ref] public Node top_ui;
    [Ref] public Node main_menu;
    [Ref] public Node cells;
    [Ref] public Node cards;
    [Ref] public Node head;
    [Ref] public Node material;
    [Ref] public Node cost;
    [Ref] public Node entry;
    [Ref] public Node odds;

    public UIUserTopInfoTpl bar;
    public UIMainMenuTpl menu;
    public int selected;
}

public static class UISampleHubPageSystem
{
    public static void OnSelectChange(this UISampleHubPage self, EventType.ToggleSelect args) => self.selected = args.select_id;
}

public sealed partial class UISampleHubPageLifeCycle : ATutorialLifeCycle<UISampleHubPage>
{
    public override async Task AwakeAfterBinding(UISampleHubPage self)
    {
        self.bar = await self.ui.AddTpl<UIUserTopInfoTpl>(self.top_ui);
        // Starts only when the first widget has been added, because both calls are awaited in
        // turn.
        self.menu = await self.ui.AddTpl<UIMainMenuTpl>(self.main_menu, new UIMainMenuTpl.OpenParam(MainMenuType.Fight));
    }
}
