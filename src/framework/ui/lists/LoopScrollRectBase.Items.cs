using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Which items have rows: rows come and go at both ends, and are filled anew from any item.</summary>
public abstract partial class LoopScrollRectBase
{
    /// <summary>Counts the fills. Rows that an earlier fill asked for and that come late are handed back.</summary>
    private protected int _fill;

    /// <summary>Rows are coming and going: for which fill, and whether the content has moved since.</summary>
    private int? _updating;
    private bool _moved;

    /// <summary>Shows the list from its start, in the rows that are there. One that hangs from its end begins there.</summary>
    public async Task RefreshCells()
    {
        if (!Live || m_Content == null) return;
        if (reverseDirection)
        {
            await RefillCells();
            return;
        }
        var fill = BeginFill(0);
        using var tasks = ListComponent<Task>.Create();
        for (var i = 0; i < m_Content.ChildCount;)
        {
            var row = m_Content.Child(i);
            if (itemTypeEnd < totalCount)
            {
                tasks.Add(index_changed!(row, itemTypeEnd++));
                i++;
            }
            else return_object!(row, i);
        }
        try
        {
            await Task.WhenAll(tasks.List);
        }
        finally
        {
            // A row that failed doesn't keep the others from their places.
            if (fill == _fill && !Destroyed)
            {
                m_Content.AnchoredPosition = m_Content.AnchoredPosition with { Y = 0 };
                EnsureLayoutHasRebuilt();
                await UpdateBounds();
                UpdateScrollbars(Vector2.Zero);
            }
        }
    }

    /// <summary>
    /// Shows the list from this item on. Near the end, <paramref name="fillViewRect"/> begins earlier, so that the view is full.
    /// </summary>
    public async Task RefillCells(int startItem = 0, bool fillViewRect = false, float contentOffset = 0)
    {
        if (m_Content == null) return;
        var size_to_fill = GetAbsDimension(viewRect.Size) + MathF.Abs(contentOffset);
        var item = reverseDirection ? totalCount - startItem : startItem;
        if (await Fill(item, !reverseDirection, size_to_fill) is not { } filled) return;

        if (fillViewRect && filled.Item > 0 && filled.All < size_to_fill)
        {
            var earlier = Math.Max(0, startItem - (int)((size_to_fill - filled.All) / filled.Item));
            if (earlier != startItem)
            {
                await RefillCells(earlier);
                return;
            }
        }
        await EndFill(direction == LoopScrollRectDirection.Vertical ? -contentOffset : contentOffset);
    }

    /// <summary>
    /// Shows the item that is this far before the end at the end of the view, or at its start with <paramref name="alignStart"/>.
    /// </summary>
    public async Task RefillCellsFromEnd(int endItem = 0, bool alignStart = false)
    {
        if (m_Content == null) return;
        var size_to_fill = GetAbsDimension(viewRect.Size);
        var item = reverseDirection ? endItem : totalCount - endItem;
        if (await Fill(item, reverseDirection, size_to_fill) is not { } filled) return;

        var dist = alignStart ? 0 : Math.Max(0, filled.All - size_to_fill);
        if (reverseDirection) dist = -dist;
        await EndFill(direction == LoopScrollRectDirection.Vertical ? dist : -dist);
    }

    /// <summary>Hands all rows back.</summary>
    public void ClearCells()
    {
        BeginFill(0);
        totalCount = 0;
        for (var i = (m_Content?.ChildCount ?? 0) - 1; i >= 0; i--)
            return_object?.Invoke(m_Content!.Child(i), i);
    }

    private int BeginFill(int item)
    {
        itemTypeStart = itemTypeEnd = item;
        deletedItemTypeStart = deletedItemTypeEnd = 0;
        EndScroll();
        return ++_fill;
    }

    // From an item toward one end of the list, and if that doesn't fill the view, toward the other. Returns the length of all rows and
    // of one; nothing if the list is being filled anew already.
    private async ValueTask<(float All, float Item)?> Fill(int item, bool toEnd, float size_to_fill)
    {
        var in_line = item % contentConstraintCount;
        var fill = BeginFill(item - in_line);
        ReturnToTempPool(!toEnd, m_Content!.ChildCount);
        _updating = fill;
        try
        {
            var filled = 0f;
            var item_size = 0f;
            var first = true;
            // Toward the start lines come whole. The one that the item is in may be short, if it is the last.
            if (!toEnd && in_line > 0)
            {
                filled = await NewItemAtEnd(false);
                first = false;
            }
            for (var turn = 0; turn < 2; turn++, toEnd = !toEnd)
            {
                while (filled < size_to_fill && fill == _fill)
                {
                    var size = toEnd ? await NewItemAtEnd(!first) : await NewItemAtStart(!first);
                    if (size < 0) break;
                    first = false;
                    if (turn == 0) item_size = size;
                    filled += size;
                    // Rows without any length would never fill it.
                    if (size == 0) break;
                }
            }
            return fill == _fill ? (filled, item_size) : null;
        }
        finally
        {
            if (_updating == fill) _updating = null;
        }
    }

