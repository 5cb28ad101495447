/*
 * Moves a point towards a target by a given distance and tests whether two points lie within a
 * range, measuring by x and y alone.
 */
namespace Zanpari.Model;

/// <summary>Steps and range tests in the map's plane.</summary>
public static class TSVectorUtil
{
    /// <summary>Returns whether the step reaches the target.</summary>
    public static bool MoveTowards(TSVector current, TSVector target, FP distance, out TSVector result)
    {
        // Set first so that each return of true hands back the target itself, z included.
        result = target;
        if (current == target) return true;

        var dx = target.x - current.x;
        var dy = target.y - current.y;
        var scale = 1;
        // A negative square has wrapped.
        while (dx * dx < FP.Zero || dy * dy < FP.Zero || dx * dx + dy * dy < FP.Zero)
        {
            dx /= FP.Ten;
            dy /= FP.Ten;
            scale *= 10;
        }
        var length = FP.FromRaw(FP.Sqrt(dx * dx + dy * dy).RawValue * scale);
        if (length <= distance) return true;

        var (x, y) = (current.x + dx * distance / length, current.y + FP.MirroredMul(dy, distance) / length);
        // Rounding can land the step exactly on the target, which then counts as reached.
        if (x == target.x && y == target.y) return true;
        result = new TSVector(x, y, FP.Zero);
        return false;
    }

    public static bool InDistance(TSVector pos, TSVector target, FP distance) =>
        TSVector2.DistanceSquared(target, pos) <= distance * distance;
}
