/*
 * Links two optional scrollbars to a scrolling view in both directions: a bar's value event goes
 * to SetNormalizedPosition, and UpdateScrollbars writes size and position back to the bar.
 * Setters, OnEnable and OnResize lay nothing out themselves but call SetDirty, which hands the
 * list to Layout. BeforeLayout then settles which bars may take room, and AfterLayout measures,
 * fits the view and updates the bars. These steps share the measured bounds, so Measure has to
 * come before whatever reads them.
 */
using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.Framework;

public enum ScrollbarVisibility
{
    Permanent,

    /// <summary>Seen only while there is something to scroll.</summary>
    AutoHide,

    /// <summary>Meanwhile the view takes its room.</summary>
    AutoHideAndExpandViewport,
}

/// <summary>The list's scrollbars: they follow the content, move it, and take room from the view.</summary>
public abstract partial class LoopScrollRectBase : ILayoutStep
{
    private Scrollbar? m_HorizontalScrollbar, m_VerticalScrollbar;
    private ScrollbarVisibility m_HorizontalScrollbarVisibility, m_VerticalScrollbarVisibility;
    private float m_HorizontalScrollbarSpacing, m_VerticalScrollbarSpacing;
    /// <summary>
    /// Set in BeforeLayout and read in AfterLayout. True only if that bar was set, which the
    /// null-forgiving uses in UpdateScrollbarLayout rely on.
    /// </summary>
    private bool m_HSliderExpand, m_VSliderExpand;

    public Scrollbar? horizontalScrollbar
    {
        get => m_HorizontalScrollbar;
        set
        {
            // The old bar is let go before it is replaced, or it would go on moving the list.
            // Setting the same bar again leaves it subscribed once.
            m_HorizontalScrollbar?.onValueChanged.Remove(SetHorizontalNormalizedPosition);
            m_HorizontalScrollbar = value;
            // While the list isn't Live the bar is only stored, and OnEnable subscribes it later.
            if (Live) value?.onValueChanged.Add(SetHorizontalNormalizedPosition);
            SetDirty();
        }
    }

    public Scrollbar? verticalScrollbar
    {
        get => m_VerticalScrollbar;
        set
        {
            m_VerticalScrollbar?.onValueChanged.Remove(SetVerticalNormalizedPosition);
            m_VerticalScrollbar = value;
            if (Live) value?.onValueChanged.Add(SetVerticalNormalizedPosition);
            SetDirty();
        }
    }

    public ScrollbarVisibility horizontalScrollbarVisibility
    {
        get => m_HorizontalScrollbarVisibility;
        set
        {
            m_HorizontalScrollbarVisibility = value;
            SetDirty();
        }
    }

    public ScrollbarVisibility verticalScrollbarVisibility
    {
        get => m_VerticalScrollbarVisibility;
        set
        {
            m_VerticalScrollbarVisibility = value;
            SetDirty();
        }
    }

    /// <summary>Between the view and the scrollbar that takes room from it.</summary>
    public float horizontalScrollbarSpacing
    {
        get => m_HorizontalScrollbarSpacing;
        set
        {
            m_HorizontalScrollbarSpacing = value;
            SetDirty();
        }
    }

    public float verticalScrollbarSpacing
    {
        get => m_VerticalScrollbarSpacing;
        set
        {
            m_VerticalScrollbarSpacing = value;
            SetDirty();
        }
    }

    /// <summary>
    /// Compares the bounds of the last Measure. The margin keeps rounding from calling for a bar:
    /// in a view 200 wide, content of 200.005 needs none, content of 200.02 does.
    /// </summary>
    protected bool hScrollingNeeded => m_ContentBounds.Width > m_ViewBounds.Width + 0.01f;
    protected bool vScrollingNeeded => m_ContentBounds.Height > m_ViewBounds.Height + 0.01f;

    /// <summary>
    /// Named methods rather than lambdas, so that Remove is given a delegate equal to the one Add
    /// got.
    /// </summary>
    private void SetHorizontalNormalizedPosition(float value) => SetNormalizedPosition(value, 0);
    private void SetVerticalNormalizedPosition(float value) => SetNormalizedPosition(value, 1);

    private void UpdateScrollbars(Vector2 offset)
    {
        if (m_HorizontalScrollbar != null) Show(m_HorizontalScrollbar, 0, offset);
        if (m_VerticalScrollbar != null) Show(m_VerticalScrollbar, 1, offset);
    }

    private void Show(Scrollbar scrollbar, int axis, Vector2 offset)
    {
        // The handle shrinks by the offset: a view of 200, an offset of 50 and a total size of
        // 1000 give 150 / 1000 = 0.15. An empty list or content without size gives a full handle
        // and avoids the division.
        scrollbar.Size = m_ContentBounds.Size[axis] > 0 && !IsEmpty
            ? (m_ViewBounds.Size[axis] - MathF.Abs(offset[axis])) / GetOffsetAndSize(axis).total_size
            : 1;
        scrollbar.Value = GetNormalizedPosition(axis);
    }

