/*
 * Builds the game's look once, as tables that lead from names to text styles and to sprites, and
 * hands these out by name. The static constructor fills the tables with colours from Palette. A
 * sprite is given as a delegate that paints on a Brush, wrapped in a PaintedSprite that knows how
 * it grows with its size. Screens ask through Text and Sprite, which throw for an unknown name,
 * and InkOn tells which text colours go with a background. Extensions add to the same tables.
 * Controls put names together themselves, as ButtonElement does with "button.gold", so renaming a
 * piece here breaks them.
 */
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>The game's look: every panel and every kind of text by name. All screens are made of these.</summary>
public static class Theme
{
    /// <summary>So far the face of a pressed button goes down.</summary>
    public const float ButtonTravel = 6;

    private static readonly Dictionary<string, TextStyle> Texts = [];
    private static readonly Dictionary<string, Sprite> Sprites = [];
    /// <summary>
    /// Holds inks only for panels that came through AddPanel. InkOn looks here last, after its own
    /// list and the "card." rule, and takes Ink.OnNight for a name that is missing.
    /// </summary>
    private static readonly Dictionary<string, Ink> AddedInks = [];

    /// <summary>
    /// Runs before the first call from outside, so an extension that adds a name from below gets an
    /// ArgumentException from Add. Field initialisers run before this body, which is why Outlined
    /// and Shadowed are set although they are declared near the end. The seven steps don't read
    /// each other's entries; a name added twice among the sprites would make the whole type fail to
    /// load.
    /// </summary>
    static Theme()
    {
        AddTexts();
        AddButtons();
        AddPanels();
        AddCards();
        AddBars();
        AddMarks();
        AddGround();
    }

    public static IReadOnlyCollection<string> SpriteNames => ThemeExtensions.Complete(Sprites).Keys;
    public static IReadOnlyCollection<string> TextNames => ThemeExtensions.Complete(Texts).Keys;

    public static TextStyle Text(string name) => Find(Texts, name);
    public static Sprite Sprite(string name) => Find(Sprites, name);

    /// <summary>What is read on a piece of the theme is written with this.</summary>
    public static Ink InkOn(string background) => background switch
    {
        "panel.cream" or "button.gold" or "button.tab" or "button.grey" => Ink.OnCream,
        "panel.white" or "panel.lilac" or "panel.gold" or "bubble" or "bubble.own" => Ink.OnWhite,
        _ => background.StartsWith("card.") ? Ink.OnWhite : AddedInks.GetValueOrDefault(background, Ink.OnNight)
    };

    /// <summary>A plain light panel, on which letters need no edge.</summary>
    internal static bool IsPaper(string background) => background is "panel.cream" or "panel.white" or "panel.lilac" or "bubble" or "bubble.own";

    /// <summary>For an <see cref="IThemeExtension"/>: a text style.</summary>
    public static void AddText(string name, TextStyle style) => Texts.Add(name, style);

    /// <summary>For an <see cref="IThemeExtension"/>: a background that stretches, with room for an outline and a shadow.</summary>
    public static void AddPanel(string name, float radius, Ink ink, Action<Brush> paint)
    {
        // The sprite goes first: if its name is taken, this throws before an ink is stored for it.
        Panel(name, radius, Shadowed, paint);
        // A name that starts with "card." gets Ink.OnWhite from InkOn, whatever ink is stored
        // here.
        AddedInks.Add(name, ink);
    }

    /// <summary>For an <see cref="IThemeExtension"/>: a picture that is scaled as a whole.</summary>
    public static void AddPicture(string name, float width, float height, Action<Brush> paint) => Picture(name, width, height, paint);

    /// <summary>
    /// A null from ThemeExtensions.Find counts as missing, hence the limit to classes. The
    /// exception names the wanted piece and what Names.Like makes of the known keys, so a misspelt
    /// name in a UI file can be tracked down.
    /// </summary>
    private static T Find<T>(Dictionary<string, T> all, string name) where T : class =>
        ThemeExtensions.Find(all, name) ?? throw new KeyNotFoundException($"the theme has no '{name}', but {Names.Like(name, all.Keys)}");

