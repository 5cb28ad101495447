using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>How the list follows the finger and the wheel, runs on, springs back, and scrolls to an item.</summary>
public abstract partial class LoopScrollRectBase : ICatchesHits, IDrag, IWheel, ILateUpdate
{
    private const float Still = 1, SmallestStep = 0.0316f;

    private bool m_Horizontal = true, m_Vertical = true;
    private Node? m_Viewport;
    private Vector2 m_PointerStartLocalCursor, m_ContentStartPosition, m_PrevPosition, m_Velocity;
    private Box m_PrevContentBounds, m_PrevViewBounds;
    private bool m_Dragging, m_Scrolling;

    /// <summary>
    /// Counts the scrolls to an item, so that the older ends with a newer one, or when the list is filled anew or hidden.
    /// </summary>
    private int _scroll;

    public bool horizontal { get => m_Horizontal; set => m_Horizontal = value; }
    public bool vertical { get => m_Vertical; set => m_Vertical = value; }
    public MovementType movementType { get; set; } = MovementType.Elastic;

    /// <summary>Seconds that the content takes to spring back.</summary>
    public float elasticity { get; set; } = 0.1f;

    /// <summary>On: the content runs on when it is let go of.</summary>
    public bool inertia { get; set; } = true;

    /// <summary>Share of the speed that is left after one second.</summary>
    public float decelerationRate { get; set; } = 0.135f;

    public float scrollSensitivity { get; set; } = 1;

    /// <summary>What is seen of the content; the list's own node, if no other is chosen.</summary>
    public Node? viewport
    {
        get => m_Viewport;
        set
        {
            m_Viewport = value;
            SetDirty();
        }
    }

    /// <summary>Told after a frame in which the position, the content or the view has changed, with the normalised position.</summary>
    public ScrollRectEvent onValueChanged { get; } = new();

    /// <summary>Units a second.</summary>
    [Stored(false)] public Vector2 velocity { get => m_Velocity; set => m_Velocity = value; }

    public bool TakesPointer => m_Content != null;

    protected Node viewRect => m_Viewport ?? Node;

    public virtual void StopMovement() => m_Velocity = Vector2.Zero;

    // ---- positions

    /// <summary>0 at the list's start, 1 at its end; 0.5 while it is empty.</summary>
    [Stored(false)]
    public Vector2 normalizedPosition
    {
        get => new(horizontalNormalizedPosition, verticalNormalizedPosition);
        set
        {
            SetNormalizedPosition(value.X, 0);
            SetNormalizedPosition(value.Y, 1);
        }
    }

    [Stored(false)]
    public float horizontalNormalizedPosition
    {
        get => GetNormalizedPosition(0);
        set => SetNormalizedPosition(value, 0);
    }

    [Stored(false)]
    public float verticalNormalizedPosition
    {
        get => GetNormalizedPosition(1);
        set => SetNormalizedPosition(value, 1);
    }

    public virtual void SetNormalizedPosition(float value, int axis)
    {
        if (IsEmpty || m_Content == null) return;
        EnsureLayoutHasRebuilt();
        Measure();
        var (total_size, before) = GetOffsetAndSize(axis);
        var hidden = total_size - m_ViewBounds.Size[axis];
        if (hidden < 0) return;

        var move = before - hidden * value;
        if (MathF.Abs(move) <= 0.01f) return;
        var position = m_Content.AnchoredPosition;
        position[axis] += axis == 0 ? move : -move;
        m_Content.AnchoredPosition = position;
        m_Velocity[axis] = 0;
        UpdateItemsLater();
    }

    private bool IsEmpty => totalCount <= 0 || itemTypeEnd <= itemTypeStart;

    private float GetNormalizedPosition(int axis)
    {
        Measure();
        if (IsEmpty) return 0.5f;
        var (total_size, before) = GetOffsetAndSize(axis);
        var hidden = total_size - m_ViewBounds.Size[axis];
        if (hidden > 0) return before / hidden;
        return before > 0 ? 1 : 0;
    }

