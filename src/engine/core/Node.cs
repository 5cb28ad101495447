using System.Runtime.InteropServices;

namespace Zanpari.Engine;

/// <summary>
/// One place in the world tree: its parent and children, its own active flag, where it is, how large it is
/// and the components that give it looks and behaviour. Every change holds on the next line.
/// </summary>
public sealed partial class Node
{
    private readonly List<Node> _children = [];
    private bool _active = true;
    private CancellationTokenSource? _life;

    /// <summary>Without a parent, the node is at the top of the stage.</summary>
    public Node(string name, Node? parent = null)
    {
        Name = name;
        Id = Ids.Next();
        Parent = parent;
        IsPattern = parent is { IsPattern: true };
        Siblings.Add(this);
        PlaceInParent();
        ActiveInHierarchy = parent?.ActiveInHierarchy ?? true;
        Layout.ChildrenChanged(parent);
        // A late task may still build below what is gone.
        if (parent is { Destroyed: true }) Stage.FreeAtFrameEnd(parent);
    }

    public int Id { get; }
    public string Name { get; set; }
    public Node? Parent { get; private set; }

    /// <summary>True from the call that destroys it. A plain null test still sees the node.</summary>
    public bool Destroyed { get; private set; }

    /// <summary>Ends the waits that only serve this node when it is destroyed.</summary>
    public CancellationToken Token
    {
        get
        {
            _life ??= new CancellationTokenSource();
            if (Destroyed) _life.Cancel();
            return _life.Token;
        }
    }

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>When it was last shown or hidden, by <see cref="Time.Looked"/>.</summary>
    internal double SwitchedAt { get; private set; } = Time.Looked;

    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            RefreshActive();
            Layout.ChildrenChanged(Parent);
        }
    }

    /// <summary>A mark that code can tell nodes apart by. What a camera draws is up to canvases, not to this.</summary>
    public RenderLayer Layer { get; set; }

    public int ChildCount => _children.Count;
    public IReadOnlyList<Node> Children => _children;
    internal ReadOnlySpan<Node> ChildSpan => CollectionsMarshal.AsSpan(_children);
    public Node Child(int index) => _children[index];

    private List<Node> Siblings => Parent?._children ?? Stage.Roots;

    /// <summary>Position among the siblings; a later one is drawn over an earlier one.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            var from = siblings.IndexOf(this);
            if (from < 0) return;
            var to = Math.Clamp(value, 0, siblings.Count - 1);
            if (from == to) return;
            siblings.RemoveAt(from);
            siblings.Insert(to, this);
            Layout.ChildrenChanged(Parent);
        }
    }

    public void MoveFirst() => Index = 0;
    public void MoveLast() => Index = int.MaxValue;

    /// <summary>The node below this one at a path of names such as "Anchor/Animation/outline".</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var part in path.Split('/'))
        {
            node = node._children.Find(child => child.Name == part);
            if (node == null) return null;
        }
        return node;
    }

    public bool IsBelow(Node ancestor)
    {
        for (var node = this; node != null; node = node.Parent)
            if (node == ancestor)
                return true;
        return false;
    }

    /// <summary>
    /// Hangs the node under another one, as its last child. Keeps either its place in the world or its place in the parent.
    /// </summary>
    public void SetParent(Node? parent, bool keepWorld = true)
    {
        if (parent == Parent || Destroyed || parent is { Destroyed: true }) return;
        if (parent != null && parent.IsBelow(this))
            throw new ArgumentException($"{Name} cannot hang under its own descendant {parent.Name}");

        var position = Position;
        var rotation = Rotation;
        var scale = WorldScale;
        var before = Parent;
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        PlaceInParent();
        MarkMoved();
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
            WorldScale = scale;
        }
        RefreshActive();
        Layout.ChildrenChanged(before);
        Layout.ChildrenChanged(parent);
        Layout.Freed(this);
    }

    /// <summary>
    /// Takes the node out of the tree at once and frees it with what is still below it when the frame ends.
    /// A child that moves elsewhere before that lives on.
    /// </summary>
    public void Destroy()
    {
        if (Destroyed) return;
        var position = Position;
        var rotation = Rotation;
        var scale = WorldScale;
        Leave();
        // Children that move out yet shall find their place in the world.
        Position = position;
        Rotation = rotation;
        WorldScale = scale;
        Stage.FreeAtFrameEnd(this);
    }

    /// <summary>Destroys the node and everything below it inside the call.</summary>
    public void DestroyNow()
    {
        if (!Destroyed) Leave();
        Free();
    }

    private void Leave()
    {
        Destroyed = true;
        RefreshActive();
        _life?.Cancel();
        var parent = Parent;
        Siblings.Remove(this);
        Parent = null;
        Layout.ChildrenChanged(parent);
    }

    internal void Free()
    {
        Destroyed = true;
        RefreshActive();
        for (var i = _children.Count - 1; i >= 0; i--)
            if (i < _children.Count)
                _children[i].Free();
        _children.Clear();
        FreeComponents();
        _life?.Cancel();
    }

    private void RefreshActive()
    {
        var now = _active && !Destroyed && (Parent?.ActiveInHierarchy ?? true);
        if (now == ActiveInHierarchy) return;
        ActiveInHierarchy = now;
        SwitchedAt = Time.Looked;
        // A hook may switch the node again, and remove components and children: then those behind them have moved up.
        for (var i = 0; i < _components.Count; i++)
        {
            var component = _components[i];
            component.RefreshLive();
            if (i < _components.Count && _components[i] != component) i = -1;
        }
        for (var i = 0; i < _children.Count && ActiveInHierarchy == now; i++)
        {
            var child = _children[i];
            child.RefreshActive();
            if (i < _children.Count && _children[i] != child) i = -1;
        }
    }

    public override string ToString() => Destroyed ? $"{Name} (destroyed)" : Name;
}

public enum RenderLayer { Default, UI = 5, NavMesh = 6 }

/// <summary>Numbers for nodes, components and the owners of assets: one counter, so no two ever share one.</summary>
public static class Ids
{
    private static int _last;

    public static int Next() => ++_last;
}
