/*
 * Builds waves from code, one recipe per sound type, out of the tones and noises in Instruments.
 * Of turns the number of a take into two notes and a pitch factor and hands them to one of two
 * switches: one for the sounds of units, one for the rest. The small methods at the end are the
 * shared vocabulary of both: they layer waves with With and set them in a row with Wave.Row. No
 * state is kept between calls, and a type without a recipe throws.
 */
using Zanpari.Model;
using static Zanpari.Content.Instruments;
using Type = Zanpari.Model.SoundType;

namespace Zanpari.Content;

/// <summary>
/// How each of the game's sounds is made. What is heard often is short and soft; only great moments are loud.
/// Tunes change their chords under them: C, D, E, G and A suit them all, so signals are made of these.
/// </summary>
public static class Effects
{
    /// <summary>Names that nothing plays. Whoever gives one a use gives it a recipe, too.</summary>
    public static readonly Type[] Unused =
    [
        Type.common_ui_unlock_fly, Type.outgame_road_attack, Type.outgame_road_death, Type.outgame_reward_appear,
        Type.outgame_reward_get_star, Type.outgame_hardmode_open, Type.ingame_summon_popup_rare, Type.ingame_mob_death,
        Type.tutorial_earthquake1, Type.tutorial_earthquake2, Type.tutorial_earthquake3, Type.ingame_units_pulse_ultimate_2,
        Type.ingame_units_ironmeow_attack, Type.ingame_units_egg_skill, Type.ingame_units_egg_transform, Type.ingame_units_nyang_ultimate,
        Type.ingame_units_money_ultimate, Type.ingame_units_frog_transform, Type.ingame_units_frog_transform_fail,
        Type.ingame_units_frog_transform_success, Type.ingame_myth_glimwing_attack_reinforce2, Type.ingame_units_move,
        Type.ingame_gamble_roulette_relicfx,
    ];

    /// <summary>How many recordings there are of a sound. Only what is heard again and again needs more than one.</summary>
    public static int Takes(Type type) => type.IsOfUnits() || type is Type.ingame_summon_appear or Type.ingame_summon_appear_vox ? 3 : 1;

    /// <param name="take">From 0. Takes differ as one's own do: a melody takes other notes, a blow lands a little higher or lower.</param>
    public static Wave Of(Type type, int take)
    {
        // Fourths on the tunes' notes, in any order.
        var (low, high) = take switch { 0 => ("E5", "A5"), 1 => ("D5", "G5"), _ => ("G5", "C6") };
        // A factor for pitches that aren't written as notes: 1000 becomes 940 in the second take
        // and 1070 in the third. As with the notes above, a number beyond 2 gives the third take.
        var hand = take switch { 0 => 1, 1 => 0.94f, _ => 1.07f };
        // Recipes of units may use both notes and the factor; the others get only the higher note.
        // Units are also kept far softer, since many sound at once: about 0.1 for a basic attack,
        // 0.14 to 0.18 for a skill and up to 0.3 for a last resort, against 0.2 to 0.6 for the
        // rest.
        return type.IsOfUnits() ? OfUnit(type, low, high, hand) : Of(type, high, hand);
    }

