namespace Zanpari.Framework;

[Flags]
public enum EntityStatus : byte
{
    None = 0,
    IsFromPool = 1,
    IsRegister = 2,

    /// <summary>The entity sits in its parent's components, not in its children.</summary>
    IsComponent = 4,

    /// <summary>The framework made the entity, so there is nothing to deserialize when it first joins a domain.</summary>
    IsCreate = 8,
}

/// <summary>
/// Everything that lives in the client's one tree. An entity holds data; its behaviour is in system classes. It owns
/// components, one of each type, and children under 64-bit keys, and disposes them with itself.
/// </summary>
public abstract partial class Entity : Object
{
    private static readonly Pool<Dictionary<Type, Entity>> dictPool = new();
    private static readonly Pool<Dictionary<long, Entity>> childrenPool = new();

    private protected EntityStatus status;
    private protected Entity? parent;
    private protected Entity? domain;
    private protected Entity? sepDomain;
    private Dictionary<long, Entity>? children;
    private Dictionary<Type, Entity>? components;

    /// <summary>Marks this life of the entity. 0 before it is attached and after its disposal.</summary>
    public long InstanceId { get; private protected set; }

    /// <summary>The key under which the entity sits in its parent's children. A component carries its owner's.</summary>
    public long ChildKeyId { get; private protected set; }

    /// <summary>The kinds of system that the entity's class has.</summary>
    public SystemType systemType { get; private set; }

    public bool IsDisposed => InstanceId == 0;

    /// <summary>The instance id under which the registry knows the entity, 0 when it doesn't.</summary>
    internal long RegisteredId { get; set; }

    public virtual string debugerDisplay => "";

    public Dictionary<long, Entity> Children => children ??= childrenPool.Fetch();
    public Dictionary<Type, Entity> Components => components ??= dictPool.Fetch();

    protected bool IsFromPool
    {
        get => HasStatus(EntityStatus.IsFromPool);
        private set => SetStatus(EntityStatus.IsFromPool, value);
    }

    protected bool IsRegister
    {
        get => HasStatus(EntityStatus.IsRegister);
        private protected set
        {
            if (value == IsRegister) return;
            SetStatus(EntityStatus.IsRegister, value);
            RegisterSystem(value);
        }
    }

    protected bool IsComponent
    {
        get => HasStatus(EntityStatus.IsComponent);
        private set => SetStatus(EntityStatus.IsComponent, value);
    }

    protected bool IsCreate
    {
        get => HasStatus(EntityStatus.IsCreate);
        private protected set => SetStatus(EntityStatus.IsCreate, value);
    }

    /// <summary>The owner. Setting it moves the entity among the new owner's children.</summary>
    public virtual Entity Parent
    {
        get => parent!;
        set
        {
            if (value == null) throw new InvalidOperationException("cant set parent null: " + GetType().Name);
            if (value == this) throw new InvalidOperationException("cant set parent self: " + GetType().Name);
            // One that is ending has a domain still, but would leave what comes to it behind.
            if (value.IsDisposed)
                throw new InvalidOperationException(
                    $"cant set parent because parent domain is null: {GetType().Name} {value.GetType().Name}");
            if (value == parent)
            {
                Log.Error($"重复设置了Parent: {GetType().Name} parent: {parent.GetType().Name}");
                return;
            }

            parent?.RemoveChild(this);
            parent = value;
            parent.Children.Add(ChildKeyId, this);
            IsComponent = false;
            Domain = parent.Domain;
            SepDomain = parent.SepDomain;
        }
    }

    /// <summary>The root scene of the entity's tree.</summary>
    public virtual Entity Domain
    {
        get => domain!;
        private protected set
        {
            if (value == null) throw new InvalidOperationException("domain cant set null: " + GetType().Name);
            if (value == domain) return;

            var is_first = domain == null;
            domain = value;
            if (is_first)
            {
                InstanceId = IdGenerater.Instance.GenerateInstanceId();
                IsRegister = true;
            }

            if (children != null)
                foreach (var child in children.Values) child.Domain = domain;
            if (components != null)
                foreach (var component in components.Values) component.Domain = domain;

            if (!IsCreate)
            {
                IsCreate = true;
                EventSystem.Instance.Deserialize(this);
            }
        }
    }

