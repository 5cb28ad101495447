using System.Numerics;

namespace Zanpari.Engine;

public enum TouchPhase { Began, Moved, Still, Ended }

public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position);

/// <summary>The hands as the device reports them, in points of the <see cref="Screen"/>.</summary>
public sealed class InputState
{
    public Vector2 Mouse;

    /// <summary>Primary, secondary and middle button.</summary>
    public readonly bool[] Buttons = new bool[3];

    /// <summary>Notches; away from the user is positive.</summary>
    public Vector2 Wheel;

    public readonly List<Touch> Touches = [];

    /// <summary>What was typed, composed by an input method or pasted.</summary>
    public readonly List<char> Typed = [];

    /// <summary>Keys pressed in this frame, repeats too.</summary>
    public readonly List<Key> Keys = [];

    public bool Shift, Control;
}

public enum Key { Enter, Escape, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab, A, C, V, X, R }