    /// <summary>
    /// Only two recipes here heed the take: ingame_summon_appear uses the note, and
    /// ingame_summon_appear_vox the factor. They are the same two that Takes names beside the
    /// units. Another type given more takes there must use one of them here, or its takes will have
    /// the same recipe. Level closes each recipe, after the parts have been balanced against each
    /// other with Times and joined by With.
    /// </summary>
    private static Wave Of(Type type, string note, float hand) => type switch
    {
        // Touches
        Type.click_btn => Tap("G5").Level(0.3f),
        Type.common_ui_popup or Type.ingame_ui_pop_messege =>
            Round(Pitch("D4"), Pitch("A4"), 0.09f).With(Tap("D5").Times(0.4f), 0.04f).Level(0.28f),
        Type.common_ui_button => Round(Pitch("A4"), Pitch("D4"), 0.09f).Level(0.22f),
        Type.ingame_ui_reward_lookon => Tap("A5").Level(0.2f),
        Type.ingame_ui_reward_lookoff => Tap("E5").Level(0.2f),
        Type.ingame_ui_reward_select => Wave.Row(0.06f, Marimba(Pitch("G5")), Marimba(Pitch("D6"))).Level(0.42f),
        Type.outgame_hero_summon_reward_flip => Air(1200, 3200, 0.1f).With(Tap("D6"), 0.07f).Level(0.32f),
        Type.outgame_quest_check => Chimes("E6 A6").Level(0.4f),
        Type.ingame_summon_unable_vox => Voice("uo", 0.13f, 300, 250).With(Voice("ua", 0.22f, 250, 200), 0.16f).Level(0.4f),

        // Coins, rewards, levels
        Type.ingame_ui_selling => Coins(3).Level(0.42f),
        Type.outgame_get_reward => Coins(4).Level(0.45f),
        Type.ingame_ui_reward_appear => Pop("C5").With(Chimes("G5 C6 E6", 0.06f), 0.05f).Level(0.45f),
        Type.outgame_reward_absorb or Type.hatch_point_fly => Air(900, 3000, 0.2f, 3).With(Chimes("A6"), 0.17f).Level(0.36f),
        Type.common_ui_levup => Steps("C5 E5 G5 C6").With(Chimes("G6"), 0.28f).InRoom().Level(0.5f),
        Type.outgame_hero_upgrade or Type.ingame_ui_reinforce_summon => Rise("D5 G5 A5 D6").InRoom().Level(0.5f),
        Type.outgame_relic_upgrade => Rise("C5 G5 C6 E6").With(Chimes("G6 C7", 0.08f), 0.35f).InRoom().Level(0.5f),
        Type.common_ui_unlock_appear => Crack(1800, 0.04f).With(Chimes("E5 A5 C6 E6", 0.05f), 0.05f).Level(0.48f),
        Type.hatch_open => Crack(1200, 0.06f).With(Crack(1800, 0.09f), 0.12f).With(Chimes("C6 E6 G6 C7", 0.05f), 0.22f).Level(0.48f),

        // Heroes come
        Type.outgame_get_hero or Type.outgame_recruit_gethero => Fanfare("G4 C5 E5 G5", 0.5f).Level(0.52f),
        Type.ingame_summon_appear => Pop("E5").With(Air(900, 2600, 0.12f).Times(0.5f)).With(Chimes(note), 0.06f).Level(0.42f),
        Type.ingame_ui_merge => Steps("E5 A5 C6").With(Chimes("E6"), 0.2f).Level(0.45f),
        Type.ingame_summon_popup_hero => Fanfare("C5 F5 A5 C6", 0.45f).With(Chimes("C6 F6 A6"), 0.3f).Level(0.52f),
        Type.ingame_summon_popup_legend =>
            Gong().Times(0.6f).With(Fanfare("D5 G5 B5 D6", 0.7f), 0.05f).With(Chimes("G5 D6 G6 B6 D7"), 0.45f).Level(0.56f),
        Type.ingame_myth_summon or Type.outgame_recruit_bottom_myth =>
            Air(400, 3000, 0.5f, 2).Times(2).With(Gong(), 0.4f).With(Fanfare("C4 G4 C5 E5 G5", 0.9f), 0.45f)
                .With(Chimes("C6 E6 G6 C7", 0.09f), 0.95f).Level(0.6f),
        Type.ingame_myth_glimwing_summon => Air(600, 3500, 0.4f, 3).With(Chimes("D6 E6 G6 A6 D7", 0.08f), 0.1f).InRoom().Level(0.5f),
        Type.outgame_recruit_bottom_hero => Thump().With(Chimes("C5 G5 C6", 0.06f), 0.05f).Level(0.48f),
        Type.outgame_recruit_baseball =>
            Crack(900, 0.04f).With(Marimba(Pitch("A4"), 0.2f)).With(Air(2500, 700, 0.5f, 4), 0.05f).Level(0.46f),
        Type.outgame_recruit_spring => Spring(180, 720).Level(0.44f),
        Type.outgame_recruit_spacecraft => Wobble(420, 900, 0.9f).Level(0.4f),
        Type.outgame_recruit_door => Air(300, 700, 0.4f, 2).Times(4).With(Thump(150, 70), 0.36f).Level(0.46f),

        // The wheel, and how a battle ends
        Type.ingame_gamble_roulette_rare => Wheel(8).Level(0.35f),
        Type.ingame_gamble_roulette_hero => Wheel(11).Level(0.35f),
        Type.ingame_gamble_roulette_legend => Wheel(14).Level(0.35f),
        Type.ingame_gamble_roulette_rare_success or Type.ingame_myth_glimwing_reinforce_success =>
            Chimes("C5 E5 G5 C6").Level(0.48f),
        Type.ingame_gamble_roulette_hero_success => Fanfare("F4 A4 C5 F5", 0.4f).With(Coins(4), 0.3f).Level(0.52f),
        Type.ingame_gamble_roulette_legend_success => Fanfare("G4 C5 E5 G5", 0.6f).With(Coins(9), 0.35f).Level(0.56f),
        Type.ingame_gamble_roulette_fail or Type.ingame_myth_glimwing_reinforce_fail => Sigh("E5 Eb5 D5").Level(0.4f),
        Type.ingame_ui_start =>
            Wave.Row(0.18f, Horn(Pitch("G4"), 0.12f), Horn(Pitch("G4"), 0.12f), Horn(Pitch("D5"), 0.5f)).With(Thump()).InRoom().Level(0.5f),
        Type.ingame_result_end => Gong().InRoom().Level(0.48f),
        Type.ingame_result_popup_clear => Fanfare("C5 E5 G5 C6", 0.9f).With(Coins(6), 0.5f).Level(0.56f),
        Type.ingame_result_popup_fail => Sigh("E5 D5 C5 A4").Level(0.46f),

        // Creatures speak
        Type.outgame_relic_shake_vox => Voice("ua", 0.25f, 380, 560).Level(0.4f),
        Type.ingame_summon_appear_vox => Voice("ia", 0.22f, 480 * hand, 700 * hand, 0.65f).Level(0.35f),
        Type.ingame_gamble_roulette_legend_success_vox => Voice("ua", 0.5f, 350, 820, 0.65f).Level(0.46f),
        Type.ingame_hunt_golem_summon_vox => Voice("oa", 0.8f, 120, 80, 1.3f).Level(0.48f),
        Type.ingame_myth_summon_bamba_vox => Voice("uo", 0.5f, 190, 130, 1.05f).Level(0.46f),
        Type.ingame_myth_summon_coldy_vox => Voice("ui", 0.4f, 520, 780, 0.7f).With(Chimes("E6").Times(0.3f), 0.1f).Level(0.44f),
        Type.ingame_myth_summon_lancelot_vox => Voice("ea", 0.45f, 210, 290, 0.95f).Level(0.46f),
        Type.ingame_myth_summon_ninja_vox => Voice("ia", 0.2f, 330, 240, 0.85f).With(Air(2400, 900, 0.2f).Times(0.4f), 0.06f).Level(0.46f),
        Type.ingame_myth_vayne_summon_vox => Voice("ae", 0.5f, 330, 250, 0.85f).Level(0.46f),

        // The battlefield
        Type.ingame_boss_appear =>
            Wave.Row(0.45f, Horn(Pitch("A3"), 0.35f), Horn(Pitch("Bb3"), 0.35f), Horn(Pitch("A3"), 0.7f)).With(Quake(1.2f).Times(0.6f))
                .Level(0.52f),
        Type.ingame_boss_death => Blast(0.9f).With(Chimes("C5 E5 G5 C6", 0.08f), 0.35f).InRoom().Level(0.52f),
        Type.ingame_hunt_golem_summon => Quake(0.9f).With(Thump(140, 60, 0.4f), 0.2f).Level(0.48f),
        Type.outgame_relic_shake => Wave.Row(0.07f, Tap("D5"), Tap("G5"), Tap("D5"), Tap("G5")).Level(0.32f),
        Type.outgame_relic_appear => Air(600, 3500, 0.3f, 3).Times(1.5f).With(Chimes("D5 A5 D6 G6"), 0.2f).InRoom().Level(0.48f),

        _ => throw new FormatException($"SoundType.{type} has no recipe in content/sounds/Effects.cs"),
    };