    private async Task EndFill(float position)
    {
        var at = m_Content!.AnchoredPosition;
        at[Axis] = position;
        m_Content.AnchoredPosition = m_ContentStartPosition = at;
        ClearTempPool();
        Layout.Finish();
        Measure();
        UpdateScrollbars(Vector2.Zero);
        StopMovement();
        UpdatePrevData();
    }

    /// <summary>Adds one line and returns its length; below 0 there is none to add.</summary>
    protected ValueTask<float> NewItemAtEnd(bool includeSpacing)
    {
        if (totalCount >= 0 && itemTypeEnd >= totalCount) return new(-1);
        var present = m_Content!.ChildCount - deletedItemTypeStart - deletedItemTypeEnd;
        var count = Math.Min(contentConstraintCount - present % contentConstraintCount, totalCount - itemTypeEnd);
        var line = ItemLine.Fetch(this, true, includeSpacing);
        // From here on the items count as there, so the next request asks for those behind them.
        for (var i = 0; i < count; i++) line.Items.Add(itemTypeEnd++);
        return Bring(line);
    }

    protected ValueTask<float> NewItemAtStart(bool includeSpacing)
    {
        if (totalCount >= 0 && itemTypeStart - contentConstraintCount < 0) return new(-1);
        var line = ItemLine.Fetch(this, false, includeSpacing);
        for (var i = 0; i < contentConstraintCount; i++) line.Items.Add(--itemTypeStart);
        return Bring(line);
    }

    private async ValueTask<float> Bring(ItemLine line)
    {
        var size = 0f;
        try
        {
            await GetFromTempPool(line);
            if (line.IsLate) return -1;
            size = line.Size;
        }
        catch when (!line.IsLate)
        {
            // The next try asks for the missing rows again.
            if (line.AtEnd && line.Items[^1] == itemTypeEnd - 1) itemTypeEnd -= line.Missing;
            else if (!line.AtEnd && line.Items[^1] == itemTypeStart) itemTypeStart += line.Missing;
            throw;
        }
        finally
        {
            line.Recycle();
        }

        threshold = Math.Max(threshold, size * 1.5f);
        if (size > 0) LineChanged(line.AtEnd, size);
        return size;
    }

    /// <summary>
    /// Takes the last line out and returns its length; 0 if it stays. So it does while the list's other end is there: pulled beyond it, the
    /// content has to come back with all its rows.
    /// </summary>
    protected float DeleteItemAtEnd()
    {
        if (itemTypeStart < contentConstraintCount) return 0;
        var size = 0f;
        for (var i = 0; i < contentConstraintCount && PresentRows > 0; i++)
        {
            size = Math.Max(size, GetSize(m_Content!.Child(m_Content.ChildCount - deletedItemTypeEnd - 1), true));
            ReturnToTempPool(false, 1);
            itemTypeEnd--;
            if (itemTypeEnd % contentConstraintCount == 0) break;
        }
        if (size > 0) LineChanged(true, -size);
        return size;
    }

    protected float DeleteItemAtStart()
    {
        if (itemTypeEnd >= totalCount - contentConstraintCount) return 0;
        var size = 0f;
        for (var i = 0; i < contentConstraintCount && PresentRows > 0; i++)
        {
            size = Math.Max(size, GetSize(m_Content!.Child(deletedItemTypeStart), true));
            ReturnToTempPool(true, 1);
            itemTypeStart++;
        }
        if (size > 0) LineChanged(false, -size);
        return size;
    }

    private int PresentRows => m_Content!.ChildCount - deletedItemTypeStart - deletedItemTypeEnd;

    // What the player sees stays where it is, though the content has grown or shrunk at the end it hangs from.
    private void LineChanged(bool at_end, float size)
    {
        m_HasRebuiltLayout = false;
        if (at_end == reverseDirection) ShiftContent(GetVector(at_end ? -size : size));
    }

