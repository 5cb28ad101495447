/*
 * Keeps colours as floats and converts them at both ends: from hex text on the way in, to packed
 * vertex bytes on the way out. Multiplying and mixing work on straight alpha and may leave the
 * range from 0 to 1; only packing clamps. Parse relies on TryParse and throws where that returns
 * false.
 */
using System.Globalization;
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A colour with straight alpha; four shares from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>How light it looks, from 0 to 1.</summary>
    public float Luma => 0.299f * R + 0.587f * G + 0.114f * B;

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>
    /// A share of 1.5 goes past the second colour by half the distance.
    /// </summary>
    public static Color Mix(Color from, Color to, float share) => new(
        float.Lerp(from.R, to.R, share), float.Lerp(from.G, to.G, share),
        float.Lerp(from.B, to.B, share), float.Lerp(from.A, to.A, share));

    /// <summary>RGBA bytes with premultiplied alpha, red lowest, as the vertices hold them.</summary>
    public uint Premultiplied
    {
        get
        {
            var a = Math.Clamp(A, 0, 1);
            // Clamping keeps a share above 1 from spilling into the next byte. The added half
            // makes the cast round: red 1 at alpha 0.5 gives 127.5, stored as 128.
            var scaled = Vector4.Clamp(new Vector4(R * a, G * a, B * a, a), Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
            return (uint)scaled.X | (uint)scaled.Y << 8 | (uint)scaled.Z << 16 | (uint)scaled.W << 24;
        }
    }

    /// <summary>Reads #RGB, #RRGGBB and #RRGGBBAA.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        // Whoever ignores a failure gets white.
        color = White;
        if (text.Length == 0 || text[0] != '#') return false;
        text = text[1..];
        if (text.Length is not (3 or 6 or 8)) return false;
        if (!uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        // Doubles each digit: #F80 becomes FF8800.
        if (text.Length == 3) value = (value >> 8 & 15) * 0x110000 | (value >> 4 & 15) * 0x1100 | (value & 15) * 0x11;
        // Without alpha digits the colour is opaque. Red now lies in the highest byte, the reverse
        // of Premultiplied.
        if (text.Length != 8) value = value << 8 | 0xff;
        color = new Color((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    public static Color Parse(string text) => TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour");
}
