/*
 * Pins down the fixed-point numbers, the random generator and the ordered collection on which a
 * battle's results rest. Exact cases are compared by raw value, with 32 fraction bits, against
 * wider integers; the curved functions are held against floating point within a tolerance.
 */
using System.Numerics;
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class ExactMathTests
{
    [Fact]
    public void Products_round_down_and_quotients_and_roots_to_the_nearest()
    {
        var dice = new Random(1);
        for (var i = 0; i < 20_000; i++)
        {
            var (a, b) = (Any(), Any());
            var (x, y) = (FP.FromRaw(a), FP.FromRaw(b));
            Assert.Equal((long)((Int128)a * b >> 32), (x * y).RawValue);

            // One extra bit is kept and 1 added before it is dropped, which rounds to the nearest
            // and halves away from zero. A division by zero must give minus one and not throw.
            var quotient = b == 0 ? -FP.ONE : Math.Sign(a) * Math.Sign(b) * (((BigInteger.Abs(a) << 33) / Math.Abs(b) + 1) >> 1);
            if (BigInteger.Abs(quotient) < long.MaxValue / 4) Assert.Equal(quotient, (x / y).RawValue);

            var twice_the_root = 2 * (BigInteger)FP.Sqrt(FP.Abs(x)).RawValue;
            // The root r is the nearest if the exact one lies within half a unit, so 2r - 1 and 2r
            // + 1 are squared to avoid fractions. Zero is left out because its lower bound would
            // be 1.
            if (a != 0)
                Assert.InRange(BigInteger.Abs(a) << 34, BigInteger.Pow(twice_the_root - 1, 2), BigInteger.Pow(twice_the_root + 1, 2));
        }

        // The random shift spreads the values over all sizes, from tiny to about 2 to the power of
        // 61.
        long Any() => dice.NextInt64(long.MinValue, long.MaxValue) >> dice.Next(2, 64);
    }

    [Fact]
    public void Halves_round_to_even_and_nothing_fails_at_the_limits()
    {
        Assert.Equal([2, 4, -2], new FP[] { 2.5, 3.5, -2.5 }.Select(x => FP.Round(x).AsInt()));
        Assert.Equal((-1, 1, 2), (FP.Floor(-0.5).AsInt(), FP.Ceiling(1).AsInt(), FP.Ceiling(1.25).AsInt()));
        Assert.Equal(TSVector.zero, TSVector.zero.normalized);
        // Results out of range stop at the limit: -70,000 times 70,000 is -4.9 billion, while the
        // whole part ends near -2.1 billion.
        Assert.Equal([FP.MaxValue, FP.MinValue, FP.MinValue], new[] { -FP.NaN, FP.MaxValue / -FP.EN3, FP.OverflowMul(-70_000, 70_000) });
        Assert.Equal(FP.PositiveInfinity, FP.OverflowAdd(FP.MaxValue, 1));
        Assert.Equal(10_000_000_000, MathHelper.LongDiv(1_000_000_000, 10_000, 1000, 1000));
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.75)]
    [InlineData(1)]
    [InlineData(6.3)]
    public void The_functions_agree_with_floating_point(double x)
    {
        Assert.Equal(Math.Atan(-x), FP.Atan(-x).AsDouble(), 1e-6);
        // Dividing by -7 keeps the argument within -1 and 1, even for 6.3.
        Assert.Equal(Math.Acos(x / -7), FP.Acos(x / -7).AsDouble(), 1e-6);
        Assert.Equal(Math.Atan2(x, -1), FP.Atan2(x, -1).AsDouble(), 0.006);
        Assert.Equal(Math.Log(x), TSMath.Ln(x).AsDouble(), 1e-6);
        Assert.Equal(Math.Pow(x, 1.5), TSMath.Pow(x, 1.5).AsDouble(), 1e-6);
        Assert.Equal(-Math.Atan(x) * 180 / Math.PI, TSVector.SignedAngle(TSVector.right, new(1, -x, 0), TSVector.forward).AsDouble(), 1e-3);
    }

    [Fact]
    public void Curves_and_springs_end_at_their_targets()
    {
        Assert.Equal(
            [3, 7, 7, -20],
            new[]
            {
                TSMath.SmoothStep(2, 4, 0.5), TSMath.Hermite(1, 9, 7, 5, 1), TSMath.CatmullRom(9, 1, 7, 5, 1), TSMath.DeltaAngle(10, 350),
            });
        var at = FP.Zero;
        var velocity = FP.Zero;
        for (var step = 0; step < 200; step++) Assert.InRange((at = TSMath.SmoothDamp(at, 5, ref velocity, 0.2)).AsDouble(), 1e-4, 5);
        Assert.Equal(5, at.AsDouble(), 1e-3);
    }

    [Fact]
    public void The_generator_gives_the_published_sequences()
    {
        var random = new FixedRandom(5489);
        Assert.Equal(6, random.Next(10, ""));
        // Next has used the first output, so the last of these 9,999 is the 10,000th.
        Assert.Equal(4123659995, Enumerable.Range(0, 9999).Select(_ => random.genrand_int32()).ToArray()[^1]);

        random.Initialize([0x123, 0x234, 0x345, 0x456]);
        Assert.Equal([1067595299u, 955945823u], new[] { random.genrand_int32(), random.genrand_int32() });
    }

    [Fact]
    public void Each_draw_takes_one_output_whatever_its_bounds()
    {
        var random = new FixedRandom(1);
        Assert.InRange(random.Next(-5, ""), -5, -1);
        random.Next(0, "");
        Assert.Equal(-1, random.RandomByWeight([], ""));
        random.FixedShuffle(new[] { 1, 2, 3 }, "");
        // A call that skipped its draw for an odd bound would shift all later numbers, and two
        // clients with the same seed would part.
        Assert.Equal(5, random.draws);
    }

    [Fact]
    public void A_walk_goes_by_the_order_of_adding_and_survives_changes_ahead_of_it()
    {
        var all = new IntSortedCollection<int>();
        foreach (var key in new[] { 5, 2, 9, 5 }) all.Add(key, key);
        var walked = new List<int>();
        foreach (var value in all)
        {
            walked.Add(value);
            // Remove succeeds only on the first step, so 1 is added once. The walk then skips 2,
            // which is gone, and still reaches 1 at the end; the second 5 added nothing.
            if (all.Remove(2)) all.Add(1, 1);
        }
        Assert.Equal([5, 9, 1], walked);
    }
}
