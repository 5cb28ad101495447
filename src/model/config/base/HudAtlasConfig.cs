namespace Zanpari.Model;

/// <summary>A picture that holds the sprites of the battle's floating numbers.</summary>
public sealed class HudAtlasConfig
{
    /// <summary>Also its place in the table: sprites find their picture by it.</summary>
    [Key, NoGap(1)] public int id;
    [NotEmpty] public string path;
    /// <summary>0: the sprites' places are pixels from the upper left corner; else they are parts of the picture.</summary>
    public int coordinates;
    public bool can_scale;
    public int width;
    public int height;
}

public sealed class HudAtlasConfigCategory : KeyedCategory<HudAtlasConfigCategory, int, HudAtlasConfig>;
