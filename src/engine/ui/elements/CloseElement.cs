using System.Numerics;

namespace Zanpari.Engine;

/// <summary>The round cross on the corner of a panel.</summary>
public sealed class CloseElement : ButtonElement
{
    public CloseElement() =>
        (Style, Text, Size, At, Move) = ("red", "×", new Vector2(64), new At(Vector2.One), new Vector2(14));
}
