/*
 * Registers by name the looks that the battle's alerts and panels use: four band panels, a
 * particle spray and a set of motions. Register adds them to the shared theme lists and draws
 * nothing itself. The stay motions leave the pose alone and only lend their length, which
 * UIBattleAlert reads from an alert's root to decide when to close it. The two roulette motions
 * share one length, so that the result can take over at the moment the turning picture hides.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The shapes and motions of the battle's alerts and panels.</summary>
public sealed class BattlePanelsTheme : IThemeExtension
{
    /// <summary>A roulette turns for as long as the battle takes to place the hero. Then its result is shown.</summary>
    private const float Turning = PlayerShareSystem.GambleFrames / 30f, Roulette = 1.6f;

    public void Register()
    {
        AddBand("band.night", "#2e2750", "#9a86ee");
        AddBand("band.red", "#8f1230", "#ff7a86");
        AddBand("band.purple", "#5a2bb0", "#d9b8ff");
        AddBand("band.gold", "#a85400", "#ffe266");

        // What a boss leaves behind.
        Sprays.Add(new Spray("glowstones")
        {
            Picture = "glowstone", Size = 44, Count = 12, Life = 0.9f, Births = 0.15f, Speed = 330,
            Growth = new Curve((0, 0.6f), (0.2f, 1), (1, 0.8f)), Colors = new ColorRamp((0, Color.White)),
        });

        // On an alert's root these say how long it stays.
        foreach (var (name, seconds) in new[] { ("stay.short", 1.2f), ("stay.medium", 1.8f), ("stay.long", 3f) })
            Motions.Add(new Motion(name, seconds, false, static (_, _, _) => { }));
        Motions.Add(new Motion("unroll", 0.22f, false, static (pose, t, _) => pose.Scale.Y *= Math.Max(0, Ease.OutBack.At(t))));
        Motions.Add(new Motion("slam", 0.3f, false, static (pose, t, _) =>
        {
            // OutBack runs from 0 to 1, so the picture lands from 2.4 times its size at 1, dipping
            // a little below on the way.
            pose.Scale *= 2.4f - 1.4f * Ease.OutBack.At(t);
            // Fully opaque after a third of the motion, 0.1 seconds.
            pose.Alpha *= Math.Min(1, t * 3);
        }));
        Motions.Add(new Motion("flash", 0.5f, false, static (pose, t, _) =>
        {
            // Grows from 0.6 to 1.6 times its size while it fades out completely.
            pose.Scale *= 0.6f + Ease.OutQuad.At(t);
            pose.Alpha *= 1 - t;
        }));
        Motions.Add(new Motion("roulette.turn", Roulette, false, static (pose, t, _) =>
        {
            // Turns the motion's progress back into seconds and measures them against the turning
            // time, so 1 means that the hero is placed.
            var share = t * Roulette / Turning;
            pose.Hidden = share >= 1;
            // The square makes the turning speed up: at half the time only 270 of the 1080 are
            // done.
            pose.Flip += 1080 * share * share;
            pose.Scale *= 1 + 0.25f * share;
        }));
        Motions.Add(new Motion("roulette.result", Roulette, false, static (pose, t, _) =>
        {
            // Stays at or below 0 until the turning ends, then reaches 1 a quarter of a second
            // later. Turning must not exceed 1.35 seconds, or the motion ends before the result
            // has its full size.
            var share = (t * Roulette - Turning) / 0.25f;
            pose.Hidden = share <= 0;
            pose.Scale *= Ease.OutBack.At(Math.Clamp(share, 0, 1));
        }));

        static void AddBand(string name, string face, string edge) => Theme.AddPanel(name, 0, Ink.OnNight, brush =>
        {
            brush.Fill(Color.Parse(face), Color.Mix(Color.Parse(face), Color.Black, 0.35f));
            // Insetting all but 4 units from one side leaves a thin strip at the opposite edge.
            brush.Inside(bottom: brush.Box.Height - 4).Fill(Color.Parse(edge));
            brush.Inside(top: brush.Box.Height - 4).Fill(Color.Parse(edge));
        });
    }
}