    private static void AddTexts()
    {
        var light = Color.White;
        var halo = Palette.Colors["halo"];

        // Words that call out.
        Texts["great"] = new TextStyle(Font.Display, 64, Color.Parse("#ffd94a")) { Halo = Color.Parse("#5a1f00") };
        Texts["headline"] = new TextStyle(Font.Display, 38, light) { Halo = halo };
        // Its halo is the outline of the purple tone, in which the ribbon under a title is
        // painted.
        Texts["title"] = new TextStyle(Font.Display, 36, light) { Halo = Palette.Tones["purple"].Outline };
        Texts["label"] = new TextStyle(Font.Display, 22, light) { Halo = halo };
        // Must be set before "button.clear" below, which shares this very style object; reading it
        // earlier would throw.
        Texts["tab"] = new TextStyle(Font.Display, 26, Color.Parse("#cfc4f2"));
        // A ButtonElement uses one name for both its ground and its words, so a button sprite
        // needs a text style of the same name. "button.tab" and "button.clear" have no tone and
        // borrow theirs after this loop.
        foreach (var (tone, colors) in Palette.Tones)
            Texts[$"button.{tone}"] = new TextStyle(Font.Display, 28, light) { Halo = colors.Outline };
        (Texts["button.tab"], Texts["button.clear"]) = (Texts["button.gold"], Texts["tab"]);

        // What is read.
        Texts["name"] = new TextStyle(Font.Display, 26, light) { Inked = static ink => ink.Plain };
        // Inked picks a colour out of an Ink: with Ink.OnCream, Plain gives #5a3a1a instead of
        // white. Containers with a ground use this style for their texts, except on cards, where
        // it is "name".
        Texts["body"] = new TextStyle(Font.Plain, 26, light) { Inked = static ink => ink.Plain, LineHeight = 1.4f };
        Texts["small"] = new TextStyle(Font.Plain, 20, light) { Inked = static ink => ink.Plain, LineHeight = 1.4f };
        Texts["accent"] = new TextStyle(Font.Plain, 24, light) { Inked = static ink => ink.Accent };
        Texts["good"] = new TextStyle(Font.Plain, 22, light) { Inked = static ink => ink.Good };
        Texts["warning"] = new TextStyle(Font.Plain, 22, light) { Inked = static ink => ink.Warning };
        // Has no Inked, so the colour is the same on any ground. InputElement writes its
        // placeholder in it.
        Texts["hint"] = new TextStyle(Font.Plain, 26, Color.Parse("#7f72ad"));

        // Figures.
        Texts["count"] = new TextStyle(Font.Heavy, 24, light) { Halo = halo };
        Texts["bar"] = new TextStyle(Font.Heavy, 20, light) { Halo = halo };
        Texts["badge"] = new TextStyle(Font.Heavy, 20, light);

        // Floating numbers.
        Texts["number.damage"] = Number(30, "#ffd94a", "#5a1f00");
        Texts["number.crit"] = Number(34, "#ff8a4a", "#4a0616");
        Texts["number.spelldamage"] = Number(30, "#b9a2ff", "#2a1266");
        Texts["number.spellcrit"] = Number(34, "#ff8af0", "#4d0a5c");
        Texts["number.ingamecoin"] = Number(30, "#ffe98a", "#6b3a00");
        Texts["number.ingamechip"] = Number(30, "#8ae9ff", "#0c3a6b");

        static TextStyle Number(float size, string face, string edge) =>
            new(Font.Heavy, size, Color.Parse(face)) { Halo = Color.Parse(edge) };
    }

    /// <summary>"button.gold" and "button.gold.pressed", and so for every tone.</summary>
    private static void AddButtons()
    {
        foreach (var (tone, colors) in Palette.Tones)
        {
            // The loop variables are new in each round, so a paint delegate keeps the colours of
            // its own tone even if it runs much later.
            Panel($"button.{tone}", 28, Shadowed, brush => Button(brush, colors, 0));
            Panel($"button.{tone}.pressed", 28, Shadowed, brush => Button(brush, colors, ButtonTravel));
            // Both sprites must be in the table by now. Only the buttons made from tones get a
            // pressed look here; "button.tab" and "button.clear" get none.
            Sprites[$"button.{tone}"].Pressed = Sprites[$"button.{tone}.pressed"];
        }
        Panel("ribbon", 30, Shadowed, brush => Button(brush, Palette.Tones["purple"], 0));
        Panel("tab", 20, Outlined, Tab);

        // For buttons that serve as tabs in a trough: the chosen one, and the others, which are words on a faint sheen.
        Panel("button.tab", 20, Outlined, Tab);
        // Paints nothing beyond its box, so it needs no overhang.
        Panel("button.clear", 20, default, brush => brush.Fill(Color.White.WithAlpha(0.04f)));

        static void Tab(Brush brush)
        {
            var gold = Palette.Tones["gold"];
            brush.Fill(gold.Outline, grow: 4);
            brush.Fill(gold.Edge);
            brush.Inside(bottom: 6).Fill(gold.Top, gold.Bottom).Gloss();
        }
    }

