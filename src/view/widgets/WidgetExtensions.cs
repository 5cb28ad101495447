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

    /// <summary>Waits, and returns false if the window was hidden or closed meanwhile.</summary>
    public static async Task<bool> Stays(this UIBase window, int milliseconds)
    {
        var token = window.token;
        await Wait.Milliseconds(milliseconds, token).OrCancelled();
        return !token.IsCancellationRequested;
    }

    /// <summary>Closes a window from an invisible tap area, which has no sound of its own.</summary>
    public static Task CloseWithClick(this Entity window)
    {
        AudioComponent.Play(SoundType.click_btn);
        return UIComponent.Instance.Close(window.ui);
    }
}
