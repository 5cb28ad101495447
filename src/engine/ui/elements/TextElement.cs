using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Words. The text in the file is the key of the text in every language.</summary>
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

    /// <summary>Tags are shown as written: for names and words of other players.</summary>
    public bool Plain { get; set; }

    /// <summary>Long lines break at its width.</summary>
    public bool Wrap { get; set; }

    /// <summary>As wide as its words, but lines longer than this break.</summary>
    public float? MaxWidth { get; set; }

    public At Align { get; set; } = new(new Vector2(0.5f, 0.5f));

    public override Component Build(Node node) => Label.Add(node, Text ?? (UIFiles.WithSamples ? Sample : null), Style ?? TextStyle, text =>
    {
        if (Letters is { } letters) text.Style = text.Style with { Size = letters };
        text.Gradient = Gradient;
        if (Color is { } color) text.Color = color;
        text.Icons = Icons?.Split(' ').Select(Drawing).ToArray();
        text.Rich = !Plain;
        text.Wraps = Wrap || MaxWidth != null;
        text.MaxWidth = MaxWidth ?? float.PositiveInfinity;
        (text.Across, text.Down) = ((Align)(int)(Align.Point.X * 2), (Align)(int)(2 - Align.Point.Y * 2));
    });
}
