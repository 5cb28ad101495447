using System.Text.RegularExpressions;

namespace Zanpari.Content;

/// <summary>What the game's sounds and tunes are played on. Each is about as loud as the others.</summary>
public static class Instruments
{
    private const float Turn = 2 * MathF.PI;

    /// <summary>The pitch of a note such as "A4" or "F#5", or of the one so many half tones above it.</summary>
    public static float Pitch(string note, int above = 0)
    {
        if (!Regex.IsMatch(note, "^[A-G][#b]?[0-9]$")) throw new FormatException($"no note is called '{note}'");
        var step = "C D EF G A B".IndexOf(note[0]);
        if (note[1] == '#') step++;
        if (note[1] == 'b') step--;
        return 440 * MathF.Pow(2, (step - 9 + 12 * (note[^1] - '4') + above) / 12f);
    }

    /// <summary>Wood: short and warm.</summary>
    public static Wave Marimba(float pitch, float seconds = 0.5f) =>
        Struck(pitch, seconds, (1, 0.85f, 0.3f), (3.93f, 0.35f, 0.06f), (9.2f, 0.14f, 0.015f));

    /// <summary>Small tongues of steel: a music box.</summary>
    public static Wave MusicBox(float pitch, float seconds = 1) =>
        Struck(pitch, seconds, (1, 0.7f, 0.4f), (2.005f, 0.28f, 0.25f), (3.01f, 0.1f, 0.15f), (5.42f, 0.14f, 0.07f));

    /// <summary>Glass and metal: bright, rings on.</summary>
    public static Wave Bell(float pitch, float seconds = 0.9f) =>
        Struck(pitch, seconds, (1, 0.7f, 0.3f), (2.76f, 0.3f, 0.12f), (5.4f, 0.12f, 0.05f));

    /// <summary>A piano with soft hammers and a little tremble.</summary>
    public static Wave Keys(float pitch, float seconds = 1) => Wave.Make(seconds + 0.1f, time =>
        0.8f * MathF.Sin(Turn * (pitch * time % 1) + 0.9f * Decay(time, 0.25f) * Sine(pitch, time))
            * Decay(time, 0.9f) * (1 + 0.1f * Sine(4.5f, time))
        + 0.06f * Sine(pitch * 7, time) * Decay(time, 0.06f)).Fade(0.004f, 0.12f);

    /// <summary>A string of nylon that is plucked.</summary>
    public static Wave String(float pitch, float seconds = 0.8f)
    {
        var samples = new float[(int)(seconds * Wave.Rate)];
        // Short strings would die too soon if each round took as much of their brightness.
        var dull = Math.Min(0.5f, 90 / pitch + 0.05f);
        var period = Wave.Rate / pitch - dull;
        var whole = (int)period;
        var share = period % 1;
        // Plucked at a fifth of its length, with the soft part of the finger.
        var pluck = Hiss(0.05f).Below(Math.Max(3600, pitch * 6)).Samples;
        for (var i = 0; i < samples.Length; i++)
            if (i <= whole) samples[i] = pluck[i] - pluck[i + whole / 5];
            else
            {
                float At(int back) => i > whole + back ? samples[i - whole - back] : 0;
                samples[i] = 0.997f * ((1 - dull) * ((1 - share) * At(0) + share * At(1)) + dull * ((1 - share) * At(1) + share * At(2)));
            }
        return new Wave(samples).Above(pitch * 0.6f).Times(2.8f).Fade(0.001f, Math.Min(0.15f, seconds * 0.4f));
    }

    /// <summary>The low string under a tune. Its overtones carry it where a loudspeaker is small.</summary>
    public static Wave Bass(float pitch, float seconds = 0.4f) =>
        Struck(pitch, seconds + 0.05f, (1, 0.5f, 0.6f), (2, 0.42f, 0.3f), (3, 0.26f, 0.17f), (5, 0.14f, 0.06f));

    /// <summary>A flute of clay: round, breathes.</summary>
    public static Wave Flute(float pitch, float seconds = 0.5f) =>
        Blown(pitch, seconds, 0.045f, 0.8f, 0.14f, 0.05f).With(Air(pitch * 2, pitch * 2, seconds, 4).Times(0.12f));

    /// <summary>A reed of wood: hollow, a little cheeky.</summary>
    public static Wave Reed(float pitch, float seconds = 0.3f) =>
        Blown(pitch, seconds, 0.02f, 0.62f, 0.05f, 0.3f, 0.03f, 0.14f, 0.02f, 0.06f);