    /// <summary>
    /// The length of the whole list, if all lines are as long as those that are there, and how much of it lies before the view.
    /// </summary>
    private (float total_size, float before) GetOffsetAndSize(int axis)
    {
        var before = axis == 0 ? m_ViewBounds.Min.X - m_ContentBounds.Min.X : m_ContentBounds.Max.Y - m_ViewBounds.Max.Y;
        // Across the list there is nothing but the content.
        if (axis != Axis) return (m_ContentBounds.Size[axis], before);
        var element_size = ElementSize(m_ContentBounds.Size[axis]);
        return (element_size * TotalLines + contentSpacing * (TotalLines - 1), before + (element_size + contentSpacing) * StartLine);
    }

    protected virtual void SetContentAnchoredPosition(Vector2 position)
    {
        var now = m_Content!.AnchoredPosition;
        if (!m_Horizontal) position.X = now.X;
        if (!m_Vertical) position.Y = now.Y;
        if (Vector2.Distance(position, now) <= SmallestStep) return;
        m_Content.AnchoredPosition = position;
        UpdateItemsLater();
    }

    /// <summary>
    /// What would bring the content, moved this far, back inside the list's ends. Where more items follow there is no end yet.
    /// </summary>
    private Vector2 CalculateOffset(Vector2 delta)
    {
        if (movementType == MovementType.Unrestricted || totalCount < 0) return Vector2.Zero;
        var along = GetDimension(delta);
        if (along < 0 && itemTypeStart > 0 || along > 0 && itemTypeEnd < totalCount) return Vector2.Zero;

        var (min, max) = (m_ContentBounds.Min + delta, m_ContentBounds.Max + delta);
        var (left, right) = (m_ViewBounds.Min.X - min.X, m_ViewBounds.Max.X - max.X);
        var (top, bottom) = (m_ViewBounds.Max.Y - max.Y, m_ViewBounds.Min.Y - min.Y);
        var move = Vector2.Zero;
        if (m_Horizontal && left < -0.001f) move.X = left;
        else if (m_Horizontal && right > 0.001f) move.X = right;
        if (m_Vertical && top > 0.001f) move.Y = top;
        else if (m_Vertical && bottom < -0.001f) move.Y = bottom;
        return move;
    }

    // Rows that have to be made first come when they are there.
    private void UpdateItemsLater()
    {
        var update = UpdateBounds();
        if (!update.IsCompletedSuccessfully) update.AsTask().ForgetLog();
    }

    private void EnsureLayoutHasRebuilt()
    {
        if (m_HasRebuiltLayout || Layout.Running) return;
        Layout.Finish();
        m_HasRebuiltLayout = true;
    }

    // ---- finger and wheel

    public void PrepareDrag(PointerEvent pointer)
    {
        if (pointer.Button == 0) m_Velocity = Vector2.Zero;
    }

    public void BeginDrag(PointerEvent pointer)
    {
        if (pointer.Button != 0 || !pointer.TryLocate(viewRect, out m_PointerStartLocalCursor)) return;
        Measure();
        m_ContentStartPosition = m_Content!.AnchoredPosition;
        m_Dragging = true;
    }

    public void Drag(PointerEvent pointer)
    {
        if (pointer.Button != 0 || !m_Dragging || !pointer.TryLocate(viewRect, out var cursor)) return;
        Measure();
        var position = m_ContentStartPosition + cursor - m_PointerStartLocalCursor;
        var offset = CalculateOffset(position - m_Content!.AnchoredPosition);
        position += offset;
        if (movementType == MovementType.Elastic)
            for (var axis = 0; axis < 2; axis++)
                if (offset[axis] != 0)
                    position[axis] -= ScrollMotion.RubberDelta(offset[axis], m_ViewBounds.Size[axis]);
        SetContentAnchoredPosition(position);
    }

    public void EndDrag(PointerEvent pointer)
    {
        if (pointer.Button == 0) m_Dragging = false;
    }