    /// <summary>
    /// Paints from back to front: shadow, outline, edge, face. The face keeps its height while it
    /// moves, since the two insets add up to 8. At rest they are 0 and 8; pressed, with a travel of
    /// 6, they are 6 and 2, so 2 of the edge still show. In a box 76 high the face is 68 high both
    /// times. A travel above 8 would push it out of the box.
    /// </summary>
    private static void Button(Brush brush, Tone tone, float down)
    {
        brush.Shadow(drop: 8);
        brush.Fill(tone.Outline, grow: 4);
        brush.Fill(tone.Edge);
        brush.Inside(top: down, bottom: 8 - down).Fill(tone.Top, tone.Bottom).Gloss();
    }

    private static void AddPanels()
    {
        // PanelElement puts "panel." before its style, so "cream" leads here. A new light frame
        // also needs its name in InkOn, or its texts get the light colours of Ink.OnNight, as on
        // "panel.night".
        Frame("panel.cream", 30, "#8a5a2b", "#fffaf0", "#ffe9c7", light: 0.5f);
        Frame("panel.white", 24, "#4b3a86", "#ffffff", "#f1edff", light: 0.5f);
        Frame("panel.lilac", 24, "#4b3a86", "#f1ecff", "#d5c7ff", light: 0.4f);
        Frame("panel.gold", 26, "#8a4b00", "#ffe266", "#ffb000", light: 0.4f);
        Frame("panel.night", 26, "#7c6cc9", "#2e2750", "#1f1a3a", light: 0.22f);
        Frame("bubble", 22, "#4b3a86", "#ffffff", "#f1edff", light: 0.5f);
        Frame("bubble.own", 22, "#17602a", "#def8d0", "#abe98e", light: 0.35f);
        Frame("avatar", 20, "#5a3a1a", "#ffe9a8", "#ffbf4c", light: 0.4f);
        Frame("avatar.own", 20, "#173e8a", "#c8e8ff", "#7cc4ff", light: 0.4f);
        Panel("input", 22, default, brush =>
        {
            brush.Fill(Color.Parse("#1b1530"));
            brush.Line(Color.Parse("#7c6cc9"), 3);
        });
        Panel("alert", 999, default, brush =>
        {
            // Opaque: it may come over words.
            brush.Fill(Color.Parse("#1b1530"));
            brush.Line(Color.Parse("#7c6cc9"), 3);
        });
        // The colour of "alert" with an alpha at its end: b0 is 176 of 255, about 69 percent.
        Panel("veil", 24, default, brush => brush.Fill(Color.Parse("#1b1530b0")));
        Panel("dock", 0, default, brush =>
        {
            brush.Fill(Color.Parse("#3d3170"), Color.Parse("#1f1a3a"));
            // Leaves a strip 4 high along the upper edge: in a box 96 high the inset from below is
            // 92.
            brush.Inside(bottom: brush.Box.Height - 4).Fill(Color.Parse("#9a86ee"));
        });

        // Whole pages, from the sky down.
        Page("page.day", "#2b3a67", "#4a6fa5", "#86c5c4");
        Page("page.morning", "#3f7fe0", "#7cc0f5", "#cdeefa");
        Page("page.dusk", "#3a2f5f", "#57447f", "#7a5fa0");
        Page("page.battle", "#24304f", "#35507a", "#3c6e71");
        Page("page.great", "#1c1338", "#3f2478", "#8a55f0");
        Picture("hills", 720, 400, brush =>
        {
            // Later hills cover earlier ones where they meet, and they get darker from one to the
            // next.
            brush.Hill(370, 0, 420, Color.Parse("#3f8f6a"));
            brush.Hill(80, 90, 330, Color.Parse("#357a5c"));
            brush.Hill(640, 120, 380, Color.Parse("#2d6a50"));
        });

        // The colours are parsed inside the delegate, so a malformed one fails only when the frame
        // is painted, not when it is added.
        static void Frame(string name, float radius, string outline, string top, string bottom, float light) =>
            Panel(name, radius, Shadowed, brush =>
            {
                brush.Shadow(drop: 7);
                brush.Fill(Color.Parse(outline), grow: 4);
                brush.Fill(Color.Parse(top), Color.Parse(bottom));
                // The light line lies 3 inside the face, and its alpha is what the frames set
                // apart by "light".
                brush.Inside(3, 3, 3, 3).Line(Color.White.WithAlpha(light), 3);
            });

        static void Page(string name, string top, string middle, string bottom) =>
            Panel(name, 0, default, brush => brush.Fill(Color.Parse(top), Color.Parse(middle), Color.Parse(bottom)));
    }