    /// <summary>The nearest scope root above the entity: the scene, unless an entity between has made itself one.</summary>
    public virtual Entity SepDomain
    {
        get => sepDomain ??= domain!;
        set
        {
            if (value == null) throw new InvalidOperationException("domain cant set null: " + GetType().Name);
            if (value == sepDomain) return;

            sepDomain = value;
            if (children != null)
                foreach (var child in children.Values) child.SepDomain = value;
            if (components != null)
                foreach (var component in components.Values) component.SepDomain = value;
        }
    }

    private Entity ComponentParent
    {
        set
        {
            if (parent != null)
                throw new InvalidOperationException("Component parent is not null: " + GetType().Name);
            parent = value;
            IsComponent = true;
            Domain = parent.Domain;
            SepDomain = parent.SepDomain;
        }
    }

    /// <summary>The parent as a <typeparamref name="T"/>, null when it is none.</summary>
    public T GetParent<T>() where T : Entity => (parent as T)!;

    /// <summary>The component of exactly this type, null when there is none.</summary>
    public virtual K GetComponent<K>() where K : Entity => (K)GetComponent(typeof(K));

    public virtual Entity GetComponent(Type type) => components?.GetValueOrDefault(type)!;

    public K? GetChild<K>(long id) where K : Entity => children?.GetValueOrDefault(id) as K;

    public void RemoveComponent<K>() where K : Entity => RemoveComponent(typeof(K));

    public void RemoveComponent(Type type)
    {
        if (IsDisposed || components == null || !components.TryGetValue(type, out var component)) return;
        RemoveFromComponent(type);
        component.Dispose();
    }

    public void RemoveComponent(Entity component)
    {
        if (IsDisposed || components == null) return;
        if (components.TryGetValue(component.GetType(), out var own) && own.InstanceId == component.InstanceId)
            RemoveComponent(component.GetType());
    }

    /// <summary>Hands the component of type <typeparamref name="K"/> over to an entity that has none.</summary>
    public void AddToComponent<K>(Entity target) where K : Entity
    {
        if (!Components.TryGetValue(typeof(K), out var component) || !target.Components.TryAdd(typeof(K), component))
            return;
        components!.Remove(typeof(K));
        component.parent = null;
        component.ComponentParent = target;
    }

    /// <summary>Hands a child over to another parent.</summary>
    public void AddToChild(long id, Entity target)
    {
        if (children != null && children.TryGetValue(id, out var child)) child.Parent = target;
    }

    public override void Dispose()
    {
        if (IsDisposed) return;

        IsRegister = false;
        // From here on the entity counts as disposed, so its parts leave its tables alone while they go.
        InstanceId = 0;

        if (components != null)
        {
            foreach (var component in components.Values) component.Dispose();
            components.Clear();
            dictPool.Recycle(components);
            components = null;
        }
        if (children != null)
        {
            foreach (var child in children.Values) child.Dispose();
            children.Clear();
            childrenPool.Recycle(children);
            children = null;
        }

        EventSystem.Instance.Destroy(this);

        domain = null;
        if (parent is { IsDisposed: false })
        {
            if (IsComponent) parent.RemoveComponent(this);
            else parent.RemoveChild(this);
        }
        parent = null;

        if (IsFromPool) ObjectPool.Instance.Recycle(this);
        status = EntityStatus.None;
    }

    /// <summary>Enters the entity at the registry, or takes it out.</summary>
    protected virtual void RegisterSystem(bool value) => EventSystem.Instance.RegisterSystem(this, value);

    /// <summary>Runs each time the entity is made, new or from the pool.</summary>
    protected virtual void _InitCallback() { }

    private void RemoveChild(Entity child)
    {
        if (children == null) return;
        children.Remove(child.ChildKeyId);
        if (children.Count == 0)
        {
            // An emptied table remembers its free slots, which would decide the order of its next owner's children.
            children.Clear();
            childrenPool.Recycle(children);
            children = null;
        }
    }

    private void AddToComponent(Type type, Entity component)
    {
        // One that ended itself while it awoke is gone already.
        if (!component.IsDisposed) Components.Add(type, component);
    }

    private void RemoveFromComponent(Type type)
    {
        if (components == null) return;
        components.Remove(type);
        if (components.Count == 0 && IsFromPool)
        {
            components.Clear();
            dictPool.Recycle(components);
            components = null;
        }
    }

    private bool HasStatus(EntityStatus flag) => (status & flag) != 0;

    private void SetStatus(EntityStatus flag, bool value) => status = value ? status | flag : status & ~flag;
}