    /// <summary>What heroes and monsters do. Most names are older than our heroes: a skill chooses by how it sounds.</summary>
    private static Wave OfUnit(Type type, string low, string high, float hand) => type switch
    {
        // Basic attacks, and what they hit
        Type.ingame_units_throw_attack => Air(900 * hand, 2200 * hand, 0.11f, 2).Level(0.1f),
        Type.ingame_units_throw_hit => Tap(low).Level(0.1f),
        Type.ingame_units_punch_attack or Type.ingame_units_bamba_attack_1 => Air(400 * hand, 1000 * hand, 0.11f).Level(0.1f),
        Type.ingame_units_punch_hit => Thump(330 * hand, 110 * hand, 0.12f).With(Crack(900, 0.03f).Times(0.6f)).Level(0.12f),
        Type.ingame_units_bamba_attack_2 => Crack(1300 * hand, 0.03f).With(Thump(420 * hand, 200 * hand, 0.08f)).Level(0.12f),
        Type.ingame_units_metal_attack or Type.ingame_units_lancelot_attack_1 => Air(1400 * hand, 3000 * hand, 0.11f, 3).Level(0.1f),
        Type.ingame_units_metal_hit => Clang(low).Level(0.1f),
        Type.ingame_units_lancelot_attack_2 => Crack(2200 * hand, 0.03f).With(Clang(high).Times(0.5f)).Level(0.1f),
        Type.ingame_units_shot_attack => Thump(500 * hand, 120 * hand, 0.08f).With(Crack(700, 0.05f)).Level(0.11f),
        Type.ingame_units_shot_hit => Air(2600 * hand, 1200 * hand, 0.05f).Level(0.1f),
        Type.ingame_units_coldy_attack_1 => Drop(low).Level(0.1f),
        Type.ingame_units_coldy_attack_2 => Ice(high).Level(0.1f),
        Type.ingame_units_blob_passive => Pop(low).Level(0.1f),
        Type.ingame_units_arrow_attack => Air(2400 * hand, 1500 * hand, 0.14f, 1).Level(0.1f),
        Type.ingame_myth_vayne_attack_normal => String(Pitch(low, -12), 0.16f).With(Air(1200, 2600, 0.1f).Times(0.5f)).Level(0.11f),
        Type.ingame_myth_vayne_move => Air(700 * hand, 1500 * hand, 0.18f, 1).Level(0.1f),
        Type.ingame_units_pulse_attack => Zap(1200 * hand, 500 * hand).Level(0.1f),
        Type.ingame_myth_glimwing_attack_normal => MusicBox(Pitch(high, 12), 0.12f).Level(0.1f),
        Type.ingame_myth_glimwing_attack_reinforce1 => Chimes($"{high} {low}", 0.04f).Level(0.1f),

        // Skills
        Type.ingame_units_common_skill => Spell($"{low} {high}").Level(0.16f),
        Type.ingame_units_mama_skill => Steps($"{low} {high}").With(Air(900, 1800, 0.3f, 2).Times(0.4f)).Level(0.16f),
        Type.ingame_units_mama_imp =>
            Wave.Row(0.06f, Pop(low), Crack(1500 * hand, 0.03f), Pop(high), Pop(low), Crack(1900 * hand, 0.03f), Pop(high)).Level(0.16f),
        Type.ingame_units_ironmeow_skill =>
            Wave.Row(0.055f, [.. new[] { 900, 1500, 1100, 2000, 1300 }.Select(above => Crack(above * hand, 0.06f))])
                .With(Fire(0.3f, hand).Times(0.5f)).Level(0.17f),
        Type.ingame_units_orcshaman_skill => Round(Pitch(high, -12), Pitch(low, -12), 0.5f).With(Air(500, 300, 0.5f, 2)).Level(0.15f),
        Type.ingame_units_blob_skill => Wave.Row(0.07f, Pop(low), Pop(high), Pop(low, 3)).Level(0.16f),
        Type.ingame_units_frog_skill_1 => Air(2600 * hand, 1100 * hand, 0.35f, 2).With(Drop(low), 0.2f).Level(0.16f),
        Type.ingame_units_frog_skill_2 => Wave.Row(0.05f, Clang(low), Clang(high), Clang(low)).Times(0.6f).With(Drop(low)).Level(0.16f),
        Type.ingame_units_nyang_skill => Chimes($"{low} {high}", 0.12f).Backwards().Level(0.15f),
        Type.ingame_units_ninja_skill_1 => Wave.Row(0.05f, Clang(high), Clang(low), Clang(high)).With(Air(1800, 3600, 0.2f, 3)).Level(0.16f),
        Type.ingame_units_ninja_skill_1_hit => Air(3600 * hand, 1400 * hand, 0.08f, 2).With(Clang(high).Times(0.4f), 0.03f).Level(0.14f),
        Type.ingame_units_ninja_skill_2 =>
            Wave.Row(0.09f, [.. new[] { 1.1f, 1.3f, 1.2f, 1 }.Select(up => Air(700 * up * hand, 1500 * up * hand, 0.1f, 2))]).Level(0.16f),
        Type.ingame_units_lancelot_skill_1 => Air(500 * hand, 2200 * hand, 0.3f, 2).With(Thump(300 * hand, 120, 0.12f), 0.22f).Level(0.17f),
        Type.ingame_units_lancelot_skill_2 =>
            Crack(900, 0.04f).With(Marimba(Pitch(low, -12), 0.2f)).With(Air(2500 * hand, 900, 0.3f, 4), 0.04f).Level(0.18f),
        Type.ingame_units_dragon_skill_1 => Fire(0.5f, hand).Level(0.17f),
        Type.ingame_units_dragon_skill_2 => Fire(0.5f, hand).With(Thump(260 * hand, 90, 0.25f), 0.12f).Level(0.17f),
        Type.ingame_units_pulse_skill => Zap(600 * hand, 2000 * hand).With(Zap(2000 * hand, 300), 0.12f).Level(0.15f),
        Type.ingame_myth_glimwing_skill =>
            Wave.Row(0.06f, Zap(900 * hand, 1800), Zap(1100 * hand, 2200), Zap(2400 * hand, 300)).Level(0.16f),
        Type.ingame_units_coldy_skill_1 => Ice(low).With(Ice(high), 0.07f).With(Air(3000, 1500, 0.4f).Times(0.3f)).Level(0.16f),
        Type.ingame_units_coldy_skill_2 => Air(1500 * hand, 3400 * hand, 0.3f, 3).With(Ice(high), 0.2f).With(Ice(low), 0.26f).Level(0.16f),
        Type.ingame_units_bamba_skill_1 => Thump(240 * hand, 70, 0.3f).With(Crack(500, 0.1f).Times(0.5f)).Level(0.18f),
        Type.ingame_units_bamba_skill_2 => Voice("ou", 0.22f, 240 * hand, 130, 1.1f).With(Thump(260 * hand, 90, 0.12f), 0.16f).Level(0.17f),
        Type.ingame_units_gravition_skill =>
            Wave.Row(0.09f, Thump(190 * hand, 90, 0.14f), Thump(230 * hand, 110, 0.14f), Thump(170 * hand, 70, 0.25f)).Level(0.18f),

        // Last resorts
        Type.ingame_units_ironmeow_transform => Voice("ua", 0.7f, 150 * hand, 230 * hand, 1.2f).With(Quake(0.5f).Times(0.5f)).Level(0.3f),
        Type.ingame_units_ironmeow_ultimate => Voice("oa", 0.7f, 190 * hand, 110 * hand, 1.15f).With(Fire(0.7f, hand).Times(1.5f)).Level(0.3f),
        Type.ingame_units_dragon_ultimate => Fire(1, hand).Times(2).With(Blast(0.7f), 0.15f).Level(0.3f),
        Type.ingame_units_pulse_ultimate_1 => Zap(300, 2400 * hand).With(Zap(2400 * hand, 200), 0.14f).With(Blast(0.6f), 0.2f).Level(0.3f),
        Type.ingame_units_blob_ultimate => Air(350 * hand, 1600 * hand, 0.9f, 0.8f).With(Drop(low), 0.5f).With(Drop(high), 0.62f).Level(0.28f),
        Type.ingame_units_orcshaman_ultimate => Wobble(180 * hand, 420 * hand, 0.4f).Times(0.5f).With(Steps($"{low} {high}"), 0.2f).Level(0.28f),
        Type.ingame_units_mama_ultimate => Thump(200 * hand, 50, 0.4f).With(Quake(0.6f), 0.04f).Level(0.3f),
        Type.ingame_units_kingdice_ultimate =>
            Wave.Row(0.08f, Clang(high), Clang(low), Clang(high)).Times(0.6f).With(Ice(low), 0.3f).With(Ice(high), 0.36f).Level(0.26f),
        Type.ingame_myth_glimwing_ultimate =>
            Crack(900, 0.05f).With(Air(700, 3600 * hand, 0.6f, 4).Times(1.5f), 0.03f).With(Chimes($"{low} {high}"), 0.5f).Level(0.3f),
        Type.ingame_myth_vayne_ultimate =>
            Wave.Row(0.06f, [.. new[] { "D4", "E4", "G4", "A4", low, high }.Select(note => String(Pitch(note), 0.7f))]).Level(0.28f),

        _ => throw new FormatException($"SoundType.{type} has no recipe in content/sounds/Effects.cs"),
    };

