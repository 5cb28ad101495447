using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Turns pointer input into presses, clicks, drags and wheel events for the controls under them.</summary>
public static class Pointers
{
    /// <summary>So far a pressed pointer may stray before it drags, in points of the view.</summary>
    private const float DragDistance = 10;

    /// <summary>The longest pause within a double tap, in seconds, and how far apart its taps may be.</summary>
    private const float DoubleTapPause = 0.3f;
    private const float DoubleTapDistance = 30;

    /// <summary>The longest tap, in seconds. Whoever holds a button longer may still think better of it.</summary>
    private const float LongestTap = 0.3f;

    internal const float NotchUnits = 60;
    private const int MouseId = -1;

    private static readonly List<PointerEvent> All = [];
    private static readonly PointerEvent NoFinger = new() { Id = MouseId };
    private static Node? _selected;

    /// <summary>Where the selected control was pressed, in its own space, and how often it had been reused by then.</summary>
    private static (Vector2 Place, int Reuses) _press;

    /// <summary>The frame of the last press or release, and whether a control was under it.</summary>
    private static (int Frame, bool OverUI) _touched;

    private static (Node? Control, int Reuses, Vector2 Place, double Time) _lastClick;

    /// <summary>The control that was last pressed, or that code chose; none when it has gone or is hidden.</summary>
    public static Node? Selected
    {
        get => _selected is { ActiveInHierarchy: true } ? _selected : null;
        set
        {
            if (_selected == value) return;
            var before = _selected;
            _selected = value;
            Each<ISelectable>(before, NoFinger, static (target, _) => target.Deselected(), hidden: true);
            if (_selected == value) Each<ISelectable>(value, NoFinger, static (target, _) => target.Selected());
        }
    }

    /// <summary>Ends the selection of a node that may be hidden already.</summary>
    internal static void Deselect(Node node)
    {
        if (_selected == node) Selected = null;
    }

    /// <summary>
    /// Whether a control lies under the first finger, or under the mouse, be it one that takes no taps for now. In the frame of a press or a
    /// release it lay there, even if it is gone with its click.
    /// </summary>
    public static bool IsOverUI => _touched.Frame == Time.Frame ? _touched.OverUI : HitTest.Top(Input.Position) != null || HitTest.HitsResting;

    /// <summary>Clicks one node's own components, as if the pointer had; nobody above it hears of it.</summary>
    public static void Click(Node node, PointerEvent pointer) =>
        Each<IClick>(node, pointer, static (target, pointer) => target.Click(pointer));

    internal static void Update()
    {
        var touches = Input.State.Touches;
        for (var i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            Follow(touch.Id, 0, touch.Position, touch.Phase != TouchPhase.Ended, touch.Phase == TouchPhase.Began);
        }
        if (touches.Count == 0)
            for (var button = 0; button < 3; button++)
                Follow(MouseId - button, button, Input.Mouse, Input.IsDown(button), Input.WentDown(button));

        if (Input.State.Wheel != Vector2.Zero) TurnWheel();
        if (Input.State.Strokes.Exists(static stroke => stroke.Key == Key.Enter) && Selected is { } selected) ClickAgain(selected);
    }

    /// <summary>
    /// Another window takes the focus, and the window library lets go of all buttons. Whoever was tapping has meant it, but what is only
    /// being held isn't clicked.
    /// </summary>
    internal static void LoseFocus()
    {
        foreach (var pointer in All)
            if (Time.Looked - pointer.PressedAt > LongestTap) pointer.Clicked = null;
    }

    internal static void Clear()
    {
        All.Clear();
        _selected = null;
        _touched = default;
        _lastClick = default;
    }

    private static void Follow(int id, int button, Vector2 position, bool down, bool began)
    {
        var pointer = Find(id);
        if (pointer == null)
        {
            if (!began) return;
            All.Add(pointer = new PointerEvent { Id = id, Button = button });
        }
        var moved = pointer.Position != position;
        pointer.Position = position;
        if (began) Press(pointer);
        else if (pointer.Down && moved) Move(pointer);
        if (pointer.Down && !down) Release(pointer);
    }

    private static PointerEvent? Find(int id)
    {
        foreach (var pointer in All)
            if (pointer.Id == id)
                return pointer;
        return null;
    }

    /// <summary>
    /// Only where and when a finger could: by now another window may lie over the control, its own may take no taps, or it may ask the next
    /// question.
    /// </summary>
    private static void ClickAgain(Node control)
    {
        if (control.Reuses != _press.Reuses || Camera.For(control) is not { } camera) return;
        var place = camera.Project(control)[_press.Place];
        if (Taker<IClick>(HitTest.Top(place)) != control || IsSlip(control)) return;
        _lastClick = (control, control.Reuses, place, Time.Looked);
        Each<ISubmit>(control, NoFinger, static (target, _) => target.Submit());
    }

