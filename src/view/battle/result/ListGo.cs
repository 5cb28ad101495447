using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>Nodes that code treats alike, wherever they are.</summary>
public sealed class ListGo : Component
{
    public List<Node> _gos = [];

    public void Foreach(Action<Node>? action)
    {
        if (action != null) _gos.ForEach(action);
    }
}
