namespace Zanpari.Engine;

/// <summary>Sprites that are kept together and found by name.</summary>
public sealed class SpriteAtlas : List<Sprite>
{
    public Sprite? GetSprite(string name) => Find(sprite => sprite.Name == name);
}
