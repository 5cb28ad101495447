namespace Zanpari.Engine;

/// <summary>Darkens what is behind it and takes its touches.</summary>
public sealed class ShadeElement : Element
{
    public ShadeElement() => Fill = Fill.All;

    public Color Color { get; set; } = Color.Black.WithAlpha(0.57f);

    public override Component Build(Node node) => node.Add<ColorBox>(box => box.Color = Color);
}
