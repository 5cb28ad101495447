using SkiaSharp;
using Topten.RichTextKit;

namespace Zanpari.Engine;

/// <summary>How a text looks. The theme names the ones that the game uses.</summary>
public sealed record TextStyle(Font Font, float Size, Color Color)
{
    /// <summary>
    /// The colour of an edge around every letter, by which it stands out on pictures and coloured ground. On a light panel it falls away.
    /// </summary>
    public Color? Halo { get; init; }

    /// <summary>Takes the colour that suits the background around it, instead of its own.</summary>
    public Func<Ink, Color>? Inked { get; init; }

    /// <summary>Distance of the lines as a multiple of the size.</summary>
    public float LineHeight { get; init; } = 1.3f;

    /// <summary>How far the halo of letters of a size reaches beyond them, in canvas units: a thick one would close up small letters.</summary>
    public float HaloWidth(float size) => Halo == null ? 0 : 1.1f + size * 0.06f;
}

/// <summary>Colours from corner to corner of each line.</summary>
public readonly record struct Corners(Color TopLeft, Color TopRight, Color BottomLeft, Color BottomRight)
{
    public Corners(Color top, Color bottom) : this(top, top, bottom, bottom) { }

    /// <summary>The colour at a place between them, in shares from the top left.</summary>
    public Color At(float across, float down) =>
        Color.Mix(Color.Mix(TopLeft, TopRight, across), Color.Mix(BottomLeft, BottomRight, across), down);
}

/// <summary>What neighbouring letters of a text have in common.</summary>
internal sealed record Letters(Font Font, float Size) : IStyle
{
    /// <summary>What the font needs to look as large as <see cref="Size"/>.</summary>
    public float FontSize => Size * Font.Scale;

    /// <summary>Set by a tag, or white for a picture; else the text's own colour holds.</summary>
    public Color? Tint { get; init; }

    public string? Link { get; init; }

    /// <summary>Replaces the letter.</summary>
    public Sprite? Picture { get; init; }

    /// <summary>Unicode's mark before the player's words that they belong to, if these need one.</summary>
    public char Order { get; init; } = Markup.EndOfOrder;

    /// <summary>They belong to words that read from right to left, though figures and foreign words among them don't.</summary>
    public bool RightToLeft => Order == Markup.RightToLeft;

    /// <summary>How far the edge of the text reaches beyond the letters.</summary>
    public float Halo { get; init; }

    /// <summary>Room behind each letter.</summary>
    public float Gap { get; init; }

    string IStyle.FontFamily => "";
    int IStyle.FontWeight => 700;
    SKFontStyleWidth IStyle.FontWidth => SKFontStyleWidth.Normal;
    bool IStyle.FontItalic => false;
    UnderlineStyle IStyle.Underline => UnderlineStyle.None;
    StrikeThroughStyle IStyle.StrikeThrough => StrikeThroughStyle.None;
    float IStyle.LineHeight => 1;
    SKColor IStyle.TextColor => SKColors.White;
    SKColor IStyle.BackgroundColor => SKColors.Empty;
    SKColor IStyle.HaloColor => SKColors.Empty;
    float IStyle.HaloWidth => 0;
    float IStyle.HaloBlur => 0;
    float IStyle.LetterSpacing => Gap;
    FontVariant IStyle.FontVariant => FontVariant.Normal;
    TextDirection IStyle.TextDirection => TextDirection.Auto;
    char IStyle.ReplacementCharacter => '\0';
}
