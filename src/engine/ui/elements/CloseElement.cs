using System.Numerics;

namespace Zanpari.Engine;

/// <summary>The round cross on the corner of a panel.</summary>
public sealed class CloseElement : ButtonElement
{
    public CloseElement()
    {
        Style = "red";
        Text = "×";
        Size = new Vector2(64);
        At = new At(Vector2.One);
        Move = new Vector2(14);
    }
}
