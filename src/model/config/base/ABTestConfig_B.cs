using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>An asset that test group B sees in place of another.</summary>
public sealed class ABTestConfig_B
{
    [Key] public string origin_path;
    [NotEmpty] public string b_path;
}

public sealed class ABTestConfig_BCategory : KeyedCategory<ABTestConfig_BCategory, string, ABTestConfig_B>, AABCategory
{
    /// <summary>The group's asset for this path, or the path itself.</summary>
    public string? GetPath(string key) => Get(key)?.b_path ?? key;
}
