namespace Zanpari.Model;

/// <summary>Products of per-mille factors.</summary>
public static class MathHelper
{
    private const long _DIV_MAX = 1_000_000_000_000;

    /// <summary>
    /// <paramref name="source"/> times a thousandth of each factor. The divisions come last, for precision, unless the product grows so
    /// large that it could overflow.
    /// </summary>
    public static long LongDiv(long source, params ReadOnlySpan<long> factors)
    {
        var pending = 0;
        foreach (var factor in factors)
        {
            source *= factor;
            if (source >= _DIV_MAX) source /= 1000;
            else pending++;
        }
        for (; pending > 0; pending--) source /= 1000;
        return source;
    }
}
