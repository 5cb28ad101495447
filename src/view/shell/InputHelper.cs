using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The first finger, else the mouse, for what is touched in the scene and not through a control.</summary>
public static class InputHelper
{
    private static Touch? Finger => Input.Touches.Count > 0 ? Input.Touches[0] : null;

    /// <summary>The mini-game platform repeats every touch as a mouse press, which must not count again.</summary>
    private static bool HasMouse => !Define.IsWebGL || Define.IsEditorMode || Finger != null;

    /// <summary>On the screen.</summary>
    public static Vector2 GetPos() => Input.Position;

    public static bool IsClickOnAnyUI() => HasMouse && Pointers.IsOverUI;

    public static bool IsClickDown(out Vector2 world) =>
        ToWorld(Finger is { } finger ? finger.Phase == TouchPhase.Began : HasMouse && Input.WentDown(), Input.Position, out world);

    public static bool IsClickUp(out Vector2 world) =>
        ToWorld(Finger is { } finger ? finger.Phase == TouchPhase.Ended : HasMouse && Input.WentUp(), Input.Position, out world);

    /// <summary>A single finger moves, or the mouse moves while its button is held.</summary>
    public static bool IsMoving(out Vector2 world) => Input.Touches.Count == 1
        ? ToWorld(Input.Touches[0].Phase == TouchPhase.Moved, Input.Position, out world)
        : ToWorld(HasMouse && Input.IsDown() && Input.MouseMoved, Input.Mouse, out world);

    /// <summary>The mouse went down, or the first finger was lifted.</summary>
    public static bool IsClicked(out Vector2 screen)
    {
        screen = Finger is { Phase: TouchPhase.Ended } finger ? finger.Position
            : Input.WentDown() ? Input.Mouse
            : Vector2.Zero;
        return screen != Vector2.Zero;
    }

    /// <summary>Whether a press has just begun somewhere else than on this control and those in it. A tip goes with it.</summary>
    public static bool IsPressedBeside(Node control) => IsClickDown(out _) && Pointers.Selected?.IsBelow(control) != true;

    private static bool ToWorld(bool has_happened, Vector2 screen, out Vector2 world)
    {
        world = has_happened ? Global.main_camera.ScreenToWorld(screen).AsVector2() : Vector2.Zero;
        return has_happened;
    }
}
