using Zanpari.Framework;
using Zanpari.Framework.Behaviour;

namespace Zanpari.View;

/// <summary>
/// Unlike the framework's node it doesn't wait for the window's lock, so a tree that a tap has started can ask about that window.
/// </summary>
public sealed class IfUIOpenedNode : SelectUINode
{
    protected override Task<State> _OnNext() => Task.FromResult(UIComponent.Instance.IsOpening(_ui_name) ? State.Success : State.Failure);
}
