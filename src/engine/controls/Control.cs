namespace Zanpari.Engine;

/// <summary>Everything that can be bound as a button.</summary>
public interface IButtonClickedEvent
{
    ClickEvent onClick { get; }
    Node Node { get; }
}

/// <summary>What the player can press. It is hit by its rectangle, whatever its picture shows.</summary>
public abstract class Control : Component, ICatchesHits, IPress, IRelease
{
    private static readonly Color PressedTint = new(0.86f, 0.86f, 0.86f);

    private bool _interactable = true;
    private Graphic? _face;
    private bool _sinks;

    /// <summary>Off: it takes no clicks and shows that, but still catches them.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            Show();
        }
    }

    public bool IsPressed { get; private set; }

    internal bool LooksIdle => !Interactable && ShowsState;

    /// <summary>How far what is on it has gone down with its face.</summary>
    internal float Sunk => _sinks ? Theme.ButtonTravel : 0;

    /// <summary>The graphic that shows the state; the node's own, if no other is chosen.</summary>
    public Graphic? Face
    {
        get => _face ??= Node.Get<Graphic>();
        set
        {
            _face = value;
            if (Node != null) Show();
        }
    }

    /// <summary>Off: the face looks the same in every state.</summary>
    public bool ShowsState { get; set; } = true;

    public virtual void Press(PointerEvent pointer)
    {
        if (pointer.Button != 0) return;
        IsPressed = true;
        Show();
    }

    public virtual void Release(PointerEvent pointer)
    {
        if (pointer.Button != 0) return;
        IsPressed = false;
        Show();
    }

    protected override void OnCreate() => Show();

    protected override void OnDisable()
    {
        IsPressed = false;
        Show();
    }

    protected override void OnRestore()
    {
        IsPressed = false;
        Show();
    }

    private void Show()
    {
        if (!ShowsState || Node == null || Face is not { } face) return;
        var pressed = IsPressed && Interactable;
        _sinks = pressed && face is Image { Sprite.Pressed: not null };
        (face as Image)?.IsPressed = _sinks;
        // A face without a pressed look darkens.
        face.Tint = pressed && !_sinks ? PressedTint : Color.White;
    }
}
