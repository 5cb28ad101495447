/*
 * Writes the game's music as text and turns it into sound. All maps a name to a method and not to
 * a result, so nothing is built until a caller runs the method, and each run builds the piece
 * anew. A piece is one chain on a fresh Score: Section names the chords, With lets a local
 * function add the accompaniment, Play adds written melodies, Follow and Drum add patterns, and
 * Finish gives the waves. Chords and bars are counted together: one entry, or two joined by a
 * comma, stands for one bar.
 */
using static Zanpari.Content.Instruments;

namespace Zanpari.Content;

/// <summary>
/// The game's music. A tune opens with what one can hum, then lets go of it for so long that one is glad when it comes back.
/// </summary>
public static class Tunes
{
    /// <summary>The tunes by the names under which the game asks for them.</summary>
    public static readonly Dictionary<string, Func<Wave[]>> All = new()
    {
        ["quorrel_outgame"] = Home,
        ["outgame_recruit"] = Recruit,
        ["quorrelan_ingame_default"] = Battle,
        ["bgm_quorrelan_ingame_hard"] = HardBattle,
    };

    /// <summary>The title: come in! Then a quiet afternoon at home, and something behind the hedge.</summary>
    private static Wave[] Home()
    {
        // Six bars that Ask and Answer share. The closing bar line must stay: a raw string drops
        // the line break before its closing quotes, so without it the last hold and the A5 added
        // behind would run together as -A5.
        const string Call = """
            G4 C5 D E - G - . | E5 - D C - . . . | A4 C5 D F - A - . | G5 - F D - . . . |
            G4 C5 D E - G - . | C6 - B5 A - . G - |
            """;
        // Ends on B4, D5 and G, the notes of the G chord that closes the first section, so it
        // stays open and wants an answer.
        const string Ask = Call + "A5 - F E - D - . | B4 - D5 G - . . .";
        // Closes what Ask leaves open. Bar seven serves the two chords of F,G, with A5 F A in its
        // first half and G F D in its second; bar eight rests on C5 over C.
        const string Answer = Call + "A5 - F A G - F D | C5 - - - . . . .";

        // Takes a score and returns one, so With can put it behind Section. The patterns name
        // steps such as 1, 5 and 8 instead of notes, which lets one text serve C, Am and Dm alike.
        // The first two sections and the last use it.
        static Score Stroll(Score score) => score
            .Follow("1 . 5 8 . 5 10 8", "G2", String, 0.24f, -0.6f, ring: 1.4f)
            .Follow("1 - - 5 - - 8 -", "C2", Bass, 0.3f)
            .Follow("x - - -", "G3", Pad, 0.06f, -0.2f)
            .Drum("o . x o o . x o", Shaker(), 0.22f, 0.6f);

        // Five sections of eight bars and one of four make 44. The last ends on G, which leads
        // back to the C of the first when the music goes round. Finish gets level 0.36 in all the
        // tunes; another number would set this one apart.
        return new Score(100, swing: 0.12f)
            .Section("C Am F G C Am Dm G").With(Stroll)
            .Play(Ask, Marimba, 0.46f, 0.1f, ring: 0.9f)
            .Play(Ask, MusicBox, 0.14f, 0.4f, ring: 0.8f)

            .Section("C Am F G C Am F,G C").With(Stroll)
            .Play(Answer, Flute, 0.3f, 0.1f)
            .Play(Answer, Marimba, 0.34f, 0.3f, ring: 0.9f)
            .Drum(". x . x", Snap(), 0.15f, -0.2f)
            .Drum("x . . . o . . .", Thump(120, 50, 0.16f), 0.3f)

            .Section("Fmaj7 Em7 Dm7 Cmaj7 Fmaj7 Em7 Dm7 Gsus,G")
            .Play("""
                . . A5 - G - E - | G5 - - - . . . . | . . F5 - E - C - | E5 - - - . . . . |
                . . A5 - C6 - E - | D6 - B5 - G - - - | F5 - A - G - F - | G5 - - - D - - .
                """, MusicBox, 0.5f, 0.25f, ring: 1.4f)
            .Follow("x - - - - - x -", "E3", Keys, 0.11f, -0.2f)
            .Follow("1 - - - - - 5 -", "C2", Bass, 0.24f)

            .Section("Am D Am D F C Dm G")
            .Play("""
                A4 . C5 E - . . . | . . D5 F# - E D . | A4 . C5 E - A - . | F#5 - - - . . . . |
                A5 . G F - . C . | G5 . F E - . C . | F5 . E D - . A4 . | B4 . D5 G - - . .
                """, Reed, 0.3f, 0.15f)
            .Follow("1 . 5 . 8 . 5 .", "G2", String, 0.26f, -0.6f, ring: 0.4f)
            .Follow(". . . . . . 10 12", "G4", MusicBox, 0.12f, 0.5f, ring: 0.8f)
            .Follow("1 . . . 5 . . .", "C2", Bass, 0.36f)
            .Drum("x . . o", Thump(520, 420, 0.05f), 0.1f, -0.3f)
            .Drum(". . x . . . x o", Shaker(), 0.22f, 0.6f)

            .Section("Fmaj7 Em7 Dm7 Cmaj7 Fmaj7 Em7 Dm7 Gsus,G")
            .Play("""
                C6 - - - A5 - - - | B5 - - - G - - - | A5 - - - F - - - | G5 - - - E - - - |
                A5 - - - C6 - - - | B5 - - - D6 - - - | C6 - - A5 - - F - | G5 - - - - - . .
                """, Flute, 0.22f, 0.1f)
            .Follow("1 5 8 10 12 10 8 5", "G2", String, 0.2f, -0.6f, ring: 1.2f)
            .Follow("x - - -", "G3", Pad, 0.06f, 0.2f)
            .Follow("1 - - - 5 - - -", "C2", Bass, 0.22f)

            .Section("C F C G").With(Stroll)
            .Play(". . . . G5 C6 D E | . . . . . . . . | . . . . G5 C6 E D", MusicBox, 0.3f, 0.4f, ring: 1.2f)
            .Finish(room: 0.28f, level: 0.36f);
    }