    /// <summary>
    /// A marimba note cut short, with a faint crack of 0.01 seconds at its start for the touch of
    /// the mallet.
    /// </summary>
    private static Wave Tap(string note) => Marimba(Pitch(note), 0.075f).With(Crack(1500, 0.01f).Times(0.4f));

    /// <summary>A bubble that opens.</summary>
    private static Wave Pop(string note, float down = 2) => Round(Pitch(note) / down, Pitch(note), 0.11f);

    /// <summary>
    /// The step is the time between the starts of two notes, not their length. Each rings for 0.7
    /// seconds, so they run into each other: four notes at 0.05 begin at 0, 0.05, 0.1 and 0.15.
    /// Names are split at single spaces, so a doubled space would hand Pitch an empty name. A
    /// single note is fine, too.
    /// </summary>
    private static Wave Chimes(string notes, float step = 0.07f) =>
        Wave.Row(step, notes.Split(' ').Select(note => MusicBox(Pitch(note), 0.7f)).ToArray());

    /// <summary>
    /// Like Chimes, but on the marimba and at a fixed pace. Four notes begin at 0, 0.08, 0.16 and
    /// 0.24, so whatever a recipe adds at 0.28 comes just after the last.
    /// </summary>
    private static Wave Steps(string notes) => Wave.Row(0.08f, notes.Split(' ').Select(note => Marimba(Pitch(note))).ToArray());

