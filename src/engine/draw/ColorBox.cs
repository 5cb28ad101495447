namespace Zanpari.Engine;

/// <summary>A plain box of one colour.</summary>
public sealed class ColorBox : Graphic
{
    protected internal override void Paint(Painter painter) => painter.Draw(null, default, Node.Rect, Color);
}
