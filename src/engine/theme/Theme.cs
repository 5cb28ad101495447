using System.Numerics;

namespace Zanpari.Engine;

/// <summary>The game's look: every colour, panel and kind of text by name. All screens are made of these.</summary>
public static class Theme
{
    private static readonly Dictionary<string, TextStyle> Texts = [];
    private static readonly Dictionary<string, Sprite> Sprites = [];

    static Theme()
    {
        AddTexts();
        AddButtons();
        AddPanels();
        AddBars();
    }

    public static IReadOnlyCollection<string> TextNames => Texts.Keys;
    public static IReadOnlyCollection<string> SpriteNames => Sprites.Keys;

    public static TextStyle Text(string name) => Find(Texts, name);
    public static Sprite Sprite(string name) => Find(Sprites, name);

    private static T Find<T>(Dictionary<string, T> all, string name) =>
        all.TryGetValue(name, out var found) ? found : throw new KeyNotFoundException($"the theme has no '{name}'");

    private static void AddTexts()
    {
        var (light, dark, halo) = (Palette.Colors["light"], Palette.Colors["dark"], Palette.Colors["halo"]);
        Texts["title"] = new TextStyle(Font.Display, 34, light) { Halo = Palette.Tones["purple"].Outline, HaloWidth = 3 };
        Texts["headline"] = new TextStyle(Font.Display, 38, light) { Halo = halo, HaloWidth = 3 };
        Texts["label"] = new TextStyle(Font.Display, 22, light) { Halo = halo, HaloWidth = 2.5f };
        Texts["name"] = new TextStyle(Font.Display, 26, dark);
        Texts["body"] = new TextStyle(Font.Plain, 26, Palette.Colors["brown"]);
        Texts["body.light"] = new TextStyle(Font.Plain, 24, light);
        Texts["small"] = new TextStyle(Font.Plain, 20, dark);
        Texts["accent"] = new TextStyle(Font.Plain, 24, Palette.Colors["accent"]);
        Texts["warning"] = new TextStyle(Font.Plain, 24, Palette.Colors["warning"]);
        Texts["count"] = new TextStyle(Font.Heavy, 22, light) { Halo = halo, HaloWidth = 2.5f };
        foreach (var (name, tone) in Palette.Tones)
            Texts[$"button.{name}"] = new TextStyle(Font.Display, 28, light) { Halo = tone.Outline, HaloWidth = 3 };
    }

    private static void AddButtons()
    {
        foreach (var (name, tone) in Palette.Tones)
        {
            AddButton($"button.{name}", tone, 0);
            AddButton($"button.{name}.pressed", tone, 6);
        }
        Sprites["ribbon"] = Sprites["button.purple"];
    }

    private static void AddButton(string name, Tone tone, float down) => Add(name, 26, new Vector4(8, 16, 8, 5), (brush, box) =>
    {
        brush.Shadow(box, 26, 8);
        brush.Fill(Brush.Grow(box, 4), 30, tone.Outline);
        brush.Fill(box, 26, tone.Edge);
        var face = new Box(0, down, box.Width, box.Height - 8);
        brush.Fill(face, 26, tone.Top, tone.Bottom);
        brush.Fill(new Box(8, down + 4, box.Width - 16, face.Height * 0.36f), 16, Color.White with { A = 0.33f });
    });

    private static void AddPanels()
    {
        AddPanel("panel.cream", "#fffaf0", "#ffe9c7", "#8a5a2b", 28, 0.4f);
        AddPanel("panel.white", "#ffffff", "#efe9ff", "#4a3f8f", 22, 0.4f);
        AddPanel("panel.night", "#2e2750", "#1f1a3a", "#7c6cc9", 26, 0.25f);
        foreach (var (quality, color) in Palette.Qualities)
            Add($"card.{quality}", 22, new Vector4(8, 14, 8, 5), (brush, box) =>
            {
                brush.Shadow(box, 22, 7);
                brush.Fill(Brush.Grow(box, 4), 26, color);
                brush.Fill(box, 22, Color.White, Color.Parse("#efe9ff"));
            });
    }

    private static void AddPanel(string name, string top, string bottom, string outline, float radius, float inner) => Add(name, radius, new Vector4(8, 14, 8, 5), (brush, box) =>
    {
        brush.Shadow(box, radius, 7);
        brush.Fill(Brush.Grow(box, 4), radius + 4, Color.Parse(outline));
        brush.Fill(box, radius, Color.Parse(top), Color.Parse(bottom));
        brush.Line(Brush.Grow(box, -3), radius - 3, 3, Color.White with { A = inner });
    });

    private static void AddBars()
    {
        Add("chip", 999, default, (brush, box) => brush.Fill(box, box.Height / 2, Color.Parse("#140f28cc")));
        Add("bar", 999, new Vector4(4), (brush, box) =>
        {
            brush.Fill(Brush.Grow(box, 4), box.Height / 2 + 4, Palette.Colors["halo"]);
            brush.Fill(box, box.Height / 2, Color.Parse("#564a7d"));
        });
        foreach (var (name, tone) in Palette.Tones)
            Add($"bar.{name}", 999, default, (brush, box) => brush.Fill(box, box.Height / 2, tone.Top, tone.Bottom));
    }

    private static void Add(string name, float radius, Vector4 overhang, Action<Brush, Box> paint) =>
        Sprites[name] = new PaintedSprite(name, new Vector2(96), (canvas, size) => paint(new Brush(canvas), new Box(Vector2.Zero, size)))
        {
            Radius = radius,
            Overhang = overhang,
        };
}