    /// <summary>
    /// A rush of air at half strength lies under the steps, and the last note rings out once more
    /// as a chime. Its start at 0.3 is made for four notes, the last of which begins at 0.24; a
    /// fifth would begin at 0.32, after its own chime.
    /// </summary>
    private static Wave Rise(string notes) => Air(500, 2600, 0.35f, 2).Times(0.5f).With(Steps(notes))
        .With(Chimes(notes.Split(' ')[^1]), 0.3f);

    /// <summary>Trumpets run up to the last note and stay there in harmony.</summary>
    private static Wave Fanfare(string notes, float hold)
    {
        // Kept as an array because the pitches are used twice, for the run and for the chord.
        var pitches = notes.Split(' ').Select(note => Pitch(note)).ToArray();
        // Notes of 0.07 seconds every 0.09 leave a short gap between them, so that each is heard
        // by itself.
        var run = Wave.Row(0.09f, pitches.Select(pitch => Horn(pitch, 0.07f)).ToArray());
        // The last three pitches sound together on the beat after the run: at 0.36 for four notes,
        // at 0.45 for five. Each gets 0.6 of its strength, as three of them add up. With fewer
        // than three notes the chord is just smaller. The room is already in here, so recipes
        // needn't add it; what they join afterwards stays dry.
        return pitches.TakeLast(3).Aggregate(run, (sum, pitch) => sum.With(Horn(pitch, hold).Times(0.6f), 0.09f * pitches.Length)).InRoom();
    }

