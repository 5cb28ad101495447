using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>On the root of a unit's model: its attachment points, its merge outline and its player.</summary>
public sealed class UnitPropertyBinder : Component
{
    /// <summary>Of the drawing at scale 1, in world units.</summary>
    public const float Height = 0.92f;

    public sealed class SlotTransformDictionary : UnitySerializedDictionary<UnitSlot, Node>;

    public SlotTransformDictionary _dic = [];
    public SpriteRenderer? _outline;
    public SpritePlayer _animator;
    public SpriteRenderer _ring;

    /// <summary>No crowd hides a boss: it is drawn in front of all other units.</summary>
    public bool is_boss;

    public SpritePlayer animator => _animator;

    public Node? this[UnitSlot slot] => _dic.GetValueOrDefault(slot);

    private Node Anchor => Node.Child(0);

    public bool TryGetSlot(UnitSlot slot, [NotNullWhen(true)] out Node? transform) => _dic.TryGetValue(slot, out transform);

    public void ActiveOutline(bool active)
    {
        if (_outline == null) return;
        _outline.Node.Active = active;
        _animator.Ticked -= _OnTick;
        if (!active) return;
        _animator.Ticked += _OnTick;
        _OnTick();
    }

    /// <summary>Sets the drawing's size, and how far below the root its feet are: the simulation knows a unit by its middle.</summary>
    public void Stand(float size, float feet)
    {
        _animator.Node.LocalScale = new Vector3(size);
        Anchor.LocalPosition = new Vector3(0, -feet, 0);
        PlaceSlots();
    }

    public void ShowRing(Color color)
    {
        _ring.Color = color;
        _ring.Node.Active = true;
    }

    /// <summary>A bounce over whatever else the unit does.</summary>
    public void Land() => Anchor.Get<Animator>()!.Play("Land");

    /// <summary>The slots stand beside the body, so that what hangs on them isn't mirrored. This makes them follow its size.</summary>
    public void PlaceSlots()
    {
        var feet = Anchor.LocalPosition;
        var size = Anchor.LocalScale.Y * _animator.Node.LocalScale.Y;
        _ring.Node.LocalPosition = feet;
        _ring.Node.LocalScale = new Vector3(size);
        _animator.Shadow!.LocalScale = _animator.Node.LocalScale;
        foreach (var (slot, node) in _dic)
        {
            var height = slot switch { UnitSlot.Foot => 0, UnitSlot.HealthBar => 0.98f, _ => 0.45f };
            node.LocalPosition = feet + Vector3.UnitY * (height * Height * size);
        }
    }

    /// <summary>Draws the unit in front of those that stand further up.</summary>
    public void SortByHeight()
    {
        const int Range = 1000;
        var depth = (int)Math.Clamp(-100 * (Node.LocalPosition.Y + Anchor.LocalPosition.Y), -Range, Range);
        var order = (short)(2 * (is_boss ? depth + 2 * Range : depth));
        _animator.Renderer.SortingOrder = order;
        _outline?.SortingOrder = (short)(order - 1);
    }

    protected override void OnEnable()
    {
        ActiveOutline(false);
        if (_animator.Renderer is { SortingLayer: not SortingLayer.Unit } sprite)
        {
            sprite.SortingLayer = SortingLayer.Unit;
            sprite.SortingOrder = 0;
        }
    }

    private void _OnTick()
    {
        _outline!.Sprite = _animator.Sprite;
        _outline.FlipX = _animator.FlipX;
        _outline.FlipY = _animator.FlipY;
    }
}
