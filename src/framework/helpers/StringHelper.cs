using System.Globalization;
using System.Text;

namespace Zanpari.Framework;

public static class StringHelper
{
    /// <summary>Fills the placeholders of a text that must not be empty.</summary>
    public static string Format(string format, params ReadOnlySpan<object?> args)
    {
        if (string.IsNullOrEmpty(format)) throw new ArgumentNullException(nameof(format));
        return string.Format(format, args);
    }

    /// <summary>The elements with <paramref name="split"/> between them and none at the end, even where the last ones are empty.</summary>
    public static string Join<T>(IEnumerable<T> list, char split = ',') => string.Join(split, list).TrimEnd(split);

    public static IEnumerable<byte> ToBytes(this string str) => ToUtf8(str);
    public static byte[] ToByteArray(this string str) => ToUtf8(str);
    public static byte[] ToUtf8(this string str) => Encoding.UTF8.GetBytes(str);

    public static byte[] HexToBytes(this string hex_string)
    {
        if (hex_string.Length % 2 != 0)
            throw new ArgumentException($"The binary key cannot have an odd number of digits: {hex_string}");

        var bytes = new byte[hex_string.Length / 2];
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] = byte.Parse(hex_string.AsSpan(2 * i, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return bytes;
    }
}
