/*
 * Turns a MotionType into a state and the driver values that steer a SpritePlayer. Rebind takes
 * the player from the parent unit's binder and UIBind takes one from a page; both clear the old
 * binding first. Play then sets the state through SetState or SetAttack, while the player's own
 * tick and its State listener keep State_Time. Without a bound player Play does nothing.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// The numbers are sent to the player as the State driver, so they must match what the models
/// expect.
/// </summary>
public enum AnimState { Idle = 0, Walk = 1, Attack = 2, Dead = 3, Spawn = 4 }

/// <summary>Plays the simulation's motions on a model, in a battle or on a page.</summary>
public sealed class AnimatorComponent : Entity
{
    public SpritePlayer? animator;
    public AnimState Anim_State;
    public int Attack_Id;
    public float Attack_Percent;

    /// <summary>Seconds since the state changed.</summary>
    public float State_Time;

    /// <summary>Null on a page.</summary>
    public Unit? unit;

    internal void OnTick() => State_Time += Time.Delta;
    internal void OnStateChange(int state) => State_Time = 0;
}

public static class AnimatorComponentSystem
{
    /// <summary>
    /// Ids below this use the Attack driver, the others Cast.
    /// </summary>
    private const int FirstSkillId = 2;

    public static void Play(this AnimatorComponent? self, MotionType motion)
    {
        if (self?.animator is not { } player || motion == MotionType.None) return;
        if (motion == MotionType.Spawn && self.unit?.hero != null)
        {
            // The hero is still in the ball that its trainer throws.
            player.Node.Active = false;
            return;
        }

        // A model that was hidden, such as a hero after its Spawn, lands with its first other
        // motion and is then shown.
        if (!player.Node.Active) self.unit?.Binder()?.Land();
        player.Node.Active = true;
        switch (motion)
        {
            case MotionType.Dead:
                self.SetState(AnimState.Dead, AnimDriver.Dead);
                break;
            case MotionType.Spawn:
                self.SetState(AnimState.Spawn, AnimDriver.Spawn);
                break;
            case MotionType.Walk:
                self.SetState(AnimState.Walk, AnimDriver.Walk);
                break;
            // An attack is a single bit, and its id is the bit's position less one: bit 3 gives 3
            // - 1 = 2, the first id that casts. A value with several bits falls to Idle.
            case >= MotionType.Normal_1 and <= MotionType.Ultra_1 when BitOperations.IsPow2((int)motion):
                self.SetAttack(BitOperations.Log2((uint)motion) - 1);
                break;
            default:
                self.SetState(AnimState.Idle, AnimDriver.Idle);
                break;
        }
    }

    /// <summary>Binds the model of a page's showcase.</summary>
    public static void UIBind(this AnimatorComponent self, SpritePlayer player)
    {
        // Takes the handlers off the old player, which would otherwise go on advancing State_Time.
        self.Clear();
        self.Bind(player);
        player.RenderNow();
    }

    public static void Rebind(this AnimatorComponent self)
    {
        if (self.Parent is not Unit unit) return;
        self.Clear();
        // Without a binder the component stays cleared, and Play ignores motions until the next
        // bind.
        if (unit.Binder() is { } binder) self.Bind(binder.animator);
        else Log.Error("UnitBinder is null!");
    }

    internal static void Clear(this AnimatorComponent self)
    {
        // A destroyed player is not touched, but the fields below are reset in either case. The
        // unit is kept, so a Rebind needs no new one.
        if (self.animator is { Destroyed: false } player)
        {
            player.StopListening(AnimDriver.State, self.OnStateChange);
            player.Ticked -= self.OnTick;
            player.RemoveDriver(AnimDriver.Dead_Complete);
            player.FlipX = false;
        }

        self.animator = null;
        self.Anim_State = AnimState.Idle;
        self.Attack_Id = 0;
        self.Attack_Percent = 0;
        self.State_Time = 0;
    }

    private static void Bind(this AnimatorComponent self, SpritePlayer player)
    {
        // Comes first because SetState uses the animator without a null check.
        self.animator = player;
        player.Ticked += self.OnTick;
        player.Listen(AnimDriver.State, self.OnStateChange);
        self.SetState(AnimState.Idle, AnimDriver.Idle);
        player.AddDriver(AnimDriver.Dead_Complete);
    }

    private static void SetState(this AnimatorComponent self, AnimState state, string driver)
    {
        self.Anim_State = state;
        self.animator!.Set(AnimDriver.State, (int)state);
        self.animator.Set(driver, 0);
    }

    private static void SetAttack(this AnimatorComponent self, int id)
    {
        self.SetState(AnimState.Attack, id < FirstSkillId ? AnimDriver.Attack : AnimDriver.Cast);
        self.Attack_Id = id;
        // The progress starts at zero both here and in the player, so a new attack does not take
        // over that of the last.
        self.Attack_Percent = 0;
        self.animator!.Set(AnimDriver.AttackId, id);
        self.animator.Set(AnimDriver.Attack_Percent, 0);
    }
}

public sealed class AnimatorComponentAwakeSystem : AwakeSystem<AnimatorComponent, Unit>
{
    protected override void Awake(AnimatorComponent self, Unit unit)
    {
        // Rebind finds the unit through Parent, so it does not depend on the unit field set after
        // it.
        self.Rebind();
        self.unit = unit;
    }
}

public sealed class AnimatorComponentDestroySystem : DestroySystem<AnimatorComponent>
{
    protected override void Destroy(AnimatorComponent self)
    {
        self.Clear();
        self.unit = null;
    }
}
