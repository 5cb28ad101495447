using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A player's hand for a world without a window. Each of its moves takes one frame.</summary>
public sealed class Hand
{
    private const double Frame = 1 / 60.0;

    private readonly List<Stroke> _strokes = [];
    private Vector2 _at, _wheel;
    private bool _down, _wasDown;

    public Hand(NoWindow window) => window.Hands = Show;

    /// <summary>The hand touches the screen instead of holding a mouse.</summary>
    public bool Touches { get; set; }

    public bool Shift { get; set; }
    public bool Control { get; set; }

    public void Click(Node node) => Click(PlaceOf(node));

    public void Click(Vector2 at)
    {
        Press(at);
        Release();
    }

    public void Press(Node node) => Press(PlaceOf(node));

    public void Press(Vector2 at)
    {
        _at = at;
        _down = true;
        Loop.Tick(Frame);
    }

    public void Move(Vector2 to)
    {
        _at = to;
        Loop.Tick(Frame);
    }

    public void Release()
    {
        _down = false;
        Loop.Tick(Frame);
    }

    /// <summary>Presses, moves in even steps and still holds at the end.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 6)
    {
        Press(from);
        for (var i = 1; i <= frames; i++) Move(Vector2.Lerp(from, to, i / (float)frames));
    }

    /// <param name="notches">Away from the user is positive.</param>
    public void Wheel(Vector2 at, float notches)
    {
        _at = at;
        _wheel = new Vector2(0, notches);
        Loop.Tick(Frame);
    }

    public void Type(string text)
    {
        _strokes.Add(new Stroke(text));
        Loop.Tick(Frame);
    }

    public void Hit(Key key)
    {
        _strokes.Add(new Stroke(key, Shift, Control));
        Loop.Tick(Frame);
    }

    /// <summary>Middle of a node's rectangle on the view.</summary>
    public static Vector2 PlaceOf(Node node)
    {
        var camera = Camera.For(node) ?? throw new InvalidOperationException($"No camera sees {node}");
        return camera.Project(node)[node.Rect.Centre];
    }

    private void Show(InputState state)
    {
        if (!Touches)
        {
            state.Mouse = _at;
            state.Buttons[0] = _down;
        }
        else if (_down || _wasDown)
        {
            var phase = !_down ? TouchPhase.Ended
                : _wasDown ? TouchPhase.Moved
                : TouchPhase.Began;
            state.Touches.Add(new Touch(0, phase, _at));
        }
        _wasDown = _down;
        state.Wheel = _wheel;
        state.Strokes.AddRange(_strokes);
        state.Shift = Shift;
        _wheel = Vector2.Zero;
        _strokes.Clear();
    }
}