    /// <summary>"card.blue" with a light behind its picture, and the parts of it alone, for every quality.</summary>
    private static void AddCards()
    {
        // Qualities holds names and rarities alike, so a purple card is found as "card.purple" and
        // as "card.3". Rarities 0 and 1 are both grey, and green has no number.
        foreach (var (quality, color) in Palette.Qualities)
        {
            // Radius and glow are worked out from the box, so a card can't be stretched from one
            // painting as a panel can.
            Whole($"card.{quality}", Shadowed, brush =>
            {
                // Narrow cards get smaller corners: 100 wide gives 20, while from 120 on it stays
                // at 24.
                var radius = Math.Min(24, brush.Box.Width * 0.2f);
                brush.Radius = radius;
                brush.Shadow(drop: 7);
                brush.Fill(color, grow: 4);
                brush.Fill(Color.White, Color.Parse("#eee7ff"));
                // Behind a picture in the upper part; names and buttons are below.
                brush.Inside(6, Math.Max(6, brush.Box.Height - brush.Box.Width), 6, 6).Glow(color.WithAlpha(0.75f));
                brush.Inside(3, 3, 3, 3).Line(Color.White.WithAlpha(0.6f), 3);
            });
            Light($"glow.{quality}", 256, brush => brush.Glow(color));
            Picture($"ring.{quality}", 64, 26, brush => brush.Ring(color, 5));
        }
        // Only lines are painted, so what is selected shows through the middle. The gold line lies
        // within the dark one and leaves 1.5 of it on both sides: 8 − 6.5 outside and 6.5 − 5
        // inside. The overhang of 8 matches the widest growth.
        Panel("selected", 26, new Vector4(8), brush =>
        {
            brush.Line(Palette.Tones["gold"].Outline, 8, grow: 8);
            brush.Line(Palette.Tones["gold"].Top, 5, grow: 6.5f);
        });
    }

    /// <summary>"bar" is the trough, "bar.green" what fills it; so for sliders and switches.</summary>
    private static void AddBars()
    {
        Panel("chip", 999, default, brush => brush.Fill(Color.Parse("#140f28cc")));
        Panel("bar", 999, Outlined, brush =>
        {
            brush.Fill(Palette.Colors["halo"], grow: 4);
            brush.Fill(Color.Parse("#53467a"), Color.Parse("#5d4e86"));
        });
        foreach (var (tone, colors) in Palette.Tones)
            Panel($"bar.{tone}", 999, default, brush =>
            {
                brush.Fill(colors.Top, Color.Mix(colors.Bottom, colors.Edge, 0.3f));
                // A sheen on the upper part. In a bar 24 high it starts 14.4 above the bottom and
                // ends 3 below the top, so it is 6.6 high.
                brush.Inside(4, brush.Box.Height * 0.6f, 4, 3).Fill(Color.White.WithAlpha(0.3f));
            });
        // ToggleElement asks for these two names when it holds nothing of its own.
        Switch("switch.on", "green");
        Switch("switch.off", "grey");
        Panel("health", 999, new Vector4(1), brush => brush.Fill(Color.Parse("#1a1230"), grow: 1));
        Panel("scroll", 999, default, brush => brush.Fill(Color.Parse("#ffffff80")));

        static void Switch(string name, string tone) => Panel(name, 999, Outlined, brush =>
        {
            var colors = Palette.Tones[tone];
            brush.Fill(Palette.Colors["halo"], grow: 4);
            // The grey tone itself is much lighter; these darker greys set the white knob off from
            // the trough.
            if (tone == "grey") brush.Fill(Color.Parse("#8a81a6"), Color.Parse("#6b6288"));
            else brush.Fill(colors.Top, colors.Bottom);
        });
    }

