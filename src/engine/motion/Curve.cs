using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zanpari.Engine;

/// <summary>
/// A figure over time: straight from key to key, and beyond the first and last one as they are. In settings it is written as
/// <c>[[0, 1], [1.5, 0]]</c>, pairs of time and value.
/// </summary>
[JsonConverter(typeof(Json))]
public sealed class Curve(params ReadOnlySpan<(float Time, float Value)> keys)
{
    private readonly (float Time, float Value)[] _keys = [.. keys];

    public float At(float time)
    {
        if (_keys.Length == 0) return 0;
        for (var i = 0; i < _keys.Length; i++)
        {
            var next = _keys[i];
            if (time >= next.Time) continue;
            if (i == 0) return next.Value;
            var last = _keys[i - 1];
            return float.Lerp(last.Value, next.Value, (time - last.Time) / (next.Time - last.Time));
        }
        return _keys[^1].Value;
    }

    private sealed class Json : JsonConverter<Curve>
    {
        public override Curve Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new([.. JsonSerializer.Deserialize<float[][]>(ref reader, options)!.Select(static key => (key[0], key[1]))]);

        public override void Write(Utf8JsonWriter writer, Curve curve, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, curve._keys.Select(static key => new[] { key.Time, key.Value }), options);
    }
}
