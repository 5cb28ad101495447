using MemoryPack;

namespace Zanpari.Model;

/// <summary>A kind of red dot and the one above it.</summary>
[MemoryPackable]
public sealed partial class RedDotConfig
{
    public string type;
    public string parent_type;
}

/// <summary>The tree of red dots as data. The client declares its tree itself, so no asset holds this table.</summary>
[MemoryPackable]
public sealed partial class RedDotConfigCategory
{
    public Dictionary<string, RedDotConfig> _dict { get => field ??= []; set; }

    /// <summary>The table decoded last.</summary>
    public static RedDotConfigCategory? Instance { get; private set; }

    public IReadOnlyDictionary<string, RedDotConfig> GetAll() => _dict;

    [MemoryPackOnDeserialized]
    private void Publish() => Instance = this;
}