    /// <summary>
    /// More coins make a longer sound, not a denser one: 3 start within 0.11 seconds, 9 within
    /// 0.44.
    /// </summary>
    private static Wave Coins(int count)
    {
        // The order jumps up and down, so that it sounds like falling coins and not like a scale.
        // Nine coins play all five and then the first four again.
        string[] notes = ["E6", "A6", "G6", "C7", "A6"];
        return Wave.Row(0.055f, Enumerable.Range(0, count).Select(i => Bell(Pitch(notes[i % notes.Length]), 0.2f)).ToArray());
    }

    /// <summary>
    /// The reed plays an octave below the names in the recipe: "E5 D5 C5 A4" is heard from E4 down
    /// to A3. Notes of 0.16 seconds every 0.2 leave a little breath between them.
    /// </summary>
    private static Wave Sigh(string notes) => Wave.Row(0.2f, notes.Split(' ').Select(note => Reed(Pitch(note) / 2, 0.16f)).ToArray());

    /// <summary>
    /// A step of 0 starts all five bells together. Their pitches aren't whole multiples of 110,
    /// which makes metal of them instead of one clear note. The higher a part, the softer it is:
    /// the last lies at about 415 and has 0.27 of the strength.
    /// </summary>
    private static Wave Gong() =>
        Wave.Row(0, new[] { 1f, 1.48f, 2.09f, 2.74f, 3.77f }.Select(part => Bell(110 * part, 1.6f).Times(1 / part)).ToArray());

