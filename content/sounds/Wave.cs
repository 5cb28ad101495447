namespace Zanpari.Content;

/// <summary>A stretch of sound on one channel, and what can be done with it. Times are seconds, pitches hertz.</summary>
public sealed class Wave(float[] samples)
{
    public const int Rate = 24000;

    /// <summary>The loudness of level 1.</summary>
    public const float LevelOne = 0.31f;

    /// <summary>No sound goes higher, so that a battle's music and a great moment never add up to more than a loudspeaker can give.</summary>
    private const float Highest = 0.5f;

    public float[] Samples { get; } = samples;
    public float Seconds => (float)Samples.Length / Rate;

    /// <summary>Makes a wave from its value at every moment.</summary>
    public static Wave Make(float seconds, Func<float, float> at)
    {
        var samples = new float[(int)(seconds * Rate)];
        for (var i = 0; i < samples.Length; i++) samples[i] = at((float)i / Rate);
        return new Wave(samples);
    }

    /// <summary>Both together; the other one may begin later.</summary>
    public Wave With(Wave other, float after = 0)
    {
        var start = (int)(after * Rate);
        var mixed = new float[Math.Max(Samples.Length, start + other.Samples.Length)];
        Samples.CopyTo(mixed, 0);
        for (var i = 0; i < other.Samples.Length; i++) mixed[start + i] += other.Samples[i];
        return new Wave(mixed);
    }

    /// <summary>The other one begins when this one has lasted so long.</summary>
    public static Wave Row(float step, params Wave[] waves)
    {
        var row = waves[0];
        for (var i = 1; i < waves.Length; i++) row = row.With(waves[i], i * step);
        return row;
    }

    public Wave Times(float volume) => Each((sample, _) => sample * volume);

    /// <summary>Swells from nothing within the first seconds and dies away within the last.</summary>
    public Wave Fade(float begin, float end) =>
        Each((sample, time) => sample * Math.Min(1, time / Math.Max(begin, 1e-4f)) * Math.Min(1, (Seconds - time) / Math.Max(end, 1e-4f)));

    /// <summary>What has died away swells now, and ends at once.</summary>
    public Wave Backwards() => new Wave([.. Samples.Reverse()]).Fade(0, 0.02f);

    /// <summary>Takes away what is higher than a pitch, which may move on the way.</summary>
    public Wave Below(float from, float? to = null) => Filter(from, to ?? from, 0.7f, static (low, _, _) => low);

    /// <summary>Takes away what is lower than a pitch.</summary>
    public Wave Above(float pitch) => Filter(pitch, pitch, 0.7f, static (_, _, high) => high);

    /// <summary>Leaves only what is near a pitch, which may move on the way.</summary>
    public Wave Near(float from, float to, float sharpness = 2) => Filter(from, to, sharpness, static (_, band, _) => band);

    /// <summary>Rings on a little, as in a hall: for great moments.</summary>
    public Wave InRoom(float share = 0.2f)
    {
        var heard = With(new Wave([0]), Seconds + 0.6f).Samples;
        Room.Add([heard, [.. heard]], share);
        return new Wave(heard).Fade(0, 0.4f);
    }

    /// <summary>As loud as others of the same level, whatever it is made of.</summary>
    public Wave Level(float level) => Limit(Times(level * LevelOne / Loudness(0.1f)))[0];

    /// <summary>How loud its loudest stretch of so many seconds is to the ear, which hears bright tones best and low ones least.</summary>
    public float Loudness(float seconds)
    {
        var heard = Above(90);
        heard = heard.With(heard.Above(1800).Times(0.6f));
        var window = (int)(seconds * Rate);
        double sum = 0, loudest = 1e-9;
        for (var i = 0; i < Samples.Length; i++)
        {
            sum += heard.Samples[i] * heard.Samples[i] - (i >= window ? heard.Samples[i - window] * heard.Samples[i - window] : 0);
            loudest = Math.Max(loudest, sum);
        }
        return MathF.Sqrt((float)loudest / window);
    }

    /// <summary>Turns down what would be too loud, gently and in all channels alike: one hears neither a click nor a change.</summary>
    public static Wave[] Limit(params Wave[] channels)
    {
        const int Reach = Rate / 50;
        var length = channels[0].Samples.Length;
        var least = new float[length];
        Array.Fill(least, 1);
        for (var i = 0; i < length; i++)
        {
            var peak = channels.Max(channel => Math.Abs(channel.Samples[i]));
            if (peak <= Highest) continue;
            for (var near = i - Reach; near <= i + Reach; near++) least[Round(near)] = Math.Min(least[Round(near)], Highest / peak);
        }

        // The mean of its neighbourhood is at most what a peak needs, and it changes slowly.
        var volumes = new float[length];
        var sum = 0.0;
        for (var near = -Reach; near <= Reach; near++) sum += least[Round(near)];
        for (var i = 0; i < length; i++)
        {
            volumes[i] = (float)(sum / (2 * Reach + 1));
            sum += least[Round(i + Reach + 1)] - least[Round(i - Reach)];
        }
        return [.. channels.Select(channel => new Wave([.. channel.Samples.Zip(volumes, static (sample, volume) => sample * volume)]))];

        // Tunes go round, and it does the others no harm.
        int Round(int place) => (place % length + length) % length;
    }

    private Wave Each(Func<float, float, float> change)
    {
        var changed = new float[Samples.Length];
        for (var i = 0; i < changed.Length; i++) changed[i] = change(Samples[i], (float)i / Rate);
        return new Wave(changed);
    }

    private Wave Filter(float from, float to, float sharpness, Func<float, float, float, float> choose)
    {
        var filtered = new float[Samples.Length];
        float a = 0, b = 0;
        for (var i = 0; i < filtered.Length; i++)
        {
            var pitch = from == to ? from : from * MathF.Pow(to / from, (float)i / filtered.Length);
            var g = MathF.Tan(MathF.PI * Math.Min(pitch, Rate * 0.45f) / Rate);
            var high = (Samples[i] - (1 / sharpness + g) * a - b) / (1 + g * (g + 1 / sharpness));
            var band = g * high + a;
            var low = g * band + b;
            (a, b) = (g * high + band, g * band + low);
            filtered[i] = choose(low, band / sharpness, high);
        }
        return new Wave(filtered);
    }
}
