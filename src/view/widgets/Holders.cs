using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>Textures by number, for effects that show one of several things.</summary>
public sealed class TextureSwapper : Component
{
    public List<Texture> _textures = [];

    /// <summary>A number beyond either end gives the texture there.</summary>
    public Texture GetByIndex(int index) => _textures[Math.Clamp(index, 0, _textures.Count - 1)];
}

/// <summary>Nodes that code treats alike, wherever they stand.</summary>
public sealed class ListGo : Component
{
    public List<Node> _gos = [];

    public void Foreach(Action<Node>? action)
    {
        if (action != null) _gos.ForEach(action);
    }
}

/// <summary>Sits on the root of every timed gift's view and knows where its rewards go.</summary>
public sealed class DurationGiftProvider : Component
{
    public Node? _reward_node;

    public Node? reward_node => _reward_node;
}
