/*
 * Evaluates a comparison whose operator is chosen at run time, exactly for whole numbers and with
 * a tolerance for floats.
 */
namespace Zanpari.Model;

public static class CompareUtil
{
    /// <summary>
    /// An unknown kind throws, also for floats, whose order tests end here with the sign from
    /// CompareTo against 0: 2.5 and 2 give 1, so Great holds.
    /// </summary>
    public static bool Compare(CompareType compare, long a, long b) => compare switch
    {
        CompareType.Equal => a == b,
        CompareType.Great => a > b,
        CompareType.GreatEqual => a >= b,
        CompareType.Less => a < b,
        CompareType.LessEqual => a <= b,
        CompareType.Not => a != b,
        _ => throw new ArgumentOutOfRangeException(nameof(compare), compare, null),
    };

    /// <summary>Numbers that are less than a hundredth apart are equal.</summary>
    public static bool Compare(CompareType compare, float a, float b) => compare switch
    {
        CompareType.Equal => MathF.Abs(a - b) < 0.01f,
        CompareType.Not => MathF.Abs(a - b) > 0.01f,
        _ => Compare(compare, a.CompareTo(b), 0L),
    };
}
