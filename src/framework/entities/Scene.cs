/*
 * Builds scenes and hangs them into the entity tree. Both constructors and the three factory
 * overloads end in the same assignments, which set the keys first and the parent after them. A
 * scene made without a parent becomes its own parent, and so the root of a tree.
 */
namespace Zanpari.Framework;

/// <summary>The root of a tree, or a zone below it. A scene is its own domain.</summary>
public sealed class Scene : Entity
{
    /// <summary>
    /// One number serves as both the key among the parent's children and the instance id.
    /// </summary>
    public Scene(long instanceId, int zone, string sceneType, string name, Entity? parent)
        : this(instanceId, instanceId, zone, sceneType, name, parent) { }

    public Scene(long childKeyId, long instanceId, int zone, string sceneType, string name, Entity? parent)
    {
        ChildKeyId = childKeyId;
        InstanceId = instanceId;
        Zone = zone;
        SceneType = sceneType;
        Name = name;
        IsCreate = true;
        IsRegister = true;
        // Has to follow ChildKeyId, because the setter files this scene in the parent's Children
        // under that key.
        Parent = parent ?? this;
        domain = this;
        sepDomain = this;
    }

    public int Zone { get; }
    public string SceneType { get; }
    public string Name { get; set; }

    public override Entity Domain
    {
        get => domain!;
        private protected set => domain = value;
    }

    public override Entity SepDomain
    {
        get => sepDomain!;
        set => sepDomain = value;
    }

    public override Entity Parent
    {
        get => parent!;
        set
        {
            parent = value;
            // A root is its own parent; without this check it would become its own child.
            if (value != this) value.Children.Add(ChildKeyId, this);
        }
    }

    public Scene? Get(long id) => GetChild<Scene>(id);
}

public static class EntitySceneFactory
{
    public static Scene CreateScene(long childKeyId, long instanceId, int zone, string sceneType, string name, Entity? parent = null) =>
        new(childKeyId, instanceId, zone, sceneType, name, parent);

    public static Scene CreateScene(long instanceId, int zone, string sceneType, string name, Entity? parent = null) =>
        new(instanceId, zone, sceneType, name, parent);

    public static Scene CreateScene(int zone, string sceneType, string name, Entity? parent = null) =>
        new(IdGenerater.Instance.GenerateInstanceId(), zone, sceneType, name, parent);
}
