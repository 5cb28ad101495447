using static Zanpari.Content.Instruments;

namespace Zanpari.Content;

/// <summary>
/// A tune in two channels that goes round without a seam: what still rings at its end rings on over its beginning.
/// <para>
/// It is written section by section, each under its chords: one a bar, or two with a comma between ("C Am F,G C").
/// A bar is cut into as many equal steps as are written in it: a note ("A4", or "A" in the octave of the note before), a rest (".") or a
/// longer note ("-"). Bars are separated by "|".
/// </para>
/// </summary>
/// <param name="swing">How much longer the first half of a beat is than the second: 0 marches, 0.3 hops.</param>
public sealed class Score(float beatsPerMinute, float swing = 0)
{
    private const int Beats = 4;

    private readonly List<(Wave Sound, float At, float Volume, float Side)> _notes = [];
    private readonly Dictionary<(Func<float, float, Wave>, float, float), Wave> _played = [];
    private Noise _hand = new(5);
    private string[] _chords = [];
    private int _bar;

    /// <summary>What follows is played from the end of the section before.</summary>
    public Score Section(string chords)
    {
        _bar += _chords.Length;
        _chords = chords.Split((char[])[' ', '|'], StringSplitOptions.RemoveEmptyEntries);
        return this;
    }

    /// <summary>A melody, once.</summary>
    /// <param name="instrument">Gets pitch and seconds.</param>
    /// <param name="side">From -1, left, to 1, right.</param>
    /// <param name="ring">How many seconds a note lasts at least.</param>
    public Score Play(string part, Func<float, float, Wave> instrument, float volume, float side = 0, float ring = 0)
    {
        var octave = '4';
        var bars = part.Split('|').Length;
        if (bars > _chords.Length) throw new FormatException($"{bars} bars are written under {_chords.Length} chords: {part}");
        foreach (var (note, beat, beats) in Steps(part, bars))
        {
            if (char.IsDigit(note[^1])) octave = note[^1];
            Put(instrument, Pitch(char.IsDigit(note[^1]) ? note : note + octave), beat, beats, volume, side, ring);
        }
        return this;
    }

    /// <summary>
    /// Accompanies the section's chords with the same figure again and again. Its steps are tones of the chord, counted from its root:
    /// 1, 3, 5 and 7, and above them 8, 10 and 12. An "x" is the whole chord, but one of four tones leaves its root to the bass.
    /// </summary>
    /// <param name="from">The lowest note. Roots are taken from the octave above it, so that chords lie close to each other.</param>
    public Score Follow(string figure, string from, Func<float, float, Wave> instrument, float volume, float side = 0, float ring = 0)
    {
        foreach (var (step, beat, beats) in Steps(figure, _chords.Length))
        {
            var place = beat / Beats - _bar;
            var both = _chords[(int)place].Split(',');
            var (name, tones) = Chord(both[(int)(place % 1 * both.Length)]);
            var lowest = Half(from);
            var root = lowest + Above(lowest, name);
            var struck = step == "x" ? tones.TakeLast(3).Select(tone => lowest + Above(lowest, root + tone)) : [root + Tone(tones, step)];
            foreach (var half in struck) Put(instrument, Pitch("C0", half), beat, beats, volume, side, ring);
        }
        return this;
    }

    /// <summary>The same strokes again and again: "x" is a stroke, "o" a soft one.</summary>
    public Score Drum(string strokes, Wave drum, float volume, float side = 0)
    {
        foreach (var (stroke, beat, _) in Steps(strokes, _chords.Length))
            _notes.Add((drum, Seconds(beat), volume * (stroke == "x" ? 1 : 0.45f) * Touch(), side));
        return this;
    }

    /// <summary>What several sections have in common.</summary>
    public Score With(Func<Score, Score> band) => band(this);

