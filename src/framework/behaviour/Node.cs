namespace Zanpari.Framework.Behaviour;

/// <summary>
/// A node of a behaviour tree. A run has three steps: start, the work itself, and stop. Errors pass up to whoever awaits the tree.
/// </summary>
public abstract class Node
{
    public enum State { Running, Failure, Success }

    /// <summary>Runs before this node, and can fail it.</summary>
    public Node? prev;

    /// <summary>Runs after this node. Its result counts for nothing.</summary>
    public Node? post;

    public State state;

    /// <summary>Makes runs skip the start step.</summary>
    public bool started;

    /// <summary>Shared by a node and its copies.</summary>
    public string guid = Guid.NewGuid().ToString();

    public Context? context;
    public Blackboard? blackboard;

    // For an editor.
    public System.Numerics.Vector2 position;
    public string description = "";
    public bool auto_desc = true;

    private CancellationTokenSource? _cts;

    /// <summary>Ends when the node is stopped.</summary>
    protected CancellationToken stopped => _cts?.Token ?? default;

    /// <summary>Without <see cref="prev"/> and <see cref="post"/>.</summary>
    protected abstract IEnumerable<Node> Children { get; }

    public abstract void AddChild(Node child);
    public abstract bool RemoveChild(Node child);

    public void ForEachChild(Action<Node> visitor)
    {
        foreach (var child in Children) visitor(child);
    }

    public async Task ForEachChild(Func<Node, Task> visitor)
    {
        foreach (var child in Children) await visitor(child);
    }

    public async Task<State> Next()
    {
        if (prev != null && await prev.Next() == State.Failure) return State.Failure;
        if (!started) await _OnStart();
        state = await _OnNext();
        if (state != State.Running) await _OnStop();
        if (post != null) await post.Next();
        return state;
    }

    /// <summary>Stops this node and all below it.</summary>
    public Task Abort() => BehaviourTree.Traverse(this, static node => node._OnStop());

    /// <summary>A copy with the same settings that refers to no other node.</summary>
    public virtual Node Clone()
    {
        var copy = (Node)MemberwiseClone();
        copy.prev = null;
        copy.post = null;
        copy._cts = null;
        return copy;
    }

    public Node CloneDeep()
    {
        var copy = Clone();
        (copy.post, copy.prev) = (post?.CloneDeep(), prev?.CloneDeep());
        foreach (var child in Children) copy.AddChild(child.CloneDeep());
        return copy;
    }

    protected virtual Task _OnStart()
    {
        _cts = new CancellationTokenSource();
        return Task.CompletedTask;
    }

    protected abstract Task<State> _OnNext();

    /// <summary>May come twice for one start.</summary>
    protected virtual Task _OnStop()
    {
        _Cancel();
        return Task.CompletedTask;
    }

    protected void _Cancel()
    {
        var run = _cts;
        _cts = null;
        run?.Cancel();
    }
}

/// <summary>The colour that an editor gives a class of nodes.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NodeColorAttribute(int r, int g, int b) : Attribute
{
    public readonly Engine.Color color = new(r / 256f, g / 256f, b / 256f);
}
