namespace Zanpari.Content;

/// <summary>What the game's sounds and tunes are played on.</summary>
public static class Instruments
{
    private const float Turn = 2 * MathF.PI;

    /// <summary>The pitch of a note such as "A4" or "F#5", or of the one so many half tones above it.</summary>
    public static float Pitch(string note, int above = 0)
    {
        var step = "C D EF G A B".IndexOf(note[0]) + (note[1] == '#' ? 1 : note[1] == 'b' ? -1 : 0);
        return 440 * MathF.Pow(2, (step - 9 + 12 * (note[^1] - '4') + above) / 12f);
    }

    /// <summary>Wood: short and warm.</summary>
    public static Wave Marimba(float pitch, float seconds = 0.5f) => Wave.Make(seconds, time =>
        Sine(pitch, time) * Decay(time, seconds * 0.25f) + 0.35f * Sine(pitch * 4, time) * Decay(time, 0.04f) + 0.1f * Sine(pitch * 9.2f, time) * Decay(time, 0.015f))
        .Fade(0.002f, 0.02f);

    /// <summary>Glass and metal: bright, rings on.</summary>
    public static Wave Bell(float pitch, float seconds = 0.9f) => Wave.Make(seconds, time =>
        MathF.Sin(Turn * pitch * time + 1.2f * Decay(time, seconds * 0.12f) * Sine(pitch * 3.5f, time)) * Decay(time, seconds * 0.25f)
        + 0.3f * Sine(pitch * 2.001f, time) * Decay(time, seconds * 0.15f)).Fade(0.001f, 0.03f);

    /// <summary>A string that is plucked.</summary>
    public static Wave String(float pitch, float seconds = 0.8f)
    {
        var samples = new float[(int)(seconds * Wave.Rate)];
        var period = Wave.Rate / pitch - 0.5f;
        var (whole, share) = ((int)period, period - (int)period);
        var noise = new Noise(7);
        for (var i = 0; i < samples.Length; i++)
            if (i <= whole) samples[i] = noise.Next() * 0.5f;
            else
            {
                float At(int back) => i - back >= 0 ? samples[i - back] : 0;
                var (near, far) = (At(whole), At(whole + 1));
                samples[i] = 0.996f * (0.5f * (near + far) * (1 - share) + 0.5f * (far + At(whole + 2)) * share);
            }
        return new Wave(samples).Below(3500).Fade(0.002f, 0.08f);
    }

    /// <summary>A small trumpet for fanfares.</summary>
    public static Wave Horn(float pitch, float seconds = 0.4f) => Wave.Make(seconds, time =>
    {
        var (sum, bright) = (0f, Math.Min(1, time / 0.05f) * (0.7f + 0.3f * Decay(time, 0.2f)));
        var bend = time + 0.0006f * MathF.Sin(Turn * 5.5f * time) * Math.Min(1, time * 3);
        for (var n = 1; n <= 8 && n * pitch < 9000; n++) sum += Sine(pitch * n, bend) * MathF.Pow(0.72f * bright, n - 1) / n * 1.4f;
        return sum;
    }).Fade(0.025f, 0.09f);

    /// <summary>A round, soft tone: basses and friendly signals.</summary>
    public static Wave Round(float from, float to, float seconds) => Glide(from, to, seconds, phase => MathF.Sin(phase) + 0.12f * MathF.Sin(3 * phase)).Fade(0.006f, seconds * 0.5f);

    /// <summary>Long, soft and wide, for what lies behind a tune.</summary>
    public static Wave Pad(float pitch, float seconds) => Wave.Make(seconds, time =>
        Sine(pitch * 0.997f, time) + Sine(pitch * 1.003f, time) + 0.35f * Sine(pitch * 2.004f, time) + 0.15f * Sine(pitch * 2.996f, time))
        .Fade(seconds * 0.3f, seconds * 0.35f);

    /// <summary>A stroke on something heavy: its pitch falls.</summary>
    public static Wave Thump(float from = 180, float to = 45, float seconds = 0.25f) => Glide(from, to, seconds, MathF.Sin, 0.15f).Fade(0.001f, seconds * 0.7f);

    /// <summary>Air that moves: noise near a pitch that rises or falls.</summary>
    public static Wave Air(float from, float to, float seconds, float sharpness = 1.5f) =>
        Hiss(seconds).Near(from, to, sharpness).Fade(seconds * 0.3f, seconds * 0.4f);

    /// <summary>Noise that dies away: sticks, crumbs, splinters.</summary>
    public static Wave Crack(float above, float seconds) => Hiss(seconds).Above(above).Fade(0.0005f, seconds);

    public static Wave Hiss(float seconds)
    {
        var noise = new Noise((uint)(seconds * 1000) + 1);
        return Wave.Make(seconds, _ => noise.Next() * 0.5f);
    }

    /// <summary>
    /// A creature that says vowels while its voice moves from pitch to pitch: <c>Voice("ua", 0.3f, 300, 500)</c> wonders.
    /// The larger it is, the deeper its vowels.
    /// </summary>
    public static Wave Voice(string vowels, float seconds, float from, float to, float size = 0.75f)
    {
        var throat = Glide(from, to, seconds, phase => (MathF.IEEERemainder(phase, Turn) / MathF.PI - MathF.Sin(phase) * 0.3f) * 0.6f);
        var sum = new Wave([]);
        foreach (var (first, last) in Formants(vowels[0]).Zip(Formants(vowels[^1])))
            sum = sum.With(throat.Near(first / size, last / size, 9).Times(MathF.Pow(first / 400, -0.4f)));
        return sum.Fade(0.03f, seconds * 0.4f);
    }

    private static float[] Formants(char vowel) => vowel switch
    {
        'a' => [800, 1200, 2800],
        'e' => [450, 1900, 2600],
        'i' => [300, 2200, 3000],
        'o' => [480, 850, 2600],
        _ => [330, 700, 2400],
    };

    private static Wave Glide(float from, float to, float seconds, Func<float, float> shape, float hurry = 1)
    {
        var phase = 0f;
        return Wave.Make(seconds, time =>
        {
            phase = (phase + Turn * from * MathF.Pow(to / from, MathF.Pow(time / seconds, hurry)) / Wave.Rate) % Turn;
            return shape(phase);
        });
    }

    private static float Sine(float pitch, float time) => MathF.Sin(Turn * (pitch * time % 1));
    private static float Decay(float time, float half) => MathF.Exp(-time / half);
}

/// <summary>Always the same noise, so that the same recipe always gives the same file.</summary>
public struct Noise(uint seed)
{
    private uint _state = seed * 2654435761 | 1;

    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return _state / (float)uint.MaxValue * 2 - 1;
    }
}
