using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Topten.RichTextKit;

namespace Zanpari.Engine;

/// <summary>
/// The letters of one text in their places, ready to be drawn. Texts that say the same in the same way share it.
/// Places count in canvas units, right and down from the upper left corner; each line starts at 0.
/// </summary>
internal sealed class TextLayout
{
    /// <summary>What decides over the places of the letters.</summary>
    public readonly record struct Key(string Text, bool Rich, Font Font, float Size, float LineHeight, float Halo, float Width, IReadOnlyList<Sprite>? Pictures);

    public struct Line
    {
        public int First, Count;
        public float Width, Top, Height, BaseLine;
    }

    public struct Item
    {
        public SKTypeface Typeface;
        public ushort Glyph;
        public Letters Letters;
        public float X, Width;

        /// <summary>Position in the text as it is shown, without tags.</summary>
        public int Index;
    }

    /// <summary>A letter's picture, in pixels right and down from the start of its line's base line.</summary>
    public struct Quad
    {
        public Texture? Texture;
        public Vector2 Min, Max, UvMin, UvMax;
    }

    // Half of the texts that were laid out last are kept at least.
    private const int Kept = 3000;
    private static Dictionary<Key, TextLayout> _young = [], _old = [];

    private readonly Key _key;
    private readonly List<Line> _lines = [];
    private readonly List<Item> _items = [];
    private Quad[] _faces = [], _halos = [];
    private int _age;

    private TextLayout(Key key)
    {
        _key = key;
        var block = new TextBlock { MaxWidth = float.IsPositiveInfinity(key.Width) ? null : key.Width, FontMapper = Font.Finder.Instance, Alignment = TextAlignment.Left };
        var letters = new Letters(key.Font, key.Size);
        Markup.Read(key.Text, key.Rich, letters, key.Pictures, block);
        if (block.Length > 0) block.Layout();
        foreach (var line in block.Lines) Add(line);
        if (_lines.Count == 0) Add(0, 0, key.Size);
        Size = new Vector2(_lines.Max(line => line.Width), _lines[^1].Top + _lines[^1].Height);
        Text = block.ToString();
    }

    public string Text { get; }
    public Vector2 Size { get; }
    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(_lines);
    public ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(_items);

    public static TextLayout Get(in Key key)
    {
        if (_young.TryGetValue(key, out var layout)) return layout;
        if (!_old.TryGetValue(key, out layout)) layout = new TextLayout(key);
        if (_young.Count >= Kept) (_old, _young) = (_young, []);
        return _young[key] = layout;
    }

    private void Add(TextLine line)
    {
        var (first, size, start, width) = (_items.Count, 0f, float.NaN, 0f);
        foreach (var run in line.Runs)
        {
            var letters = (Letters)run.Style;
            size = Math.Max(size, letters.Size);
            if (float.IsNaN(start)) start = run.XCoord;
            if (run.RunKind != FontRunKind.TrailingWhitespace) width = Math.Max(width, run.XCoord + run.Width - start);
            for (var i = 0; i < run.Glyphs.Length; i++)
            {
                var x = run.GlyphPositions[i].X;
                var end = i + 1 < run.Glyphs.Length ? run.GlyphPositions[i + 1].X : run.XCoord + run.Width;
                _items.Add(new Item { Typeface = run.Typeface, Glyph = run.Glyphs[i], Letters = letters, X = x - start, Width = end - x, Index = run.Clusters[i] });
            }
        }
        Add(first, width, size > 0 ? size : _key.Size);
    }

    // Fonts disagree about heights, so lines are placed by the letters' size alone: Chinese letters stand in the middle.
    private void Add(int first, float width, float size)
    {
        var (top, height) = (_lines.Count == 0 ? 0 : _lines[^1].Top + _lines[^1].Height, size * _key.LineHeight);
        _lines.Add(new Line { First = first, Count = _items.Count - first, Width = width, Top = top, Height = height, BaseLine = top + height / 2 + size * 0.38f });
    }

    public ReadOnlySpan<Quad> Faces
    {
        get
        {
            Paint();
            return _faces;
        }
    }

    /// <summary>As many as faces, or none.</summary>
    public ReadOnlySpan<Quad> Halos => _halos;

    private void Paint()
    {
        if (_age == Atlas.Age) return;
        _age = Atlas.Age;
        _faces = new Quad[_items.Count];
        _halos = new Quad[_key.Halo > 0 ? _items.Count : 0];
        for (var i = 0; i < _items.Count; i++)
        {
            _faces[i] = Paint(_items[i], 0);
            if (_halos.Length > 0) _halos[i] = Paint(_items[i], _key.Halo * Atlas.Scale);
        }
    }

    private Quad Paint(in Item item, float halo)
    {
        var (size, x) = (item.Letters.Size * Atlas.Scale, MathF.Round(item.X * Atlas.Scale));
        if (item.Letters.Picture is { } picture)
        {
            if (halo > 0) return default;
            var painting = picture.For(new Vector2(item.Letters.Size), Atlas.Scale);
            var min = new Vector2(x, MathF.Round(-0.88f * size));
            return Place(new Patch(painting.Texture, painting.Pixels), min, new Vector2(MathF.Round(size)));
        }
        var bold = _key.Halo > 0 && item.Letters.Font is { Thin: true } font && font.Typeface == item.Typeface;
        var (patch, offset) = GlyphCache.Get(item.Typeface, item.Glyph, bold, size, halo);
        return patch.Texture == null ? default : Place(patch, offset + new Vector2(x, 0), patch.Pixels.Size);
    }

    private static Quad Place(Patch patch, Vector2 min, Vector2 size)
    {
        var texture = new Vector2(patch.Texture.Width, patch.Texture.Height);
        return new Quad { Texture = patch.Texture, Min = min, Max = min + size, UvMin = patch.Pixels.Min / texture, UvMax = patch.Pixels.Max / texture };
    }
}
