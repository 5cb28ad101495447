using Zanpari.Engine;

namespace Zanpari.Framework.Behaviour;

/// <summary>An action on the window of a name.</summary>
public abstract class SelectUINode : ActionNode
{
    public UILayer _layer;
    public string _ui_name = "";
}

/// <summary>Succeeds if the window is shown, once it has handled its taps and events.</summary>
public sealed class IfUIOpenedNode : SelectUINode
{
    protected override async Task<State> _OnNext()
    {
        var found = false;
        await UIVisitor.VisitOne(_ui_name, window => { found = window.GetParent<UIBase>().is_active; });
        return found ? State.Success : State.Failure;
    }
}

/// <summary>A page becomes the only one of the stack; anything else opens over it.</summary>
public sealed class OpenUINode : SelectUINode
{
    protected override async Task<State> _OnNext()
    {
        await Wait.NextFrame();
        if (_layer == UILayer.Page) await UIComponent.Instance.ResetStack(_ui_name);
        else await UIComponent.Instance.Open(_ui_name);
        return State.Success;
    }
}
