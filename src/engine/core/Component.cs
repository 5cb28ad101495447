namespace Zanpari.Engine;

/// <summary>
/// Looks or behaviour of one node. What is to run every frame implements <see cref="IUpdate"/>, <see cref="ILateUpdate"/>
/// or <see cref="IFixedUpdate"/>; it runs while the component is live. A hook that fails is reported, and all else goes on.
/// </summary>
public abstract class Component
{
    private bool _enabled = true, _everLive;

    public int Id { get; } = Ids.Next();
    public Node Node { get; internal set; } = null!;
    public bool Destroyed { get; private set; }

    /// <summary>Enabled, on a node that is active with all its ancestors.</summary>
    public bool Live { get; private set; }

    /// <summary>Off: an image isn't drawn, a button takes no clicks, an animator writes nothing. The node stays as it is.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (Node == null) return;
            RefreshLive();
            Layout.Mark(Node);
        }
    }

    /// <summary>Once, when the component and what its asset stores are there; on hidden nodes too.</summary>
    protected virtual void OnCreate() { }

    /// <summary>Once, before the first <see cref="OnEnable"/>.</summary>
    protected virtual void OnFirstLive() { }

    protected virtual void OnEnable() { }
    protected virtual void OnDisable() { }

    /// <summary>Once, even if the component was never live.</summary>
    protected virtual void OnDestroy() { }

    /// <summary>The node's real size has changed.</summary>
    protected virtual void OnResize() { }

    /// <summary>The component gets back what its asset says: time to forget what code listens to and what still moves.</summary>
    protected virtual void OnRestore() { }

    /// <summary>It has got it back, and so has all of the tree: time to do again what it does with that.</summary>
    protected virtual void OnRestored() { }

    internal void Create()
    {
        if (Node.IsPattern) return;
        Loop.Guard(this, static component => component.OnCreate());
        RefreshLive();
    }

    internal void Resized() => Loop.Guard(this, static component => component.OnResize());
    internal void Restore() => Loop.Guard(this, static component => component.OnRestore());
    internal void Restored() => Loop.Guard(this, static component => component.OnRestored());

    internal void RefreshLive()
    {
        var now = _enabled && !Destroyed && Node.ActiveInHierarchy;
        if (now == Live) return;
        Live = now;
        if (now)
        {
            Loop.Enter(this);
            if (!_everLive)
            {
                _everLive = true;
                Loop.Guard(this, static component => component.OnFirstLive());
            }
            if (Live) Loop.Guard(this, static component => component.OnEnable());
        }
        else
        {
            Loop.Leave(this);
            Loop.Guard(this, static component => component.OnDisable());
        }
    }

    internal void Free()
    {
        if (Destroyed) return;
        Destroyed = true;
        RefreshLive();
        Loop.Guard(this, static component => component.OnDestroy());
    }
}

public interface IUpdate { void Update(); }
public interface ILateUpdate { void LateUpdate(); }
public interface IFixedUpdate { void FixedUpdate(); }