    private static void AddMarks()
    {
        // There is more room below than elsewhere, 8 against 5, because the shadow drops by 3.
        Panel("badge", 999, new Vector4(5, 8, 5, 5), brush =>
        {
            brush.Shadow(drop: 3, blur: 4);
            brush.Fill(Color.White, grow: 3);
            brush.Fill(Color.Parse("#ff5a6a"), Color.Parse("#f5283f"));
        });
        Picture("knob", 44, 44, brush => Knob(brush, Color.White, Color.White, Color.Parse("#e6e0f5")));
        Picture("knob.gold", 48, 48, brush => Knob(brush, Palette.Tones["gold"].Outline, Color.Parse("#fffaf0"), Color.Parse("#ffe2b0")));
        Picture("disc", 96, 96, brush => brush.Ellipse(Color.Parse("#fff6e0")));
        Light("light", 256, brush => brush.Glow(Color.White));
        Picture("shadow", 64, 26, brush => brush.Ellipse(Color.Parse("#140f2859")));
        Picture("glint", 64, 64, static brush => brush.Glint(Color.White));
        Light("rays", 512, brush => brush.Rays(14, Color.White));

        // A picture has no overhang, so the room for the shadow is taken from inside the box. The
        // insets of 5 below and 1 above add up to the same 6 as the sides, which keeps the disc
        // round: 38 by 38 in a box of 44, with a face of 32 inside its rim.
        static void Knob(Brush brush, Color outline, Color top, Color bottom)
        {
            var disc = brush.Inside(3, 5, 3, 1);
            disc.Radius = 999;
            disc.Shadow(drop: 2, blur: 4);
            disc.Fill(outline);
            disc.Inside(3, 3, 3, 3).Fill(top, bottom);
        }
    }

    /// <summary>The field of a battle.</summary>
    private static void AddGround()
    {
        Panel("board", 34, default, brush => brush.Fill(Color.Parse("#16203a")));
        Tile("tile.path", "#c9a46c", "#b58d55");
        Tile("tile.path.dark", "#c09858", "#ab8347");
        Tile("tile.own", "#74c47c", "#549f5e");
        Tile("tile.own.dark", "#67b870", "#4a9355");
        Tile("tile.other", "#5a6694", "#465180");

        // The lower 4 of the edge colour stay uncovered and give the tile its thickness. The face
        // starts slightly lighter than its colour at the top.
        static void Tile(string name, string face, string edge) => Panel(name, 14, default, brush =>
        {
            brush.Fill(Color.Parse(edge));
            brush.Inside(bottom: 4).Fill(Color.Mix(Color.Parse(face), Color.White, 0.08f), Color.Parse(face));
        });
    }

    // How far outline and shadow reach: left, bottom, right, top.
    private static readonly Vector4 Outlined = new(4), Shadowed = new(8, 16, 8, 5);

    /// <summary>Corners keep their shape, the middle stretches.</summary>
    private static void Panel(string name, float radius, Vector4 overhang, Action<Brush> paint) =>
        Sprites.Add(name, new PaintedSprite(name, Growth.Sliced, new Vector2(96), paint) { Radius = radius, Overhang = overhang });

    /// <summary>Painted anew for each size.</summary>
    private static void Whole(string name, Vector4 overhang, Action<Brush> paint) =>
        Sprites.Add(name, new PaintedSprite(name, Growth.Whole, new Vector2(160), paint) { Overhang = overhang });

    /// <summary>Scaled as a whole.</summary>
    private static void Picture(string name, float width, float height, Action<Brush> paint) =>
        Sprites.Add(name, new PaintedSprite(name, Growth.Scaled, new Vector2(width, height), paint));

    /// <summary>
    /// Like Picture, but square and marked as soft; used for glows, the light and the rays.
    /// </summary>
    private static void Light(string name, float size, Action<Brush> paint) =>
        Sprites.Add(name, new PaintedSprite(name, Growth.Scaled, new Vector2(size), paint) { IsSoft = true });
}
