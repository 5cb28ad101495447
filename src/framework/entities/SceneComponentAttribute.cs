using System.Reflection;

namespace Zanpari.Framework;

/// <summary>Marks a component that the login adds to the main scene once the tables are loaded.</summary>
/// <param name="order">Lower numbers are added first, so an awake system can use the components before it.</param>
public sealed class SceneComponentAttribute(int order) : BaseAttribute
{
    public int order { get; } = order;

    /// <summary>Adds every marked component that the scene doesn't have yet.</summary>
    public static void AddAll(Entity scene)
    {
        var types = from type in EventSystem.Instance.GetTypes(typeof(SceneComponentAttribute))
                    orderby type.GetCustomAttribute<SceneComponentAttribute>()!.order, type.FullName
                    select type;
        foreach (var type in types)
            if (scene.GetComponent(type) == null)
                scene.AddComponent(type);
    }
}
