/*
 * Holds the special deaths, which differ in how they move the model. Each handler notes the start
 * position, then gives Tumble a function that sets the position from the time passed. Tumble calls
 * it once per frame while it spins the model, and its task ends early if the model goes. The
 * caller disposes the holder after that, so nothing is put back here.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A home run: the victim flies off the field.</summary>
[SpecialHeroDead(SpecialHero.BaseballKid)]
public sealed class SpecialHeroDead_BaseballKid_Handler : ASpecialHeroDeadHandler
{
    private const float Speed = 20, Seconds = 2;

    public override Task Play(Unit from_unit, Unit to_unit, Entity dead_parent)
    {
        if (dead_parent.GetComponent<GameObjectComponent>()?.go is not { } go) return Task.CompletedTask;
        var start = go.Position;
        var away = go.Position - from_unit.pos.ToVector();
        // A victim on the same spot has no direction, and normalizing a zero vector would give
        // NaN, so it just spins in place. Otherwise it flies close to 20 * 2 = 40 units.
        var flight = away.Length() <= 1e-5f ? Vector3.Zero : Vector3.Normalize(away) * Speed;
        return Tumble.Play(dead_parent, Seconds, time => go.Position = start + flight * time);
    }
}

/// <summary>The hero that she eats is drawn into her.</summary>
[SpecialHeroDead(SpecialHero.YiNaShuang)]
public sealed class SpecialHeroDead_YiNaShuang_Handler : ASpecialHeroDeadHandler
{
    private const float Seconds = 0.5f, ShrinkSeconds = 0.6f;

    /// <summary>
    /// Monsters that she kills die the common death.
    /// </summary>
    public override bool ExtraCheck(Unit from_unit, Unit to_unit) => to_unit.unit_type != UnitType.Monster;

    public override Task Play(Unit from_unit, Unit to_unit, Entity dead_parent)
    {
        if (dead_parent.GetComponent<GameObjectComponent>()?.go is not { } go) return Task.CompletedTask;
        var start = go.Position;
        var mouth = from_unit.pos.ToVector();
        return Tumble.Play(dead_parent, Seconds, time =>
        {
            go.Position = Vector3.Lerp(start, mouth, time / Seconds);
            // The shrinking is planned for longer than the motion, so the scale ends near 1 - 0.5
            // * 0.5 / 0.6 = 0.58 and not at 0.5.
            go.LocalScale = new Vector3(float.Lerp(1, 0.5f, time / ShrinkSeconds));
        });
    }
}

internal static class Tumble
{
    private const float DegreesPerSecond = 360;

    /// <summary>Spins the holder's model while it is moved. No tween, as that would outlive a model that goes back to its pool.</summary>
    public static async Task Play(Entity holder, float seconds, Action<float> move)
    {
        EntityRef<GameObjectComponent> model = holder.GetComponent<GameObjectComponent>();
        // The model is looked up anew each frame, as it may vanish during the wait. The first move
        // gets time 0, and the last a time just short of the end.
        for (var time = 0f; time < seconds && model.UnWrap?.go is { } go; time += Time.Delta)
        {
            // Set from the total time, not added up, so the frame rate does not matter: half a
            // second is half a turn.
            go.Angle = time * DegreesPerSecond;
            move(time);
            await Wait.NextFrame();
        }
    }
}
