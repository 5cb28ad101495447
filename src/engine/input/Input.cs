using System.Numerics;

namespace Zanpari.Engine;

/// <summary>The player's hands in the running frame. Positions are points of the view, from its lower left corner.</summary>
public static class Input
{
    private static readonly bool[] Before = new bool[3];
    private static Vector2 _mouseBefore;

    internal static InputState State { get; } = new();

    public static Vector2 Mouse => State.Mouse;

    /// <summary>Whether the mouse has really moved since the last frame.</summary>
    public static bool MouseMoved => State.Mouse != _mouseBefore;

    public static IReadOnlyList<Touch> Touches => State.Touches;

    /// <summary>The first finger, else the mouse.</summary>
    public static Vector2 Position => State.Touches.Count > 0 ? State.Touches[0].Position : State.Mouse;

    public static bool WheelTurned => State.Wheel != Vector2.Zero;

    public static bool IsDown(int button = 0) => State.Buttons[button];
    public static bool WentDown(int button = 0) => State.Buttons[button] && !Before[button];
    public static bool WentUp(int button = 0) => !State.Buttons[button] && Before[button];

    internal static void Update(IBackend backend)
    {
        State.Buttons.CopyTo(Before, 0);
        _mouseBefore = State.Mouse;
        State.Wheel = Vector2.Zero;
        State.Touches.Clear();
        State.Strokes.Clear();
        var hadFocus = backend.Focused;
        backend.Read(State);
        State.Caret = null;
        if (hadFocus && !backend.Focused) Pointers.LoseFocus();
        Pointers.Update();
    }

    internal static void Clear()
    {
        Array.Clear(State.Buttons);
        Array.Clear(Before);
        State.Touches.Clear();
        State.Mouse = _mouseBefore = Vector2.Zero;
        Pointers.Clear();
    }
}
