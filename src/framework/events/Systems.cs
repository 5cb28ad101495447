namespace Zanpari.Framework;

[ObjectSystem]
public abstract class AwakeSystem<T> : ISystemType, IAwakeSystem where T : Entity
{
    public void Run(object o) => Awake((T)o);
    SystemType ISystemType.system_type => Framework.SystemType.Awake;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(IAwakeSystem);
    protected abstract void Awake(T self);
}

[ObjectSystem]
public abstract class AwakeSystem<T, A> : ISystemType, IAwakeSystem<A> where T : Entity
{
    public void Run(object o, A a) => Awake((T)o, a);
    SystemType ISystemType.system_type => Framework.SystemType.Awake;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(IAwakeSystem<A>);
    protected abstract void Awake(T self, A a);
}

[ObjectSystem]
public abstract class AwakeSystem<T, A, B> : ISystemType, IAwakeSystem<A, B> where T : Entity
{
    public void Run(object o, A a, B b) => Awake((T)o, a, b);
    SystemType ISystemType.system_type => Framework.SystemType.Awake;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(IAwakeSystem<A, B>);
    protected abstract void Awake(T self, A a, B b);
}

[ObjectSystem]
public abstract class AwakeSystem<T, A, B, C> : ISystemType, IAwakeSystem<A, B, C> where T : Entity
{
    public void Run(object o, A a, B b, C c) => Awake((T)o, a, b, c);
    SystemType ISystemType.system_type => Framework.SystemType.Awake;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(IAwakeSystem<A, B, C>);
    protected abstract void Awake(T self, A a, B b, C c);
}

[ObjectSystem]
public abstract class AwakeSystem<T, A, B, C, D> : ISystemType, IAwakeSystem<A, B, C, D> where T : Entity
{
    public void Run(object o, A a, B b, C c, D d) => Awake((T)o, a, b, c, d);
    SystemType ISystemType.system_type => Framework.SystemType.Awake;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(IAwakeSystem<A, B, C, D>);
    protected abstract void Awake(T self, A a, B b, C c, D d);
}

[ObjectSystem]
public abstract class DeserializeSystem<T> : ISystemType, IDeserializeSystem where T : Entity
{
    public void Run(object o) => Deserialize((T)o);
    SystemType ISystemType.system_type => Framework.SystemType.Deserialize;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(IDeserializeSystem);
    protected abstract void Deserialize(T self);
}

[ObjectSystem]
public abstract class DestroySystem<T> : ISystemType, IDestroySystem where T : Entity
{
    public void Run(object o) => Destroy((T)o);
    SystemType ISystemType.system_type => Framework.SystemType.Destroy;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(IDestroySystem);
    protected abstract void Destroy(T self);
}

[ObjectSystem]
public abstract class DrawGizmosSystem<T> : ISystemType, IDrawGizmosSystem where T : Entity
{
    public void Run(object o) => DrawGizmos((T)o);
    SystemType ISystemType.system_type => Framework.SystemType.DrawGizmos;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(IDrawGizmosSystem);
    protected abstract void DrawGizmos(T self);
}

[ObjectSystem]
public abstract class FixUpdateSystem<T> : ISystemType, IFixUpdateSystem where T : Entity
{
    public void Run(object o) => FixUpdate((T)o);
    SystemType ISystemType.system_type => Framework.SystemType.FixUpdate;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(IFixUpdateSystem);
    protected abstract void FixUpdate(T self);
}

[ObjectSystem]
public abstract class LateUpdateSystem<T> : ISystemType, ILateUpdateSystem where T : Entity
{
    public void Run(object o) => LateUpdate((T)o);
    SystemType ISystemType.system_type => Framework.SystemType.LateUpdate;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(ILateUpdateSystem);
    protected abstract void LateUpdate(T self);
}

[ObjectSystem]
public abstract class LoadSystem<T> : ISystemType, ILoadSystem where T : Entity
{
    public void Run(object o) => Load((T)o);
    SystemType ISystemType.system_type => Framework.SystemType.Load;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(ILoadSystem);
    protected abstract void Load(T self);
}

[ObjectSystem]
public abstract class UpdateSystem<T> : ISystemType, IUpdateSystem where T : Entity
{
    public void Run(object o) => Update((T)o);
    SystemType ISystemType.system_type => Framework.SystemType.Update;
    public Type Type() => typeof(T);
    public Type SystemType() => typeof(IUpdateSystem);
    protected abstract void Update(T self);
}
