using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.Framework;

public enum LoopScrollRectDirection
{
    Vertical,
    Horizontal,
}

/// <summary>Brings a row for each item from a place of the list on, and gives it to the handler.</summary>
public delegate Task ScrollGetObject(List<int> index, int start, Action<Node> handler);

/// <summary>Takes a row back that is no longer seen.</summary>
public delegate void ScrollReturnObject(Node go, int index);

/// <summary>A row now shows this item.</summary>
public delegate Task ScrollOnIndexChanged(Node which, int index);

public sealed class ScrollRectEvent : ValueEvent<Vector2>;

/// <summary>
/// Scrolls a list of any length with only as many rows as are seen. Items are in lines: one item in a plain list, a row or
/// column of cells in a grid. Windows bind it to their row template with <see cref="LoopScrollComponent"/>.
/// </summary>
public abstract partial class LoopScrollRectBase : Component
{
    /// <summary>How many items the list has.</summary>
    [Stored(false)] public int totalCount;

    /// <summary>How far beyond an end rows stay: more than the longest line, so that what has just come doesn't go again.</summary>
    protected float threshold;

    /// <summary>The content hangs at the list's end, and is filled from there.</summary>
    public bool reverseDirection;

    /// <summary>The items that have rows: from the first to before the last.</summary>
    protected int itemTypeStart, itemTypeEnd;

    protected ScrollGetObject? get_object;
    protected ScrollReturnObject? return_object;
    protected ScrollOnIndexChanged? index_changed;

    protected LoopScrollRectDirection direction;

    private bool m_ContentSpaceInit, m_ContentConstraintCountInit;
    private float m_ContentSpacing;
    private Edges m_ContentPadding;
    private Grid? m_GridLayout;
    private int m_ContentConstraintCount = 1;

    private Node? m_Content;

    /// <summary>In the view's own space, as last measured.</summary>
    protected Box m_ContentBounds, m_ViewBounds;

    private bool m_HasRebuiltLayout;

    /// <summary>Rows that have just been taken out and still lie before the first and behind the last one, for reuse at once.</summary>
    protected int deletedItemTypeStart, deletedItemTypeEnd;

    /// <summary>Holds the rows.</summary>
    public Node? content { get => m_Content; set => m_Content = value; }

    public void Register(ScrollGetObject get_object, ScrollReturnObject return_object, ScrollOnIndexChanged index_changed)
    {
        this.get_object = get_object;
        this.return_object = return_object;
        this.index_changed = index_changed;
    }

    public void UnRegister()
    {
        get_object = null;
        return_object = null;
        index_changed = null;
    }

    // ---- along the list: everything counts from its start to its end

    /// <summary>An item's length, with the gap before it if asked for.</summary>
    protected abstract float GetSize(Node item, bool includeSpacing);

    /// <summary>A movement of the content, positive where it brings the list's end nearer.</summary>
    protected abstract float GetDimension(Vector2 vector);

    protected abstract float GetAbsDimension(Vector2 vector);

    /// <summary>The movement of the content that brings the list's end nearer by this much.</summary>
    protected abstract Vector2 GetVector(float value);

    private protected abstract float StartOf(Box box);
    private protected abstract float EndOf(Box box);

    /// <summary>The axis of the layout: 0 for x, 1 for y.</summary>
    private protected int Axis => direction == LoopScrollRectDirection.Horizontal ? 0 : 1;

    private protected float StartPadding => direction == LoopScrollRectDirection.Horizontal ? ContentPadding.Left : ContentPadding.Top;
    private protected float EndPadding => direction == LoopScrollRectDirection.Horizontal ? ContentPadding.Right : ContentPadding.Bottom;

    // ---- what the content's layout says, read once

    protected float contentSpacing
    {
        get
        {
            ReadLayout();
            return m_ContentSpacing;
        }
    }

    private Edges ContentPadding
    {
        get
        {
            ReadLayout();
            return m_ContentPadding;
        }
    }

    protected Grid? GridLayout
    {
        get
        {
            ReadLayout();
            return m_GridLayout;
        }
    }

    /// <summary>Items in a line.</summary>
    protected int contentConstraintCount
    {
        get
        {
            if (m_ContentConstraintCountInit || m_Content == null) return m_ContentConstraintCount;
            m_ContentConstraintCountInit = true;
            if (m_Content.Get<Grid>() is not { } grid) return m_ContentConstraintCount;
            if (grid.Constraint == GridConstraint.Flexible) Log.Warning("[LoopScrollRect] Flexible not supported yet");
            return m_ContentConstraintCount = grid.ConstraintCount;
        }
    }

    protected int StartLine => LinesOf(itemTypeStart);
    protected int CurrentLines => LinesOf(itemTypeEnd - itemTypeStart);
    protected int TotalLines => LinesOf(totalCount);

    private protected float ElementSize(float length) => (length - contentSpacing * (CurrentLines - 1)) / CurrentLines;

    private int LinesOf(int items) => (int)MathF.Ceiling(items / (float)contentConstraintCount);

    private void ReadLayout()
    {
        if (m_ContentSpaceInit || m_Content == null) return;
        m_ContentSpaceInit = true;
        if (m_Content.Get<Line>() is { } line)
        {
            m_ContentSpacing = line.Gap;
            m_ContentPadding = line.Padding;
        }
        m_GridLayout = m_Content.Get<Grid>();
        if (m_GridLayout != null)
        {
            m_ContentSpacing = GetAbsDimension(m_GridLayout.Gap);
            m_ContentPadding = m_GridLayout.Padding;
        }
    }
}
