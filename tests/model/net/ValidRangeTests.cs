/*
 * Checks ValidRange against a plain set of numbers over 200 rounds of 12 random additions,
 * comparing all its answers after each step. The seed is fixed, so a failure comes back in the
 * next run.
 */
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class ValidRangeTests
{
    [Fact]
    public void It_agrees_with_a_plain_set_whatever_is_added_in_whatever_order()
    {
        var dice = new Random(1);
        for (var round = 0; round < 200; round++)
        {
            var ranges = new ValidRange();
            var frames = new SortedSet<int>();
            for (var step = 0; step < 12; step++)
            {
                var begin = dice.Next(1, 30);
                var count = dice.Next(1, 5);
                // The form for a single number also tells whether it was new, so this is asked
                // before the set gets it.
                if (count == 1) Assert.Equal(!frames.Contains(begin), ranges.Add(begin));
                else ranges.Add(begin, begin + count - 1);
                frames.UnionWith(Enumerable.Range(begin, count));

                // A range begins where the number before is missing. For {2, 3, 6} the begins are
                // 2 and 6, the first end is 3, and the first gap runs from 4 to 5.
                int[] begins = [.. frames.Where(frame => !frames.Contains(frame - 1))];
                var first_end = frames.First(frame => !frames.Contains(frame + 1));
                Assert.Equal(
                    (begins.Length, frames.Min, first_end, frames.Max),
                    (ranges.GetRangeCount(), ranges.GetFirstRangeBegin(), ranges.GetFirstRangeEnd(), ranges.GetLastRangeEnd()));
                Assert.Equal(begins.Length > 1 ? (true, (first_end + 1, begins[1] - 1)) : default, (ranges.GetFirstGap(out var gap), gap));
            }
        }
    }
}
