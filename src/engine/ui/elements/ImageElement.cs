namespace Zanpari.Engine;

/// <summary>A drawing or a piece of the theme.</summary>
public sealed class ImageElement : Element
{
    /// <summary>A drawing by name: "gem-stone".</summary>
    public string? Icon { get; set; }

    /// <summary>The drawing that a preview shows where code will set one.</summary>
    public string? Sample { get; set; }

    /// <summary>A piece of the theme: "card.blue".</summary>
    public string? Style { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Shows only this share of it, from the left.</summary>
    public float? Amount { get; set; }

    public override Component Build(Node node)
    {
        var icon = Icon ?? (UIFiles.WithSamples ? Sample : null);
        var image = node.Add<Image>(image =>
        {
            if (icon != null) image.Sprite = Drawing(icon);
            else if (Style != null) image.Sprite = Theme.Sprite(Style);
            image.KeepsShape = Style == null;
            image.Color = Color;
            image.CatchesHits = IsPanel(image.Sprite);
            if (Amount is { } amount)
            {
                image.Kind = ImageKind.Filled;
                image.FillAmount = amount;
            }
        });
        image.SetNativeSize();
        return image;
    }
}
