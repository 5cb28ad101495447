using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The shapes and motions of the battle page and of the battle's end.</summary>
public sealed class BattlePageTheme : IThemeExtension
{
    public void Register()
    {
        AddRange("range.near", Color.Parse("#ffd94a"));
        AddRange("range.far", Color.Parse("#8ae9ff"));
        Theme.AddPanel("battle.stroke", 2, Ink.OnNight, brush =>
        {
            brush.Fill(Palette.Tones["blue"].Outline, grow: 2);
            brush.Fill(Color.White);
        });
        Theme.AddPanel("battle.trough", 20, Ink.OnNight, brush => brush.Fill(Color.Parse("#120d26b8")));
        Theme.AddPanel("battle.bond", 20, Ink.OnNight, brush => brush.Fill(Color.Parse("#120d26c8")));
        Theme.AddPanel("battle.bond.works", 20, Ink.OnNight, brush =>
        {
            brush.Fill(Color.Parse("#9a66ff"), Color.Parse("#6a38cc"));
            brush.Line(Color.Parse("#ffd94a"), 2.6f);
        });
        // Unlike a chip it is opaque, so that a red price can be read on any part of the button.
        Theme.AddPanel("battle.price", 999, Ink.OnNight, brush => brush.Fill(Color.Parse("#1a1020")));
        Theme.AddPanel("battle.band", 12, Ink.OnNight, brush =>
        {
            brush.Fill(Color.Parse("#ff5d73"), grow: 6);
            brush.Fill(Color.Parse("#8f1630"), Color.Parse("#3d0a24"));
        });
        Theme.AddPanel("battle.danger", 70, Ink.OnNight, brush =>
        {
            for (var depth = 0; depth < 66; depth += 3)
                brush.Inside(depth, depth, depth, depth).Line(Color.Parse("#ff1f3a").WithAlpha(MathF.Pow(1 - depth / 66f, 2)), 3);
        });

        // A banner slams down and stays for as long as it takes to read it.
        Motions.Add(new Motion("banner", 1.8f, false, static (pose, t, _) =>
        {
            var landing = Math.Min(1, t * 8);
            pose.Scale *= 2 - Ease.OutBack.At(landing);
            pose.Alpha *= landing;
        }));

        // The stars of a result, one after the other.
        for (var star = 1; star <= 3; star++)
        {
            var delay = 0.22f * star;
            var seconds = 0.22f * star + 0.35f;
            Motions.Add(new Motion($"star{star}", seconds, false, (pose, t, _) =>
            {
                var share = Math.Max(0, (t * seconds - delay) / (seconds - delay));
                pose.Scale *= Math.Max(0, Ease.OutBack.At(share));
                pose.Turn += 90 * (1 - share);
            }));
        }

        static void AddRange(string name, Color color) => Theme.AddPicture(name, 512, 512, brush =>
        {
            brush.Ellipse(color.WithAlpha(0.2f));
            brush.Ring(Palette.Colors["halo"].WithAlpha(0.45f), 9);
            brush.Inside(2, 2, 2, 2).Ring(color, 5);
        });
    }
}
