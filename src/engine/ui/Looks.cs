using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A drawing or a piece of the theme.</summary>
public sealed class ImageElement : Element
{
    /// <summary>A drawing by name: "gem-stone".</summary>
    public string? Icon { get; set; }

    /// <summary>A piece of the theme: "card.blue".</summary>
    public string? Style { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Touches go through it, to what lies below.</summary>
    public bool Through { get; set; }

    public override Component Build(Node node)
    {
        var image = node.Add<Image>(image =>
        {
            image.Sprite = Icon != null ? Pictures.Get(Icon) : Style != null ? Theme.Sprite(Style) : null;
            (image.KeepsShape, image.Color, image.CatchesHits) = (Icon != null, Color, !Through);
        });
        image.SetNativeSize();
        return image;
    }
}

/// <summary>Words. What stands in the file is the key of the text in every language.</summary>
public sealed class TextElement : Element
{
    public string? Text { get; set; }

    /// <summary>What a preview shows where code will write.</summary>
    public string? Sample { get; set; }

    /// <summary>One of the theme's; without it, that of the panel or button around it.</summary>
    public string? Style { get; set; }

    public Color? Color { get; set; }

    /// <summary>Long lines break at its width.</summary>
    public bool Wrap { get; set; }

    public At Align { get; set; } = new(new Vector2(0.5f, 0.5f));

    public override Component Build(Node node) => Label.Add(node, Text ?? (UIFiles.WithSamples ? Sample : null), Style ?? TextStyle, text =>
    {
        if (Color is { } color) text.Color = color;
        text.Wraps = Wrap;
        (text.Across, text.Down) = ((Align)(int)(Align.Point.X * 2), (Align)(int)(2 - Align.Point.Y * 2));
    });
}

/// <summary>Something to press: "gold", "blue", "purple", "green", "grey" or "red". What it holds stands side by side on it.</summary>
public sealed class ButtonElement : RowElement
{
    private const float MinWidth = 150, MinHeight = 76, IconSize = 40;

    // The face ends above the edge on which the button stands.
    public ButtonElement() => (Style, Pad, Gap) = ("gold", new Edges(32, 16, 32, 8), 8);

    public string? Text { get; set; }

    /// <summary>A drawing before the text.</summary>
    public string? Icon { get; set; }

    protected override string Ground => $"button.{Style}";
    protected override string TextStyle => Ground;

    public override Component Build(Node node)
    {
        base.Build(node);
        node.Add<LayoutElement>(element => (element.MinWidth, element.MinHeight) = (MinWidth, MinHeight));
        var button = node.Add<Button>(button => button.PressedSprite = Theme.Sprite($"{Ground}.pressed"));
        if (Icon != null) new Node("icon", node) { SizeDelta = new Vector2(IconSize) }.Add<Image>(image => image.Sprite = Pictures.Get(Icon));
        if (Text != null) Label.Add(new Node("text", node), Text, TextStyle);
        return button;
    }
}

internal static class Label
{
    /// <summary>A text in the middle of its node.</summary>
    public static Text Add(Node node, string? value, string style, Action<Text>? setup = null) => node.Add<Text>(text =>
    {
        (text.Value, text.Style) = (value, Theme.Text(style));
        (text.Across, text.Down) = (Align.Middle, Align.Middle);
        setup?.Invoke(text);
    });
}
