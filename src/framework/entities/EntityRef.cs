namespace Zanpari.Framework;

/// <summary>
/// A reference that returns null once its entity was disposed, also when the pooled object lives on as another entity.
/// </summary>
public struct EntityRef<T>(T? t) : IEquatable<EntityRef<T>> where T : Entity
{
    private readonly long instanceId = t?.InstanceId ?? 0;
    private T? entity = t;

    public T? UnWrap
    {
        get
        {
            if (entity != null && entity.InstanceId != instanceId) entity = null;
            return entity;
        }
    }

    public static implicit operator EntityRef<T>(T? t) => new(t);
    public static implicit operator T?(EntityRef<T> reference) => reference.UnWrap;

    public readonly bool Equals(EntityRef<T> other) => instanceId == other.instanceId;
    public override readonly bool Equals(object? obj) => obj is EntityRef<T> other && Equals(other);
    public override readonly int GetHashCode() => instanceId.GetHashCode();
}

/// <summary>An <see cref="EntityRef{T}"/> that doesn't keep its entity in memory.</summary>
public struct EntityWeakRef<T>(T? t) where T : Entity
{
    private long instanceId = t?.InstanceId ?? 0;
    private readonly WeakReference<T>? weakRef = t == null ? null : new WeakReference<T>(t);

    public T? UnWrap
    {
        get
        {
            if (instanceId == 0) return null;
            if (weakRef!.TryGetTarget(out var entity) && entity.InstanceId == instanceId) return entity;
            instanceId = 0;
            return null;
        }
    }

    public static implicit operator EntityWeakRef<T>(T? t) => new(t);
    public static implicit operator T?(EntityWeakRef<T> reference) => reference.UnWrap;
}

/// <summary>An entity without data: a holder for components and an owner for assets.</summary>
public sealed class EmptyComponent : Entity;