    private static void Press(PointerEvent pointer)
    {
        Hit(pointer, out var camera);
        pointer.PressCamera = camera;
        pointer.PressPosition = pointer.Position;
        pointer.PressedAt = Time.Looked;
        pointer.Down = true;
        pointer.Dragging = false;
        pointer.DragsAtOnce = false;
        pointer.TakenOver = false;
        pointer.Clicked = Taker<IClick>(pointer.Hit);
        // Whoever taps elsewhere has seen what the last click has done.
        if (Vector2.Distance(pointer.Position, _lastClick.Place) >= DoubleTapDistance) _lastClick = default;
        else if (pointer.Clicked != null && IsSlip(pointer.Clicked)) pointer.Clicked = null;
        pointer.Pressed = Taker<IPress>(pointer.Hit) ?? pointer.Clicked;
        pointer.Dragged = Taker<IDrag>(pointer.Hit);
        if (pointer.Button == 0) Select(pointer);
        Each<IPress>(pointer.Pressed, pointer, static (target, pointer) => target.Press(pointer));
        Each<IDrag>(pointer.Dragged, pointer, static (target, pointer) => target.PrepareDrag(pointer));
    }

    private static void Select(PointerEvent pointer)
    {
        if (pointer.Clicked is { } control && pointer.TryLocate(control, out var place)) _press = (place, control.Reuses);
        Selected = pointer.Clicked;
    }

    /// <summary>
    /// The second tap of a double tap is only meant for what the first one has hit. By now something else may lie there: the window that it
    /// has opened, what was under the one that it has closed, or a price in the place of a free offer, however late the server has answered.
    /// The control itself is something else once its window or row is used again, for the next question or offer.
    /// </summary>
    private static bool IsSlip(Node clicked)
    {
        var (control, reuses, _, time) = _lastClick;
        if (control == null) return false;
        if (clicked == control && clicked.Reuses == reuses && clicked.Get<Button>() is not { Once: true }) return false;
        return Time.Looked - Math.Max(time, Math.Max(control.SwitchedAt, clicked.SwitchedAt)) < DoubleTapPause;
    }

    private static void Move(PointerEvent pointer)
    {
        if (pointer.Dragged == null) return;
        if (!pointer.Dragging)
        {
            if (!pointer.DragsAtOnce && Vector2.Distance(pointer.Position, pointer.PressPosition) < DragDistance) return;
            pointer.Dragging = true;
            if (pointer.Dragged != pointer.Pressed)
            {
                pointer.TakenOver = true;
                LetGo(pointer);
                pointer.Clicked = null;
            }
            Each<IDrag>(pointer.Dragged, pointer, static (target, pointer) => target.BeginDrag(pointer));
        }
        Each<IDrag>(pointer.Dragged, pointer, static (target, pointer) => target.Drag(pointer));
    }

    private static void Release(PointerEvent pointer)
    {
        pointer.Down = false;
        Hit(pointer, out _);
        var clicked = pointer.Clicked != null && Taker<IClick>(pointer.Hit) == pointer.Clicked ? pointer.Clicked : null;
        LetGo(pointer);
        if (clicked != null) _lastClick = (clicked, clicked.Reuses, pointer.Position, Time.Looked);
        Each<IClick>(clicked, pointer, static (target, pointer) => target.Click(pointer));
        if (pointer.Dragging) Each<IDrag>(pointer.Dragged, pointer, static (target, pointer) => target.EndDrag(pointer));
        pointer.Dragging = false;
        pointer.Clicked = null;
        pointer.Dragged = null;
    }

    private static void Hit(PointerEvent pointer, out Camera? camera)
    {
        pointer.Hit = HitTest.Top(pointer.Position, out camera);
        if (pointer.Position == Input.Position) _touched = (Time.Frame, pointer.Hit != null || HitTest.HitsResting);
    }

    private static void LetGo(PointerEvent pointer)
    {
        Each<IRelease>(pointer.Pressed, pointer, static (target, pointer) => target.Release(pointer));
        pointer.Pressed = null;
    }

    private static void TurnWheel()
    {
        NoFinger.Position = Input.Mouse;
        NoFinger.Wheel = Input.State.Wheel * NotchUnits;
        NoFinger.Hit = HitTest.Top(Input.Mouse, out var camera);
        NoFinger.PressCamera = camera;
        Each<IWheel>(Taker<IWheel>(NoFinger.Hit), NoFinger, static (target, pointer) => target.Wheel(pointer));
        NoFinger.Wheel = Vector2.Zero;
    }

    private static Node? Taker<T>(Node? node) where T : ITakesPointer
    {
        for (; node != null; node = node.Parent)
            foreach (var component in node.ComponentSpan)
                if (component is T { TakesPointer: true } && component.Live)
                    return node;
        return null;
    }

    // A handler may destroy its own control, and all others on the node with it.
    private static void Each<T>(Node? node, PointerEvent pointer, Action<T, PointerEvent> step, bool hidden = false) where T : class
    {
        for (var i = 0; node != null && i < node.Components.Count; i++)
        {
            if ((node.Components[i].Live || hidden) && node.Components[i] is T target)
                Loop.Guard((step, target, pointer), static turn => turn.step(turn.target, turn.pointer));
        }
    }
}
