namespace Zanpari.Engine;

/// <summary>
/// What a graphic's colours go through before they reach the screen. None is the plain picture times its tint.
/// The shares travel with the vertices, so differing looks are still drawn in one go.
/// </summary>
public sealed class Material
{
    private static readonly string[] Names = ["_Grey", "_Darkness", "_Whiteness", "_Glow"];

    /// <summary>What can't be used now.</summary>
    public static readonly Material Grey = new() { ["_Grey"] = 1 };

    /// <summary>Lights up what lies below instead of covering it.</summary>
    public static readonly Material Glow = new() { ["_Glow"] = 1 };

    /// <summary>The flash of somebody who is hit: nothing but the colour that tints the graphic, white if none does.</summary>
    public static readonly Material White = new() { ["_Whiteness"] = 1 };

    private readonly float[] _shares = new float[4];

    public Material(Shader? shader = null)
    {
        if (shader == null) return;
        foreach (var (name, share) in shader.Properties) this[name] = share;
    }

    /// <summary>The texture of a mesh.</summary>
    public Texture? Texture { get; set; }

    /// <summary>A property's number, to ask by it later; -1 for one that no material has.</summary>
    public static int PropertyId(string name) => Array.IndexOf(Names, name);

    /// <summary>A share from 0 to 1.</summary>
    public float this[int property]
    {
        get => property < 0 ? 0 : _shares[property];
        set
        {
            if (property >= 0) _shares[property] = value;
        }
    }

    public float this[string property]
    {
        get => this[PropertyId(property)];
        set => this[PropertyId(property)] = value;
    }

    /// <summary>A copy whose figures change for itself alone.</summary>
    public Material Copy()
    {
        var copy = new Material { Texture = Texture };
        _shares.CopyTo(copy._shares, 0);
        return copy;
    }

    /// <summary>What makes a vertex glow, whatever else its look says.</summary>
    internal const uint Glowing = 0xff000000;

    /// <summary>The shares as the vertices hold them, a byte each, with the greyness and the whiteness of what is around.</summary>
    internal static uint Pack(Material? material, float grey = 0, float white = 0)
    {
        if (material == null) return Byte(grey) | Byte(white) << 16;
        var shares = material._shares;
        return Byte(Math.Max(grey, shares[0])) | Byte(shares[1]) << 8 | Byte(Math.Max(white, shares[2])) << 16 | Byte(shares[3]) << 24;
    }

    private static uint Byte(float share) => (uint)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
