using Zanpari.Engine;

namespace Zanpari.Framework.Behaviour;

/// <summary>Has one child, and makes something else of its result.</summary>
[NodeColor(137, 166, 251)]
public abstract class DecoratorNode : Node
{
    public Node? child;

    protected override IEnumerable<Node> Children => child == null ? [] : [child];

    public override void AddChild(Node child) => this.child = child;

    public override bool RemoveChild(Node child)
    {
        if (this.child != child) return false;
        this.child = null;
        return true;
    }

    public override Node Clone()
    {
        var copy = (DecoratorNode)base.Clone();
        copy.child = null;
        return copy;
    }
}

/// <summary>Where a tree begins. It alone may be without its child.</summary>
[NodeColor(124, 93, 62)]
public sealed class RootNode : DecoratorNode
{
    protected override Task<State> _OnNext() => child?.Next() ?? Task.FromResult(State.Success);
}

public sealed class FailureNode : DecoratorNode
{
    protected override async Task<State> _OnNext() => await child!.Next() == State.Running ? State.Running : State.Failure;
}

public sealed class SucceedNode : DecoratorNode
{
    protected override async Task<State> _OnNext() =>
        await child!.Next().WaitAsync(stopped) == State.Running ? State.Running : State.Success;
}

public sealed class InverterNode : DecoratorNode
{
    protected override async Task<State> _OnNext() =>
        await child!.Next() switch { State.Running => State.Running, State.Failure => State.Success, _ => State.Failure };
}

/// <summary>There is no pause between the repeats: a child that never waits must end them by its result.</summary>
public sealed class RepeatNode : DecoratorNode
{
    public bool restartOnSuccess = true, restartOnFailure;

    protected override async Task<State> _OnNext()
    {
        while (true)
        {
            var result = await child!.Next();
            if (!(result == State.Success && restartOnSuccess || result == State.Failure && restartOnFailure)) return result;
        }
    }
}

/// <summary>Aborts its child and fails when the child takes too long.</summary>
public sealed class TimeoutNode : DecoratorNode
{
    /// <summary>In seconds of game time.</summary>
    public float duration = 1;

    private double startTime;

    protected override Task _OnStart()
    {
        startTime = Time.Now;
        return base._OnStart();
    }

    protected override async Task<State> _OnNext()
    {
        if (IsLate()) return State.Failure;

        var run = child!.Next();
        await Wait.Until(() => run.IsCompleted || IsLate(), stopped);
        if (run.IsCompleted) return await run;
        await child.Abort();
        return State.Failure;

        bool IsLate() => Time.Now - startTime > duration;
    }
}
