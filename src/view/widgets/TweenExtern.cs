/*
 * Offers motions as tasks, in two ways. A callback motion is a PosTween that Play steps here,
 * frame by frame, until it drops its target. Motions of nodes and windows are engine tweens
 * instead, which Run sets up with linear easing, a token and an optional callback.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Straight, even motions to wait for. A cancelled one stays where it is and counts as cancelled.</summary>
public static class TweenExtern
{
    /// <summary>Steps the motion once a frame until it has ended.</summary>
    public static async Task Play(ITweenValue tween, CancellationToken token = default)
    {
        // A PosTween is a struct, boxed when passed as the interface, so the steps change this box
        // and not the caller's variable. The box loses its target once it stops, which ends the
        // loop.
        while (tween.ValidTarget)
        {
            // The end takes a step of its own: once the elapsed time has reached the duration, the
            // next call sends the exact end position and stops. With a duration of 0 the first
            // call does so.
            tween.Play();
            await Wait.NextFrame(token);
        }
    }

    public static Task DoPos(
        Action<Vector3> call_back, Vector3 start_pos, Vector3 end_pos, float duration, CancellationToken token = default,
        bool ignore_time_scale = false) =>
        Play(new PosTween(call_back, start_pos, end_pos, duration, ignore_time_scale), token);

    public static Task DoPos(
        this Node trans, Vector3 end_pos, float duration, CancellationToken token = default, bool ignore_time_scale = false) =>
        Run(token, trans.MoveTo(end_pos, duration), ignore_time_scale);

    public static Task DoLocalPos(
        this Node trans, Vector3 end_pos, float duration, CancellationToken token = default, bool ignore_time_scale = false) =>
        Run(token, trans.MoveLocalTo(end_pos, duration), ignore_time_scale);

    /// <summary>Moves a whole window, as long as it is shown.</summary>
    public static Task DoPos(
        this UIBase ui, Vector3 end_pos, float duration, Action? on_complete = null, bool ignore_time_scale = false) =>
        Run(ui.token, ui.gameobject.MoveTo(end_pos, duration), ignore_time_scale, on_complete);

    public static Task DoLocalPos(
        this UIBase ui, Vector3 end_pos, float duration, Action? on_complete = null, bool ignore_time_scale = false) =>
        Run(ui.token, ui.gameobject.MoveLocalTo(end_pos, duration), ignore_time_scale, on_complete);

    /// <summary>
    /// The node overloads pass the caller's token, the window overloads that of the window, which
    /// ties the motion to it.
    /// </summary>
    private static Task Run(CancellationToken token, Tween tween, bool ignore_time_scale, Action? on_complete = null)
    {
        if (ignore_time_scale) tween.RealTime();
        return tween.Eased(Ease.Linear).With(token).Then(() => on_complete?.Invoke()).Task;
    }
}
