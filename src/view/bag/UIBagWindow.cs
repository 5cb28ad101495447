/*
 * Draws the bag's chosen page as a list of cells, either in place or from scratch. ShowPanel fits
 * the present cells to the page's items; it is also the method named to ThingChangeUI.
 * OnSwitchPanelType, which the three tab buttons and the window's opening go through, stores the
 * page, drops the old cells and then calls ShowPanel. Both rely on tpls holding the cells in the
 * order of the items.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The player's goods: all of them, the materials, or the boxes.</summary>
[UIAlias]
[ThingChangeUI(typeof(UIBagWindowSystem), nameof(UIBagWindowSystem.ShowPanel))]
public sealed class UIBagWindow : Entity
{
    [Ref, Click] public Button btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref] public Tabs tabs;
    [Ref("Button_all"), Click] public ButtonWithAttachment button_all;
    [Ref("Button_item"), Click] public ButtonWithAttachment button_item;
    [Ref("Button_box"), Click] public ButtonWithAttachment button_box;
    [Ref("Content_things")] public Node content_things;
    [Ref("Image_empty")] public Node image_empty;
    [Ref("Scroll_things")] public ScrollView scroll_things;

    public BagPageType panel_type;
    public readonly List<UIItemBagTpl> tpls = [];
}

public static class UIBagWindowSystem
{
    private const string Cells = "items";

    /// <summary>The cells that are there stay and are drawn again, so the list keeps its place.</summary>
    public static async Task ShowPanel(this UIBagWindow self)
    {
        // Goods without a config are dropped here, so a page with nothing else counts as empty.
        var items = BagComponent.Instance.GetDisplayItemDatas(self.panel_type).FindAll(item => item.Config != null);
        var kept = self.tpls.Take(items.Count).ToList();
        var surplus = self.tpls.Skip(items.Count).ToList();
        // With 10 cells and 7 items, 7 cells are kept and 3 go; with 5 cells and 8 items, 5 are
        // redrawn and 3 are made below. The surplus leaves the list before the first await, so
        // tpls doesn't hold cells that are being destroyed.
        self.tpls.RemoveRange(kept.Count, surplus.Count);
        self.image_empty.Active = items.Count == 0;
        await self.ui.DestroyTpl(surplus);
        await Task.WhenAll(kept.Zip(items, (cell, item) => cell.UpdateView(item)));
        self.tpls.AddRange(await self.ui.CreateTpls<UIItemBagTpl>(
            self.content_things, items.Skip(kept.Count).Select(item => new UIItemBagTpl.OpenParam(item)), Cells));
    }

    public static async Task OnSwitchPanelType(this UIBagWindow self, BagPageType panel_type)
    {
        // Set first, because ShowPanel reads the page from here.
        self.panel_type = panel_type;
        await self.tabs.Select((int)panel_type);
        // Without cells to keep, ShowPanel builds the new page from scratch.
        await self.ui.DestroyTplByGroupName(Cells);
        self.tpls.Clear();
        await self.ShowPanel();
        self.scroll_things.VerticalNormalizedPosition = 1;
    }

    public static Task OnClickButton_all(this UIBagWindow self) => self.OnSwitchPanelType(BagPageType.ALL);
    public static Task OnClickButton_item(this UIBagWindow self) => self.OnSwitchPanelType(BagPageType.Item);
    public static Task OnClickButton_box(this UIBagWindow self) => self.OnSwitchPanelType(BagPageType.Box);
    public static Task OnClickbtn_close(this UIBagWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickClose_Btn(this UIBagWindow self) => self.OnClickbtn_close();
}

public sealed partial class UIBagWindowLifeCycle : ATutorialLifeCycle<UIBagWindow>
{
    public override Task BeforeShow(UIBagWindow self, IUIParam? param) => self.OnSwitchPanelType(BagPageType.ALL);
}
