namespace Zanpari.Framework.Behaviour;

[NodeColor(246, 174, 45)]
public abstract class CompositeNode : Node
{
    public List<Node> children = [];

    protected override IEnumerable<Node> Children => children.OfType<Node>();

    public override void AddChild(Node child) => children.Add(child);
    public override bool RemoveChild(Node child) => children.Remove(child);

    public override Node Clone()
    {
        var copy = (CompositeNode)base.Clone();
        copy.children = [];
        return copy;
    }
}

/// <summary>Runs its children in order, for as long as they yield <paramref name="goes_on"/>.</summary>
public abstract class InOrderNode(Node.State goes_on) : CompositeNode
{
    protected int _current;

    protected override Task _OnStart()
    {
        _current = 0;
        return base._OnStart();
    }

    protected override async Task<State> _OnNext()
    {
        var token = stopped;
        for (var index = _current; index < children.Count; index++)
        {
            _current = index;
            var result = await children[index].Next().WaitAsync(token);
            if (result != goes_on) return result;
        }
        return goes_on;
    }

    protected override Task _OnStop()
    {
        _current = 0;
        return base._OnStop();
    }
}

/// <summary>Succeeds when all children have.</summary>
public sealed class SequencerNode() : InOrderNode(State.Success);

/// <summary>Tries one child after the other, and fails when all have.</summary>
public class SelectorNode() : InOrderNode(State.Failure);

/// <summary>Always tries from the first child, and aborts the one that it has left running for another.</summary>
public sealed class InterruptSelectorNode : SelectorNode
{
    protected override async Task<State> _OnNext()
    {
        var previous = _current;
        await _OnStart();
        var result = await base._OnNext();
        if (_current != previous && children[previous].state == State.Running) await children[previous].Abort();
        return result;
    }
}

public sealed class RandomSelectorNode : CompositeNode
{
    private int _current;

    protected override Task _OnStart()
    {
        _current = RandomHelper.RandomNumber(0, children.Count);
        return base._OnStart();
    }

    protected override Task<State> _OnNext() => children[_current].Next();
}

/// <summary>Runs all children at once. Results that its two modes leave undecided are an error.</summary>
public sealed class ParallelNode : CompositeNode
{
    /// <summary>Who decides: the first child to finish, or all together.</summary>
    public enum ParallelMode { One, All }

    public ParallelMode _fail_mode, _succeed_mode;

    protected override async Task<State> _OnNext()
    {
        var token = stopped;
        var runs = children.ConvertAll(static child => child.Next());
        if (_fail_mode == ParallelMode.One && await First() == State.Failure) return State.Failure;
        if (_succeed_mode == ParallelMode.One && await First() == State.Success) return State.Success;
        if (_fail_mode == ParallelMode.All && !(await All()).Contains(State.Success)) return State.Failure;
        if (_succeed_mode == ParallelMode.All && !(await All()).Contains(State.Failure)) return State.Success;
        throw new InvalidOperationException();

        async Task<State> First() => await await Task.WhenAny(runs).WaitAsync(token);
        async Task<List<State>> All() => [.. await Task.WhenAll(runs).WaitAsync(token)];
    }

    protected override async Task _OnStop()
    {
        await ForEachChild(static child => child.Abort());
        await base._OnStop();
    }
}