    private void UpdateScrollbarVisibility()
    {
        // A Permanent bar goes by m_Horizontal however short the content is; both other kinds go
        // by need.
        m_HorizontalScrollbar?.Node.Active =
            m_HorizontalScrollbarVisibility == ScrollbarVisibility.Permanent ? m_Horizontal : hScrollingNeeded;
        m_VerticalScrollbar?.Node.Active =
            m_VerticalScrollbarVisibility == ScrollbarVisibility.Permanent ? m_Vertical : vScrollingNeeded;
    }

    // ---- layout

    protected override void OnEnable()
    {
        m_HorizontalScrollbar?.onValueChanged.Add(SetHorizontalNormalizedPosition);
        m_VerticalScrollbar?.onValueChanged.Add(SetVerticalNormalizedPosition);
        SetDirty();
    }

    protected override void OnDisable()
    {
        // A layout still waiting must not run on a disabled list; OnEnable asks for a new one.
        Layout.Cancel(this);
        m_HorizontalScrollbar?.onValueChanged.Remove(SetHorizontalNormalizedPosition);
        m_VerticalScrollbar?.onValueChanged.Remove(SetVerticalNormalizedPosition);
        m_Dragging = m_Scrolling = m_HasRebuiltLayout = false;
        m_Velocity = Vector2.Zero;
        EndScroll();
    }

    protected override void OnResize() => SetDirty();

    protected override void OnRestore() => onValueChanged.RemoveAll();

    private void SetDirty()
    {
        if (Live) Layout.Call(this);
    }

    void ILayoutStep.BeforeLayout() => UpdateCachedData();

    void ILayoutStep.AfterLayout()
    {
        Measure();
        UpdateScrollbarLayout();
        // Fitting the view can end with a stretch that hasn't been measured, and the bars are
        // sized from these bounds.
        Measure();
        UpdateScrollbars(Vector2.Zero);
        UpdatePrevData();
        m_HasRebuiltLayout = true;
    }

    // Room can only be taken from a view that is beside its scrollbars.
    private void UpdateCachedData()
    {
        // A missing bar doesn't count against the other, but one bar with another parent stops
        // both from taking room.
        var beside = viewRect.Parent == Node &&
                     (m_HorizontalScrollbar == null || m_HorizontalScrollbar.Node.Parent == Node) &&
                     (m_VerticalScrollbar == null || m_VerticalScrollbar.Node.Parent == Node);
        m_HSliderExpand = beside && m_HorizontalScrollbar != null
            && m_HorizontalScrollbarVisibility == ScrollbarVisibility.AutoHideAndExpandViewport;
        m_VSliderExpand = beside && m_VerticalScrollbar != null
            && m_VerticalScrollbarVisibility == ScrollbarVisibility.AutoHideAndExpandViewport;
    }

    private void UpdateScrollbarLayout()
    {
        if (!m_HSliderExpand && !m_VSliderExpand) return;
        // Starts from the full view, or room taken earlier would justify itself: content 190 high
        // fits a view of 200, but not the 180 left beside a bar of 20.
        viewRect.Stretch();
        Measure();
        var right = m_VSliderExpand && vScrollingNeeded ? m_VerticalScrollbar!.Node.Size.X + m_VerticalScrollbarSpacing : 0;
        viewRect.Stretch(right: right);
        Measure();
        // Decided after the width has shrunk: content 290 wide fits 300, but not the 280 left by a
        // vertical bar of 20.
        var bottom = m_HSliderExpand && hScrollingNeeded ? m_HorizontalScrollbar!.Node.Size.Y + m_HorizontalScrollbarSpacing : 0;
        viewRect.Stretch(right: right, bottom: bottom);
        Measure();
        // The lower view may now have too little height.
        if (m_VSliderExpand && right == 0 && vScrollingNeeded)
        {
            // For example, content 190 high fitted 200 until the horizontal bar left 180. The
            // width needs no second look, as that bar already has its room.
            right = m_VerticalScrollbar!.Node.Size.X + m_VerticalScrollbarSpacing;
            viewRect.Stretch(right: right, bottom: bottom);
        }
        if (m_HSliderExpand) Span(m_HorizontalScrollbar!.Node, 0, right);
        if (m_VSliderExpand) Span(m_VerticalScrollbar!.Node, 1, bottom);
    }

    /// <summary>Stretches a scrollbar along its side, but for the corner where both would meet.</summary>
    private static void Span(Node scrollbar, int axis, float corner)
    {
        var min = scrollbar.AnchorMin;
        var max = scrollbar.AnchorMax;
        var offset_min = scrollbar.OffsetMin;
        var offset_max = scrollbar.OffsetMax;
        (min[axis], max[axis]) = (0, 1);
        // The corner is at the right end of the one, and at the foot of the other.
        (offset_min[axis], offset_max[axis]) = axis == 0 ? (0f, -corner) : (corner, 0f);
        // Offsets were read before the anchors change and are written back after, so those across
        // the bar stay as they were.
        scrollbar.SetAnchors(min, max);
        scrollbar.OffsetMin = offset_min;
        scrollbar.OffsetMax = offset_max;
    }
}
