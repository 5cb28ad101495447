using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Clicks once for a tap, and again and again while it is held.</summary>
public sealed class ButtonHold : Button, IFixedUpdate
{
    public enum State
    {
        Click,
        Hold,
    }

    /// <summary>Seconds: a shorter press is a tap, a longer one clicks each time they have passed.</summary>
    public float _threshold = 0.2f;

    private ClickEvent _on_up = new();
    private State _state;
    private double _down_time;
    private float _hold_time;
    private bool _has_down;

    /// <summary>Raised whenever the button is let go of.</summary>
    [Stored(false)] public ClickEvent on_up { get => _on_up; set => _on_up = value; }

    /// <summary>Why the last click came.</summary>
    public State state => _state;

    public override void Press(PointerEvent pointer)
    {
        if (pointer.Button != 0) return;
        _down_time = Time.Real;
        _hold_time = 0;
        _has_down = true;
        base.Press(pointer);
    }

    public void FixedUpdate()
    {
        if (!_has_down) return;
        _hold_time += Time.FixedStep;
        if (_hold_time < _threshold) return;
        _hold_time = 0;
        Click(State.Hold);
    }

    public override void Release(PointerEvent pointer)
    {
        if (pointer.Button != 0) return;
        _hold_time = 0;
        _has_down = false;
        base.Release(pointer);
        // A finger that goes on to scroll the list around the button has bought nothing.
        if (Time.Real - _down_time < _threshold && !pointer.TakenOver) Click(State.Click);
        _down_time = 0;
        _on_up.Raise();
    }

    /// <summary>Taps count by their length, above.</summary>
    public override void Click(PointerEvent pointer) { }

    /// <summary>A key has no length, and would never let go.</summary>
    public override void Submit() { }

    protected override void OnDisable()
    {
        _has_down = false;
        base.OnDisable();
    }

    protected override void OnRestore()
    {
        base.OnRestore();
        _on_up.RemoveAll();
    }

    private void Click(State reason)
    {
        _state = reason;
        Click();
    }
}

public sealed class ButtonHoldElement : ButtonElement
{
    /// <summary>Seconds until a held button clicks again.</summary>
    public float Threshold { get; set; } = 0.2f;

    protected override Button AddButton(Node node) => node.Add<ButtonHold>(button => button._threshold = Threshold);
}
