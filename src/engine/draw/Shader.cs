namespace Zanpari.Engine;

/// <summary>What materials look like before anybody changes them: their properties by name.</summary>
public sealed class Shader
{
    public Dictionary<string, float> Properties = [];
}

/// <summary>What the first pages and battles show. Painted ahead, behind a progress bar, it holds up no frame later.</summary>
public sealed class ShaderVariants
{
    /// <summary>Drawings and pieces of the theme.</summary>
    public string[] Pictures = [];

    /// <summary>Letters by the style that they are written in.</summary>
    public Dictionary<string, string> Letters = [];

    public void WarmUp()
    {
        Atlas.Reserve();
        foreach (var name in Pictures)
            if (Engine.Pictures.Get(name) is { } picture)
                picture.For(picture.Size, Atlas.Scale);
        foreach (var (name, letters) in Letters)
        {
            var style = Theme.Text(name);
            var layout = TextLayout.Get(new TextLayout.Key(
                letters, false, style.Font, style.Size, style.LineHeight, style.HaloWidth(style.Size), float.PositiveInfinity, null));
            layout.Quads(0, halo: false);
        }
    }
}
