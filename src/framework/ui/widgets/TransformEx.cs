/*
 * Places, insets and scales nodes through extension methods. Most of them read a vector property,
 * replace the named coordinates in a copy and assign the whole vector back, because the vectors
 * are structs and changing a copy alone would leave the node as it was. KeepInScreen instead works
 * out a pivot and a position from a touch and the canvas.
 */
using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.Framework;

public static class RectTransformEx
{
    /// <summary>
    /// Puts a pop-up at the point that was touched. It opens toward the middle of the screen, so that all of it is seen.
    /// </summary>
    public static void KeepInScreen(this Node rect, Vector2 mouse_position, Canvas canvas)
    {
        // The touch as a share of the screen, 0 to 1 on each axis: (1600, 300) on 2000 by 1000
        // gives (0.8, 0.3).
        var share = mouse_position / Screen.Size;
        var area = canvas.Node;
        var scale = new Vector2(area.LocalScale.X, area.LocalScale.Y);
        // With the same share as pivot, 0.8 puts four fifths of the pop-up's width left of the
        // touch and one fifth right of it. One no larger than the screen therefore fits on both
        // sides.
        rect.Pivot = share;
        // The share is counted from the canvas's own pivot. With pivot 0.5, size 1000 by 500 and
        // scale 2, the shares (0.8, 0.3) give an offset of (600, -200). Z stays that of the
        // canvas.
        rect.Position = area.Position + new Vector3((share - area.Pivot) * area.Size * scale, 0);
    }

    /// <summary>
    /// Left and bottom are the two halves of OffsetMin, stored unnegated. Each setter keeps the
    /// other's half, so they can be called in either order.
    /// </summary>
    public static void SetLeft(this Node rect, float left) => rect.OffsetMin = rect.OffsetMin with { X = left };
    public static void SetBottom(this Node rect, float bottom) => rect.OffsetMin = rect.OffsetMin with { Y = bottom };

    /// <summary>To the right of the anchor.</summary>
    public static void SetRight(this Node rect, float right) => rect.OffsetMax = rect.OffsetMax with { X = right };

    /// <summary>Below the anchor.</summary>
    public static void SetTop(this Node rect, float top) => rect.OffsetMax = rect.OffsetMax with { Y = -top };

    /// <summary>
    /// Only top changes its sign, as in the single setters: right 10 and top 20 store (10, -20).
    /// </summary>
    public static void SetRightTop(this Node rect, float right, float top) => rect.OffsetMax = new Vector2(right, -top);
    public static void SetLeftBottom(this Node rect, float left, float bottom) => rect.OffsetMin = new Vector2(left, bottom);
}

/// <summary>Sets some of a place's coordinates and keeps the others.</summary>
public static class TransformEx
{
    public static void SetPositionX(this Node node, float x) => node.Position = node.Position with { X = x };
    public static void SetPositionY(this Node node, float y) => node.Position = node.Position with { Y = y };
    public static void SetPositionZ(this Node node, float z) => node.Position = node.Position with { Z = z };
    public static void SetPositionXY(this Node node, float x, float y) => node.Position = node.Position with { X = x, Y = y };
    public static void SetPositionXZ(this Node node, float x, float z) => node.Position = node.Position with { X = x, Z = z };
    public static void SetPositionYZ(this Node node, float y, float z) => node.Position = node.Position with { Y = y, Z = z };
    /// <summary>
    /// With all three coordinates given, nothing of the old position has to be read.
    /// </summary>
    public static void SetPositionXYZ(this Node node, float x, float y, float z) => node.Position = new Vector3(x, y, z);

    public static void SetLocalPositionX(this Node node, float x) => node.LocalPosition = node.LocalPosition with { X = x };
    public static void SetLocalPositionY(this Node node, float y) => node.LocalPosition = node.LocalPosition with { Y = y };
    public static void SetLocalPositionZ(this Node node, float z) => node.LocalPosition = node.LocalPosition with { Z = z };
    public static void SetLocalPositionXY(this Node node, float x, float y) =>
        node.LocalPosition = node.LocalPosition with { X = x, Y = y };
    public static void SetLocalPositionXZ(this Node node, float x, float z) =>
        node.LocalPosition = node.LocalPosition with { X = x, Z = z };
    public static void SetLocalPositionYZ(this Node node, float y, float z) =>
        node.LocalPosition = node.LocalPosition with { Y = y, Z = z };
    public static void SetLocalPositionXYZ(this Node node, float x, float y, float z) => node.LocalPosition = new Vector3(x, y, z);

    /// <summary>
    /// Sets the factor rather than multiplying by it: calling this twice with 2 leaves 2, not 4.
    /// </summary>
    public static void SetScaleX(this Node node, float x) => node.LocalScale = node.LocalScale with { X = x };
    public static void SetScaleY(this Node node, float y) => node.LocalScale = node.LocalScale with { Y = y };
    public static void SetScaleZ(this Node node, float z) => node.LocalScale = node.LocalScale with { Z = z };
    public static void SetScaleXY(this Node node, float x, float y) => node.LocalScale = node.LocalScale with { X = x, Y = y };
    public static void SetScaleXZ(this Node node, float x, float z) => node.LocalScale = node.LocalScale with { X = x, Z = z };
    public static void SetScaleYZ(this Node node, float y, float z) => node.LocalScale = node.LocalScale with { Y = y, Z = z };
    public static void SetScaleXYZ(this Node node, float x, float y, float z) => node.LocalScale = new Vector3(x, y, z);
}
