using static Zanpari.Content.Instruments;

namespace Zanpari.Content;

/// <summary>
/// A tune in two channels that goes round without a seam: what still rings at its end rings on over its beginning.
/// Parts are written as steps: a note ("A4"), a rest (".") or a longer note ("-"). Bars are separated by "|".
/// </summary>
public sealed class Score(float beatsPerMinute, int bars)
{
    private const int Beats = 4;

    private readonly float[][] _channels = [New(beatsPerMinute, bars), New(beatsPerMinute, bars)];

    private int Length => _channels[0].Length;
    private float Beat => 60 / beatsPerMinute;

    private static float[] New(float beatsPerMinute, int bars) => new float[(int)(60 / beatsPerMinute * Beats * bars * Wave.Rate)];

    /// <summary>A melody.</summary>
    /// <param name="part">The steps. A part that is shorter than the tune leaves the rest empty.</param>
    /// <param name="instrument">Gets pitch and seconds.</param>
    /// <param name="volume">Of the part.</param>
    /// <param name="side">From -1, left, to 1, right.</param>
    /// <param name="steps">Steps a beat.</param>
    /// <param name="ring">How much longer than its steps a note lasts.</param>
    public Score Play(string part, Func<float, float, Wave> instrument, float volume, float side = 0, int steps = 2, float ring = 1)
    {
        var notes = Split(part);
        for (var i = 0; i < notes.Length; i++)
        {
            if (notes[i] is "." or "-") continue;
            var length = 1;
            while (i + length < notes.Length && notes[i + length] == "-") length++;
            Put(instrument(Pitch(notes[i]), length * Beat / steps * ring), i * Beat / steps, volume, side);
        }
        return this;
    }

    /// <summary>
    /// Accompanies chords, one a bar ("C", "Am"), with the same figure in each. The figure's steps are tones of the chord:
    /// 1, 3 and 5, and above them 8, 9, 10 and 12.
    /// </summary>
    public Score Follow(string chords, string figure, int octave, Func<float, float, Wave> instrument, float volume, float side = 0, int steps = 2, float ring = 1)
    {
        var bars = Split(chords).Select(chord => string.Join(' ', Split(figure).Select(step =>
            step is "." or "-" ? step : Tone(chord, int.Parse(step), octave))));
        return Play(string.Join(' ', bars), (pitch, seconds) => instrument(pitch, seconds), volume, side, steps, ring);
    }

    /// <summary>The same strokes ("x") in every bar.</summary>
    public Score Drum(string strokes, Wave drum, float volume, float side = 0, int steps = 2)
    {
        var bar = Split(strokes);
        for (var i = 0; i < bar.Length * bars; i++)
            if (bar[i % bar.Length] == "x")
                Put(drum, i * Beat / steps, volume, side);
        return this;
    }

    /// <summary>Puts the tune into a room and gives both channels their final loudness.</summary>
    public Wave[] Finish(float room, float level)
    {
        var both = _channels.Select((channel, side) => Room(channel, room, side * 23)).ToArray();
        var volume = level / MathF.Sqrt(both.Average(channel => channel.Average(sample => sample * sample)));
        return both.Select(channel =>
        {
            var middle = channel.Average();
            return new Wave(channel.Select(sample => Wave.Soften((sample - middle) * volume)).ToArray());
        }).ToArray();
    }

    private void Put(Wave note, float at, float volume, float side)
    {
        var start = (int)(at * Wave.Rate);
        var (left, right) = (volume * MathF.Sqrt((1 - side) / 2), volume * MathF.Sqrt((1 + side) / 2));
        for (var i = 0; i < note.Samples.Length; i++)
        {
            var place = (start + i) % Length;
            _channels[0][place] += note.Samples[i] * left;
            _channels[1][place] += note.Samples[i] * right;
        }
    }

    /// <summary>Four echoes that feed themselves. The first round only fills the room.</summary>
    private float[] Room(float[] dry, float share, int wider)
    {
        var echoes = new[] { 1117, 1361, 1559, 1801 }.Select(length => new float[length + wider]).ToArray();
        var damped = new float[echoes.Length];
        var wet = new float[dry.Length];
        for (var i = 0; i < dry.Length * 2; i++)
        {
            var sum = 0f;
            for (var e = 0; e < echoes.Length; e++)
            {
                ref var echo = ref echoes[e][i % echoes[e].Length];
                sum += echo;
                damped[e] += 0.45f * (echo - damped[e]);
                echo = dry[i % dry.Length] + damped[e] * 0.78f;
            }
            wet[i % dry.Length] = dry[i % dry.Length] + sum * share * 0.25f;
        }
        return wet;
    }

    private static string Tone(string chord, int step, int octave)
    {
        var third = chord.EndsWith('m') ? 3 : 4;
        var above = step switch { 1 => 0, 3 => third, 5 => 7, 8 => 12, 9 => 14, 10 => 12 + third, _ => 19 };
        return Name(chord.TrimEnd('m') + octave, above);
    }

    private static string Name(string note, int above)
    {
        var half = (int)MathF.Round(12 * MathF.Log2(Pitch(note, above) / Pitch("C0")));
        return new[] { "C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B" }[half % 12] + half / 12;
    }

    private static string[] Split(string part) => part.Split((char[])[' ', '|', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries);
}
