/*
 * Adds a LayoutElement to the node of the owning window or template on awake, lets Set write its
 * minimum size, and takes it off again on destroy. Set needs the element from awake and can't be
 * used after destroy.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Gives the window or template that owns it a least size in the row or column around it.</summary>
public sealed class UILayoutElementComponent : Entity
{
    public LayoutElement? layout { get; internal set; }
}

public static class UILayoutElementComponentSystem
{
    public static void Set(this UILayoutElementComponent self, float width, float height)
    {
        self.layout!.MinWidth = width;
        self.layout.MinHeight = height;
    }
}

public sealed class UILayoutElementComponentAwakeSystem : AwakeSystem<UILayoutElementComponent>
{
    protected override void Awake(UILayoutElementComponent self)
    {
        // The owner's node must exist by now, since the element is added to it.
        if (self.Parent is not UIBase ui) throw new NotImplementedException();
        self.layout = ui.gameobject.Add<LayoutElement>();
    }
}

public sealed class UILayoutElementComponentDestroySystem : DestroySystem<UILayoutElementComponent>
{
    protected override void Destroy(UILayoutElementComponent self)
    {
        // An element that is already destroyed is only forgotten, not removed from its node.
        if (self.layout is { Destroyed: false } layout) layout.Node.Remove(layout);
        self.layout = null;
    }
}
