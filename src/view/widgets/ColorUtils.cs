/*
 * Picks fixed colours for rarity, quality and duty, and wraps text in rich text colour tags. The
 * GetColor overloads are chosen by the enum's type. GetColorName passes a rarity's colour on to
 * GetColorContent, which has ToHex write it into the tag.
 */
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The colours of names and numbers, by rarity, quality and element.</summary>
public static class ColorUtils
{
    public static readonly Color white = Color.Parse("#FFFCF1");
    public static readonly Color blue = Color.Parse("#1B6CC6");
    public static readonly Color purple = Color.Parse("#7424FF");
    public static readonly Color yellow = Color.Parse("#F4AF2F");
    public static readonly Color orange = Color.Parse("#F87B38");

    public static readonly Color quality1 = Color.Parse("#FFFCF1");
    public static readonly Color quality2 = Color.Parse("#83D2FF");
    public static readonly Color quality3 = Color.Parse("#C383FF");
    public static readonly Color quality4 = Color.Parse("#FF8883");
    public static readonly Color quality5 = Color.Parse("#FFA265");

    public static Color GetColor(UnitRare rare) => rare switch
    {
        UnitRare.Uncommon => blue,
        UnitRare.Rare => purple,
        UnitRare.Legend => yellow,
        UnitRare.Mythic => orange,
        _ => white,
    };

    /// <summary>
    /// The fields follow rank, not the colour in the enum's name: Green is second and gets
    /// quality2, #83D2FF. Unlisted values get white, which equals quality1.
    /// </summary>
    public static Color GetColor(QualityType quality) => quality switch
    {
        QualityType.Gray => quality1,
        QualityType.Green => quality2,
        QualityType.Blue => quality3,
        QualityType.Purple => quality4,
        QualityType.Orange => quality5,
        _ => white,
    };

    /// <summary>
    /// An unlisted duty gives black, unlike the white of the other overloads.
    /// </summary>
    public static Color GetColor(BattleUnitDuty duty) => duty switch
    {
        BattleUnitDuty.Normal => Color.Parse("#F5F5F5"),
        BattleUnitDuty.Grass => Color.Parse("#35BD4B"),
        BattleUnitDuty.Fire => Color.Parse("#F54A45"),
        BattleUnitDuty.Water => Color.Parse("#47A7ED"),
        BattleUnitDuty.Electricity => Color.Parse("#FCDF7E"),
        BattleUnitDuty.SuperPower => Color.Parse("#B08CEF"),
        _ => Color.Black,
    };

    /// <summary>
    /// Writes red, green, blue, then alpha, two digits each, so an opaque colour ends in FF.
    /// </summary>
    public static string ToHex(Color color)
    {
        return $"#{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{Byte(color.A):X2}";

        // Clamping keeps each channel to two digits: a share of 1.2 gives 306, which would print
        // as 132, but becomes 255 and prints as FF.
        static int Byte(float share) => Math.Clamp((int)MathF.Round(share * 255), 0, 255);
    }

    public static string GetColorName(UnitRare rare, string name) => GetColorContent(name, GetColor(rare));

    /// <summary>
    /// The content goes in as it is, so tags inside it stay active.
    /// </summary>
    public static string GetColorContent(string content, Color color) => $"<color={ToHex(color)}>{content}</color>";
}