    public void Wheel(PointerEvent pointer)
    {
        EnsureLayoutHasRebuilt();
        Measure();
        // The wheel counts away from the user, the content moves up to show what is below.
        var delta = pointer.Wheel with { Y = -pointer.Wheel.Y };
        // What is further on lies below, or on the right.
        var is_sideways = MathF.Abs(delta.X) > MathF.Abs(delta.Y);
        if (m_Vertical && !m_Horizontal) delta = new Vector2(0, is_sideways ? -delta.X : delta.Y);
        if (m_Horizontal && !m_Vertical) delta = new Vector2(is_sideways ? delta.X : -delta.Y, 0);

        m_Scrolling |= pointer.IsScrolling;
        delta *= scrollSensitivity;
        if (movementType == MovementType.Clamped) delta += CalculateOffset(delta);
        SetContentAnchoredPosition(m_Content!.AnchoredPosition + delta);
        Measure();
    }

    // ---- every frame

    public void LateUpdate()
    {
        if (m_Content == null) return;
        EnsureLayoutHasRebuilt();
        Measure();
        var delta_time = Time.RealDelta;
        var offset = CalculateOffset(Vector2.Zero);
        if (!m_Dragging && (offset != Vector2.Zero || m_Velocity != Vector2.Zero)) offset = MoveFreely(offset, delta_time);
        if (m_Dragging && inertia) m_Velocity = ScrollMotion.Follow(m_Velocity, m_Content.AnchoredPosition - m_PrevPosition, delta_time);

        if (m_ViewBounds != m_PrevViewBounds || m_ContentBounds != m_PrevContentBounds || m_Content.AnchoredPosition != m_PrevPosition)
        {
            UpdateScrollbars(offset);
            onValueChanged.Raise(normalizedPosition);
            UpdatePrevData();
        }
        UpdateScrollbarVisibility();
        m_Scrolling = false;
    }

    private Vector2 MoveFreely(Vector2 offset, float delta_time)
    {
        var now = m_Content!.AnchoredPosition;
        var position = now;
        for (var axis = 0; axis < 2; axis++)
        {
            var speed = m_Velocity[axis];
            if (movementType == MovementType.Elastic && offset[axis] != 0)
            {
                var time = m_Scrolling ? elasticity * 3 : elasticity;
                position[axis] = ScrollMotion.Spring(now[axis], now[axis] + offset[axis], ref speed, time, delta_time);
                // Steps that are too small to be taken would never bring it home. Where a fling turns round far outside, they are small too.
                if (MathF.Abs(offset[axis]) < Still && MathF.Abs(position[axis] - now[axis]) <= SmallestStep)
                {
                    position[axis] = now[axis] + offset[axis];
                    speed = 0;
                }
                if (MathF.Abs(speed) < Still) speed = 0;
            }
            else
            {
                speed = inertia ? speed * MathF.Pow(decelerationRate, delta_time) : 0;
                if (MathF.Abs(speed) < Still) speed = 0;
                position[axis] += speed * delta_time;
            }
            m_Velocity[axis] = speed;
        }
        if (movementType == MovementType.Clamped)
        {
            offset = CalculateOffset(position - now);
            position += offset;
        }
        if (totalCount >= 1) SetContentAnchoredPosition(position);
        return offset;
    }

    private void UpdatePrevData()
    {
        m_PrevPosition = m_Content?.AnchoredPosition ?? Vector2.Zero;
        m_PrevContentBounds = m_ContentBounds;
        m_PrevViewBounds = m_ViewBounds;
    }

    // ---- scrolling to an item

    /// <summary>Scrolls until the item is at the start of the view, at this many units a second; at 0 it jumps there.</summary>
    public Task ScrollToCell(int index, float speed)
    {
        if (!CheckIndex(index)) return Task.CompletedTask;
        return speed <= 0 ? RefillCells(index) : ScrollToCellCoroutine(index, speed);
    }

