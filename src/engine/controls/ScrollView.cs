using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// Lets the player move content that is larger than the view. The content hangs in the viewport, with its pivot at the start.
/// </summary>
public sealed class ScrollView : Component, ICatchesHits, IDrag, IWheel, ILateUpdate
{
    private const float Near = 0.05f;

    private Scrollbar? _horizontalBar, _verticalBar;
    private Vector2 _velocity, _grip, _last, _asked = new(0, 1);
    private bool _dragging, _set, _fresh = true;
    private int _holds;

    public Node? Content { get; set; }

    /// <summary>What is seen of the content; the node itself, if no other is chosen.</summary>
    public Node? Viewport { get; set; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public MovementType Movement { get; set; } = MovementType.Elastic;

    /// <summary>Seconds that the content takes to spring back.</summary>
    public float Elasticity { get; set; } = 0.1f;

    /// <summary>On: the content runs on when it is let go of.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>Share of the speed that is left after one second.</summary>
    public float DecelerationRate { get; set; } = 0.135f;

    public float WheelSensitivity { get; set; } = 1;

    /// <summary>Content that runs on comes to rest a whole number of these from its start; 0: anywhere.</summary>
    public float Step { get; set; }

    public Scrollbar? HorizontalBar { get => _horizontalBar; set => Join(ref _horizontalBar, value, ScrollToX); }
    public Scrollbar? VerticalBar { get => _verticalBar; set => Join(ref _verticalBar, value, ScrollToY); }

    /// <summary>Told after a frame in which the content was moved or the wheel turned, with the normalised position.</summary>
    public ValueEvent<Vector2> onValueChanged { get; } = new();

    /// <summary>
    /// From (0, 0) at the lower left end to (1, 1); beyond that while pulled over an end. Content that fits into the view
    /// returns what was last set.
    /// </summary>
    [Stored(false)]
    public Vector2 NormalizedPosition
    {
        get => new(GetPosition(0), GetPosition(1));
        set
        {
            SetPosition(0, value.X);
            SetPosition(1, value.Y);
        }
    }

    [Stored(false)] public float HorizontalNormalizedPosition { get => GetPosition(0); set => SetPosition(0, value); }
    [Stored(false)] public float VerticalNormalizedPosition { get => GetPosition(1); set => SetPosition(1, value); }

    public bool TakesPointer => Content != null && (Horizontal || Vertical);

    private Node View => Viewport ?? Node;

    public void StopMovement() => _velocity = Vector2.Zero;

    /// <summary>Moves to the nearest step at once.</summary>
    public void Settle()
    {
        if (Step > 0) Move(WayToStep(Vector2.Zero));
    }

    /// <summary>
    /// Call before rows are replaced: the content stays where it is, however short it gets meanwhile. <see cref="Release"/> ends it.
    /// </summary>
    public void Hold() => _holds++;

    public void Release() => _holds = Math.Max(0, _holds - 1);

    public void PrepareDrag(PointerEvent pointer)
    {
        if (pointer.Button == 0) StopMovement();
    }

    public void BeginDrag(PointerEvent pointer)
    {
        if (pointer.Button != 0 || !pointer.TryLocate(View, out var at)) return;
        _grip = Content!.AnchoredPosition - at;
        _dragging = true;
    }

    public void Drag(PointerEvent pointer)
    {
        if (!_dragging || _holds > 0 || !pointer.TryLocate(View, out var at)) return;
        var move = at + _grip - Content!.AnchoredPosition;
        var back = WayBack(move);
        move += back;
        if (Movement == MovementType.Elastic)
            move -= new Vector2(Rubber(back.X, View.Size.X), Rubber(back.Y, View.Size.Y));
        Move(move);
    }

    public void EndDrag(PointerEvent pointer)
    {
        if (pointer.Button == 0) _dragging = false;
    }

    public void Wheel(PointerEvent pointer)
    {
        var turn = new Vector2(pointer.Wheel.X, -pointer.Wheel.Y) * WheelSensitivity;
        // Towards the user is on to the end, which is below or on the right.
        if (!Vertical) turn = new Vector2(turn.X != 0 ? turn.X : -turn.Y, 0);
        StopMovement();
        Move(turn + WayBack(turn));
        // A turn at an end moves nothing, but may ask for more, as a pull does.
        _set = true;
    }

    public void LateUpdate()
    {
        if (Content == null || _holds > 0) return;
        if (!_dragging) Run(Time.RealDelta);
        else if (Inertia) _velocity = ScrollMotion.Follow(_velocity, Content.AnchoredPosition - _last, Time.RealDelta);

        var moved = Content.AnchoredPosition != _last && !_fresh || _set;
        _last = Content.AnchoredPosition;
        _set = false;
        _fresh = false;
        ShowBars();
        if (moved) onValueChanged.Raise(NormalizedPosition);
    }

    protected override void OnDisable()
    {
        _dragging = false;
        _fresh = true;
        StopMovement();
    }

    protected override void OnRestore()
    {
        onValueChanged.RemoveAll();
        _asked = new Vector2(0, 1);
        _dragging = false;
        _holds = 0;
        StopMovement();
    }

    // Springs back from beyond the ends, or runs on and gets slower.
    private void Run(float delta)
    {
        var back = WayBack(Vector2.Zero);
        // Not while it is held, nor while something else moves it.
        if (Step > 0 && back == Vector2.Zero && !_set && !Input.IsDown()) AimAtStep();
        if (back == Vector2.Zero && _velocity == Vector2.Zero) return;
        var move = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
        {
            var speed = _velocity[axis];
            if (back[axis] != 0)
            {
                move[axis] = ScrollMotion.Spring(0, back[axis], ref speed, Elasticity, delta);
                if (MathF.Abs(back[axis] - move[axis]) < Near)
                {
                    move[axis] = back[axis];
                    speed = 0;
                }
            }
            else
            {
                speed = Inertia ? speed * MathF.Pow(DecelerationRate, delta) : 0;
                if (MathF.Abs(speed) < 1) speed = 0;
                move[axis] = speed * delta;
            }
            _velocity[axis] = speed;
        }
        if (Movement == MovementType.Clamped && back == Vector2.Zero) move += WayBack(move);
        Move(move);
    }

    /// <summary>Changes the speed a little, so that the content runs out on a step.</summary>
    private void AimAtStep()
    {
        var seconds = -1 / MathF.Log(DecelerationRate);
        _velocity = WayToStep(_velocity * seconds) / seconds;
    }

    /// <summary>The way to the step that is nearest to a place so far ahead.</summary>
    private Vector2 WayToStep(Vector2 ahead)
    {
        var at = Content!.AnchoredPosition;
        var way = Vector2.Round((at + ahead) / Step) * Step - at;
        return way + WayBack(way);
    }

    private void Move(Vector2 by) =>
        Content!.AnchoredPosition += new Vector2(Horizontal ? by.X : 0, Vertical ? by.Y : 0);

    private static float Rubber(float back, float view) => back == 0 ? 0 : ScrollMotion.RubberDelta(back, view);

    /// <summary>What would bring the content, moved this far, back inside its ends.</summary>
    private Vector2 WayBack(Vector2 move)
    {
        if (Movement == MovementType.Unrestricted) return Vector2.Zero;
        var view = View.Rect;
        var content = ContentBox;
        // Content smaller than the view is at its start.
        var room = Vector2.Max(Vector2.Zero, view.Size - content.Size);
        var (min, max) = (content.Min - room * Content!.Pivot + move, content.Max + room * (Vector2.One - Content.Pivot) + move);
        var x = min.X > view.Min.X ? view.Min.X - min.X : Math.Max(0, view.Max.X - max.X);
        var y = max.Y < view.Max.Y ? view.Max.Y - max.Y : Math.Min(0, view.Min.Y - min.Y);
        if (!Horizontal) x = 0;
        if (!Vertical) y = 0;
        return new Vector2(MathF.Abs(x) > 0.001f ? x : 0, MathF.Abs(y) > 0.001f ? y : 0);
    }

    /// <summary>The content in the viewport's space.</summary>
    private Box ContentBox => Projection.In(View, Content!).Around(Content!.Rect);

    private float GetPosition(int axis)
    {
        if (Content == null) return _asked[axis];
        var view = View.Rect;
        var content = ContentBox;
        var hidden = content.Size[axis] - view.Size[axis];
        if (hidden < Near) return _asked[axis];
        var before = view.Min[axis] - content.Min[axis];
        if (MathF.Abs(before) < Near) return 0;
        return MathF.Abs(before - hidden) < Near ? 1 : before / hidden;
    }

    private void SetPosition(int axis, float value)
    {
        if (Content == null || !(axis == 0 ? Horizontal : Vertical)) return;
        value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
        _set |= GetPosition(axis) != value;
        _asked[axis] = value;
        _velocity[axis] = 0;
        var view = View.Rect;
        var content = ContentBox;
        var hidden = Math.Max(0, content.Size[axis] - view.Size[axis]);
        // What fits is at its start: the left, or the top.
        var start = axis == 0 ? 0 : content.Size.Y - view.Size.Y;
        var before = hidden >= Near ? value * hidden : start;
        var move = Vector2.Zero;
        move[axis] = view.Min[axis] - before - content.Min[axis];
        Move(move);
    }

    private void ShowBars()
    {
        if (HorizontalBar != null) Show(HorizontalBar, 0);
        if (VerticalBar != null) Show(VerticalBar, 1);
    }

    private void Show(Scrollbar bar, int axis)
    {
        var content = ContentBox.Size[axis];
        var over = MathF.Abs(WayBack(Vector2.Zero)[axis]);
        bar.Size = content <= 0 ? 1 : (View.Size[axis] - over) / content;
        bar.Value = GetPosition(axis);
    }

    private void ScrollToX(float value) => SetPosition(0, value);
    private void ScrollToY(float value) => SetPosition(1, value);

    private static void Join(ref Scrollbar? field, Scrollbar? value, Action<float> listener)
    {
        field?.onValueChanged.Remove(listener);
        field = value;
        field?.onValueChanged.Add(listener);
    }
}