    /// <summary>A fair: something hops, and somebody is about to jump out of a box.</summary>
    private static Wave[] Recruit()
    {
        // Bar seven has to serve two chords, Gm and C: G5 A Bb G fill its first half, C6 and E5
        // its second. Both sections that play this therefore keep the chords F Dm Gm C F Dm Gm,C
        // F.
        const string Hop = """
            C5 . F . A . F . | D5 . F . A - - . | Bb5 . A . G . D . | E5 . G . C6 - - . |
            C6 . A5 . F . A . | D6 . A5 . F - - . | G5 A Bb G C6 . E5 . | F5 - - . . . . .
            """;

        // Bass and thump take places one and three of four, string and snap two and four, so they
        // take turns. Moving one pattern by a place breaks this.
        static Score Fair(Score score) => score
            .Follow(". x . x", "G3", String, 0.14f, -0.6f, ring: 0.25f)
            .Follow("1 . 5 .", "C2", Bass, 0.4f)
            .Drum("x . x .", Thump(130, 55, 0.12f), 0.26f)
            .Drum(". x . x", Snap(), 0.15f, 0.3f)
            .Drum(". o x o . o x o", Shaker(0.05f), 0.22f, 0.6f);

        // In the second section the reed is silent in bars two and four, and there the music box
        // answers with notes of the chord: C#6 and E over A7, B5 and G over G7. Change those bars
        // in both parts together. The very last bar spells C7 as E5 G Bb C6, which pulls back to
        // the opening F.
        return new Score(116, swing: 0.25f)
            .Section("F Dm Gm C F Dm Gm,C F").With(Fair)
            .Play(Hop, Reed, 0.34f, 0.15f)

            .Section("Dm A7 Dm G7 Bb F G7 C7")
            .Play("""
                D4 . F . A . . . | . . . . . . . . | D4 . F . A . D5 . | . . . . . . . . |
                D5 . F . Bb - - . | C5 . F . A - - . | B4 . D5 . F . G . | G5 - E . C - - .
                """, Reed, 0.34f, -0.1f)
            .Play(". . . . . . . . | . . C#6 . E . . . | . . . . . . . . | . . B5 . G . . .", MusicBox, 0.45f, 0.5f, ring: 0.8f)
            .Follow("1 . . . 5 . . .", "C2", Bass, 0.36f)
            .Follow(". . x . . . x .", "G3", String, 0.14f, -0.6f, ring: 0.2f)
            .Drum("x . o x . . x .", Thump(520, 420, 0.05f), 0.14f, 0.3f)

            .Section("F Dm Gm C F Dm Gm,C F").With(Fair)
            .Play(Hop, Marimba, 0.42f, 0.15f, ring: 0.8f)
            .Play(Hop, MusicBox, 0.2f, 0.4f, ring: 0.9f)
            .Follow("x - - -", "G3", Pad, 0.07f, -0.2f)

            .Section("Bb C Am Dm Gm C F C7")
            .Play("""
                F5 - - D - - Bb4 - | G5 - - E - - C - | A5 - - E - - C - | F5 - - - A - - - |
                Bb5 - - A - - G - | G5 - - F - - E - | F5 - - - C - - - | E5 . G . Bb . C6 .
                """, Flute, 0.26f, 0.1f)
            .Follow("1 5 8 10 8 5", "F3", String, 0.22f, -0.6f, ring: 0.8f)
            .Follow("1 - - 5", "C2", Bass, 0.26f)
            .Drum(". o x o", Shaker(0.05f), 0.22f, 0.6f)
            .Finish(room: 0.2f, level: 0.36f);
    }

