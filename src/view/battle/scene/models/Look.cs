using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What goes with a drawing when it is an effect.</summary>
/// <param name="Burst">The spray of a hit.</param>
/// <param name="Stream">The spray of what lasts.</param>
public sealed record Look(Color Color, string Burst = "fx.sparks", string Stream = "fx.glitter")
{
    private static readonly Look
        Plain = new(Color.Parse("#ffe9a8")),
        Fire = new(Color.Parse("#ff7a2a"), "fx.embers", "fx.blaze"),
        Water = new(Color.Parse("#4db8ff"), "fx.splash", "fx.rain"),
        Frost = new(Color.Parse("#a8e8ff"), "fx.flakes", "fx.snow"),
        Plant = new(Color.Parse("#9cf05a"), "fx.leaves", "fx.fall"),
        Thunder = new(Color.Parse("#ffe23d"), "fx.zaps", "fx.storm"),
        Magic = new(Color.Parse("#d08bff")),
        Love = new(Color.Parse("#ff8ac2")),
        Earth = new(Color.Parse("#d9b083"), "fx.puff");

    /// <summary>A drawing takes the first look that has one of the words of its name, so most new drawings need no entry.</summary>
    private static readonly (string Words, Look Look)[] Families =
    [
        ("fire pepper volcano comet firecracker bomb candle sun dragon", Fire),
        ("snow snowflake snowman ice cold shaved gem", Frost),
        ("voltage lightning electric battery bulb magnet", Thunder),
        ("bubbles bubble soap", Water with { Stream = "fx.foam" }),
        ("droplet droplets water wave rain fish shell umbrella anchor", Water),
        ("leaf herb seedling clover cactus tree mushroom chestnut melon broccoli tube", Plant),
        ("musical music microphone drum guitar bell trumpet", Magic with { Burst = "fx.notes", Stream = "fx.song" }),
        ("moon crystal magic sparkles dizzy ghost cyclone zzz eye hole skull web milky", Magic),
        ("heart hearts blossom rose tulip candy lollipop kiss ribbon", Love),
        ("rock wood foot bone brick dashing tornado wind fog", Earth),
    ];

    /// <summary>Degrees by which a drawing is turned to point to the left. All others spin as they fly.</summary>
    private static readonly Dictionary<string, float> Turns = new()
    {
        ["fire"] = -90, ["droplet"] = -90, ["heart-on-fire"] = -90, ["comet"] = -45, ["pushpin"] = -45, ["round-pushpin"] = -90,
        ["high-voltage"] = -60, ["dashing-away"] = 180, ["rocket"] = 135, ["carrot"] = -45, ["dagger"] = -45, ["feather"] = -45,
        ["syringe"] = -45, ["bubbles"] = 0,
    };

    private static readonly Dictionary<string, Look> Known = [];

    private static readonly Look[] Rarities = [.. Enum.GetValues<UnitRare>().Select(rare => new Look(Palette.Qualities[$"{(int)rare}"]))];

    public float? Turn { get; private init; }

    /// <summary>While it lasts it encloses the unit, instead of standing beside it.</summary>
    public bool Encloses { get; private init; }

    public static Look Of(string drawing)
    {
        if (Known.TryGetValue(drawing, out var look)) return look;
        return Known[drawing] = FamilyOf(drawing.Split('-')) with
        {
            Turn = Turns.TryGetValue(drawing, out var turn) ? turn : null,
            Encloses = drawing is "ice" or "spider-web" or "bubbles",
        };
    }

    public static Look Of(BattleUnitDuty element) => element switch
    {
        BattleUnitDuty.Fire => Fire,
        BattleUnitDuty.Water => Water,
        BattleUnitDuty.Grass => Plant,
        BattleUnitDuty.Electricity => Thunder,
        BattleUnitDuty.SuperPower => Magic,
        _ => Plain,
    };

    public static Look Of(UnitRare rare) => Rarities[(int)rare];

    private static Look FamilyOf(string[] words) =>
        Array.Find(Families, family => family.Words.Split(' ').Intersect(words).Any()).Look ?? Plain;
}
