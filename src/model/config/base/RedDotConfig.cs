namespace Zanpari.Model;

/// <summary>A kind of red dot and the one above it.</summary>
public sealed class RedDotConfig
{
    public string type;
    public string parent_type;
}

/// <summary>The tree of red dots as data. The client declares its tree itself, so no asset holds this table.</summary>
public sealed class RedDotConfigCategory
{
    private readonly Dictionary<string, RedDotConfig> _dict;

    public RedDotConfigCategory(Dictionary<string, RedDotConfig>? dict)
    {
        _dict = dict ?? [];
        Instance = this;
    }

    /// <summary>The table made last.</summary>
    public static RedDotConfigCategory? Instance { get; private set; }

    public IReadOnlyDictionary<string, RedDotConfig> GetAll() => _dict;
}
