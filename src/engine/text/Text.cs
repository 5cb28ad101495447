using System.Numerics;

namespace Zanpari.Engine;

public enum Align { Start, Middle, End }

/// <summary>Words on the screen. Rewriting them every frame costs little, writing the same nothing.</summary>
public sealed class Text : Graphic, ISized
{
    private const int MostBalanced = 4;

    private string _value = "";
    private TextStyle _style = Theme.Text("body");
    private bool _rich = true, _wraps;
    private IReadOnlyList<Sprite>? _icons;
    private Color? _color;
    private Ink _ink = Ink.OnNight;
    private bool _isOnPaper;
    private Align _across;
    private TextLayout? _layout;
    private float _layoutWidth, _layoutHeight, _smallestSize = 18, _maxWidth = float.PositiveInfinity;

    /// <summary>The largest letters that this text has room for, and those that all texts of its row or list have.</summary>
    private float _ownSize, _commonSize;

    /// <summary>Both are up to date.</summary>
    private bool _isSized;

    public string? Value
    {
        get => _value;
        set
        {
            if (_value.Length == 0) ForgetNeighbours();
            Set(ref _value, value ?? "");
        }
    }

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (value.Size != _style.Size) ForgetNeighbours();
            Set(ref _style, value);
        }
    }

    /// <summary>Off: tags are shown as written, as names and words of other players must be.</summary>
    public bool Rich { get => _rich; set => Set(ref _rich, value); }

    /// <summary>On: long lines break at the node's width.</summary>
    public bool Wraps { get => _wraps; set => Set(ref _wraps, value); }

    /// <summary>The text asks for no more width than this: a bubble is as wide as its words, until they wrap.</summary>
    public float MaxWidth { get => _maxWidth; set => Set(ref _maxWidth, value); }

    /// <summary>What the tag &lt;sprite=N&gt; shows.</summary>
    public IReadOnlyList<Sprite>? Icons { get => _icons; set => Set(ref _icons, value); }

    /// <summary>Across the node's rectangle, from its left side.</summary>
    public Align Across { get => _across; set => Set(ref _across, value); }

    /// <summary>Down the node's rectangle, from its top.</summary>
    public Align Down { get; set; } = Align.Middle;

    /// <summary>Letters shrink down to this size where the rectangle is too small for them.</summary>
    public float SmallestSize { get => _smallestSize; set => Set(ref _smallestSize, value); }

    /// <summary>Colours from corner to corner of each line, until a colour is set.</summary>
    public Corners? Gradient { get; set; }

    /// <summary>The share of the letters that is seen, for words that are typed out. They have their places from the start.</summary>
    public float Reveal { get; set; } = 1;

    /// <summary>That of the gradient or the style, until one is set.</summary>
    public override Color Color
    {
        get => _color ?? Authored;
        set => _color = value == Authored || LosesEdge && value == _style.Color ? null : value;
    }

    /// <summary>
    /// The colour as it is seen: one that code has set is as light or dark as the ground asks for. A pale one, made for a dark edge, would
    /// only be grey without it, so the ground's accent takes its place.
    /// </summary>
    public Color Shown => IsAuthored ? Color : LosesEdge && Color.Luma > 0.7f ? _ink.Accent.WithAlpha(Color.A) : Legible(Color);

    // Only faded, it still is.
    private bool IsAuthored => _color is not { } color || color with { A = 1 } == Authored with { A = 1 };

    private Color Authored => LosesEdge ? _ink.Plain : Gradient?.At(0.5f, 0.5f) ?? _style.Inked?.Invoke(_ink) ?? _style.Color;

    /// <summary>On a light panel letters are dark instead of having a dark edge.</summary>
    private bool LosesEdge => _isOnPaper && _style.Halo != null;

    /// <summary>The edge as it is seen.</summary>
    public Color? Halo => LosesEdge ? null : _style.Halo;

    /// <summary>What a reader sees of the value: its letters without tags and pictures.</summary>
    public string PlainValue => Markup.Plain(_value, _rich);

    /// <summary>That of the style, or less where the room asks for it.</summary>
    public float LetterSize => Fitted().LetterSize;

    /// <summary>The rectangle that the letters cover, in the node's own space.</summary>
    public Box Bounds
    {
        get
        {
            var layout = Fitted();
            var box = Node.Rect;
            return new Box(new Vector2(Left(layout.Size.X, box), Top(layout, box) - layout.Size.Y), layout.Size);
        }
    }

    protected override void OnCreate() => SuitBackground();

    protected override void OnEnable()
    {
        SuitBackground();
        ForgetNeighbours();
    }

    protected override void OnRestored() => SuitBackground();

    // The pattern's colour is compared with ours when it is copied back, and a pattern has no background.
    protected override void OnRestore() => (_ink, _isOnPaper) = (Ink.OnNight, false);

    internal void SuitBackground()
    {
        if (Node.IsPattern) return;
        (_ink, var isOnPaper) = Backdrop.At(Node);
        Set(ref _isOnPaper, isOnPaper);
    }

    public Need Measure(int axis)
    {
        var width = Node.Size.X;
        var line = Layout(_style.Size, float.PositiveInfinity).Size;
        if (axis == 0) return new Need(0, Math.Min(_maxWidth, line.X));
        if (!IsRoom(width) || line.X <= width + 1) return new Need(0, line.Y);
        return new Need(0, Math.Max(line.Y, (_wraps ? Layout(_style.Size, width) : Fit(width, 0)).Size.Y));
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _layout = null;
        _isSized = false;
        if (Node != null) Engine.Layout.Mark(Node);
    }

    private TextLayout Layout(float size, float width) => Layout(_value, size, width);

    private TextLayout Layout(string value, float size, float width) =>
        TextLayout.Get(new TextLayout.Key(value, _rich, _style.Font, size, _style.LineHeight, HaloWidth(size), width, Icons));

    private float HaloWidth(float size) => LosesEdge ? 0 : _style.HaloWidth(size);

    /// <summary>The letters as they fit into the rectangle.</summary>
    private TextLayout Fitted()
    {
        NoteRoom();
        if (_layout != null) return _layout;
        if (!_isSized) ShareSize();
        var line = Layout(_commonSize, float.PositiveInfinity);
        var fits = !_wraps && (!IsRoom(_layoutWidth) || line.Size.X <= _layoutWidth + 1);
        return _layout = fits ? line : Balance(Break(_commonSize, _layoutWidth, _layoutHeight), _layoutWidth);
    }

    private void NoteRoom()
    {
        var (width, height) = (Node.Size.X, Node.Size.Y);
        if (width == _layoutWidth && height == _layoutHeight) return;
        (_layoutWidth, _layoutHeight) = (width, height);
        _layout = null;
        _isSized = false;
    }

    /// <summary>Agrees with the neighbours on the largest letters that fit everywhere.</summary>
    private void ShareSize()
    {
        var before = _ownSize;
        _ownSize = LargestSize();
        _isSized = true;
        // A clock that needs no more room than before, or has some to spare, leaves the others alone.
        if (_commonSize > 0 && (_ownSize == before || Math.Min(_ownSize, before) > _commonSize)) return;

        _commonSize = _ownSize;
        if (!IsRoom(_layoutWidth)) return;
        var neighbours = Neighbours.Of(this);
        foreach (var other in neighbours)
        {
            other._ownSize = other.LargestSize();
            _commonSize = Math.Min(_commonSize, other._ownSize);
        }
        foreach (var other in neighbours)
        {
            other._isSized = true;
            if (other._commonSize == _commonSize) continue;
            other._commonSize = _commonSize;
            other._layout = null;
        }
        neighbours.Clear();
    }

    /// <summary>They have others now, or may have agreed on another size without this text.</summary>
    private void ForgetNeighbours()
    {
        _commonSize = 0;
        _isSized = false;
        _layout = null;
    }

    private float LargestSize()
    {
        NoteRoom();
        // No letter is wider, so that most texts needn't be laid out for this.
        const float widest = 1.1f;
        if (!IsRoom(_layoutWidth) || !_wraps && _value.Length * widest * _style.Size <= _layoutWidth) return _style.Size;
        return Fit(_layoutWidth, _layoutHeight).LetterSize;
    }

    /// <summary>Whether both are meant to look alike.</summary>
    internal bool IsLike(Text other) =>
        _value.Length > 0 && _style.Font == other._style.Font && _style.Size == other._style.Size && _wraps == other._wraps;

    /// <summary>Makes the lines of a short text in the middle alike, so that none of them holds a word alone.</summary>
    private TextLayout Balance(TextLayout layout, float width)
    {
        var lines = layout.Lines.Length;
        if (!IsRoom(width) || lines == 1) return layout;
        if (_across != Align.Middle) return FillLastLines(layout, width);
        if (lines > MostBalanced) return layout;
        for (var (low, high, round) = (width / lines, width, 0); round < 5; round++)
        {
            var middle = (low + high) / 2;
            var narrower = Layout(layout.LetterSize, middle);
            var isSame = narrower.Lines.Length == lines && narrower.Size.X <= middle + 1 && narrower.CutsWords == layout.CutsWords;
            if (isSame)
            {
                layout = narrower;
                high = middle;
            }
            else low = middle;
        }
        return lines == 2 ? BreakAtPause(layout, width) : layout;
    }

    /// <summary>
    /// A text at a side keeps its long lines, but no paragraph ends with a short word alone on a line, if the others can spare some.
    /// </summary>
    private TextLayout FillLastLines(TextLayout layout, float width)
    {
        const float fewestLetters = 2.9f, narrowest = 0.75f;
        // What a player is typing stays where it is.
        if (!_rich) return layout;
        var fuller = layout;
        for (var share = 0.95f; fuller.HasStub(layout.LetterSize * fewestLetters); share -= 0.05f)
        {
            if (share < narrowest) return layout;
            fuller = Layout(layout.LetterSize, width * share);
            if (fuller.Lines.Length != layout.Lines.Length || fuller.CutsWords != layout.CutsWords) return layout;
        }
        return fuller;
    }

    /// <summary>
    /// Chinese has no blanks between its words: of two lines the first ends with a comma or the like, if neither gets short.
    /// </summary>
    private TextLayout BreakAtPause(TextLayout layout, float width)
    {
        const string pauses = "，。！？；：";
        const float leastShare = 0.4f;
        if (_value.Contains('\n')) return layout;
        TextLayout? best = null;
        for (var i = 0; i < _value.Length - 1; i++)
        {
            if (!pauses.Contains(_value[i]) || char.IsPunctuation(_value[i + 1])) continue;
            var broken = Layout(_value.Insert(i + 1, "\n"), layout.LetterSize, width);
            if (broken.Lines.Length != 2 || broken.Size.X > width + 1) continue;
            var shorter = Math.Min(broken.Lines[0].Width, broken.Lines[1].Width);
            if (shorter >= broken.Size.X * leastShare && (best == null || broken.Size.X < best.Size.X)) best = broken;
        }
        return best ?? layout;
    }

    // Other languages are longer: a line that is too long breaks after all where that keeps its letters large, if it can.
    private TextLayout Fit(float width, float height)
    {
        const float hardlySmaller = 0.8f;
        var line = _wraps ? null : Shrink(_style.Size, width, height, wrap: false);
        if (line != null && (!IsRoom(height) || line.LetterSize >= _style.Size * hardlySmaller)) return line;
        var lines = Break(_style.Size, width, height);
        return line?.LetterSize >= lines.LetterSize ? line : lines;
    }

    private TextLayout Break(float size, float width, float height) =>
        Shrink(size, width, height, wrap: true) ?? Layout(Math.Min(size, SmallestSize), _wraps ? width : float.PositiveInfinity);

    /// <summary>The largest letters up to a size that fit, if any do.</summary>
    private TextLayout? Shrink(float size, float width, float height, bool wrap)
    {
        for (; ; size = Math.Max(SmallestSize, MathF.Floor(size - 1)))
        {
            var layout = Layout(size, wrap && IsRoom(width) ? width : float.PositiveInfinity);
            var isLow = !wrap || !IsRoom(height) || layout.Size.Y <= height + 1;
            if (isLow && (!IsRoom(width) || layout.Size.X <= width + 1) && (_wraps || !layout.CutsWords)) return layout;
            if (size <= SmallestSize) return null;
        }
    }

    // A node without a size leaves room for any text.
    private static bool IsRoom(float size) => size > 0;

    /// <summary>The id of the link under a point of the node's own space.</summary>
    public string? LinkAt(Vector2 point)
    {
        var (layout, x, y) = Locate(point);
        if (y < 0 || y >= layout.Size.Y) return null;
        foreach (ref readonly var item in layout.ItemsOf(layout.LineAt(y)))
            if (item.Letters.Link != null && x >= item.X && x < item.X + item.Width)
                return item.Letters.Link;
        return null;
    }

    /// <summary>The place in the text that a caret takes when this point of the node's own space is touched.</summary>
    public int PlaceAt(Vector2 point)
    {
        var (layout, x, y) = Locate(point);
        return layout.Place(layout.LineAt(y), x);
    }

    /// <summary>The line that a caret draws before the letter at a place of the text, in the node's own space.</summary>
    public Box CaretAt(int place)
    {
        var layout = Fitted();
        var box = Node.Rect;
        var (number, x) = layout.Caret(place);
        // Behind a last line break it is on a line that has no letters yet.
        var below = number == layout.Lines.Length;
        var line = layout.Lines[below ? ^1 : number];
        var left = Left(layout, below ? 0 : line.Width, box);
        return new Box(left + x, Top(layout, box) - line.Top - line.Height * (below ? 2 : 1), 0, line.Height);
    }

    /// <summary>A point as the layout counts: from the start of its line, and from the top of the text.</summary>
    private (TextLayout Layout, float X, float Y) Locate(Vector2 point)
    {
        var layout = Fitted();
        var box = Node.Rect;
        var y = Top(layout, box) - point.Y;
        return (layout, point.X - Left(layout, layout.Lines[layout.LineAt(y)].Width, box), y);
    }

    /// <summary>Where a line of a width begins to be drawn.</summary>
    private float Left(TextLayout layout, float width, Box box) =>
        _across == Align.Start && layout.ReadsRightToLeft ? box.Min.X + layout.Size.X - width : Left(width, box);

    private float Left(float width, Box box) => box.Min.X + (box.Width - width) * (int)Across / 2;

    private float Top(TextLayout layout, Box box) => box.Max.Y - (box.Height - layout.Size.Y) * (int)Down / 2;

    /// <summary>
    /// A colour that code or a tag names, in a shade that can be read: light on dark ground and within a dark halo, dark on light ones.
    /// </summary>
    private Color Legible(Color color)
    {
        const float lightEnough = 0.7f, darkEnough = 0.45f;
        var luma = color.Luma;
        var onLight = Halo is { } halo ? halo.Luma > 0.5f : _ink != Ink.OnNight;
        if (onLight) return luma <= darkEnough ? color : Color.Mix(Color.Black.WithAlpha(color.A), color, darkEnough / luma);
        return luma >= lightEnough ? color : Color.Mix(color, Color.White.WithAlpha(color.A), (lightEnough - luma) / (1 - luma));
    }

    protected internal override void Paint(Painter painter)
    {
        if (_value.Length == 0) return;
        var layout = Fitted();
        if (Halo != null) Paint(painter, layout, halo: true);
        Paint(painter, layout, halo: false);
    }

    private void Paint(Painter painter, TextLayout layout, bool halo)
    {
        var box = Node.Rect;
        var view = painter.ToScreen;
        var unit = 1 / Atlas.Scale;
        var top = Top(layout, box);
        var (right, down) = (new Vector2(view.M11, view.M12) * unit, new Vector2(-view.M21, -view.M22) * unit);
        // Upright text in its own size falls on whole pixels, so that it is sharp.
        var upright = Vector2.DistanceSquared(right, Vector2.UnitX) + Vector2.DistanceSquared(down, Vector2.UnitY) < 1e-6f;
        if (upright) (right, down) = (Vector2.UnitX, Vector2.UnitY);

        var own = Color;
        var gradient = halo || LosesEdge || !IsAuthored ? null : Gradient;
        var plain = painter.Tinted(halo && Halo is { } edge ? edge with { A = edge.A * own.A } : Shown);
        var seen = Reveal >= 1 ? int.MaxValue : (int)(layout.Items.Length * Math.Max(0, Reveal));

        for (var number = 0; number < layout.Lines.Length; number++)
        {
            ref readonly var line = ref layout.Lines[number];
            var left = Left(layout, line.Width, box);
            var area = new Box(left, top - line.Top - line.Height, line.Width, line.Height);
            if (line.First >= seen || !painter.Sees(area.Grow(HaloWidth(layout.LetterSize)))) continue;

            var start = Vector2.Transform(new Vector2(left, top - line.BaseLine), view);
            if (upright) start = new Vector2(MathF.Round(start.X), MathF.Round(start.Y));
            var quads = layout.Quads(number, halo);
            var items = layout.ItemsOf(number);
            for (var i = 0; i < quads.Length && line.First + i < seen; i++)
            {
                ref readonly var quad = ref quads[i];
                if (quad.Texture == null) continue;
                var letters = items[i].Letters;
                var tint = halo ? null : letters.Tint;
                if (tint != null && letters.Picture == null) tint = Legible(tint.Value);
                var color = tint == null ? plain : painter.Tinted(tint.Value * Color.White.WithAlpha(own.A));
                var x1 = right * quad.Min.X;
                var x2 = right * quad.Max.X;
                var y1 = down * quad.Min.Y;
                var y2 = down * quad.Max.Y;
                var corners = painter.AddQuad(quad.Texture, quad.UvMin, quad.UvMax,
                    start + x1 + y2, start + x2 + y2, start + x2 + y1, start + x1 + y1, color);
                if (gradient == null || tint != null) continue;
                corners[0].Color = Shade(quad.Min.X, quad.Max.Y, line);
                corners[1].Color = Shade(quad.Max.X, quad.Max.Y, line);
                corners[2].Color = Shade(quad.Max.X, quad.Min.Y, line);
                corners[3].Color = Shade(quad.Min.X, quad.Min.Y, line);
            }
        }

        uint Shade(float x, float y, in TextLayout.Line line)
        {
            var across = Math.Clamp(x * unit / Math.Max(1, line.Width), 0, 1);
            var down = Math.Clamp((y * unit + line.BaseLine - line.Top) / line.Height, 0, 1);
            var shade = gradient!.Value.At(across, down);
            return painter.Tinted(shade with { A = shade.A * own.A });
        }
    }
}
