using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A counter: a drawing on the left end of a dark pill, the figure in its middle. Code writes the figure.</summary>
public sealed class ChipElement : Element
{
    private static readonly Vector2 Usual = new(150, 40);
    private const float IconSize = 52;

    public string? Icon { get; set; }

    /// <summary>What a preview shows where code will write.</summary>
    public string? Sample { get; set; }

    public override Component Build(Node node)
    {
        Size ??= Usual;
        node.Add<Image>(image => (image.Sprite, image.CatchesHits) = (Theme.Sprite("chip"), false));
        if (Icon != null)
        {
            var icon = new Node("icon", node) { SizeDelta = new Vector2(IconSize) };
            icon.SetAnchors(new Vector2(0, 0.5f), new Vector2(0, 0.5f));
            icon.AnchoredPosition = new Vector2(Usual.Y / 4, 0);
            icon.Add<Image>(image => (image.Sprite, image.CatchesHits) = (Drawing(Icon), false));
        }
        var figure = new Node("figure", node);
        figure.Stretch(left: Icon == null ? 0 : IconSize / 2);
        return Label.Add(figure, UIFiles.WithSamples ? Sample : null, "body");
    }
}
