namespace Zanpari.Model;

/// <summary>One character of the battle's floating numbers.</summary>
public sealed class HudSpriteConfig
{
    [Key] public int id;
    [Refers<HudAtlasConfigCategory>] public int atlas;
    /// <summary>Its place in the atlas; its size there is its size on the screen.</summary>
    [NotEmpty] public RectParam outter;
    public bool rotated;
}

public sealed class RectParam
{
    public float x;
    public float y;
    public float width;
    public float height;
}

public sealed class HudSpriteConfigCategory : KeyedCategory<HudSpriteConfigCategory, int, HudSpriteConfig>;
