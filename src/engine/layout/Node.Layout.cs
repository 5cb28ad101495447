using System.Numerics;

namespace Zanpari.Engine;

/// <summary>What the layout remembers of a node.</summary>
public sealed partial class Node
{
    private Need _needX, _needY;
    private Vector2 _givenSize;

    /// <summary>Axes along which the layout has changed the given size, which is remembered.</summary>
    private int _changedSize;

    /// <summary>The row, column or grid that places this node's children.</summary>
    internal Group? Group { get; set; }
    internal Fit? Fit { get; set; }
    internal bool IgnoresLayout { get; set; }

    /// <summary>Whether the node waits for the layout as the topmost of what is to be placed.</summary>
    internal bool Waiting { get; set; }

    /// <summary>Axes along which the children must be placed anew.</summary>
    internal int Stale { get; set; }

    /// <summary>Axes whose need is known.</summary>
    internal int Measured { get; set; }

    /// <summary>Axes whose size was given by code or by the asset, not by the layout.</summary>
    internal int OwnSize { get; private set; }

    /// <summary>The size along one axis as code or the asset gave it, whatever the layout has made of it.</summary>
    internal float GivenSize(int axis) => (Layout.IsPlaced(this) && (_changedSize & 1 << axis) != 0 ? _givenSize : RawSize)[axis];

    private void SizeGiven(int axes)
    {
        OwnSize |= axes;
        _changedSize &= ~axes;
    }

    /// <summary>The axis of the running placement.</summary>
    internal int PlacedAxis { get; private set; }

    internal Need GetNeed(int axis) => axis == 0 ? _needX : _needY;

    internal void SetNeed(int axis, Need need)
    {
        if (axis == 0) _needX = need;
        else _needY = need;
    }

    /// <summary>
    /// Puts one axis of the node this far from the parent's left or upper edge; without a start it stays as far as it is.
    /// </summary>
    internal void PlaceAlong(int axis, float? start, float size)
    {
        if ((_changedSize & 1 << axis) == 0)
        {
            _givenSize[axis] = RawSize[axis];
            _changedSize |= 1 << axis;
        }
        var anchorMin = _anchorMin;
        var anchorMax = _anchorMax;
        var sizeDelta = _sizeDelta;
        var position = _anchoredPosition;
        if (axis == 0)
        {
            _anchorMin.X = _anchorMax.X = 0;
            _sizeDelta.X = size;
            _anchoredPosition.X = (start + size * _pivot.X) ?? position.X;
        }
        else
        {
            _anchorMin.Y = _anchorMax.Y = 1;
            _sizeDelta.Y = size;
            _anchoredPosition.Y = (-start - size * (1 - _pivot.Y)) ?? position.Y;
        }
        if (anchorMin == _anchorMin && anchorMax == _anchorMax && sizeDelta == _sizeDelta && position == _anchoredPosition) return;
        PlaceByLayout(axis);
    }

    /// <summary>Gives one axis this real size, around the pivot.</summary>
    internal void FitAlong(int axis, float size)
    {
        var parent = Parent?.RawSize ?? Vector2.Zero;
        var before = _sizeDelta;
        if (axis == 0) _sizeDelta.X = size - (_anchorMax.X - _anchorMin.X) * parent.X;
        else _sizeDelta.Y = size - (_anchorMax.Y - _anchorMin.Y) * parent.Y;
        if (before != _sizeDelta) PlaceByLayout(axis);
    }

    private void PlaceByLayout(int axis)
    {
        var outer = Layout.Placing;
        Layout.Placing = this;
        PlacedAxis = axis;
        PlaceInParent();
        Layout.Placing = outer;
    }
}
