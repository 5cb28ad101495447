/*
 * Places a panel at a screen point and fills it with one UIThingTipsTpl line per thing. BeforeShow
 * goes straight to UpdateView, whose task is that of building the lines, and a tap on btn_close
 * closes the window.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A small panel at a point of the screen that lists what a chest holds.</summary>
[UIAlias]
public sealed class UIThingListTipsWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref] public Column tips_content;

    /// <param name="screen_pos">The middle of the panel's lower edge.</param>
    public sealed record OpenParam(Vector3 screen_pos, IReadOnlyCollection<ThingParam> thing_params) : IUIParam;
}

public static class UIThingListTipsWindowSystem
{
    public static Task OnClickBtn_Close(this UIThingListTipsWindow self) => self.CloseWithClick();

    public static Task UpdateView(this UIThingListTipsWindow self, UIThingListTipsWindow.OpenParam param)
    {
        var panel = self.tips_content.Node;
        // The pivot lies in the middle of the lower edge, so setting the position below puts that
        // point on screen_pos and the panel extends upwards from it.
        panel.Pivot = new Vector2(0.5f, 0);
        panel.AnchoredPosition = self.ui.gameobject.FromScreen(param.screen_pos);
        return self.ui.ReplaceTpls<UIThingTipsTpl>(panel, param.thing_params.Select(thing => new UIThingTipsTpl.OpenParam(thing)));
    }
}

public sealed partial class UIThingListTipsWindowLifeCycle : ATutorialLifeCycle<UIThingListTipsWindow, UIThingListTipsWindow.OpenParam>
{
    public override Task BeforeShow(UIThingListTipsWindow self, UIThingListTipsWindow.OpenParam param) => self.UpdateView(param);
}