    private protected void ShiftContent(Vector2 by)
    {
        m_Content!.AnchoredPosition += by;
        m_PrevPosition += by;
        m_ContentStartPosition += by;
    }

    /// <summary>Gives the line the rows that lie ready, and asks for those that are missing.</summary>
    private protected abstract Task GetFromTempPool(ItemLine line);

    protected abstract void ReturnToTempPool(bool fromStart, int count);
    protected abstract void ClearTempPool();

    /// <summary>Adds and removes rows until the view is covered.</summary>
    protected virtual ValueTask<bool> UpdateItems(Box view, Box content) => new(false);

    /// <summary>Measures the view and the content, and lets rows come and go.</summary>
    protected async ValueTask UpdateBounds()
    {
        m_ViewBounds = viewRect.Rect;
        if (m_Content == null) return;
        m_ContentBounds = GetBounds();
        await UpdateItemsInTurn();
        FillView();
    }

    /// <summary>Measures alone, which never waits.</summary>
    protected void Measure()
    {
        m_ViewBounds = viewRect.Rect;
        if (m_Content == null) return;
        m_ContentBounds = GetBounds();
        FillView();
    }

    // Content smaller than the view counts as large as the view.
    private void FillView()
    {
        if (Destroyed) return;
        var room = Vector2.Max(Vector2.Zero, m_ViewBounds.Size - m_ContentBounds.Size);
        m_ContentBounds = new Box(m_ContentBounds.Min - room * m_Content!.Pivot, m_ContentBounds.Size + room);
    }

    // While a row has yet to be made, others must not come and go around it: what moves meanwhile is seen to when it's there.
    private async ValueTask UpdateItemsInTurn()
    {
        _moved = true;
        if (_updating == _fill) return;
        var fill = _fill;
        _updating = fill;
        try
        {
            for (var looked_again = false; _moved && fill == _fill;)
            {
                _moved = false;
                var changed = await UpdateItems(m_ViewBounds, m_ContentBounds);
                if (Destroyed) return;
                if (changed) EnsureLayoutHasRebuilt();
                m_ContentBounds = GetBounds();
                // A row that only completed a line has made no room less.
                if (changed && !looked_again) looked_again = _moved = true;
            }
        }
        finally
        {
            if (_updating == fill) _updating = null;
        }
    }

    private Box GetBounds() => BoundsOf(m_Content!);

    private Box BoundsOf(Node node) => Projection.In(viewRect, node).Around(node.Rect);

    /// <summary>One line of rows that the list has asked for. Kept for the next, since scrolling asks for many.</summary>
    private protected sealed class ItemLine
    {
        private static readonly Stack<ItemLine> Free = [];

        private LoopScrollRectBase _list = null!;
        private int _fill, _arrived;
        private bool _include_spacing;

        private ItemLine() => Take = TakeNew;

        public List<int> Items { get; } = [];
        public bool AtEnd { get; private set; }
        public float Size { get; private set; }
        public int Missing => Items.Count - _arrived;

        /// <summary>The list has been filled anew since.</summary>
        public bool IsLate => _fill != _list._fill || _list.Destroyed;

        /// <summary>Puts a row that has just been brought into its place.</summary>
        public Action<Node> Take { get; }

        public static ItemLine Fetch(LoopScrollRectBase list, bool at_end, bool include_spacing)
        {
            var line = Free.TryPop(out var free) ? free : new ItemLine();
            line._list = list;
            line._fill = list._fill;
            line._arrived = 0;
            line.AtEnd = at_end;
            line.Size = 0;
            line._include_spacing = include_spacing;
            line.Items.Clear();
            return line;
        }

        public void Recycle() => Free.Push(this);

        private void TakeNew(Node row)
        {
            var item = Items[_arrived];
            if (IsLate)
            {
                _arrived++;
                _list.return_object?.Invoke(row, item);
                return;
            }
            row.SetParent(_list.m_Content, keepWorld: false);
            row.Active = true;
            Place(row);
        }

        /// <summary>Lets the row show its item, and measures it.</summary>
        public void Place(Node row)
        {
            var content = _list.m_Content!;
            var item = Items[_arrived++];
            row.Index = AtEnd ? content.ChildCount - _list.deletedItemTypeEnd - 1 : _list.deletedItemTypeStart;
            var shown = _list.index_changed!(row, item);
            if (!shown.IsCompletedSuccessfully) shown.ForgetLog();
            Size = Math.Max(Size, _list.GetSize(row, _include_spacing));
        }
    }
}
