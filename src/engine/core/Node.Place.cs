using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Where a node is (position, rotation, scale) and its rectangle (anchors, pivot, size).</summary>
public sealed partial class Node
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _moved = true;

    private Vector2 _anchorMin = Middle, _anchorMax = Middle, _pivot = Middle;
    private Vector2 _sizeDelta, _anchoredPosition;

    // ---- place

    public Vector3 LocalPosition
    {
        get
        {
            Layout.Settle();
            return _localPosition;
        }
        set
        {
            // What moves with a parent that has yet to grow would not stay where it is put.
            Layout.Settle();
            if (_localPosition == value) return;
            _anchoredPosition += new Vector2(value.X - _localPosition.X, value.Y - _localPosition.Y);
            _localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value) return;
            _localRotation = value;
            MarkMoved();
        }
    }

    /// <summary>Rotation about z in degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => LocalAngles.Z;
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * MathF.PI / 180);
    }

    /// <summary>Rotations about x, y and z in degrees.</summary>
    public Vector3 LocalAngles
    {
        get => Turns.ToAngles(_localRotation);
        set => LocalRotation = Turns.FromAngles(value);
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value) return;
            _localScale = value;
            MarkMoved();
        }
    }

    /// <summary>Position of the pivot in the world.</summary>
    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    /// <summary>As it is seen: below a mirrored node everything turns the other way round.</summary>
    public Quaternion Rotation
    {
        get => Parent == null ? _localRotation : Parent.Rotation * Turns.Mirror(_localRotation, Parent.WorldScale);
        set => LocalRotation = Parent == null ? value : Turns.Mirror(Quaternion.Inverse(Parent.Rotation) * value, Parent.WorldScale);
    }

    /// <summary>The product of all scales from the top down.</summary>
    public Vector3 WorldScale
    {
        get => Parent == null ? _localScale : Parent.WorldScale * _localScale;
        set => LocalScale = Parent == null ? value : Divide(value, Parent.WorldScale);
    }

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>From the node's own space to the world.</summary>
    public ref readonly Matrix4x4 World
    {
        get
        {
            Layout.Settle();
            RefreshWorld();
            return ref _world;
        }
    }

    private void RefreshWorld()
    {
        if (!_moved) return;
        _world = _localRotation.IsIdentity
            ? Matrix4x4.CreateScale(_localScale)
            : Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
        _world.Translation = _localPosition;
        if (Parent != null)
        {
            Parent.RefreshWorld();
            _world *= Parent._world;
        }
        _moved = false;
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 world) => Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    // A moved node has only moved nodes below it, so the walk ends at the first that is marked already.
    private void MarkMoved()
    {
        if (_moved) return;
        _moved = true;
        foreach (var child in _children) child.MarkMoved();
    }

    private static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);

    // ---- rectangle

    /// <summary>The real size, in the node's own space.</summary>
    public Vector2 Size
    {
        get
        {
            Layout.Settle();
            return RawSize;
        }
    }

    /// <summary>The current size, whatever the layout has yet to do.</summary>
    internal Vector2 RawSize { get; private set; }

    /// <summary>The rectangle in the node's own space, whose origin is the pivot.</summary>
    public Box Rect => new(-_pivot * Size, RawSize);

    public Vector2 AnchorMin { get => _anchorMin; set => SetRect(ref _anchorMin, value); }
    public Vector2 AnchorMax { get => _anchorMax; set => SetRect(ref _anchorMax, value); }
    public Vector2 Pivot { get => _pivot; set => SetRect(ref _pivot, value); }

    /// <summary>Size beyond the span of the anchors: the size itself where both anchors are one point.</summary>
    public Vector2 SizeDelta
    {
        get
        {
            Layout.Settle();
            return _sizeDelta;
        }
        set
        {
            SizeGiven((value.X != _sizeDelta.X ? Layout.X : 0) | (value.Y != _sizeDelta.Y ? Layout.Y : 0));
            SetRect(ref _sizeDelta, value);
        }
    }

    /// <summary>The pivot's place, from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            Layout.Settle();
            return _anchoredPosition;
        }
        set => SetRect(ref _anchoredPosition, value);
    }

    public void SetAnchors(Vector2 min, Vector2 max)
    {
        _anchorMin = min;
        SetRect(ref _anchorMax, max, always: true);
    }

    /// <summary>Fills the parent, with these distances to its edges.</summary>
    public void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        SetAnchors(Vector2.Zero, Vector2.One);
        OffsetMin = new Vector2(left, bottom);
        OffsetMax = new Vector2(-right, -top);
    }

    /// <summary>The lower left corner, from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - _sizeDelta * _pivot;
        set
        {
            var change = value - OffsetMin;
            _sizeDelta -= change;
            SetRect(ref _anchoredPosition, _anchoredPosition + change * (Vector2.One - _pivot), always: true);
        }
    }

    /// <summary>The upper right corner, from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var change = value - OffsetMax;
            _sizeDelta += change;
            SetRect(ref _anchoredPosition, _anchoredPosition + change * _pivot, always: true);
        }
    }

    /// <summary>Gives the node this real size, whatever its anchors.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - Span;
    public void SetWidth(float width) => SizeDelta = _sizeDelta with { X = width - Span.X };
    public void SetHeight(float height) => SizeDelta = _sizeDelta with { Y = height - Span.Y };

    // What the anchors alone give of the size.
    private Vector2 Span => Parent == null || _anchorMin == _anchorMax ? Vector2.Zero : (_anchorMax - _anchorMin) * Parent.Size;

    private void SetRect(ref Vector2 field, Vector2 value, bool always = false)
    {
        if (field == value && !always) return;
        var pivot = _pivot;
        field = value;
        PlaceInParent(pivot != _pivot);
    }

    // The anchored position is kept; the local one and the size follow from it and from the parent's rectangle.
    private void PlaceInParent(bool pivotMoved = false)
    {
        var (parentSize, parentPivot) = Parent == null ? (Vector2.Zero, Middle) : (Parent.RawSize, Parent._pivot);
        var span = _anchorMax - _anchorMin;
        var anchor = (_anchorMin + span * _pivot - parentPivot) * parentSize + _anchoredPosition;
        if (anchor.X != _localPosition.X || anchor.Y != _localPosition.Y)
        {
            _localPosition = new Vector3(anchor, _localPosition.Z);
            MarkMoved();
        }

        var size = span * parentSize + _sizeDelta;
        var resized = size != RawSize;
        RawSize = size;
        if (resized) Layout.Resized(this);
        if (!resized && !pivotMoved) return;
        for (var i = 0; i < _children.Count; i++) _children[i].PlaceInParent();
        if (!resized) return;
        for (var i = 0; i < _components.Count; i++) _components[i].Resized();
    }
}
