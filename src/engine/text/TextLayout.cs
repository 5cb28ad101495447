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
    public readonly record struct Key(
        string Text, bool Rich, Font Font, float Size, float LineHeight, float Halo, float Width, IReadOnlyList<Sprite>? Icons);

    public struct Line
    {
        public int First, Count;
        public float Width, Top, Height, BaseLine;

        /// <summary>The text goes on in a new paragraph.</summary>
        public bool IsBroken;
    }

    public struct Item
    {
        public SKTypeface Typeface;
        public ushort Glyph;
        public Letters Letters;
        public float X, Width;

        /// <summary>Where the letter begins in the text as it is written, with its tags.</summary>
        public int Place;

        /// <summary>The next letter stands to the left.</summary>
        public bool RightToLeft;

        /// <summary>It ends the line, and is not seen.</summary>
        public bool IsBreak;

        /// <summary>Where a caret before the letter stands, and one behind it.</summary>
        public readonly float Start => RightToLeft ? X + Width : X;
        public readonly float End => RightToLeft ? X : X + Width;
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
    private bool[] _painted = [];
    private int _age;

    private TextLayout(Key key)
    {
        _key = key;
        var block = new TextBlock { FontMapper = Font.Finder.Instance, Alignment = TextAlignment.Left, BaseDirection = TextDirection.LTR };
        // A box made for the text must hold it in spite of rounding.
        if (float.IsFinite(key.Width)) block.MaxWidth = key.Width + 0.5f;
        var letters = new Letters(key.Font, key.Size) { Halo = key.Halo };
        var places = Markup.Read(key.Text, key.Rich, letters, key.Icons, block);
        if (block.Length > 0) block.Layout();
        foreach (var line in block.Lines) Add(line, places);
        if (_lines.Count == 0) Add(0, 0, key.Size);
        Size = new Vector2(_lines.Max(line => line.Width), _lines[^1].Top + _lines[^1].Height);
        ReadsRightToLeft = _items is [{ Letters.RightToLeft: true }, .., { Letters.RightToLeft: true }];
    }

    public Vector2 Size { get; }
    public float LetterSize => _key.Size;

    /// <summary>All of it, so that its lines begin on the right.</summary>
    public bool ReadsRightToLeft { get; }

    /// <summary>A line ends within a word, for want of room.</summary>
    public bool CutsWords
    {
        get
        {
            for (var i = 1; i < _lines.Count; i++)
                if (_lines[i].Count > 0 && _items[_lines[i].First].Place is > 0 and var place && IsLatin(place - 1) && IsLatin(place))
                    return true;
            return false;
        }
    }

    /// <summary>A paragraph of several lines ends in one that is shorter than this.</summary>
    public bool HasStub(float width)
    {
        for (var i = 1; i < _lines.Count; i++)
            if (_lines[i].Width < width && !_lines[i - 1].IsBroken && (_lines[i].IsBroken || i == _lines.Count - 1))
                return true;
        return false;
    }

    private bool IsLatin(int place) =>
        _key.Text[place] == '\'' || char.IsLetterOrDigit(_key.Text[place]) && _key.Text[place] < '\u2e80';

    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(_lines);
    public ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(_items);
    public ReadOnlySpan<Item> ItemsOf(int line) => Items.Slice(_lines[line].First, _lines[line].Count);

    public static TextLayout Get(in Key key)
    {
        if (_young.TryGetValue(key, out var layout)) return layout;
        if (!_old.TryGetValue(key, out layout)) layout = new TextLayout(key);
        if (_young.Count >= Kept)
        {
            _old = _young;
            _young = [];
        }
        return _young[key] = layout;
    }

    private void Add(TextLine line, List<int> places)
    {
        var first = _items.Count;
        var size = 0f;
        var width = 0f;
        var isBroken = false;
        if (line.Runs.Any(static run => run.Direction == TextDirection.RTL)) Order(line);
        foreach (var run in line.Runs)
        {
            var letters = (Letters)run.Style;
            size = Math.Max(size, letters.Size);
            if (run.RunKind != FontRunKind.TrailingWhitespace) width = Math.Max(width, run.XCoord + run.Width);
            var rightToLeft = run.Direction == TextDirection.RTL;
            for (var n = 0; n < run.Glyphs.Length; n++)
            {
                // A run's letters stand from left to right, the items as they are written and read.
                var i = rightToLeft ? run.Glyphs.Length - 1 - n : n;
                var x = run.GlyphPositions[i].X;
                var end = i + 1 < run.Glyphs.Length ? run.GlyphPositions[i + 1].X : run.XCoord + run.Width;
                var letter = run.CodePoints[run.Clusters[i] - run.Start];
                if (Markup.IsOrder(letter)) continue;
                var isBreak = letter == '\n';
                // A caret before it stands behind the last letter.
                if (isBreak) end = x = _items.Count > first ? _items[^1].End : x;
                isBroken |= isBreak;
                _items.Add(new Item
                {
                    Typeface = run.Typeface, Glyph = run.Glyphs[i], Letters = letters,
                    X = x, Width = end - x, Place = places[run.Clusters[i]], RightToLeft = rightToLeft, IsBreak = isBreak,
                });
            }
        }
        // Behind the last line break there may be nothing to see.
        if (_items.Count > first) Add(first, width, size > 0 ? size : _key.Size, isBroken);
    }

    // Fonts disagree about heights, so lines are placed by the letters' size alone: Chinese letters are in the middle.
    private void Add(int first, float width, float size, bool isBroken = false)
    {
        var top = _lines.Count == 0 ? 0 : _lines[^1].Top + _lines[^1].Height;
        var height = size * _key.LineHeight;
        _lines.Add(new Line
        {
            First = first, Count = _items.Count - first,
            Width = width, Top = top, Height = height, BaseLine = top + height / 2 + size * 0.38f, IsBroken = isBroken,
        });
    }

    /// <summary>
    /// Puts the runs of a line side by side as they are read: those from right to left in turned order, but figures and foreign words among
    /// them as they are. The library does so only where the whole text reads from right to left.
    /// </summary>
    private static void Order(TextLine line)
    {
        var runs = new List<(FontRun Run, int Depth)>();
        foreach (var run in line.Runs) runs.Add((run, Depth(run, isBehindOthers: runs is [.., (_, > 0)])));
        for (var depth = 2; depth > 0; depth--)
            for (var i = 0; i < runs.Count; i++)
            {
                var first = i;
                while (i < runs.Count && runs[i].Depth >= depth) i++;
                runs.Reverse(first, i - first);
            }
        var x = 0f;
        foreach (var (run, _) in runs)
        {
            run.MoveGlyphs(x - run.XCoord, 0);
            run.XCoord = x;
            x += run.Width;
        }

        static int Depth(FontRun run, bool isBehindOthers)
        {
            var letters = (Letters)run.Style;
            if (run.RunKind == FontRunKind.TrailingWhitespace) return 0;
            if (run.Direction == TextDirection.RTL) return 1;
            if (letters.RightToLeft) return 2;
            return isBehindOthers && run.CodePoints[0] is >= '0' and <= '9' ? 2 : 0;
        }
    }

    /// <summary>Where a caret is before the letter at a place of the text: on which line, and how far from its start.</summary>
    public (int Line, float X) Caret(int place)
    {
        for (var i = 0; i < _lines.Count; i++)
            foreach (ref readonly var item in ItemsOf(i))
                if (item.Place >= place)
                    return (i, item.Start);
        if (_key.Text.EndsWith('\n')) return (_lines.Count, 0);
        return (_lines.Count - 1, _items.Count == 0 ? 0 : _items[^1].End);
    }

    /// <summary>The place in the text that a caret takes nearest to a point of a line.</summary>
    public int Place(int line, float x)
    {
        var place = line + 1 < _lines.Count ? ItemsOf(line + 1)[0].Place : _key.Text.Length;
        var items = ItemsOf(line);
        if (items.IsEmpty) return place;
        var nearest = MathF.Abs(x - items[^1].End);
        for (var i = items.Length - 1; i >= 0; i--)
        {
            // An accent belongs to the letter before it.
            if (i > 0 && items[i].Place == items[i - 1].Place) continue;
            var distance = MathF.Abs(x - items[i].Start);
            if (distance > nearest) continue;
            nearest = distance;
            place = items[i].Place;
        }
        return place;
    }

    /// <summary>The line at a distance from the top, or the one next to it.</summary>
    public int LineAt(float y)
    {
        for (var i = 0; i < _lines.Count; i++)
            if (y < _lines[i].Top + _lines[i].Height)
                return i;
        return _lines.Count - 1;
    }

    /// <summary>The pictures of a line's letters, or of their halos. They are painted when the line is first seen.</summary>
    public ReadOnlySpan<Quad> Quads(int line, bool halo)
    {
        if (_age != Atlas.Age)
        {
            _age = Atlas.Age;
            _painted = new bool[_lines.Count];
            _faces = new Quad[_items.Count];
            _halos = new Quad[_key.Halo > 0 ? _items.Count : 0];
        }
        var (first, count) = (_lines[line].First, _lines[line].Count);
        for (var i = first; i < first + count && !_painted[line]; i++)
        {
            _faces[i] = Paint(_items[i], 0);
            if (_halos.Length > 0) _halos[i] = Paint(_items[i], _key.Halo * Atlas.Scale);
        }
        _painted[line] = true;
        return (halo ? _halos : _faces).AsSpan(first, count);
    }

    private Quad Paint(in Item item, float halo)
    {
        if (item.IsBreak) return default;
        var size = item.Letters.FontSize * Atlas.Scale;
        var x = MathF.Round(item.X * Atlas.Scale);
        if (item.Letters.Picture is { } picture)
        {
            if (halo > 0) return default;
            var painting = picture.For(new Vector2(item.Letters.Size), Atlas.Scale);
            var min = new Vector2(x, MathF.Round(-0.88f * size));
            return Place(new Patch(painting.Texture, painting.Pixels), min, new Vector2(MathF.Round(size)));
        }
        var (patch, offset) = GlyphCache.Get(item.Typeface, item.Glyph, size, halo);
        return patch.Texture == null ? default : Place(patch, offset + new Vector2(x, 0), patch.Pixels.Size);
    }

    private static Quad Place(Patch patch, Vector2 min, Vector2 size)
    {
        var texture = new Vector2(patch.Texture.Width, patch.Texture.Height);
        var uvMin = patch.Pixels.Min / texture;
        var uvMax = patch.Pixels.Max / texture;
        return new Quad { Texture = patch.Texture, Min = min, Max = min + size, UvMin = uvMin, UvMax = uvMax };
    }
}
