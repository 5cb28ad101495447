using System.Numerics;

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
            image.Sprite = icon != null ? Drawing(icon) : Style != null ? Theme.Sprite(Style) : null;
            (image.KeepsShape, image.Color, image.CatchesHits) = (Style == null, Color, IsPanel(image.Sprite));
            if (Amount is { } amount) (image.Kind, image.FillAmount) = (ImageKind.Filled, amount);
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

    /// <summary>Size of the letters, where the style's own doesn't fit.</summary>
    public float? Letters { get; set; }

    public Color? Color { get; set; }

    /// <summary>Seen until code sets a colour: "#ffffff #ffd94a".</summary>
    public Corners? Gradient { get; set; }

    /// <summary>Drawings for &lt;sprite=0&gt; and so on: "coin gem-stone".</summary>
    public string? Icons { get; set; }

    /// <summary>Tags stand as they are written: for names and words of other players.</summary>
    public bool Plain { get; set; }

    /// <summary>Long lines break at its width.</summary>
    public bool Wrap { get; set; }

    /// <summary>As wide as its words, but lines longer than this break.</summary>
    public float? MaxWidth { get; set; }

    public At Align { get; set; } = new(new Vector2(0.5f, 0.5f));

    public override Component Build(Node node) => Label.Add(node, Text ?? (UIFiles.WithSamples ? Sample : null), Style ?? TextStyle, text =>
    {
        if (Letters is { } letters) text.Style = text.Style.Sized(letters);
        text.Gradient = Gradient;
        if (Color is { } color) text.Color = color;
        text.Icons = Icons?.Split(' ').Select(Drawing).ToArray();
        (text.Rich, text.Wraps, text.MaxWidth) = (!Plain, Wrap || MaxWidth != null, MaxWidth ?? float.PositiveInfinity);
        (text.Across, text.Down) = ((Align)(int)(Align.Point.X * 2), (Align)(int)(2 - Align.Point.Y * 2));
    });
}

/// <summary>A red mark on the corner of what has news, as wide as what it says.</summary>
public class BadgeElement : RowElement
{
    private const float Usual = 32;

    public BadgeElement() => (Style, Pad) = ("badge", new Edges(8, 0));

    public string Text { get; set; } = "!";

    protected override string TextStyle => "badge";

    public override Component Build(Node node)
    {
        At ??= new At(Vector2.One);
        Move ??= new Vector2(12);
        Height ??= Usual;
        base.Build(node);
        node.Add<LayoutElement>(element => element.MinWidth = Usual);
        var ground = node.Get<Image>()!;
        ground.CatchesHits = false;
        Label.Add(new Node("text", node), Text, TextStyle);
        return ground;
    }
}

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

internal static class Label
{
    /// <summary>A text in the middle of its node.</summary>
    public static Text Add(Node node, string? value, string style, Action<Text>? setup = null) => node.Add<Text>(text =>
    {
        (text.Value, text.Style, text.CatchesHits) = (value, Theme.Text(style), false);
        (text.Across, text.Down) = (Align.Middle, Align.Middle);
        setup?.Invoke(text);
    });
}
