using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A speech bubble with an item's name and description, pointing at the tapped control.</summary>
[UIAlias]
public sealed class UIThingDetailWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref("Txt_Content")] public Text txt_content;
    [Ref("Ige_Bg")] public Column ige_bg;
    [Ref] public Node tail;

    /// <param name="screen_pos">The middle of the control: <c>node.ScreenPoint()</c>.</param>
    public sealed record OpenParam(Vector3 screen_pos, float height, float width, string name, string content) : IUIParam;
}

public static class UIThingDetailWindowSystem
{
    /// <summary>From the bubble's near side to its tail.</summary>
    private const float TailInset = 48;

    public static Task OnClickBtn_Close(this UIThingDetailWindow self) => self.CloseWithClick();

    /// <summary>The bubble opens up and to the right, and flips to the other side where it would leave the screen.</summary>
    public static void UpdateView(this UIThingDetailWindow self, UIThingDetailWindow.OpenParam? param)
    {
        if (param == null) return;
        self.txt_content.Value = $"<color=#b26917>[{param.name}]</color> {param.content}";
        var root = self.ui.gameobject;
        var bubble = self.ige_bg.Node;
        Layout.Rebuild(bubble);

        var point = root.FromScreen(param.screen_pos);
        var corner = root.Rect.Max;
        var size = bubble.Size;
        var reach = param.height / 2 + self.tail.Size.Y / 2;
        var opens_left = point.X + size.X - TailInset > corner.X;
        var hangs = point.Y + reach + size.Y > corner.Y;
        bubble.Pivot = new Vector2(opens_left ? 1 - TailInset / size.X : TailInset / size.X, hangs ? 1 : 0);
        bubble.AnchoredPosition = self.tail.AnchoredPosition = point + new Vector2(0, hangs ? -reach : reach);
        self.tail.Angle = hangs ? 180 : 0;
    }
}

public sealed partial class UIThingDetailWindowLifeCycle : ATutorialLifeCycle<UIThingDetailWindow, UIThingDetailWindow.OpenParam?>
{
    // The bubble can only be measured once it is shown.
    public override Task AfterShow(UIThingDetailWindow self, UIThingDetailWindow.OpenParam? param)
    {
        self.UpdateView(param);
        return Task.CompletedTask;
    }
}