    /// <summary>
    /// They come round the corner, and we are ready. A march, a flight above it, steps in the dark; then the sun comes out, all hold
    /// their breath while the march is heard from far away, and it comes back with everybody.
    /// </summary>
    private static Wave[] Battle()
    {
        // Bars two and four are free from place six on, bar eight from place four, and exactly
        // there Reply begins: A C A over F, B D B over G, A C E over Am. A longer note in those
        // bars would run into it.
        const string March = """
            A4 - . E5 - . D C | C5 - . A4 - . . . | G4 - . E5 - . D C | D5 - . B4 - . . . |
            A4 - . E5 - . D C | F5 - . E - . D C | E5 - D C B4 - D5 - | A4 - - . . . . .
            """;
        // Fills the march's pauses.
        const string Reply = """
            . . . . . . . . | . . . . . A5 C6 A5 | . . . . . . . . | . . . . . B5 D6 B5 |
            . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . A5 - C6 E6 .
            """;
        // Climbs by repetition: A5 G F over the F chord, the same rhythm a step higher as B5 A G
        // over G, then C6. The second half starts alike but reaches E6.
        const string Flight = """
            A5 - . G - . F - | B5 - . A - . G - | C6 - - B5 - - A - | E5 - - - . . . . |
            A5 - . G - . F - | B5 - . C6 - . D - | E6 - - C - - A5 - | B5 - - D6 - - . .
            """;
        // Stands in C major, which has the same seven notes as A minor, so it can follow the march
        // and lead back without a bridge.
        const string Sun = """
            E5 . G . C6 - . G5 | D6 - B5 . G - . . | C6 . B5 . A . E . | G5 - E . B4 - . . |
            F5 . A . C6 - . A5 | G5 - E . C - . . | D5 . F . A - G F | G5 - - . D - . .
            """;

        // Heard only through Drive, so a change here reaches the five sections that play March or
        // Flight.
        static Score Beat(Score score) => score
            .Follow("1 . 1 8 . 1 5 .", "C2", Bass, 0.3f)
            .Drum("x . . o x . . .", Thump(150, 50, 0.16f), 0.32f)
            .Drum(". x . x", Snap(), 0.2f, 0.1f)
            .Drum("x o x o x o x o", Shaker(0.05f), 0.22f, 0.6f);

        // Puts Beat down first and lays a string figure over it, with sixteen places where the
        // bass has eight; its second half repeats the first.
        static Score Drive(Score score) => score.With(Beat)
            .Follow("1 5 8 5 10 5 8 5 1 5 8 5 10 5 8 5", "E3", String, 0.17f, -0.6f, ring: 0.3f);

        // Takes Drive's place under Sun and is not laid on top of it. The music box plays 8 and 10
        // in the last two places of the bar, which Sun leaves free in its even bars.
        static Score Hop(Score score) => score
            .Follow("1 . . . 5 . . .", "C2", Bass, 0.36f)
            .Follow(". . x . . . x .", "G3", String, 0.15f, -0.6f, ring: 0.25f)
            .Follow(". . . . . . 8 10", "G4", MusicBox, 0.1f, 0.5f, ring: 0.6f)
            .Drum("x . . . x . o .", Thump(150, 50, 0.16f), 0.28f)
            .Drum(". . x . . . x o", Snap(), 0.16f, 0.1f)
            .Drum("o . x o o . x o", Shaker(0.05f), 0.22f, 0.6f);

        // Eleven sections, 84 bars. The seventh is March's first four bars at half speed, written
        // out by hand, with each chord held for two bars: notes that start at places 1, 4, 7 and 8
        // there start at 1, 7, 13 and 15 here. Whoever changes March must change these too. The
        // eighth builds up the return: its thump strikes 2, 2, 4 and 5 times in its four bars. In
        // the ninth, doubling the pitch lifts the flute by an octave.
        return new Score(124)
            .Section("Am F C G Am F C,G Am").With(Drive)
            .Play(March, Horn, 0.28f, 0.1f)
            .Play(March, Marimba, 0.4f, 0.1f, ring: 0.4f)

            .Section("F G Am Am F G Am G").With(Drive)
            .Play(Flight, Flute, 0.28f, 0.15f)
            .Follow("x - - x - - x -", "G3", Horn, 0.05f, -0.3f)

            .Section("Dm Am Dm Am F C G G")
            .Play("""
                D5 . . F - . A . | . . . . . . . . | D5 . . F - . C6 . | . . . . . . . . |
                A5 . . C6 - . A5 . | G5 . . E - . C . | D5 - - G - - B - | D6 - - - . . . .
                """, MusicBox, 0.5f, 0.25f, ring: 0.8f)
            .Play(". . . . . . . . | E4 . . A - . C5 . | . . . . . . . . | E5 . . D - . C .", Reed, 0.22f, -0.3f)
            .Follow("1 . . 1 . . 8 .", "C2", Bass, 0.34f)
            .Follow(". . x . . . x .", "G3", String, 0.14f, -0.6f, ring: 0.25f)
            .Follow("x - - -", "G3", Pad, 0.05f, 0.2f)
            .Drum("x . . x . . x .", Thump(210, 110, 0.14f), 0.22f, -0.2f)
            .Drum(". o . o . o x o", Shaker(0.05f), 0.22f, 0.6f)

            .Section("Am F C G Am F C,G Am").With(Drive)
            .Play(March, Marimba, 0.44f, 0.1f, ring: 0.4f)
            .Play(March, MusicBox, 0.18f, 0.4f, ring: 0.9f)
            .Play(Reply, Flute, 0.16f, -0.3f)
            .Follow("x - - -", "G3", Pad, 0.07f, 0.2f)

            .Section("C G Am Em F C Dm G").With(Hop)
            .Play(Sun, Reed, 0.3f, 0.15f)

            .Section("C G Am Em F C Dm G").With(Hop)
            .Play(Sun, Marimba, 0.42f, 0.15f, ring: 0.5f)
            .Play("""
                C5 - - - E - - - | D5 - - - B4 - - - | C5 - - - A4 - - - | B4 - - - G - - - |
                A4 - - - C5 - - - | E5 - - - G - - - | F5 - - - A - - - | B5 - - - G - - -
                """, Flute, 0.2f, -0.2f)
            .Follow("x - - -", "G3", Pad, 0.06f, 0.2f)

            .Section("Am Am F F C C G G")
            .Play("""
                A4 - - - - - E5 - | - - - - D - C - | C5 - - - - - A4 - | - - - - - - . . |
                G4 - - - - - E5 - | - - - - D - C - | D5 - - - - - B4 - | - - - - - - . .
                """, Flute, 0.24f, 0.1f)
            .Follow("1 . 5 . 8 . 10 .", "E3", String, 0.28f, -0.6f, ring: 0.6f)
            .Follow("x - - -", "G3", Pad, 0.08f, 0.2f)
            .Follow("1 - - - - - - -", "C2", Bass, 0.24f)
            .Drum("x . . x . . . .", Thump(120, 50, 0.16f), 0.26f)
            .Drum(". . . . o . . .", Shaker(0.05f), 0.2f, 0.6f)

            .Section("Dm Em F G")
            .Play("D5 F A F D F A F | E5 G B G E G B G | F5 A C6 A5 F A C6 A5 | G5 B D6 B5 G B D6 .", Marimba, 0.34f, 0.2f, ring: 0.3f)
            .Follow("1 1 1 1 1 1 1 1", "C2", Bass, 0.28f)
            .Follow("x - - -", "G3", Pad, 0.08f, 0.2f)
            .Drum("x . . . x . . . | x . . . x . . . | x . x . x . x . | x . x . x x x .", Thump(180, 70, 0.14f), 0.3f)
            .Drum(". . . . . . . . | . . . . . . . . | o o o o o o o o | x x x x x x x x", Snap(), 0.12f, 0.1f)

            .Section("Am F C G Am F C,G Am").With(Drive)
            .Play(March, Horn, 0.3f, 0.1f)
            .Play(March, (pitch, seconds) => Flute(pitch * 2, seconds), 0.16f, 0.3f)
            .Play(March, Marimba, 0.36f, 0.1f, ring: 0.4f)
            .Play(Reply, MusicBox, 0.3f, 0.4f, ring: 0.8f)
            .Follow("x - - x - - x -", "G3", Horn, 0.05f, -0.3f)

            .Section("F G Am Am F G Am G").With(Drive)
            .Play(Flight, Flute, 0.26f, 0.15f)
            .Play(Flight, MusicBox, 0.22f, 0.3f, ring: 0.8f)
            .Play("""
                C5 - - - - - - - | D5 - - - - - - - | E5 - - - - - - - | C5 - - E - - A - |
                C5 - - - - - - - | D5 - - - - - - - | C5 - - - - - E - | D5 - - G - - . .
                """, Horn, 0.14f, -0.3f)

            .Section("F C G Am F C G G")
            .Play("""
                C6 - - - A5 - - - | G5 - - - E - - - | B5 - - - D6 - - - | C6 - - - A5 - - - |
                A5 - - - C6 - - - | G5 - - - C6 - - - | D6 - - - B5 - - - | G5 - - - . . . .
                """, Flute, 0.24f, 0.1f)
            .Follow("1 . 5 . 8 . 10 .", "E3", String, 0.26f, -0.6f, ring: 0.5f)
            .Follow("x - - -", "G3", Pad, 0.07f, 0.2f)
            .Follow("1 - - - 5 - - -", "C2", Bass, 0.24f)
            .Drum("x . . . . . . .", Thump(150, 50, 0.16f), 0.32f)
            .Drum("o . x . o . x o", Shaker(0.05f), 0.22f, 0.6f)
            .Finish(room: 0.2f, level: 0.36f);
    }

