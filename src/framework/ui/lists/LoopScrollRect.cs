using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Keeps as many rows as the view needs, and lets those that leave at one end come in again at the other.</summary>
public abstract class LoopScrollRect : LoopScrollRectBase
{
    private protected override Task GetFromTempPool(ItemLine line)
    {
        while (line.Missing > 0 && (deletedItemTypeStart > 0 || deletedItemTypeEnd > 0))
        {
            var at_start = deletedItemTypeStart > 0;
            if (at_start) deletedItemTypeStart--;
            else deletedItemTypeEnd--;
            line.Place(content!.Child(at_start ? 0 : content.ChildCount - 1));
        }
        return line.Missing > 0 ? get_object!(line.Items, line.Items.Count - line.Missing, line.Take) : Task.CompletedTask;
    }

    protected override void ReturnToTempPool(bool fromStart, int count)
    {
        if (fromStart) deletedItemTypeStart += count;
        else deletedItemTypeEnd += count;
    }

    protected override void ClearTempPool()
    {
        // Returning a row takes it out of the content, so the last one goes first.
        for (; deletedItemTypeStart > 0; deletedItemTypeStart--)
            return_object!(content!.Child(deletedItemTypeStart - 1), deletedItemTypeStart - 1);
        for (; deletedItemTypeEnd > 0; deletedItemTypeEnd--)
            return_object!(content!.Child(content.ChildCount - 1), content.ChildCount - 1);
    }

    protected override async ValueTask<bool> UpdateItems(Box view, Box content)
    {
        var changed = false;
        var fill = _fill;
        var view_size = GetAbsDimension(view.Size);
        var (view_start, view_end) = (StartOf(view), EndOf(view));
        var (start, end) = (StartOf(content), EndOf(content));

        // Far away from the rows that are there: all go, and the items in between are left out. Beyond the list's ends there are none.
        var rows = itemTypeEnd > itemTypeStart;
        if (rows && itemTypeEnd < totalCount && view_start - end > view_size) start = end = JumpForward(end, end - start, view_start);
        else if (rows && itemTypeStart > 0 && start - view_end > view_size)
            start = end = JumpBackward(start, end - start, view_start, view_end);
        changed = rows && itemTypeEnd == itemTypeStart;

        for (float removed = 0, size = 1; size > 0 && view_end < end - threshold - EndPadding - removed; removed += size)
            changed |= (size = DeleteItemAtEnd()) > 0;
        for (float removed = 0, size = 1; size > 0 && view_start > start + threshold + StartPadding + removed; removed += size)
            changed |= (size = DeleteItemAtStart()) > 0;
        for (float added = 0, size = 1; size > 0 && view_end > end - EndPadding + added; added += size)
            changed |= (size = await NewItemAtEnd(true)) > 0;
        for (float added = 0, size = 1; size > 0 && view_start < start + StartPadding - added; added += size)
            changed |= (size = await NewItemAtStart(true)) > 0;

        // The list may have been filled anew while a row was made.
        if (fill != _fill) return false;
        if (changed) ClearTempPool();
        return changed;
    }

    // Both return the place where the next rows will come.
    private float JumpForward(float end, float length, float view_start)
    {
        var max_start = Math.Max(0, totalCount - (itemTypeEnd - itemTypeStart));
        var step = ElementSize(length) + contentSpacing;
        ReturnToTempPool(true, itemTypeEnd - itemTypeStart);
        itemTypeStart = itemTypeEnd;

        var lines = (int)MathF.Floor((view_start - end) / step);
        if (itemTypeStart + lines * contentConstraintCount > max_start)
            lines = (int)MathF.Floor((max_start - itemTypeStart) / (float)contentConstraintCount);
        itemTypeEnd = itemTypeStart = Math.Max(0, itemTypeStart + lines * contentConstraintCount);
        MoveContent(-lines * step - (reverseDirection ? 0 : length));
        return end + lines * step;
    }

