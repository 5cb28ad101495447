/*
 * Converts rectangles between pixels and shares of a size, flipping the vertical axis, so the
 * lower edge of one comes from the upper edge of the other.
 */
using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

public static class HudUtil
{
    /// <summary>From pixels counted from the top to shares counted from the bottom.</summary>
    public static Box ConvertToTexCoords(Box rect, int width, int height) => width == 0 || height == 0
        ? rect
        : Box.Between(new Vector2(rect.Min.X / width, 1 - rect.Max.Y / height), new Vector2(rect.Max.X / width, 1 - rect.Min.Y / height));

    public static Box ConvertToPixels(Box rect, int width, int height, bool round)
    {
        // At height 100, shares from 0.2 to 0.7 become pixels from 30 to 80.
        var min = new Vector2(rect.Min.X * width, (1 - rect.Max.Y) * height);
        var max = new Vector2(rect.Max.X * width, (1 - rect.Min.Y) * height);
        return round ? Box.Between(Vector2.Round(min), Vector2.Round(max)) : Box.Between(min, max);
    }
}
