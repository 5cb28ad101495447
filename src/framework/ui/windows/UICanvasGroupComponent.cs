/*
 * Puts a CanvasGroup on its owner's node on awake, through which Set changes the alpha, and takes
 * it off again on destroy.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Gives the window or template that owns it an opacity.</summary>
public sealed class UICanvasGroupComponent : Entity
{
    public CanvasGroup? canvas_group { get; internal set; }
}

public static class UICanvasGroupComponentSystem
{
    public static void Set(this UICanvasGroupComponent self, float alpha) => self.canvas_group!.Alpha = alpha;
}

public sealed class UICanvasGroupComponentAwakeSystem : AwakeSystem<UICanvasGroupComponent>
{
    protected override void Awake(UICanvasGroupComponent self)
    {
        // The owner must already have its gameobject, so add this only after SetUp.
        if (self.Parent is not UIBase ui) throw new NotImplementedException();
        self.canvas_group = ui.gameobject.Add<CanvasGroup>();
    }
}

public sealed class UICanvasGroupComponentDestroySystem : DestroySystem<UICanvasGroupComponent>
{
    protected override void Destroy(UICanvasGroupComponent self)
    {
        // Goes through the group's own node, since UIBase.Reset nulls gameobject; a group left
        // behind would keep its alpha on a reused asset.
        if (self.canvas_group is { Destroyed: false } group) group.Node.Remove(group);
        self.canvas_group = null;
    }
}
