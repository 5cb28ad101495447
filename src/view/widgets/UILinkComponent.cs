/*
 * Maps link types to the objects that handle them. Awake finds the classes marked with
 * UILinkAttribute, creates one instance of each and files it under the attribute's type; Handle
 * looks it up there. Destroy empties the table.
 */
using System.Reflection;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// The type given here is the key of the marked class in the table.
/// </summary>
public sealed class UILinkAttribute(LinkType type) : BaseAttribute
{
    public LinkType type { get; } = type;
}

/// <summary>The handlers of the links that tables and buttons name.</summary>
[SceneComponent(35)]
public sealed class UILinkComponent : SceneComponent<UILinkComponent>
{
    /// <summary>
    /// One instance serves all calls for its type, so whatever a handler keeps in fields lasts from
    /// one link to the next.
    /// </summary>
    public readonly Dictionary<LinkType, AUILinkHandler> handlers = [];
}

public static class UILinkComponentSystem
{
    /// <summary>A link without a handler does nothing.</summary>
    public static Task Handle(this UILinkComponent self, LinkType type, LinkTypeParam? param) =>
        self.handlers.GetValueOrDefault(type)?.Handle(param) ?? Task.CompletedTask;
}

public sealed class UILinkComponentAwakeSystem : AwakeSystem<UILinkComponent>
{
    protected override void Awake(UILinkComponent self)
    {
        // Add throws on a key that is already there, so a table left filled would break a second
        // Awake. For the same reason two handlers can't share a link type.
        self.handlers.Clear();
        foreach (var type in EventSystem.Instance.GetTypes(typeof(UILinkAttribute)))
            if (Activator.CreateInstance(type) is AUILinkHandler handler)
                self.handlers.Add(type.GetCustomAttribute<UILinkAttribute>()!.type, handler);
    }
}

public sealed class UILinkComponentDestroySystem : DestroySystem<UILinkComponent>
{
    protected override void Destroy(UILinkComponent self) => self.handlers.Clear();
}
