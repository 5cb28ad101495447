namespace Zanpari.Engine;

/// <summary>How quads are coloured: a shader with its figures. None is the plain picture times its tint.</summary>
public sealed class Material(string shader)
{
    private readonly Dictionary<string, float> _floats = [];

    public string Shader { get; } = shader;
    public IReadOnlyDictionary<string, float> Floats => _floats;

    public float this[string name]
    {
        get => _floats.GetValueOrDefault(name);
        set => _floats[name] = value;
    }

    /// <summary>A copy whose figures change for itself alone.</summary>
    public Material Copy()
    {
        var copy = new Material(Shader);
        foreach (var (name, value) in _floats) copy._floats[name] = value;
        return copy;
    }
}
