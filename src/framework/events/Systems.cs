/*
 * Provides the base classes from which systems derive, one for each kind of work on an entity
 * class T. A subclass overrides one method, while the constructors here supply the kind, T and the
 * interface by which the registry files the object. Systems without arguments go through
 * ARunSystem, whose Run is a bound delegate that the update queues call. Awake systems with
 * arguments are called through their interface instead, with the entity passed as a plain object.
 */
using System.Runtime.CompilerServices;

namespace Zanpari.Framework;

/// <summary>
/// The registry's scan reads attributes through inheritance, so a concrete subclass need not repeat
/// this one. Reflection creates it, which takes a public constructor without parameters.
/// </summary>
[ObjectSystem]
public abstract class ASystem(SystemType system_type, Type type, Type system_interface) : ISystemType
{
    SystemType ISystemType.system_type => system_type;
    public Type Type() => type;
    public Type SystemType() => system_interface;
}

/// <summary>A system that needs nothing but its entity.</summary>
public abstract class ARunSystem(SystemType system_type, Type type, Type system_interface)
    : ASystem(system_type, type, system_interface)
{
    /// <summary>
    /// The system's own method, bound so that a call costs nothing else. The registry only hands it entities of the class
    /// that it serves.
    /// </summary>
    internal Action<Entity> Run => field ??= Unsafe.As<Action<Entity>>(Bind());

    /// <summary>
    /// Run reinterprets this delegate without a check, so it must be an Action of a single Entity
    /// class. That works because T is a reference type and is passed in the same way as an Entity;
    /// an entity of a wrong class would enter the method unnoticed.
    /// </summary>
    private protected abstract Delegate Bind();
}

/// <summary>
/// Framework.SystemType is written out because the plain name would mean the inherited SystemType
/// method here.
/// </summary>
public abstract class AwakeSystem<T>()
    : ARunSystem(Framework.SystemType.Awake, typeof(T), typeof(IAwakeSystem)), IAwakeSystem where T : Entity
{
    private protected sealed override Delegate Bind() => (Action<T>)Awake;
    protected abstract void Awake(T self);
}

public abstract class DeserializeSystem<T>()
    : ARunSystem(Framework.SystemType.Deserialize, typeof(T), typeof(IDeserializeSystem)), IDeserializeSystem where T : Entity
{
    private protected sealed override Delegate Bind() => (Action<T>)Deserialize;
    protected abstract void Deserialize(T self);
}

public abstract class DestroySystem<T>()
    : ARunSystem(Framework.SystemType.Destroy, typeof(T), typeof(IDestroySystem)), IDestroySystem where T : Entity
{
    private protected sealed override Delegate Bind() => (Action<T>)Destroy;
    protected abstract void Destroy(T self);
}

public abstract class DrawGizmosSystem<T>()
    : ARunSystem(Framework.SystemType.DrawGizmos, typeof(T), typeof(IDrawGizmosSystem)), IDrawGizmosSystem where T : Entity
{
    private protected sealed override Delegate Bind() => (Action<T>)DrawGizmos;
    protected abstract void DrawGizmos(T self);
}

public abstract class FixUpdateSystem<T>()
    : ARunSystem(Framework.SystemType.FixUpdate, typeof(T), typeof(IFixUpdateSystem)), IFixUpdateSystem where T : Entity
{
    private protected sealed override Delegate Bind() => (Action<T>)FixUpdate;
    protected abstract void FixUpdate(T self);
}

public abstract class LateUpdateSystem<T>()
    : ARunSystem(Framework.SystemType.LateUpdate, typeof(T), typeof(ILateUpdateSystem)), ILateUpdateSystem where T : Entity
{
    private protected sealed override Delegate Bind() => (Action<T>)LateUpdate;
    protected abstract void LateUpdate(T self);
}

/// <summary>
/// Runs again for live entities each time a module is added, so Load must stand being repeated.
/// </summary>
public abstract class LoadSystem<T>()
    : ARunSystem(Framework.SystemType.Load, typeof(T), typeof(ILoadSystem)), ILoadSystem where T : Entity
{
    private protected sealed override Delegate Bind() => (Action<T>)Load;
    protected abstract void Load(T self);
}

/// <summary>
/// The queue looks systems up by an entity's exact class, so a subclass of T does not get this one.
/// </summary>
public abstract class UpdateSystem<T>()
    : ARunSystem(Framework.SystemType.Update, typeof(T), typeof(IUpdateSystem)), IUpdateSystem where T : Entity
{
    private protected sealed override Delegate Bind() => (Action<T>)Update;
    protected abstract void Update(T self);
}

/// <summary>
/// The argument types are part of the interface under which the system is filed: one that takes an
/// int is filed apart from one that takes a long, so a lookup must name the exact types.
/// </summary>
public abstract class AwakeSystem<T, A>()
    : ASystem(Framework.SystemType.Awake, typeof(T), typeof(IAwakeSystem<A>)), IAwakeSystem<A> where T : Entity
{
    public void Run(object o, A a) => Awake((T)o, a);
    protected abstract void Awake(T self, A a);
}

public abstract class AwakeSystem<T, A, B>()
    : ASystem(Framework.SystemType.Awake, typeof(T), typeof(IAwakeSystem<A, B>)), IAwakeSystem<A, B> where T : Entity
{
    public void Run(object o, A a, B b) => Awake((T)o, a, b);
    protected abstract void Awake(T self, A a, B b);
}

public abstract class AwakeSystem<T, A, B, C>()
    : ASystem(Framework.SystemType.Awake, typeof(T), typeof(IAwakeSystem<A, B, C>)), IAwakeSystem<A, B, C> where T : Entity
{
    public void Run(object o, A a, B b, C c) => Awake((T)o, a, b, c);
    protected abstract void Awake(T self, A a, B b, C c);
}

public abstract class AwakeSystem<T, A, B, C, D>()
    : ASystem(Framework.SystemType.Awake, typeof(T), typeof(IAwakeSystem<A, B, C, D>)), IAwakeSystem<A, B, C, D> where T : Entity
{
    public void Run(object o, A a, B b, C c, D d) => Awake((T)o, a, b, c, d);
    protected abstract void Awake(T self, A a, B b, C c, D d);
}
