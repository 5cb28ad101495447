/*
 * Supplies leaves of a behaviour tree: a debugger stop, a remark, a random result and a delay.
 * `Node.Next` drives each through `_OnStart`, `_OnNext` and `_OnStop`. None of these four yields
 * `Running`, so the stop step follows within the same `Next` call.
 */
using Zanpari.Engine;

namespace Zanpari.Framework.Behaviour;

/// <summary>A leaf: it does the work.</summary>
[NodeColor(152, 206, 0)]
public abstract class ActionNode : Node
{
    protected override IEnumerable<Node> Children => [];

    public override void AddChild(Node child) => throw new InvalidOperationException("Can not AddChild");
    public override bool RemoveChild(Node child) => throw new InvalidOperationException("Can not AddChild");
}

public sealed class BreakpointNode : ActionNode
{
    protected override Task _OnStart()
    {
        if (System.Diagnostics.Debugger.IsAttached) System.Diagnostics.Debugger.Break();
        // Creates the token source behind `stopped`.
        return base._OnStart();
    }

    protected override Task<State> _OnNext() => Task.FromResult(State.Success);
}

/// <summary>A remark in the tree. Running it writes nothing.</summary>
public sealed class LogNode : ActionNode
{
    public string message = "";

    protected override Task<State> _OnNext() => Task.FromResult(State.Success);
}

public sealed class RandomFailureNode : ActionNode
{
    /// <summary>0 never fails, 1 always does.</summary>
    public float chanceOfFailure = 0.5f;

    /// <summary>
    /// The comparison is strict, so a roll of exactly 0 still succeeds at chance 0.
    /// </summary>
    protected override Task<State> _OnNext() =>
        Task.FromResult(RandomHelper.RandFloat01() < chanceOfFailure ? State.Failure : State.Success);
}

public sealed class WaitNode : ActionNode
{
    public enum DelayType { GameTime, UnscaledGameTime, RealTime }

    public int duration_ms = 1;
    public DelayType type;

    protected override async Task<State> _OnNext()
    {
        // `UnscaledGameTime` and `RealTime` both wait on the real clock. `Abort` cancels `stopped`
        // during the wait, but if `started` was set beforehand, no token source exists and the
        // wait can't be cancelled.
        await Wait.Milliseconds(duration_ms, stopped, type == DelayType.GameTime ? WaitClock.Game : WaitClock.Real);
        return State.Success;
    }
}
