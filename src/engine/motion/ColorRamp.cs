/*
 * Finds the first stop beyond the share and mixes it with the one before, so stops have to be
 * given in ascending order.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zanpari.Engine;

/// <summary>Colours over a share from 0 to 1, mixed from stop to stop.</summary>
public sealed class ColorRamp(params ReadOnlySpan<(float Share, Color Color)> stops)
{
    private readonly (float Share, Color Color)[] _stops = [.. stops];

    public Color At(float share)
    {
        for (var i = 0; i < _stops.Length; i++)
        {
            var next = _stops[i];
            // At equal shares the later stop wins, and the division below never meets a zero
            // distance.
            if (share >= next.Share) continue;
            if (i == 0) return next.Color;
            var last = _stops[i - 1];
            return Color.Mix(last.Color, next.Color, (share - last.Share) / (next.Share - last.Share));
        }
        return _stops.Length == 0 ? Color.White : _stops[^1].Color;
    }
}
