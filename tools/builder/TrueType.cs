/*
 * Redraw takes every glyph's outline from Skia, passes it through the caller's function and
 * encodes the result as a simple TrueType glyph. Contours turns a path into whole-numbered points,
 * and Write(SKPath) packs these into bytes. The tables that describe outlines (glyf, loca, head,
 * maxp and hmtx) are then changed together, as they have to agree, and Write(tables) joins them
 * with the untouched ones into a file with new checksums. Glyphs stay in the order of their index
 * throughout, because the other tables refer to them by it.
 */
using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Zanpari.Builder;

/// <summary>Writes a TrueType file anew with other outlines. Widths, kerning and all else stay as they were.</summary>
public static class TrueType
{
    /// <summary>
    /// Left is the outline's smallest x, meant for hmtx; the counts are for the maxima in maxp. A
    /// blank glyph has no bytes and zeros.
    /// </summary>
    private readonly record struct Glyph(byte[] Outline, short Left, int Points, int Contours);

    private readonly record struct Point(int X, int Y, bool IsOnCurve);

    /// <summary>
    /// The function gets a path and the units per em. It is called from several threads at once and
    /// must return a path of lines and quadratic curves.
    /// </summary>
    public static byte[] Redraw(string file, Func<SKPath, float, SKPath> redraw)
    {
        using var typeface = SKTypeface.FromFile(file);
        // At a size of one em in font units, a path's unit is a font unit. Hinting would shift the
        // points.
        using var font = new SKFont(typeface, typeface.UnitsPerEm) { Hinting = SKFontHinting.None };
        var glyphs = ParallelEnumerable.Range(0, typeface.GlyphCount).AsOrdered().Select(index =>
        {
            using var path = font.GetGlyphPath((ushort)index);
            if (path == null || path.IsEmpty) return new Glyph([], 0, 0, 0);
            using var redrawn = redraw(path, typeface.UnitsPerEm);
            return Write(redrawn);
        }).ToArray();

        var tables = typeface.GetTableTags().Order().ToDictionary(tag => tag, typeface.GetTableData);
        tables[Tag("glyf")] = [.. glyphs.SelectMany(glyph => glyph.Outline)];
        tables[Tag("loca")] = Places(glyphs);
        // Says that loca holds 4-byte offsets, which is how Places writes them.
        BinaryPrimitives.WriteInt16BigEndian(tables[Tag("head")].AsSpan(50), 1);
        var sizes = tables[Tag("maxp")].AsSpan();
        BinaryPrimitives.WriteUInt16BigEndian(sizes[6..], (ushort)glyphs.Max(glyph => glyph.Points));
        BinaryPrimitives.WriteUInt16BigEndian(sizes[8..], (ushort)glyphs.Max(glyph => glyph.Contours));
        // A letter is moved by the difference between this figure and where its outline begins.
        var widths = BinaryPrimitives.ReadUInt16BigEndian(tables[Tag("hhea")].AsSpan(34));
        for (var i = 0; i < glyphs.Length; i++)
        {
            // The first entries are pairs of width and left side, 4 bytes each; glyphs beyond them
            // share the last width and have 2 bytes. With 3 widths, glyph 1 has its figure at byte
            // 6 and glyph 4 at 12 + 2 = 14.
            var place = i < widths ? i * 4 + 2 : widths * 4 + (i - widths) * 2;
            BinaryPrimitives.WriteInt16BigEndian(tables[Tag("hmtx")].AsSpan(place), glyphs[i].Left);
        }
        return Write(tables);
    }

    private static uint Tag(string name) => BinaryPrimitives.ReadUInt32BigEndian(Encoding.ASCII.GetBytes(name));

    /// <summary>Where each outline begins, and where the last one ends.</summary>
    private static byte[] Places(Glyph[] glyphs)
    {
        // Outlines of 20, 0 and 32 bytes give 0, 20, 20, 52. Two equal neighbours mark a blank
        // glyph.
        var places = new byte[(glyphs.Length + 1) * 4];
        var place = 0;
        for (var i = 0; i < glyphs.Length; i++)
        {
            place += glyphs[i].Outline.Length;
            BinaryPrimitives.WriteInt32BigEndian(places.AsSpan((i + 1) * 4), place);
        }
        return places;
    }

    private static Glyph Write(SKPath path)
    {
        var contours = Contours(path);
        var points = contours.SelectMany(contour => contour).ToList();
        if (points.Count == 0) return new Glyph([], 0, 0, 0);
        var (left, right) = (points.Min(point => point.X), points.Max(point => point.X));
        var (bottom, top) = (points.Min(point => point.Y), points.Max(point => point.Y));

        var outline = new MemoryStream();
        foreach (var number in new[] { contours.Count, left, bottom, right, top }) AddShort(number);
        // Contours are told apart by the index of their last point, counted from 0: with 4 and 3
        // points these are 3 and 6.
        var last = -1;
        foreach (var contour in contours) AddShort(last += contour.Count);
        // No hinting instructions: the old ones were made for other points.
        AddShort(0);
        // The format wants all flags first, then all x steps, then all y steps, hence three
        // streams.
        var (flags, across, up) = (new MemoryStream(), new MemoryStream(), new MemoryStream());
        var before = new Point(0, 0, true);
        foreach (var point in points)
        {
            // Step's bits 0 and 3 land on 1 and 4 for x and on 2 and 5 for y. A point on the
            // curve, 10 to the right at the same height, gives 1 + 18 + 32 = 51.
            var flag = (point.IsOnCurve ? 1 : 0) | Step(across, point.X - before.X) << 1 | Step(up, point.Y - before.Y) << 2;
            flags.WriteByte((byte)flag);
            before = point;
        }
        foreach (var part in new[] { flags, across, up }) part.WriteTo(outline);
        if (outline.Length % 2 > 0) outline.WriteByte(0);
        return new Glyph(outline.ToArray(), (short)left, points.Count, contours.Count);

        void AddShort(int number) => Short(outline, number);
    }