    /// <summary>It ticks slower and slower.</summary>
    private static Wave Wheel(int ticks)
    {
        // This is the first tick, at time 0; the loop starts from 1 and adds the others, so that
        // the number of ticks is as asked.
        var wheel = Tap("E5");
        var at = 0f;
        for (var i = 1; i < ticks; i++)
        {
            // The gap grows with the square of the tick's number: of 8 ticks the second comes
            // after 0.054 seconds, and the last follows its neighbour by 0.24. More ticks
            // therefore also mean a longer wait: the last of 8 falls at about 0.9 seconds, that of
            // 14 at about 1.7. The product begins with a float, so nothing is lost to whole-number
            // division.
            at += 0.05f + 0.25f * i * i / (ticks * ticks);
            // The time counts from the wheel's start, not from the tick before, which is why it is
            // summed up above.
            wheel = wheel.With(Tap(i % 2 == 0 ? "E5" : "G5"), at);
        }
        return wheel;
    }

    /// <summary>
    /// Three bounces to the same top, each shorter than the last and the third softer. With 180 and
    /// 720 they slide up from 180, 432 and 504. They start 0.07 seconds apart and are longer than
    /// that, so they blend into one twang.
    /// </summary>
    private static Wave Spring(float from, float to) =>
        Wave.Row(0.07f, Round(from, to, 0.16f), Round(to * 0.6f, to, 0.12f), Round(to * 0.7f, to, 0.1f).Times(0.6f));

    /// <summary>
    /// A chain of short slides, alternately up and down, whose pitch moves on the whole from one
    /// value towards the other.
    /// </summary>
    private static Wave Wobble(float from, float to, float seconds)
    {
        // Rounded down: 0.4 seconds give 6 slides. Anything under 0.06 gives none.
        var steps = (int)(seconds / 0.06f);
        return Wave.Row(0.06f, Enumerable.Range(0, steps).Select(i =>
        {
            // Each slide's pitch is the one before times the same factor, which the ear takes for
            // an even climb. From 180 to 420 in 6 slides, the fourth starts from about 275, not
            // 300. The fraction stays below 1, so the end value itself isn't quite reached.
            // Without the cast it would be a whole-number division, and 0 for every slide.
            var pitch = from * MathF.Pow(to / from, (float)i / steps);
            // Even slides go up by a quarter and odd ones come back down, so neighbours meet near
            // the same pitch. Each lasts 0.08 seconds in steps of 0.06, and the overlap hides the
            // seams.
            return i % 2 == 0 ? Round(pitch, pitch * 1.25f, 0.08f) : Round(pitch * 1.25f, pitch, 0.08f);
        }).ToArray());
    }