    /// <summary>The same corner, but now the ground shakes, and whoever comes is in no hurry.</summary>
    private static Wave[] HardBattle()
    {
        // Written pitches, not steps of a chord, so this stays on D whatever Section names. That
        // is why the sections with Creep have Dm four times, once for each bar.
        const string Steps = "D2 . D F . G Ab G | D2 . D C . C A1 C2 | D2 . D F . G Ab G | D2 . D C . C A1 C2";
        // The C# in bars four and seven is the third of the A chord and leads up to the D5 that
        // opens the next bar, so both sections using this tune need A in those bars.
        const string Sneak = """
            D5 . A4 . D5 . E F | E5 . C . A4 . . . | D5 . Bb4 . D5 . F G | A5 - G E - C# . . |
            D5 . A4 . D5 . E F | G5 . Bb . A . G . | E5 . F . E . C# . | D5 - - . . . . .
            """;
        // The last bar falls through G6, E, C# and A5, the notes of A7, which asks for Dm. Both
        // sections that follow this tune begin with that chord.
        const string Climb = """
            D5 - . G - . Bb - | A5 . G . F# . G . | D5 - . F - . A - | G5 . F . E . F . |
            F5 - . Bb - . D6 - | C6 . Bb5 . A . Bb . | A5 - . C#6 - . E - | G6 . E . C# . A5 .
            """;

        // Stands in F major, which shares its notes with D minor. Just the last bar steps outside,
        // with C#5 over A, to lead back to the Dm where Creep takes over.
        const string Dance = """
            A4 . C5 . F - . C | E5 - . G - . E . | F5 . E . D - . A4 | C5 - . E - . . . |
            D5 . F . Bb - . F | A5 - . F - . C . | Bb4 . D5 . G - . D | C#5 - . E - . A4 .
            """;

        // Plays Steps twice at once: the bass as written, the string at double the frequency, an
        // octave higher, and for 0.25 seconds whatever length the score asks for. String is the
        // instrument here, a function of pitch and seconds, and not the text type.
        static Score Creep(Score score) => score
            .Play(Steps, Bass, 0.46f)
            .Play(Steps, (pitch, _) => String(pitch * 2, 0.25f), 0.2f, -0.3f)
            .Drum("x . . . x . . .", Thump(160, 45, 0.18f), 0.35f)
            .Drum(". . x . . x . o", Thump(620, 500, 0.05f), 0.16f, -0.4f);

        // Consists of Follow and Drum alone, so unlike Creep it goes along with Gm, Bb and A as
        // well as Dm. Sneak and Climb both stand on it, each twice.
        static Score Stomp(Score score) => score
            .Follow("1 . 1 8 . 1 5 1", "C2", Bass, 0.32f)
            .Follow(". x . x . x . x", "F3", String, 0.12f, -0.6f, ring: 0.15f)
            .Drum("x . . x . . x .", Thump(160, 45, 0.18f), 0.32f)
            .Drum(". x . x", Snap(), 0.21f, 0.1f)
            .Drum("x o o x o o x o", Shaker(0.04f), 0.22f, 0.6f);

        // Even giants dance, if nobody looks.
        static Score Sway(Score score) => score
            .Follow("1 . 5 .", "C2", Bass, 0.38f)
            .Follow(". x . x", "F3", String, 0.14f, -0.6f, ring: 0.2f)
            .Drum("x . . . x . . o", Thump(160, 45, 0.18f), 0.28f)
            .Drum(". o x o . o x o", Shaker(0.04f), 0.22f, 0.6f);

        // Ten sections, 68 bars. In the three with Creep the melody ends on C#, a half step below
        // the D5 that opens the next section's melody, which ties the quiet stretches to what
        // follows. Sneak comes before Climb at first and after it at the end, so the music closes
        // on Dm and meets the opening Dm when it goes round.
        return new Score(132)
            .Section("Dm Dm Dm Dm").With(Creep)
            .Play(". . . . . . . . | . . . . D5 . . . | . . . . . . . . | . . . . A4 . C#5 .", Reed, 0.3f, 0.3f)

            .Section("Dm Am Bb A Dm Gm A Dm").With(Stomp)
            .Play(Sneak, Reed, 0.3f, 0.1f)
            .Play(Sneak, String, 0.3f, 0.2f, ring: 0.25f)

            .Section("Gm Gm Dm Dm Bb Bb A A").With(Stomp)
            .Play(Climb, Horn, 0.24f, 0.1f)
            .Play(Climb, Marimba, 0.4f, 0.2f, ring: 0.3f)
            .Follow("x - - -", "F3", Pad, 0.06f, -0.2f)

            .Section("Dm Dm Dm Dm").With(Creep)
            .Play(". . . . . . . . | . . . . A5 . F . | . . . . . . . . | . . . . E5 . C# .", MusicBox, 0.45f, 0.4f, ring: 0.9f)

            .Section("Bb C Dm Dm Bb C A A")
            .Play("""
                D5 - - - F - - - | E5 - - - G - - - | A5 - - - - - - - | F5 - - - D - - - |
                D5 - - - F - - - | G5 - - - E - - - | C#6 - - - - - A5 - | E5 - - - . . . .
                """, Horn, 0.22f, 0.1f)
            .Follow("1 5 8 5 10 5 8 5", "F3", String, 0.24f, -0.6f, ring: 0.4f)
            .Follow("x - - -", "F3", Pad, 0.07f, 0.2f)
            .Follow("1 - - 1 - - 1 -", "C2", Bass, 0.3f)
            .Drum("x . . . . . x .", Thump(160, 45, 0.18f), 0.36f)
            .Drum("o . x . o . x o", Shaker(0.04f), 0.22f, 0.6f)

            .Section("F C Dm Am Bb F Gm A").With(Sway)
            .Play(Dance, Reed, 0.32f, 0.1f)

            .Section("F C Dm Am Bb F Gm A").With(Sway)
            .Play(Dance, Marimba, 0.42f, 0.15f, ring: 0.4f)
            .Play("""
                C5 - - - A4 - - - | G4 - - - C5 - - - | A4 - - - D5 - - - | E5 - - - C - - - |
                D5 - - - Bb4 - - - | C5 - - - A4 - - - | Bb4 - - - D5 - - - | E5 - - - C# - - -
                """, Flute, 0.2f, -0.2f)
            .Follow("x - - -", "F3", Pad, 0.06f, 0.2f)

            .Section("Dm Dm Dm Dm").With(Creep)
            .Play(". . . . D5 . . . | . . . . F5 . E . | . . . . A5 . . . | . . G . E . C# .", Reed, 0.3f, 0.3f)

            .Section("Gm Gm Dm Dm Bb Bb A A").With(Stomp)
            .Play(Climb, Horn, 0.24f, 0.1f)
            .Play(Climb, String, 0.34f, 0.2f, ring: 0.3f)
            .Play(Climb, MusicBox, 0.2f, 0.4f, ring: 0.6f)
            .Follow("x - - -", "F3", Pad, 0.06f, -0.2f)

            .Section("Dm Am Bb A Dm Gm A Dm").With(Stomp)
            .Play(Sneak, Flute, 0.28f, 0.1f)
            .Play(Sneak, Marimba, 0.36f, 0.2f, ring: 0.25f)
            .Finish(room: 0.18f, level: 0.36f);
    }
}