    public Task ScrollToCellWithinTime(int index, float time)
    {
        if (!CheckIndex(index)) return Task.CompletedTask;
        if (time <= 0 || PresentRows == 0) return RefillCells(index);

        Measure();
        var current = reverseDirection ? GetLastItem(out var offset) : GetFirstItem(out offset);
        var gap = current / contentConstraintCount - index / contentConstraintCount;
        var distance = offset;
        if (gap != 0)
        {
            var element_size = ElementSize(GetAbsDimension(m_ContentBounds.Size));
            distance = element_size * gap + contentSpacing * (gap - 1) - offset;
        }
        return ScrollToCellCoroutine(index, MathF.Abs(distance) / time);
    }

    private bool HasItem(int index) => totalCount < 0 || index >= 0 && index < totalCount;

    private bool CheckIndex(int index)
    {
        if (HasItem(index)) return true;
        Log.Error("invalid index {0}", index);
        return false;
    }

    private int EndScroll() => ++_scroll;

    private async Task ScrollToCellCoroutine(int index, float speed)
    {
        var scroll = EndScroll();
        for (var arrived = false; !arrived;)
        {
            await Wait.NextFrame();
            // The list may have become shorter.
            if (scroll != _scroll || m_Content == null || !HasItem(index)) return;
            if (m_Dragging || _updating != null) continue;
            // What is left of a fling would carry it elsewhere.
            StopMovement();

            // Never past an item that has no row yet.
            var step = Math.Min(Time.Delta * speed, GetAbsDimension(viewRect.Size));
            var move = index < itemTypeStart ? -step : step;
            if (index >= itemTypeStart && index < itemTypeEnd)
            {
                var offset = GetWayToItem(index);
                if (IsAtListEnd(offset)) break;
                arrived = MathF.Abs(offset) <= Math.Max(step, SmallestStep);
                move = arrived ? offset : MathF.Sign(offset) * step;
            }
            if (move == 0) continue;
            ShiftContent(GetVector(move));
            await UpdateBounds();
            if (scroll != _scroll) return;
        }
        UpdatePrevData();
    }

    /// <summary>How far the item is from the edge of the view where the list begins.</summary>
    private float GetWayToItem(int index)
    {
        m_ViewBounds = viewRect.Rect;
        var item = GetBounds4Item(index);
        return reverseDirection ? EndOf(item) - EndOf(m_ViewBounds) : StartOf(item) - StartOf(m_ViewBounds);
    }

    // The list ends inside the view: there is nothing more to scroll.
    private bool IsAtListEnd(float offset)
    {
        if (totalCount < 0) return false;
        return reverseDirection
            ? offset < 0 && itemTypeStart == 0 && StartOf(GetBounds4Item(0)) >= StartOf(m_ViewBounds) - SmallestStep
            : offset > 0 && itemTypeEnd == totalCount && EndOf(GetBounds4Item(totalCount - 1)) <= EndOf(m_ViewBounds) + SmallestStep;
    }

    private Box GetBounds4Item(int index)
    {
        var child = index - itemTypeStart;
        return child >= 0 && child < m_Content!.ChildCount ? BoundsOf(m_Content.Child(child)) : default;
    }

    /// <summary>The first item that is seen, and how much of it lies before the view.</summary>
    public int GetFirstItem(out float offset)
    {
        offset = StartOf(m_ContentBounds) - StartOf(m_ViewBounds);
        var child = 0;
        var last = PresentRows - 1;
        for (var first = true; child + contentConstraintCount <= last; child += contentConstraintCount, first = false)
        {
            var size = GetSize(m_Content!.Child(child), !first);
            if (size + offset > 0) break;
            offset += size;
        }
        return itemTypeStart + child;
    }

    /// <summary>The last item that is seen, and how much of it lies behind the view, below 0.</summary>
    public int GetLastItem(out float offset)
    {
        offset = EndOf(m_ViewBounds) - EndOf(m_ContentBounds);
        var child = PresentRows - 1;
        for (var first = true; child - contentConstraintCount >= 0; child -= contentConstraintCount, first = false)
        {
            var size = GetSize(m_Content!.Child(child), !first);
            if (size + offset > 0) break;
            offset += size;
        }
        offset = -offset;
        return itemTypeStart + child;
    }
}
