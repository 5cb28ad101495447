using System.Numerics;

namespace Zanpari.Engine;

public enum Direction { Right, Up, Left, Down }

/// <summary>A line along which the player drags something.</summary>
public abstract class Track : Control, IDrag
{
    private Direction _direction;
    private Node? _handle;
    private float _grip;

    private protected Track() => ShowsState = false;

    /// <summary>To where the value grows.</summary>
    public Direction Direction
    {
        get => _direction;
        set
        {
            _direction = value;
            ShowValue();
        }
    }

    /// <summary>What shows the place on the track. The track is as long as the handle's parent.</summary>
    public Node? Handle
    {
        get => _handle;
        set
        {
            _handle = value;
            ShowValue();
        }
    }

    /// <summary>Off: touches go through it, so that a bar in a list can be scrolled with the list.</summary>
    public bool TakesPointer => Interactable;

    private int Axis => Direction is Direction.Right or Direction.Left ? 0 : 1;
    private bool Backward => Direction is Direction.Left or Direction.Down;

    /// <summary>Where on the track the middle of the handle is, from 0 to 1.</summary>
    private protected abstract float Place { get; }

    private protected abstract void DragTo(float place);
    private protected abstract void ShowValue();

    public override void Press(PointerEvent pointer)
    {
        base.Press(pointer);
        if (pointer.Button != 0 || !TryFind(pointer, out var place)) return;
        // Taken by its handle it stays where it is; pressed elsewhere, the handle comes.
        var onHandle = Handle != null && pointer.TryLocate(Handle, out var local) && Handle.Rect.Contains(local);
        _grip = onHandle ? Place - place : 0;
        if (!onHandle) DragTo(place);
    }

    public void PrepareDrag(PointerEvent pointer) => pointer.DragsAtOnce = true;

    public void Drag(PointerEvent pointer)
    {
        if (pointer.Button == 0 && TryFind(pointer, out var place)) DragTo(place + _grip);
    }

    private bool TryFind(PointerEvent pointer, out float place)
    {
        place = 0;
        var track = Handle?.Parent ?? Node;
        if (!pointer.TryLocate(track, out var local)) return false;
        var rect = track.Rect;
        var axis = Axis;
        place = (local[axis] - rect.Min[axis]) / Math.Max(1e-3f, rect.Size[axis]);
        if (Backward) place = 1 - place;
        return true;
    }

    /// <summary>Stretches a part over a piece of its parent along the track.</summary>
    private protected void Cover(Node? part, float from, float to)
    {
        if (part == null) return;
        if (Backward) (from, to) = (1 - to, 1 - from);
        var min = part.AnchorMin;
        var max = part.AnchorMax;
        var axis = Axis;
        (min[axis], max[axis]) = (from, to);
        part.SetAnchors(min, max);
    }
}
