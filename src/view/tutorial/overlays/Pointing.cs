using System.Numerics;
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The geometry that the overlays share. Each has a group with a hand and a bubble, in a parent that fills the screen.</summary>
public static class Pointing
{
    private const float HandLength = 170, Margin = 16;

    /// <summary>Where a node of another layer is seen, in the space of <paramref name="space"/>.</summary>
    public static Vector2 PlaceIn(Node space, Node node, Vector2 point) =>
        space.ToLocal(PositionUtil.CalcPosition(node.ToWorld(new Vector3(point, 0)), Camera.For(node)!, Camera.For(space)!)).AsVector2();

    public static Box BoxIn(Node space, Node node) => Box.Between(PlaceIn(space, node, node.Rect.Min), PlaceIn(space, node, node.Rect.Max));

    /// <summary>Pops the group up on the middle of the target, and returns the area that the bubble must leave free.</summary>
    public static Box PointAt(Node group, Node target, MapDirection? dir)
    {
        var box = BoxIn(group.Parent!, target);
        Rest(group);
        group.AnchoredPosition = box.Centre;
        group.LocalScale = Vector3.Zero;
        group.ScaleTo(1, 0.5).Eased(Ease.OutBack);

        var reach = dir is MapDirection.Up or MapDirection.Down ? HandLength : HandLength / 3;
        var above = dir == MapDirection.Up ? 0 : reach;
        var below = dir == MapDirection.Down ? 0 : reach;
        return Box.Between(
            Vector2.Min(box.Min, box.Centre - new Vector2(0, below)), Vector2.Max(box.Max, box.Centre + new Vector2(0, above)));
    }

    /// <summary>Puts the group back into the middle of the screen.</summary>
    public static void Rest(Node group)
    {
        Tweens.Kill(group);
        group.AnchoredPosition = Vector2.Zero;
        group.LocalScale = Vector3.One;
    }

    /// <summary>The hand is drawn pointing right. Pointing left it is mirrored, or it would be upside down.</summary>
    public static void Turn(Node hand, MapDirection? dir)
    {
        int? turn = dir switch
        {
            MapDirection.Down => -90,
            MapDirection.Up => 90,
            MapDirection.Left => 180,
            MapDirection.Right => 0,
            _ => null,
        };
        if (turn is { } angle)
        {
            hand.Angle = angle;
            hand.LocalScale = new Vector3(1, dir == MapDirection.Left ? -1 : 1, 1);
        }
    }

    /// <summary>Fills a bubble. One without a text is hidden.</summary>
    public static void Write(Node bubble, Text body, Text heading, string? text, string? title)
    {
        Tweens.Kill(body);
        bubble.Active = !string.IsNullOrEmpty(text);
        body.Value = text ?? "";
        body.Reveal = 1;
        heading.Node.Active = !string.IsNullOrEmpty(title);
        heading.Value = title ?? "";
    }

    /// <summary>
    /// Puts a bubble at an offset from its group. A text's height differs by language, so the bubble then gives way: it stays on the
    /// screen, and moves above or below what it would cover.
    /// </summary>
    public static void Place(Node bubble, Vector2 offset, Box keep_free = default)
    {
        var origin = bubble.Parent!.AnchoredPosition;
        var half = bubble.Size / 2;
        var limit = Vector2.Max(Vector2.Zero, bubble.Parent.Parent!.Size / 2 - half - new Vector2(Margin));
        var place = Vector2.Clamp(origin + offset, -limit, limit);
        if (!keep_free.IsEmpty && new Box(place - half, 2 * half).Overlaps(keep_free))
        {
            var above = keep_free.Max.Y + Margin + half.Y;
            place.Y = above <= limit.Y ? above : keep_free.Min.Y - Margin - half.Y;
        }

        bubble.AnchoredPosition = place - origin;
    }

    /// <summary>A target that its list has scrolled away couldn't be tapped: the list moves until it is in the middle.</summary>
    public static void ScrollIntoView(Node target)
    {
        if (target.GetAbove<ScrollView>() is not { Content: { } content } list) return;

        var view = list.Node.Rect;
        var box = BoxIn(list.Node, target);
        var range = content.Size.Y - view.Height;
        if (range <= 0 || box.Min.Y >= view.Min.Y && box.Max.Y <= view.Max.Y) return;

        list.StopMovement();
        var now = list.NormalizedPosition;
        list.NormalizedPosition = now with { Y = Math.Clamp(now.Y + (box.Centre.Y - view.Centre.Y) / range, 0, 1) };
    }

    /// <summary>Copies a control of a lower layer into the overlay, where it looks and moves the same.</summary>
    public static Node Lift(Node source, Node container)
    {
        var copy = source.Copy(container);
        copy.SetAnchors(new Vector2(0.5f), new Vector2(0.5f));
        copy.SetSize(source.Size);
        copy.LocalScale = source.WorldScale / container.WorldScale;
        copy.LocalPosition = new Vector3(PlaceIn(container, source, Vector2.Zero), 0);

        foreach (var (original, twin) in source.GetAllBelow<Animator>().Zip(copy.GetAllBelow<Animator>()))
            if (original.State is { } state) twin.Play(state, original.NormalizedTime);
        return copy;
    }
}
