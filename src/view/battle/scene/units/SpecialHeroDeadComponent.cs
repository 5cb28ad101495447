/*
 * Plays a death on a model that outlives its unit. Play moves the model, animator and binder from
 * the victim to a holder under the room, then runs the killer's handler or, if there is none or it
 * declines, the common death. The holder is disposed when that ends, also on an exception.
 * Handlers are found by their attribute when the component awakes, so a new one needs just the
 * attribute and the base class.
 */
using System.Reflection;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Marks how the victims of a special hero die.</summary>
public sealed class SpecialHeroDeadAttribute(SpecialHero type) : BaseAttribute
{
    public SpecialHero type { get; } = type;
}

[FoundBy(typeof(SpecialHeroDeadAttribute))]
public abstract class ASpecialHeroDeadHandler
{
    /// <summary>
    /// False sends the victim to the common death instead.
    /// </summary>
    public virtual bool ExtraCheck(Unit from_unit, Unit to_unit) => true;

    /// <param name="dead_parent">Holds the victim's model until the task ends.</param>
    public abstract Task Play(Unit from_unit, Unit to_unit, Entity dead_parent);
}

/// <summary>Plays every death. It takes the model from the unit, which the simulation disposes in the same frame.</summary>
[SceneComponent(10)]
public sealed class SpecialHeroDeadComponent : SceneComponent<SpecialHeroDeadComponent>
{
    public readonly Dictionary<SpecialHero, ASpecialHeroDeadHandler> handlers = [];
}

public static class SpecialHeroDeadComponentSystem
{
    private const int DeathMs = 1200;

    public static async Task Play(this SpecialHeroDeadComponent? self, Unit from_unit, Unit to_unit)
    {
        // A replay runs through deaths that are already over, so they are not shown.
        if (self == null || Playback.IsReloading) return;
        // Read before the first await, because the unit is disposed in this frame.
        var is_boss = to_unit.monster is { monster_type: not MonsterType.Normal };
        var binder = to_unit.Binder();
        binder?[UnitSlot.HealthBar]?.Active = false;
        binder?._ring.Node.Active = false;

        // Under the room it goes with the battle, also when the player leaves in the middle of a death.
        EntityRef<EmptyComponent> life = Room.Instance.AddChild<EmptyComponent>(isFromPool: true);
        // The reference is kept next to the entity since the room may dispose the holder during an
        // await; UnWrap then gives null in the finally block.
        var holder = life.UnWrap!;
        // All three must move before the first await, or they would be disposed with the unit.
        to_unit.AddToComponent<GameObjectComponent>(holder);
        to_unit.AddToComponent<AnimatorComponent>(holder);
        to_unit.AddToComponent<UnitPropertyBinderComponent>(holder);
        to_unit.RedirectAutoLoader(holder);
        try
        {
            if (self.HandlerOf(from_unit) is { } handler && handler.ExtraCheck(from_unit, to_unit))
            {
                await handler.Play(from_unit, to_unit, holder);
                return;
            }

            // The animator is taken from the holder, as the unit no longer has it.
            holder.GetComponent<AnimatorComponent>().Play(MotionType.Dead);
            if (is_boss) Effects.Quake();
            if (binder?[UnitSlot.Strike] is { } middle)
                await holder.Instantiate(is_boss ? "BossDeath" : "UnitDeath", middle, ResGroupType.Monster, position_to_zero: true);
            // Starts after the effect has loaded and keeps the model in place while the Dead
            // motion plays.
            await Wait.Milliseconds(DeathMs);
        }
        finally
        {
            // Takes the moved components with it, and does nothing if the room has already
            // disposed the holder.
            life.UnWrap?.Dispose();
        }
    }

    /// <summary>
    /// Null when there is no killer, when it is not a special hero or when its type has no handler.
    /// </summary>
    private static ASpecialHeroDeadHandler? HandlerOf(this SpecialHeroDeadComponent self, Unit? killer) =>
        killer != null && SpecialHeroComponent.Instance.TryGetType(killer, out var type) ? self.handlers.GetValueOrDefault(type) : null;
}

public sealed class SpecialHeroDeadComponentAwakeSystem : AwakeSystem<SpecialHeroDeadComponent>
{
    protected override void Awake(SpecialHeroDeadComponent self)
    {
        foreach (var type in EventSystem.Instance.GetTypes(typeof(SpecialHeroDeadAttribute)))
            if (Activator.CreateInstance(type) is ASpecialHeroDeadHandler handler)
                self.handlers[type.GetCustomAttribute<SpecialHeroDeadAttribute>()!.type] = handler;
    }
}

public sealed class SpecialHeroDeadComponentDestroySystem : DestroySystem<SpecialHeroDeadComponent>
{
    protected override void Destroy(SpecialHeroDeadComponent self) => self.handlers.Clear();
}

[EventOrder(70)]
public sealed class UnitDead_PlaySpecialAnim : AEvent<UnitDead>
{
    protected override Task Run(UnitDead args) => SpecialHeroDeadComponent.Instance.Play(args.from_unit, args.to_unit);
}

/// <summary>
/// A hero eaten by YiNaShuang comes through this event and takes the same path as a normal death.
/// </summary>
public sealed class YiNaShuangKillHero_PlaySpecialAnim : AEvent<YiNaShuangKillHero>
{
    protected override Task Run(YiNaShuangKillHero args) => SpecialHeroDeadComponent.Instance.Play(args.from_unit, args.to_unit);
}
