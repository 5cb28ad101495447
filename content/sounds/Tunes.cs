using static Zanpari.Content.Instruments;

namespace Zanpari.Content;

/// <summary>The game's music. Each tune rests for its last third, so that it can go round for an hour.</summary>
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

    /// <summary>A quiet morning: strings, wood and time.</summary>
    private static Wave[] Home()
    {
        const string Chords = "C G Am F C F Dm G  F G Em Am Dm G C G  Am F C G Am F Dm G";
        return new Score(92, 24)
            .Play("""
                E5 . G5 . C6 -  G5 . | D5 . G5 . B5 - -  . | C6 . B5 A5 . E5 A5 . | A5 - G5 F5 . C5 .  . |
                E5 . G5 . C6 -  D6 . | C6 . A5 . F5 - A5 . | F5 . A5 . D6 . C6 A5 | B5 - -  .  G5 . .  . |
                A5 . C6 . A5 -  F5 . | B5 . D6 . B5 - G5 . | G5 . B5 . E6 - B5 .  | C6 - A5 .  E5 . .  . |
                D5 . F5 . A5 -  F5 . | G5 . F5 . D5 - B4 . | C5 . E5 . G5 - -  .  | .  . G5 A5 B5 . D6 .
                """, Marimba, 0.5f, 0.15f, ring: 2)
            .Follow(Chords, "1 5 8 10 8 5 8 5", 3, String, 0.32f, -0.45f, ring: 2)
            .Follow(Chords, "1 - - . 5 - . .", 2, (pitch, seconds) => Round(pitch, pitch, seconds), 0.42f)
            .Follow(Chords, "3 - - - - - - -", 4, Pad, 0.05f, 0.5f, ring: 1.3f)
            .Follow(Chords, "5 - - - - - - -", 4, Pad, 0.05f, -0.5f, ring: 1.3f)
            .Drum(". x . x . x . x", Hiss(0.04f).Above(6000).Fade(0.015f, 0.02f), 0.06f, 0.4f)
            .Finish(room: 0.5f, level: 0.085f);
    }

    /// <summary>A fair: something hops, somebody is about to jump out of a box.</summary>
    private static Wave[] Recruit()
    {
        const string Chords = "F Dm A# C F Dm Gm C  A# C Am Dm Gm C F C  Dm A# F C Dm A# Gm C";
        return new Score(112, 24)
            .Play("""
                C5 . F5 A5 . F5 C6 . | A5 . F5 . D5 .  .  . | D5 .  F5  Bb5 . F5  D6  . | C6 .   G5 . E5 .  .  . |
                C5 . F5 A5 . F5 C6 . | D6 . C6 A5 . F5 .  . | G5 .  Bb5 D6  . Bb5 G5  . | E5 .   G5 . C6 -  -  . |
                D6 - Bb5 . F5 . Bb5 . | E6 - C6 . G5 . C6 . | C6 .  E6  .   C6 A5 .   . | D6 .   A5 . F5 -  .  . |
                G5 A5 Bb5 . D6 . Bb5 . | C6 Bb5 G5 . E5 . G5 . | F5 . A5 . C6 - -  . | . . C5 D5 E5 . G5 .
                """, (pitch, _) => Marimba(pitch, 0.4f), 0.5f, 0.2f)
            .Follow(Chords, ". 5 . 8 . 5 . 8", 3, (pitch, _) => String(pitch, 0.3f), 0.4f, -0.4f)
            .Follow(Chords, "1 . . . 5 . . .", 2, (pitch, seconds) => Round(pitch, pitch, seconds * 1.6f), 0.5f)
            .Follow(Chords, ". . . . . . 10 12", 4, (pitch, _) => Bell(pitch, 0.5f), 0.08f, 0.6f)
            .Drum("x . . . x . . .", Thump(130, 50, 0.12f), 0.25f)
            .Drum(". . x . . . x x", Hiss(0.05f).Above(5000).Fade(0.002f, 0.045f), 0.07f, 0.3f)
            .Finish(room: 0.4f, level: 0.085f);
    }

    /// <summary>They come round the corner, and we are ready.</summary>
    private static Wave[] Battle()
    {
        const string Chords = "Am F C G Am F C G  Dm Am F G Dm Am F E  Am F C G Am F G E";
        return new Score(122, 24)
            .Play("""
                A4 . C5 . E5 - -  . | F5 . E5 . C5 - A4 . | G4 . C5 . E5 - G5 . | D5 - B4  . G4 . .  . |
                A4 . C5 . E5 - A5 . | G5 . F5 . C5 - F5 . | E5 . G5 . E5 . C5 . | D5 - -   . B4 . D5 . |
                F5 - D5 . A4 . D5 . | E5 - C5 . A4 . C5 . | A5 - F5 . C5 . F5 . | B5 - G5  . D5 . G5 . |
                A5 . F5 . D5 . F5 . | E5 . A5 . C6 - A5 . | C6 . A5 . F5 . A5 . | B5 - G#5 . E5 . .  .
                """, (pitch, seconds) => Marimba(pitch, 0.5f).With(Horn(pitch, seconds).Times(0.28f)), 0.42f, 0.1f)
            .Follow(Chords, "1 5 8 10 12 10 8 5 1 5 8 10 12 10 8 5", 4, (pitch, _) => String(pitch, 0.25f), 0.2f, -0.5f, steps: 4)
            .Follow(Chords, "1 . 1 1 . 1 8 .", 2, (pitch, seconds) => Round(pitch, pitch, seconds * 1.3f), 0.5f)
            .Follow(Chords, "1 - - - - - - -", 3, Pad, 0.07f, 0.4f, ring: 1.2f)
            .Follow(Chords, "5 - - - - - - -", 3, Pad, 0.07f, -0.4f, ring: 1.2f)
            .Drum("x . . . x . . .", Thump(150, 45, 0.16f), 0.5f)
            .Drum(". . x . . . x .", Crack(1500, 0.1f), 0.14f, 0.1f)
            .Drum(". x . x . x . x", Crack(7000, 0.03f), 0.09f, 0.4f)
            .Finish(room: 0.3f, level: 0.09f);
    }

    /// <summary>The same corner, but now the ground shakes.</summary>
    private static Wave[] HardBattle()
    {
        const string Chords = "Dm A# C Dm Dm A# C A  Gm Dm A# A Gm Dm A# A  Dm C A# A Dm C A# A";
        return new Score(136, 24)
            .Play("""
                D5 .  D5  F5 . A5 -   . | Bb5 - A5 . F5 . D5 . | C5  . E5 . G5  - E5 . | F5  - D5  . A4  . .  . |
                D5 .  D5  F5 . A5 -   . | D6  - C6 . Bb5 . F5 . | G5 . C6 . E6  - C6 . | C#6 - -   . A5  . E5 . |
                G5 -  Bb5 .  D6 . Bb5 . | A5  - F5 . D5 . F5 . | F5  - Bb5 . D6 . F6 . | E6  - C#6 . A5  . .  . |
                D6 .  Bb5 .  G5 . Bb5 . | A5  . F5 . D5 . A5 . | Bb5 . D6 . Bb5 . F5 . | E5  . A5  . C#6 - E6 .
                """, (pitch, seconds) => Horn(pitch / 2, seconds).Times(0.7f).With(Marimba(pitch, 0.4f).Times(0.5f)), 0.4f, 0.1f)
            .Follow(Chords, "1 8 5 8 1 8 5 8 1 8 5 8 1 8 10 8", 3, (pitch, _) => String(pitch, 0.22f), 0.26f, -0.45f, steps: 4)
            .Follow(Chords, "1 1 . 1 1 . 1 1", 2, (pitch, seconds) => Round(pitch, pitch, seconds * 1.2f), 0.5f)
            .Follow(Chords, "1 - - - - - - -", 3, Pad, 0.09f, 0.4f, ring: 1.2f)
            .Follow(Chords, "3 - - - - - - -", 3, Pad, 0.07f, -0.4f, ring: 1.2f)
            .Drum("x . . x . . x .", Thump(160, 42, 0.18f), 0.6f)
            .Drum(". . x . . . x .", Crack(1200, 0.12f), 0.2f, 0.1f)
            .Drum("x x x x x x x x x x x x x x x x", Crack(7000, 0.025f), 0.06f, 0.4f, steps: 4)
            .Finish(room: 0.3f, level: 0.095f);
    }
}
