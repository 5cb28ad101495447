using SkiaSharp;
using Topten.RichTextKit;

namespace Zanpari.Engine;

/// <summary>A typeface of the content. Its file is opened, and read only where it is needed, with the first letter.</summary>
public sealed class Font(string location, float scale = 1)
{
    /// <summary>
    /// Playful, for titles, buttons and names. What is hard to read in it comes from others: Latin letters from <see cref="Latin"/>,
    /// figures from <see cref="Heavy"/>.
    /// </summary>
    public static readonly Font Display = new("NotoSansSC-Black", scale: 0.95f);

    /// <summary>The Latin letters of <see cref="Display"/>.</summary>
    internal static readonly Font Latin = new("Fredoka-Bold", scale: 1.1f);

    /// <summary>For what is read.</summary>
    public static readonly Font Plain = new("NotoSansSC-Bold");

    /// <summary>For figures, prices and floating numbers.</summary>
    public static readonly Font Heavy = new("NotoSansSC-Black");

    private SKTypeface? _typeface;

    /// <summary>Makes letters that run small as large as those of the other fonts.</summary>
    internal float Scale { get; } = scale;

    internal SKTypeface Typeface => _typeface ??= Open();

    private SKTypeface Open()
    {
        try
        {
            return SKTypeface.FromFile(Assets.FilePath(location))
                ?? SKTypeface.FromFile(Assets.FilePath(location, useless: true))
                ?? SKTypeface.Default;
        }
        catch (Exception error) when (error is AssetException or IOException)
        {
            // A game with foreign letters is better than none.
            Loop.Failed(error);
            return SKTypeface.Default;
        }
    }

    public override string ToString() => location;

    /// <summary>Finds the typeface of each letter for the layout.</summary>
    internal sealed class Finder : FontMapper, ICharacterMatcher
    {
        public static readonly Finder Instance = new();

        private static readonly SKFont Fullest = new(Plain.Typeface);

        private Finder() => FontFallback.CharacterMatcher = this;

        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => ((Letters)style).Font.Typeface;

        /// <summary>For letters that the wanted font lacks: the fullest of ours, then whatever the machine has.</summary>
        public SKTypeface MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character) =>
            Fullest.ContainsGlyph(character)
                ? Plain.Typeface
                : SKFontManager.Default.MatchCharacter(familyName, weight, width, slant, bcp47, character) ?? Plain.Typeface;
    }
}
