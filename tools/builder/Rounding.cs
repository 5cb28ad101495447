using System.Numerics;
using SkiaSharp;

namespace Zanpari.Builder;

/// <summary>Rounds the corners of letters, so that strokes end in half circles and a heavy typeface looks friendly.</summary>
public static class Rounding
{
    /// <summary>So much of both sides of a corner gives way to the curve, as far as they are long enough: a share of the letters' size.</summary>
    private const float Radius = 0.095f;

    /// <summary>A line or a curve between two corners.</summary>
    private readonly record struct Side(Vector2 From, Vector2 Bend, Vector2 To, bool IsStraight = false)
    {
        public Side(Vector2 from, Vector2 to) : this(from, (from + to) / 2, to, IsStraight: true) { }

        public Vector2 Start => Vector2.Normalize((Bend == From ? To : Bend) - From);
        public Vector2 End => Vector2.Normalize(To - (Bend == To ? From : Bend));
        public float Length => (Vector2.Distance(From, To) + Vector2.Distance(From, Bend) + Vector2.Distance(Bend, To)) / 2;

        public Side Part(float from, float to) =>
            new(At(from), Vector2.Lerp(Vector2.Lerp(From, Bend, from), Vector2.Lerp(Bend, To, from), to), At(to), IsStraight);

        private Vector2 At(float share) => Vector2.Lerp(Vector2.Lerp(From, Bend, share), Vector2.Lerp(Bend, To, share), share);
    }

    /// <param name="letter">Of a TrueType file, whose curves bend once.</param>
    /// <param name="size">In the units of the letter's outline.</param>
    public static SKPath Round(SKPath letter, float size)
    {
        // Each stroke has an outline of its own, which goes on within the others.
        using var ink = new SKPath();
        if (!letter.Simplify(ink) || !ink.ToWinding(ink)) return new SKPath(letter);
        using var round = new SKPathBuilder { FillType = ink.FillType };
        var sides = new List<Side>();
        using var steps = ink.CreateRawIterator();
        var points = new SKPoint[4];
        var (first, last) = (Vector2.Zero, Vector2.Zero);
        for (var step = steps.Next(points); step != SKPathVerb.Done; step = steps.Next(points))
        {
            switch (step)
            {
                case SKPathVerb.Move:
                    first = last = points[0];
                    break;
                case SKPathVerb.Line:
                    Add(new Side(last, points[1]));
                    break;
                case SKPathVerb.Close:
                    Add(new Side(last, first));
                    Round(ink, sides, size, round);
                    sides.Clear();
                    break;
                default:
                    Add(new Side(last, points[1], points[2]));
                    break;
            }
        }
        return round.Detach();

        void Add(Side side)
        {
            last = side.To;
            if (Vector2.Distance(side.From, side.To) > size * 0.0005f) sides.Add(side);
        }
    }

    private static void Round(SKPath ink, List<Side> sides, float size, SKPathBuilder round)
    {
        if (sides.Count < 2) return;
        var count = sides.Count;
        // What is cut off on either side of the corner where a side begins.
        Span<float> cuts = stackalloc float[count];
        for (var i = 0; i < count; i++)
        {
            var (before, after) = (sides[(i + count - 1) % count].End, sides[i].Start);
            if (Vector2.Dot(before, after) > 0.8f) continue;
            var inside = sides[i].From + (after - before) * (size * 0.012f);
            if (ink.Contains(inside.X, inside.Y)) cuts[i] = Radius * size;
        }
        for (var i = 0; i <= count; i++)
        {
            var side = sides[i % count];
            var (start, end) = (cuts[i % count], cuts[(i + 1) % count]);
            var room = Math.Max(side.Length, start + end);
            side = side.Part(start / room, 1 - end / room);
            if (i == 0) round.MoveTo(side.From);
            else if (start > 0) round.QuadTo(sides[i % count].From, side.From);
            if (i == count) break;
            if (side.IsStraight) round.LineTo(side.To);
            else round.QuadTo(side.Bend, side.To);
        }
        round.Close();
    }
}
