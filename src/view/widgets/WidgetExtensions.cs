using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public static class WidgetExtensions
{
    /// <summary>The image on a button's own node.</summary>
    public static Image Picture(this Button button) => button.Node.Get<Image>()!;

    /// <summary>The middle of a control on the screen. Layers have their own cameras, so world points don't compare.</summary>
    public static Vector3 ScreenPoint(this Node node) => Camera.For(node)!.WorldToScreen(node.ToWorld(new Vector3(node.Rect.Centre, 0)));

    /// <summary>A screen point in a node's own space.</summary>
    public static Vector2 FromScreen(this Node node, Vector3 screen) => node.ToLocal(Camera.For(node)!.ScreenToWorld(screen)).AsVector2();

    /// <summary>Brings a row to the top of the view, as far as the list's end allows; without a row, the first.</summary>
    public static void JumpTo(this ScrollView scroll, Node? row)
    {
        Layout.Rebuild(scroll.Node);
        var above = row == null ? 0 : row.Parent!.Child(0).LocalPosition.Y - row.LocalPosition.Y;
        var hidden = scroll.Content!.Size.Y - scroll.Node.Size.Y;
        scroll.StopMovement();
        scroll.VerticalNormalizedPosition = hidden > 0 ? Math.Max(0, 1 - above / hidden) : 1;
    }

    /// <summary>Waits, and returns false if the window was hidden or closed meanwhile.</summary>
    public static async Task<bool> Stays(this UIBase window, int milliseconds)
    {
        var token = window.token;
        await Wait.Milliseconds(milliseconds, token).OrCancelled();
        return !token.IsCancellationRequested;
    }

    /// <summary>For what closes a window: it takes no taps until the player has seen what has come.</summary>
    public static void WaitUntilSeen(this Component closer, UIBase window, double seconds = 0.5) => window.Latest(closer, async token =>
    {
        closer.Enabled = false;
        await Wait.Seconds(seconds, token, WaitClock.Real);
        closer.Enabled = true;
    }).ForgetLog("[UI]");

    /// <summary>Closes a window from an invisible tap area, which has no sound of its own.</summary>
    public static Task CloseWithClick(this Entity window)
    {
        AudioComponent.Play(SoundType.click_btn);
        return UIComponent.Instance.Close(window.ui);
    }
}
