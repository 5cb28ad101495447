/*
 * Shows a title and a cell for each thing in the order given, without the sorting, sound and
 * flying currencies of UICommonRewardWindow.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What a reward will hold, before it is earned.</summary>
[UIAlias]
public sealed class UICommonRewardPreviewWindow : Entity
{
    [Ref("Bg_Btn"), Click] public Empty4Raycast bg_btn;
    [Ref("Group_Item")] public Grid group_item;
    [Ref("Title_Text")] public Text title_text;

    /// <summary>
    /// The things may be a lazy query: nothing here reads them before the cells are built, so their
    /// source has to stay unchanged until then.
    /// </summary>
    public sealed record OpenParam(IEnumerable<ThingParam> things, string title) : IUIParam;
}

public static class UICommonRewardPreviewWindowSystem
{
    public static Task OnClickBg_Btn(this UICommonRewardPreviewWindow self) => self.CloseWithClick();

    /// <summary>
    /// Returns the task that builds the cells, and BeforeShow passes it on, so whoever awaits
    /// BeforeShow also waits for them.
    /// </summary>
    public static Task Show(this UICommonRewardPreviewWindow self, string title, IEnumerable<ThingParam> things)
    {
        self.title_text.Value = title;
        return self.ui.ReplaceTpls<UIThingTpl>(self.group_item.Node, things);
    }
}

public sealed partial class UICommonRewardPreviewWindowLifeCycle
    : ATutorialLifeCycle<UICommonRewardPreviewWindow, UICommonRewardPreviewWindow.OpenParam>
{
    public override Task BeforeShow(UICommonRewardPreviewWindow self, UICommonRewardPreviewWindow.OpenParam param) =>
        self.Show(param.title, param.things);
}