    /// <summary>The way to a point along one axis, in as few bytes as it takes. The two bits that say how many are 3 apart.</summary>
    private static int Step(MemoryStream steps, int way)
    {
        // A way of 0 writes nothing and returns 8, 5 writes one byte and returns 9, -5 also writes
        // 5 but returns 1, and -300 writes two signed bytes and returns 0.
        const int isByte = 1, isSameOrForward = 1 << 3;
        if (way == 0) return isSameOrForward;
        if (Math.Abs(way) > byte.MaxValue)
        {
            Short(steps, way);
            return 0;
        }
        steps.WriteByte((byte)Math.Abs(way));
        return way > 0 ? isByte | isSameOrForward : isByte;
    }

    private static void Short(MemoryStream stream, int number)
    {
        stream.WriteByte((byte)(number >> 8));
        stream.WriteByte((byte)number);
    }

    private static List<List<Point>> Contours(SKPath path)
    {
        var contours = new List<List<Point>>();
        using var steps = path.CreateRawIterator();
        var points = new SKPoint[4];
        for (var step = steps.Next(points); step != SKPathVerb.Done; step = steps.Next(points))
            switch (step)
            {
                case SKPathVerb.Move:
                    // The other steps add to the last contour, so a path has to begin with a move.
                    contours.Add([]);
                    Add(points[0], true);
                    break;
                case SKPathVerb.Line:
                    // Skia puts the point where a line or curve starts into points[0], and that
                    // one is in the contour already.
                    Add(points[1], true);
                    break;
                case SKPathVerb.Quad:
                    Add(points[1], false);
                    Add(points[2], true);
                    break;
                case SKPathVerb.Close:
                    // The way back to the start goes without saying.
                    if (contours[^1].Count > 1 && contours[^1][^1] == contours[^1][0]) contours[^1].RemoveAt(contours[^1].Count - 1);
                    break;
                default:
                    throw new BuildError($"a typeface has no curves of the kind {step}");
            }
        // Fewer than three points enclose no area. This waits until the loop is over, as the loop
        // works on the last contour.
        contours.RemoveAll(contour => contour.Count < 3);
        return contours;

        void Add(SKPoint place, bool isOnCurve)
        {
            // Skia's y runs downwards, a font's upwards. Rounding can make neighbours equal, such
            // as 9.8 and 10.4, and the second is then dropped.
            var point = new Point((int)MathF.Round(place.X), (int)MathF.Round(-place.Y), isOnCurve);
            if (contours[^1].Count == 0 || contours[^1][^1] != point) contours[^1].Add(point);
        }
    }

    private static byte[] Write(Dictionary<uint, byte[]> tables)
    {
        const int entry = 16;
        const uint wholeSum = 0xB1B0AFBA;
        // Tables begin after the 12-byte header and the directory, each filled up with zeros to a
        // multiple of 4.
        var begin = 12 + tables.Count * entry;
        var file = new byte[begin + tables.Values.Sum(table => (table.Length + 3) / 4 * 4)];
        var log = (int)Math.Log2(tables.Count);
        BinaryPrimitives.WriteUInt32BigEndian(file, 0x00010000);
        // The count is followed by three figures for a binary search of the directory. For 17
        // tables they are 256, 4 and 16.
        foreach (var (i, number) in new[] { tables.Count, entry << log, log, (tables.Count - (1 << log)) * entry }.Index())
            BinaryPrimitives.WriteUInt16BigEndian(file.AsSpan(4 + i * 2), (ushort)number);

        // This field depends on the sum of the whole file, so it has to be zero while the sums are
        // made. The span clears it in the table itself, before that is copied.
        var sums = tables[Tag("head")].AsSpan(8, 4);
        sums.Clear();
        var head = 0;
        // The directory has to be sorted by tag for that search.
        foreach (var (i, (tag, table)) in tables.OrderBy(table => table.Key).Index())
        {
            if (tag == Tag("head")) head = begin;
            table.CopyTo(file, begin);
            var padded = (table.Length + 3) / 4 * 4;
            // The sum covers the filled-up table, but the length is the real one: a table of 10
            // bytes takes 12 and is listed with 10.
            uint[] line = [tag, Sum(file.AsSpan(begin, padded)), (uint)begin, (uint)table.Length];
            for (var j = 0; j < line.Length; j++) BinaryPrimitives.WriteUInt32BigEndian(file.AsSpan(12 + i * entry + j * 4), line[j]);
            begin += padded;
        }
        // Comes last, when the directory and all tables are in place. The subtraction may wrap
        // around, as the sums do.
        BinaryPrimitives.WriteUInt32BigEndian(file.AsSpan(head + 8), wholeSum - Sum(file));
        return file;
    }

    /// <summary>
    /// Adds big-endian 4-byte words and lets the sum overflow. The length must be a multiple of 4,
    /// which the filling up ensures.
    /// </summary>
    private static uint Sum(ReadOnlySpan<byte> bytes)
    {
        var sum = 0u;
        for (var i = 0; i < bytes.Length; i += 4) sum += BinaryPrimitives.ReadUInt32BigEndian(bytes[i..]);
        return sum;
    }
}
