using System.Collections;
using System.Numerics;
using System.Reflection;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// An entity of the lock-step simulation. The room numbers it and, if its class has an <see cref="LSUpdateSystem{T}"/>, updates it in every
/// frame in the order of these numbers. The view must never make one.
/// </summary>
public abstract class LSEntity : Entity
{
    private static readonly Dictionary<Type, FieldInfo[]> _type_cache = [];

    /// <summary>The same on both clients of a battle; 0 outside a room.</summary>
    public int idx { get; internal set; }

    /// <summary>Its simple fields and the sizes of its collections in one line, for the <see cref="LockStepLog"/>.</summary>
    public string Print()
    {
        if (!_type_cache.TryGetValue(GetType(), out var fields))
            _type_cache[GetType()] = fields =
                GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
        return string.Concat(
            from field in fields
            let stored = field.GetValue(this)
            let value = stored is ICollection all ? $"count {all.Count}" : stored
            where value is string or Enum or Vector2Int or TSVector or TSVector2 or Vector2 || value?.GetType().IsPrimitive == true
            // The field behind a property is called "<name>k__BackingField".
            select $"{field.Name.TrimStart('<').Split('>')[0]}: {value} | ");
    }

    protected override void RegisterSystem(bool value)
    {
        base.RegisterSystem(value);
        if (value) Room.Instance?.RegisterSystem(this);
    }
}

public sealed class LSUpdateSystemAttribute : BaseAttribute;

public interface ILSUpdateSystem
{
    void Run(LSEntity o);
    Type Type();
}

/// <summary>What the entities of exactly the class <typeparamref name="T"/> do in a frame of the battle.</summary>
[LSUpdateSystem]
public abstract class LSUpdateSystem<T> : ILSUpdateSystem where T : LSEntity
{
    public void Run(LSEntity o) => Update((T)o);
    public Type Type() => typeof(T);

    protected abstract void Update(T self);
}

public static class EntityEx
{
    public static void AddComponentIfNeeded<T>(this Entity self, bool from_pool = false) where T : Entity =>
        self.GetOrAddComponent<T>(from_pool);

    public static T GetOrAddComponent<T>(this Entity self, bool from_pool = false) where T : Entity =>
        self.GetComponent<T>() ?? self.AddComponent<T>(from_pool);
}