    private float JumpBackward(float start, float length, float view_start, float view_end)
    {
        var step = ElementSize(length) + contentSpacing;
        ReturnToTempPool(false, itemTypeEnd - itemTypeStart);

        var lines = (int)MathF.Floor((start - view_end) / step);
        // Beyond its first item the list has nothing to show, so that one comes to the view's start.
        var place = itemTypeStart > lines * contentConstraintCount ? start - lines * step : view_start;
        itemTypeEnd = itemTypeStart = Math.Max(0, itemTypeStart - lines * contentConstraintCount);
        MoveContent(start - place + (reverseDirection ? length : 0));
        return place;
    }

    private protected void RequireConstraint(GridConstraint constraint)
    {
        if (content?.Get<Grid>() is { } grid && grid.Constraint != constraint)
            Log.Error("[LoopScrollRect] unsupported grid constraint {0}, {1} needs {2}", grid.Constraint, GetType().Name, constraint);
    }

    private void MoveContent(float toward_end) => content!.AnchoredPosition += GetVector(toward_end);
}

/// <summary>From the top down. A grid in it has a fixed number of columns.</summary>
public sealed class LoopVerticalScrollRect : LoopScrollRect
{
    protected override void OnCreate()
    {
        direction = LoopScrollRectDirection.Vertical;
        RequireConstraint(GridConstraint.FixedColumnCount);
        base.OnCreate();
    }

    protected override float GetSize(Node item, bool includeSpacing) =>
        ((includeSpacing ? contentSpacing : 0) + (GridLayout?.Cell.Y ?? Layout.PreferredHeight(item))) * content!.LocalScale.Y;

    protected override float GetDimension(Vector2 vector) => vector.Y;
    protected override float GetAbsDimension(Vector2 vector) => vector.Y;
    protected override Vector2 GetVector(float value) => new(0, value);
    private protected override float StartOf(Box box) => -box.Max.Y;
    private protected override float EndOf(Box box) => -box.Min.Y;
}

/// <summary>From the left to the right. A grid in it has a fixed number of rows.</summary>
public sealed class LoopHorizontalScrollRect : LoopScrollRect
{
    protected override void OnCreate()
    {
        direction = LoopScrollRectDirection.Horizontal;
        RequireConstraint(GridConstraint.FixedRowCount);
        base.OnCreate();
    }

    protected override float GetSize(Node item, bool includeSpacing) =>
        ((includeSpacing ? contentSpacing : 0) + (GridLayout?.Cell.X ?? Layout.PreferredWidth(item))) * content!.LocalScale.X;

    protected override float GetDimension(Vector2 vector) => -vector.X;
    protected override float GetAbsDimension(Vector2 vector) => vector.X;
    protected override Vector2 GetVector(float value) => new(-value, 0);
    private protected override float StartOf(Box box) => box.Min.X;
    private protected override float EndOf(Box box) => box.Max.X;
}

/// <summary>What both kinds of list have in common. It holds one row, column or grid without a size: the place of the rows.</summary>
public abstract class LoopScrollElement<T> : ScrollingElement where T : LoopScrollRect, new()
{
    /// <summary>The list hangs from its end: chats.</summary>
    public bool Reverse { get; set; }

    public MovementType Movement { get; set; } = MovementType.Elastic;

    protected override Component AddView(Node node) => node.Add<T>(list =>
    {
        list.reverseDirection = Reverse;
        list.movementType = Movement;
        (list.horizontal, list.vertical) = (IsAcross, !IsAcross);
    });

    protected override void SetContent(Node node, Node content)
    {
        node.Get<T>()!.content = content;
        if (!Reverse) return;
        content.Pivot = IsAcross ? new Vector2(1, 0.5f) : new Vector2(0.5f, 0);
        content.SetAnchors(new Vector2(IsAcross ? 1 : 0, 0), new Vector2(1, IsAcross ? 1 : 0));
    }
}

public sealed class LoopVerticalScrollRectElement : LoopScrollElement<LoopVerticalScrollRect>
{
    protected override bool IsAcross => false;
}

public sealed class LoopHorizontalScrollRectElement : LoopScrollElement<LoopHorizontalScrollRect>
{
    protected override bool IsAcross => true;
}
