using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>Textures by number, for effects that show one of several things.</summary>
public sealed class TextureSwapper : Component
{
    public List<Texture> _textures = [];

    /// <summary>A number beyond either end gives the texture there.</summary>
    public Texture GetByIndex(int index) => _textures[Math.Clamp(index, 0, _textures.Count - 1)];
}
