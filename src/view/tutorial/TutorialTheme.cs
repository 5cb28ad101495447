/*
 * Registers two motions, poke and beacon, and draws the ring picture that is also named beacon.
 */
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>How the tutorials' hand and ring move.</summary>
public sealed class TutorialTheme : IThemeExtension
{
    public void Register()
    {
        Motions.Add(new Motion("poke", 1.6f, true, static (pose, t, unit) => pose.Move.X -= 22 * MathF.Abs(Motions.Wave(t)) * unit));
        Motions.Add(new Motion("beacon", 0.8f, true, static (pose, t, _) =>
        {
            // The ring grows from 0.4 to 1.3 of its size while it fades from full to nothing.
            pose.Scale *= 0.4f + 0.9f * Ease.OutQuad.At(t);
            pose.Alpha *= 1 - t;
        }));
        Theme.AddPicture("beacon", 128, 128, static brush => brush.Ring(Color.Parse("#ffe266"), 8));
    }
}