    /// <summary>The ground growls and stones roll: the stones are what a small loudspeaker gives of it.</summary>
    private static Wave Quake(float seconds)
    {
        // Fourteen stones for a second, set 0.065 seconds apart below, end a little before the
        // growl: 0.9 seconds give 12, the last starting at 0.715. The remainders scatter them
        // without a random number: the pitches begin 200, 237, 274, 221, and the strengths go
        // round through 0.4, 0.55, 0.7 and 0.85.
        var stones = Enumerable.Range(0, (int)(seconds * 14))
            .Select(i => Thump(200 + i * 37 % 90, 90, 0.09f).Times(0.4f + i * 5 % 4 * 0.15f));
        // Times raises the growl alone, because the stones are joined after it. Fade comes last
        // and so shapes both together.
        return Hiss(seconds).Near(170, 120, 1).Times(3).With(Wave.Row(0.065f, stones.ToArray())).Fade(0.05f, seconds * 0.5f);
    }

    /// <summary>
    /// Here the fade comes before With, unlike in Quake, so the thump keeps its own shape under the
    /// noise. Both follow the length: a blast of 0.9 seconds fades over 0.81 and has a thump of
    /// 0.54.
    /// </summary>
    private static Wave Blast(float seconds) => Hiss(seconds).Below(2600, 200).Fade(0.002f, seconds * 0.9f)
        .With(Thump(190, 60, seconds * 0.6f));
    /// <summary>
    /// The take's factor shifts both ends of the sweep alike, so the flame is higher or lower but
    /// moves in the same way. The fade grows with the length: 0.3 for half a second.
    /// </summary>
    private static Wave Fire(float seconds, float hand) => Air(450 * hand, 1300 * hand, seconds, 0.8f).Fade(0.03f, seconds * 0.6f);
    /// <summary>
    /// A quick slide from below up to the named note, shorter than a Pop.
    /// </summary>
    private static Wave Drop(string note) => Round(Pitch(note, -12), Pitch(note), 0.08f);
    /// <summary>
    /// Two bells at 1.5 and 2.32 times the note: 400 gives 600 and 928. They don't blend into one
    /// tone, and the upper one is softer and gone sooner, which leaves a short metallic ring. The
    /// crack is the blow itself.
    /// </summary>
    private static Wave Clang(string note) => Bell(Pitch(note) * 1.5f, 0.2f).With(Bell(Pitch(note) * 2.32f, 0.15f).Times(0.6f))
        .With(Crack(2000, 0.02f).Times(0.4f));
    /// <summary>
    /// The same music box as in Chimes, but stopped after 0.2 seconds instead of 0.7, with a faint
    /// high crack for the splinter.
    /// </summary>
    private static Wave Ice(string note) => MusicBox(Pitch(note), 0.2f).With(Crack(3000, 0.04f).Times(0.3f));
    /// <summary>
    /// It rises or falls with the order of its two pitches. The second voice runs about a fifth
    /// higher, but not in a fixed proportion: from 1200 to 500 it goes from 1812 to 745, and this
    /// slight drift makes the sound rough.
    /// </summary>
    private static Wave Zap(float from, float to) => Round(from, to, 0.13f).With(Round(from * 1.51f, to * 1.49f, 0.11f).Times(0.4f));
    /// <summary>
    /// The air at half strength ends after 0.25 seconds, while the chimes ring on.
    /// </summary>
    private static Wave Spell(string notes) => Chimes(notes).With(Air(1200, 3000, 0.25f, 3).Times(0.5f));
}
