/*
 * Makes entities and hangs them in the tree, as children or as components of this one. Create
 * builds the object or fetches it from the pool, CreateChild or CreateComponent gives it a key and
 * an owner, and EventSystem then awakes it with the caller's arguments. Attaching comes first
 * because it passes on the domain and gives the InstanceId, so Awake can already use both. A child
 * is in its parent's table by then, while a component enters Components only after Awake.
 */
namespace Zanpari.Framework;

public abstract partial class Entity
{
    public T AddChild<T>(bool isFromPool = false) where T : Entity => (T)AddChild(typeof(T), isFromPool);

    public Entity AddChild(Type type, bool isFromPool = false)
    {
        var child = CreateChild(type, IdGenerater.Instance.GenerateId(), isFromPool);
        EventSystem.Instance.Awake(child);
        return child;
    }

    public T AddChild<T, A>(A a, bool isFromPool = false) where T : Entity =>
        AddChildWithId<T, A>(IdGenerater.Instance.GenerateId(), a, isFromPool);

    public T AddChild<T, A, B>(A a, B b, bool isFromPool = false) where T : Entity =>
        AddChildWithId<T, A, B>(IdGenerater.Instance.GenerateId(), a, b, isFromPool);

    public T AddChild<T, A, B, C>(A a, B b, C c, bool isFromPool = false) where T : Entity =>
        AddChildWithId<T, A, B, C>(IdGenerater.Instance.GenerateId(), a, b, c, isFromPool);

    public T AddChild<T, A, B, C, D>(A a, B b, C c, D d, bool isFromPool = false) where T : Entity
    {
        var child = CreateChild(typeof(T), IdGenerater.Instance.GenerateId(), isFromPool);
        EventSystem.Instance.Awake(child, a, b, c, d);
        return (T)child;
    }

    /// <summary>
    /// The id must be free among this entity's children: the Parent setter files the child with
    /// Dictionary.Add, which throws on a duplicate key.
    /// </summary>
    public T AddChildWithId<T>(long id, bool isFromPool = false) where T : Entity
    {
        var child = CreateChild(typeof(T), id, isFromPool);
        EventSystem.Instance.Awake(child);
        return (T)child;
    }

    public T AddChildWithId<T, A>(long id, A a, bool isFromPool = false) where T : Entity
    {
        var child = CreateChild(typeof(T), id, isFromPool);
        EventSystem.Instance.Awake(child, a);
        return (T)child;
    }

    public T AddChildWithId<T, A, B>(long id, A a, B b, bool isFromPool = false) where T : Entity
    {
        var child = CreateChild(typeof(T), id, isFromPool);
        EventSystem.Instance.Awake(child, a, b);
        return (T)child;
    }

    public T AddChildWithId<T, A, B, C>(long id, A a, B b, C c, bool isFromPool = false) where T : Entity
    {
        var child = CreateChild(typeof(T), id, isFromPool);
        EventSystem.Instance.Awake(child, a, b, c);
        return (T)child;
    }

    /// <summary>While a component awakes it is alive, but its owner doesn't hold it yet.</summary>
    public K AddComponent<K>(bool isFromPool = false) where K : Entity => (K)AddComponent(typeof(K), isFromPool);

    public Entity AddComponent(Type type, bool isFromPool = false)
    {
        var component = CreateComponent(type, isFromPool);
        EventSystem.Instance.Awake(component);
        // Adds nothing if the component disposed itself in Awake. It is returned all the same, so
        // a caller that can meet this case has to check IsDisposed.
        AddToComponent(type, component);
        return component;
    }

    public K AddComponent<K, P1>(P1 p1, bool isFromPool = false) where K : Entity
    {
        var component = CreateComponent(typeof(K), isFromPool);
        EventSystem.Instance.Awake(component, p1);
        AddToComponent(typeof(K), component);
        return (K)component;
    }

    public K AddComponent<K, P1, P2>(P1 p1, P2 p2, bool isFromPool = false) where K : Entity
    {
        var component = CreateComponent(typeof(K), isFromPool);
        EventSystem.Instance.Awake(component, p1, p2);
        AddToComponent(typeof(K), component);
        return (K)component;
    }

    public K AddComponent<K, P1, P2, P3>(P1 p1, P2 p2, P3 p3, bool isFromPool = false) where K : Entity
    {
        var component = CreateComponent(typeof(K), isFromPool);
        EventSystem.Instance.Awake(component, p1, p2, p3);
        AddToComponent(typeof(K), component);
        return (K)component;
    }

    /// <summary>Attaches an entity that exists already. Nothing awakes.</summary>
    public Entity AddComponent(Entity component)
    {
        // Checked before anything changes, so a refused component stays as it was. It must also
        // have no parent, or the ComponentParent setter throws. One without IsCreate is
        // deserialized as it joins the domain, before it enters Components.
        CheckPlace(component.GetType());
        component.ComponentParent = this;
        AddToComponent(component.GetType(), component);
        return component;
    }

    private static Entity Create(Type type, bool isFromPool)
    {
        var entity = (Entity)(isFromPool ? ObjectPool.Instance.Fetch(type) : Activator.CreateInstance(type)!);
        // Runs before the key and the owner are set, so an override can't rely on either.
        entity._InitCallback();
        if (EventSystem.Instance.TryGetSystemType(type, out var kinds)) entity.systemType = kinds;
        entity.ChildKeyId = 0;
        // Dispose reads this flag to decide whether the entity goes back to the pool.
        entity.IsFromPool = isFromPool;
        // Has to be set before the entity gets an owner, because the Domain setter deserializes an
        // entity without it.
        entity.IsCreate = true;
        return entity;
    }

    private Entity CreateChild(Type type, long id, bool isFromPool)
    {
        var child = Create(type, isFromPool);
        // The key comes before Parent, whose setter files the child under it. In the other order
        // each new child would be filed under the 0 from Create, and the second would collide with
        // the first.
        child.ChildKeyId = id;
        child.Parent = this;
        return child;
    }

    private Entity CreateComponent(Type type, bool isFromPool)
    {
        // Comes before Create, so that a refusal neither builds an object nor takes one from the
        // pool.
        CheckPlace(type);
        var component = Create(type, isFromPool);
        component.ChildKeyId = ChildKeyId;
        component.ComponentParent = this;
        return component;
    }

    private void CheckPlace(Type type)
    {
        // InstanceId is 0 before an entity is attached as well as after its disposal, so an owner
        // outside the tree is refused too.
        if (IsDisposed) throw new InvalidOperationException("domain cant set null: " + type.Name);
        // Reads the field, as the Components property would fetch a table from the pool just for
        // the check.
        if (components != null && components.ContainsKey(type))
            throw new InvalidOperationException("entity already has component: " + type.FullName);
    }
}
