/*
 * Lays out the children of a node one after another along one axis and side by side across the
 * other. The constructor fixes which axis is which, and both measuring and placing branch on it.
 * Measure adds up needs along the line but takes the largest across it, and PlaceAlong calls it
 * again to decide how the room is shared. Children that Layout doesn't count as placed are skipped
 * in each loop, so they take neither room nor gap.
 */
namespace Zanpari.Engine;

/// <summary>One line of children along an axis.</summary>
public abstract class Line : Group
{
    private readonly int _along;
    private float _gap;
    private bool _stretch;

    private protected Line(int along) => _along = along;

    public float Gap { get => _gap; set => Set(ref _gap, value); }

    /// <summary>All children are as wide as the column, or as high as the row.</summary>
    public bool Stretch { get => _stretch; set => Set(ref _stretch, value); }

    public override Need Measure(int axis)
    {
        float minimum = 0, preferred = 0, flexible = 0;
        var count = 0;
        for (var i = 0; i < Node.ChildCount; i++)
        {
            var child = Node.Child(i);
            if (!Layout.IsPlaced(child)) continue;
            var need = Layout.Measure(child, axis);
            count++;
            if (axis == _along)
            {
                minimum += need.Minimum;
                preferred += need.Preferred;
                flexible += need.Flexible;
            }
            else
            {
                minimum = Math.Max(minimum, need.Minimum);
                preferred = Math.Max(preferred, need.Preferred);
                flexible = Math.Max(flexible, need.Flexible);
            }
        }
        // Gaps lie only between children: three with a gap of 10 add 20, while none or one adds
        // nothing.
        var around = Padding.Both(axis) + (axis == _along ? Gap * Math.Max(0, count - 1) : 0);
        return new Need(minimum + around, preferred + around, flexible);
    }

    internal override void Place(int axis)
    {
        if (axis == _along) PlaceAlong(axis);
        else PlaceAcross(axis);
    }

    private void PlaceAlong(int axis)
    {
        var need = Measure(axis);
        // The padding goes back in because the need from Measure contains it too; otherwise the
        // two couldn't be compared.
        var room = Inner(axis) + Padding.Both(axis);
        // Too little room is taken from all alike, down to their minimum; what is too much goes to those who can use it.
        var shrink = need.Preferred > need.Minimum ? Math.Clamp((room - need.Minimum) / (need.Preferred - need.Minimum), 0, 1) : 1;
        var rest = Math.Max(0, room - need.Preferred);
        // Preferred sizes of 100 and 100 with flexible shares 1 and 2 in a room of 260 leave 60,
        // so the children become 120 and 140.
        var grow = need.Flexible > 0 ? rest / need.Flexible : 0;
        // Alignment matters only when no child grows into the rest. Below the minimum the
        // difference is negative, so the overflow is split by the same alignment.
        var at = Padding.Before(axis)
            + (grow > 0 ? 0 : (room - Math.Max(need.Minimum, Math.Min(room, need.Preferred))) * AlignBefore(axis));
        for (var i = 0; i < Node.ChildCount; i++)
        {
            var child = Node.Child(i);
            if (!Layout.IsPlaced(child)) continue;
            var wish = Layout.Measure(child, axis);
            var size = float.Lerp(wish.Minimum, wish.Preferred, shrink) + wish.Flexible * grow;
            Place(child, axis, at, size);
            at += size + Gap;
        }
    }

    private void PlaceAcross(int axis)
    {
        var room = Inner(axis);
        for (var i = 0; i < Node.ChildCount; i++)
        {
            var child = Node.Child(i);
            if (!Layout.IsPlaced(child)) continue;
            var wish = Layout.Measure(child, axis);
            // The minimum wins even over the room, so a child may stick out.
            var size = Math.Max(wish.Minimum, Stretch || wish.Flexible > 0 ? room : Math.Min(room, wish.Preferred));
            Place(child, axis, Padding.Before(axis) + (room - size) * AlignBefore(axis), size);
        }
    }
}