    /// <summary>A small trumpet for fanfares.</summary>
    public static Wave Horn(float pitch, float seconds = 0.4f) =>
        Blown(pitch, seconds, 0.03f, 0.5f, 0.36f, 0.25f, 0.16f, 0.1f, 0.06f, 0.03f);

    /// <summary>Many strings, from far away: what lies behind a tune.</summary>
    public static Wave Pad(float pitch, float seconds)
    {
        Wave Half(float pitch) => Blown(pitch, seconds + 0.5f, 0.35f, 0.35f, 0.12f, 0.06f, 0.03f);
        return Half(pitch * 0.998f).With(Half(pitch * 1.003f)).Fade(0.3f, 0.6f);
    }

    /// <summary>A round, soft tone that glides: friendly signals.</summary>
    public static Wave Round(float from, float to, float seconds) =>
        Glide(from, to, seconds, phase => MathF.Sin(phase) + 0.12f * MathF.Sin(3 * phase)).Fade(0.006f, seconds * 0.5f);

    /// <summary>A stroke on something heavy: its pitch falls.</summary>
    public static Wave Thump(float from = 180, float to = 45, float seconds = 0.25f) =>
        Glide(from, to, seconds, phase => MathF.Sin(phase) + 0.25f * MathF.Sin(2 * phase), 0.3f).Fade(0.002f, seconds * 0.7f);

    /// <summary>Air that moves: noise near a pitch that rises or falls.</summary>
    public static Wave Air(float from, float to, float seconds, float sharpness = 1.5f) =>
        Hiss(seconds).Near(from, to, sharpness).Fade(seconds * 0.3f, seconds * 0.4f);

    /// <summary>Noise that dies away: sticks, crumbs, splinters.</summary>
    public static Wave Crack(float above, float seconds) => Hiss(seconds).Above(above).Below(7000).Fade(0.0005f, seconds);

    /// <summary>A hand full of seeds that is shaken.</summary>
    public static Wave Shaker(float seconds = 0.07f) => Hiss(seconds).Near(5200, 5200, 1).Times(3).Fade(seconds * 0.35f, seconds * 0.6f);

    /// <summary>Two fingers.</summary>
    public static Wave Snap() =>
        Hiss(0.012f).Near(1900, 1900, 2).Fade(0.001f, 0.01f).With(Hiss(0.1f).Near(2300, 1500, 2).Fade(0.001f, 0.095f), 0.011f).Times(6);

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
        var overtones = (int)(5500 / Math.Max(from, to));
        var throat = Glide(from, to, seconds, phase =>
        {
            var sum = MathF.Sin(phase) * 0.3f;
            for (var n = 2; n <= overtones; n++) sum += MathF.Sin(n * phase) / n * 0.4f;
            return sum;
        });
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

    /// <summary>Tones at multiples of the pitch, each with its volume and the seconds it takes to die; high notes are shorter.</summary>
    private static Wave Struck(float pitch, float seconds, params (float Multiple, float Volume, float Dies)[] tones)
    {
        var shorter = MathF.Pow(500 / pitch, 0.4f);
        var heard = tones.Where(tone => tone.Multiple * pitch < 9000).ToArray();
        return Wave.Make(seconds, time =>
        {
            var sum = 0f;
            foreach (var tone in heard) sum += tone.Volume * Sine(pitch * tone.Multiple, time) * Decay(time, tone.Dies * shorter);
            return sum;
        }).Fade(0.0015f, seconds * 0.3f);
    }

    /// <summary>A tone that is held, with the volume of each overtone. It starts a little flat and trembles when it lasts.</summary>
    private static Wave Blown(float pitch, float seconds, float begin, params float[] overtones)
    {
        var phase = 0f;
        return Wave.Make(seconds + 0.06f, time =>
        {
            var bend = 0.004f * Sine(5.2f, time) * Math.Clamp((time - 0.2f) * 3, 0, 1) - 0.012f * Decay(time, 0.025f);
            phase = (phase + pitch * (1 + bend) / Wave.Rate) % 1;
            var sum = 0f;
            for (var n = 1; n <= overtones.Length && n * pitch < 9000; n++)
                sum += overtones[n - 1] * MathF.Sin(Turn * n * phase) * Math.Min(1, time / (begin * (0.6f + 0.4f * n)));
            return sum;
        }).Fade(0.003f, 0.08f);
    }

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
    private static float Decay(float time, float dies) => MathF.Exp(-time / dies);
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
