namespace Zanpari.Engine;

/// <summary>Darkens what is behind it and takes its touches.</summary>
public sealed class ShadeElement : Element
{
    public ShadeElement() => Fill = Fill.All;

    public Color Color { get; set; } = Color.Parse("#0f0a22c8");

    public override Component Build(Node node) => node.Add<ColorBox>(box => box.Color = Color);
}
