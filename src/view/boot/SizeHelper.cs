/*
 * Turns a byte count into text with two decimals, in steps of 1024: 1023 gives "1023.00 B", 1024
 * gives "1.00 KB", and a negative count stays in B.
 */
using Zanpari.Framework;

namespace Zanpari.View;

public static class SizeHelper
{
    /// <summary>How large a download is: "1.50 KB".</summary>
    public static string GetSize(long size) => size switch
    {
        < 1L << 10 => StringHelper.Format("{0:0.00} {1}", (float)size, "B"),
        < 1L << 20 => StringHelper.Format("{0:0.00} {1}", size / 1024f, "KB"),
        < 1L << 30 => StringHelper.Format("{0:0.00} {1}", size / 1024f / 1024f, "MB"),
        _ => StringHelper.Format("{0:0.00} {1}", size / 1024f / 1024f / 1024f, "GB"),
    };
}
