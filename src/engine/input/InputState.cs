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

    /// <summary>What was typed in this frame, in its order. A key that is held repeats itself.</summary>
    public readonly List<Stroke> Strokes = [];

    public bool Shift;

    /// <summary>Where the player writes, if he does: an input method shows its proposals there.</summary>
    public Vector2? Caret;
}

/// <summary>A key that does something, or else text: a letter, or whatever an input method has composed.</summary>
public readonly record struct Stroke(Key Key, bool Shift = false, bool Control = false)
{
    public Stroke(string text) : this(Key.None) => Text = text;

    public string Text { get; } = "";
}

public enum Key { None, Enter, Escape, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab, A, C, V, X, R }
