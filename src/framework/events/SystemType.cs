namespace Zanpari.Framework;

/// <summary>The kinds of system that an entity class can have.</summary>
[Flags]
public enum SystemType
{
    None = 0,
    Awake = 1,
    Deserialize = 2,
    Destroy = 4,
    DrawGizmos = 8,
    FixUpdate = 16,
    LateUpdate = 32,
    Load = 64,
    Update = 128,
}

/// <summary>What the registry asks of a system: its kind, the entity class it serves and the interface under which it is filed.</summary>
public interface ISystemType
{
    SystemType system_type { get; }
    Type Type();
    Type SystemType();
}

// A system without arguments is filed under one of these.
public interface IAwakeSystem;
public interface IDeserializeSystem;
public interface IDestroySystem;
public interface IDrawGizmosSystem;
public interface IFixUpdateSystem;
public interface ILateUpdateSystem;
public interface ILoadSystem;
public interface IUpdateSystem;

public interface IAwakeSystem<A>
{
    void Run(object o, A a);
}

public interface IAwakeSystem<A, B>
{
    void Run(object o, A a, B b);
}

public interface IAwakeSystem<A, B, C>
{
    void Run(object o, A a, B b, C c);
}

public interface IAwakeSystem<A, B, C, D>
{
    void Run(object o, A a, B b, C c, D d);
}
