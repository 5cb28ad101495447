using System.Numerics;

namespace Zanpari.Engine;

/// <summary>How one kind of particles is born, flies and fades. Lengths are in canvas units, angles in degrees from the right.</summary>
public sealed record Spray(string Name)
{
    /// <summary>A drawing or a piece of the theme.</summary>
    public string Picture { get; init; } = "light";

    public float Size { get; init; } = 24;

    /// <summary>What becomes of the size in the course of a life.</summary>
    public Curve Growth { get; init; } = new((0, 1), (1, 0.2f));

    public ColorRamp Colors { get; init; } = new((0, Color.White), (0.6f, Color.White), (1, Color.White.WithAlpha(0)));

    /// <summary>Lights up what lies below instead of covering it.</summary>
    public bool Glows { get; init; }

    public int Count { get; init; } = 12;

    /// <summary>Seconds that each lives.</summary>
    public float Life { get; init; } = 0.6f;

    /// <summary>Seconds until the last one is born.</summary>
    public float Births { get; init; }

    /// <summary>New ones come for as long as it is seen.</summary>
    public bool Loops { get; init; }

    /// <summary>They are born within this distance from the middle, to both sides.</summary>
    public Vector2 Area { get; init; }

    /// <summary>Units a second, at first.</summary>
    public float Speed { get; init; } = 200;

    public float Direction { get; init; } = 90;

    /// <summary>The angle over which they spread.</summary>
    public float Fan { get; init; } = 360;

    /// <summary>Units a second that are added every second: weight, or wind.</summary>
    public Vector2 Pull { get; init; }

    /// <summary>Degrees a second.</summary>
    public float Spin { get; init; }

    /// <summary>From the first birth to the last end.</summary>
    public float Seconds => Births + Life;
}

/// <summary>The sprays that UI files and effects name.</summary>
public static class Sprays
{
    private static readonly Dictionary<string, Spray> All = new Spray[]
    {
        // Once.
        new("sparks")
        {
            Picture = "glint", Size = 34, Count = 12, Life = 0.4f, Speed = 440, Pull = new Vector2(0, -500), Spin = 200,
            Colors = Fade("#fff3b0", "#ffb13d"),
        },
        new("stars") { Picture = "star", Size = 34, Count = 9, Life = 0.7f, Speed = 320, Pull = new Vector2(0, -420), Spin = 300 },
        new("dust")
        {
            Size = 64, Count = 9, Life = 0.5f, Speed = 170, Fan = 200,
            Growth = new Curve((0, 0.5f), (1, 1.3f)), Colors = Fade("#fff2dcc0", "#e8d2ae60"),
        },
        new("flames")
        {
            Size = 70, Count = 18, Life = 0.55f, Births = 0.15f, Area = new Vector2(16, 8), Speed = 180, Fan = 120,
            Pull = new Vector2(0, 260), Colors = Fade("#ff9a2ac0", "#ff6a1ac0", "#c0281a"), Glows = true,
        },
        new("frost")
        {
            Picture = "glint", Size = 40, Count = 14, Life = 1, Births = 0.1f, Area = new Vector2(34, 30), Speed = 30, Spin = 40,
            Growth = new Curve((0, 0.2f), (0.15f, 1), (1, 0.6f)), Colors = Fade("#ffffff", "#9fe0ff"),
        },
        new("bolts")
        {
            Picture = "high-voltage", Size = 48, Count = 6, Life = 0.3f, Births = 0.15f, Area = new Vector2(34, 30), Speed = 20,
            Growth = new Curve((0, 0.6f), (0.3f, 1.2f), (1, 0.9f)),
        },
        new("heal")
        {
            Picture = "glint", Size = 40, Count = 10, Life = 0.9f, Births = 0.3f, Area = new Vector2(36, 12), Speed = 120, Fan = 10,
            Colors = Fade("#e6ffd8", "#6fe08a"),
        },
        new("coins")
        {
            Picture = "coin", Size = 44, Count = 12, Life = 0.9f, Births = 0.15f, Speed = 330,
            Growth = new Curve((0, 0.6f), (0.2f, 1), (1, 0.8f)), Colors = new ColorRamp((0, Color.White)),
        },

        // For as long as they are seen.
        new("embers")
        {
            Size = 26, Count = 18, Life = 2.4f, Loops = true, Area = new Vector2(90, 20), Speed = 60, Fan = 40, Pull = new Vector2(0, 20),
            Colors = Fade("#ff9a20", "#ff5a10"), Glows = true,
        },
        new("twinkle")
        {
            Picture = "glint", Size = 36, Count = 9, Life = 1.4f, Loops = true, Area = new Vector2(84), Speed = 6,
            Growth = new Curve((0, 0), (0.5f, 1), (1, 0)), Colors = Fade("#fffbe6", "#ffe9a8"),
        },
        new("smoke")
        {
            Size = 70, Count = 10, Life = 1.8f, Loops = true, Area = new Vector2(10, 4), Speed = 70, Fan = 30,
            Growth = new Curve((0, 0.5f), (1, 1.6f)), Colors = Fade("#ffffff60", "#c8c0e040"),
        },
    }.ToDictionary(static spray => spray.Name);

    public static IEnumerable<string> Names => ThemeExtensions.Complete(All).Keys;

    public static Spray Get(string name) => ThemeExtensions.Find(All, name)
        ?? throw new KeyNotFoundException($"there is no spray '{name}', but {string.Join(", ", Names)}");

    /// <summary>For an <see cref="IThemeExtension"/>.</summary>
    public static void Add(Spray spray) => All.Add(spray.Name, spray);

    /// <summary>Through these colours, and away at the end.</summary>
    public static ColorRamp Fade(params ReadOnlySpan<string> colors)
    {
        var stops = new (float, Color)[colors.Length + 1];
        for (var i = 0; i < colors.Length; i++) stops[i] = (0.8f * i / Math.Max(1, colors.Length - 1), Color.Parse(colors[i]));
        stops[^1] = (1, stops[^2].Item2.WithAlpha(0));
        return new ColorRamp(stops);
    }
}