    /// <summary>Puts the tune into a room and makes it as loud as others of the same level.</summary>
    public Wave[] Finish(float room, float level)
    {
        var length = (int)(Seconds((_bar + _chords.Length) * Beats) * Wave.Rate);
        float[][] channels = [new float[length], new float[length]];
        foreach (var (sound, at, volume, side) in _notes)
        {
            var (left, right) = (volume * MathF.Sqrt((1 - side) / 2), volume * MathF.Sqrt((1 + side) / 2));
            var place = (int)(at * Wave.Rate) % length;
            foreach (var sample in sound.Samples)
            {
                channels[0][place] += sample * left;
                channels[1][place] += sample * right;
                if (++place == length) place = 0;
            }
        }
        Room.Add(channels, room);
        var both = channels.Select(channel => new Wave(channel)).ToArray();
        var loudness = MathF.Sqrt(both.Average(channel => MathF.Pow(channel.Loudness(channel.Seconds), 2)));
        return Wave.Limit([.. both.Select(channel => channel.Times(level * Wave.LevelOne / loudness))]);
    }

    private void Put(Func<float, float, Wave> instrument, float pitch, float beat, float beats, float volume, float side, float ring)
    {
        var seconds = MathF.Round(Math.Max(Seconds(beat + beats) - Seconds(beat), ring), 3);
        var key = (instrument, pitch, seconds);
        if (!_played.TryGetValue(key, out var sound)) _played[key] = sound = instrument(pitch, seconds);
        _notes.Add((sound, Seconds(beat), volume * (beat % 1 == 0 ? 1 : 0.85f) * Touch(), side));
    }

    /// <summary>No hand strikes twice alike.</summary>
    private float Touch() => 1 + _hand.Next() * 0.1f;

    private float Seconds(float beat)
    {
        var part = beat % 1;
        var swung = part < 0.5f ? part * (1 + swing) : 1 - (1 - part) * (1 - swing);
        return (beat - part + swung) * 60 / beatsPerMinute;
    }

    /// <summary>What is struck in so many bars, where, and for how many beats.</summary>
    private IEnumerable<(string Step, float Beat, float Beats)> Steps(string part, int bars)
    {
        var written = part.Split('|').Select(bar => bar.Split((char[])[' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries)).ToArray();
        var steps = Enumerable.Range(0, bars).SelectMany(bar =>
        {
            var all = written[bar % written.Length];
            var beats = (float)Beats / all.Length;
            return all.Select((step, i) => (Step: step, Beat: (_bar + bar) * Beats + i * beats, Beats: beats));
        }).ToArray();
        for (var i = 0; i < steps.Length; i++)
        {
            if (steps[i].Step is "." or "-") continue;
            var beats = steps[i].Beats;
            for (var next = i + 1; next < steps.Length && steps[next].Step == "-"; next++) beats += steps[next].Beats;
            yield return (steps[i].Step, steps[i].Beat, beats);
        }
    }

    private static (int Root, int[] Tones) Chord(string name)
    {
        var length = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        return (Half(name[..length] + "0"), name[length..] switch
        {
            "" => [0, 4, 7],
            "m" => [0, 3, 7],
            "7" => [0, 4, 7, 10],
            "m7" => [0, 3, 7, 10],
            "maj7" => [0, 4, 7, 11],
            "sus" => [0, 5, 7],
            _ => throw new FormatException($"no chord is called '{name}'"),
        });
    }

    private static int Tone(int[] tones, string step)
    {
        if (!int.TryParse(step, out var number)) throw new FormatException($"no tone of a chord is called '{step}'");
        var (octave, place) = Math.DivRem(number - 1, 7);
        return 12 * octave + (place / 2 < tones.Length ? tones[place / 2] : 12);
    }

    /// <summary>Half tones above C0.</summary>
    private static int Half(string note) => (int)MathF.Round(12 * MathF.Log2(Pitch(note) / Pitch("C0")));

    private static int Above(int lowest, int tone) => ((tone - lowest) % 12 + 12) % 12;
}
