using System.Globalization;

namespace Zanpari.Model;

/// <summary>A tab of the server choice.</summary>
public sealed class ServerGroupNameConfig
{
    [Key] public int id;
    public string? _name_key;
}

public sealed class ServerGroupNameConfigCategory : KeyedCategory<ServerGroupNameConfigCategory, int, ServerGroupNameConfig>
{
    /// <summary>The group of the servers that the player was on last.</summary>
    private const int Recent = 0;

    public string GetName(int id) =>
        (id == Recent ? "最近登陆" : Get(id)?._name_key ?? id.ToString(CultureInfo.InvariantCulture)).Text();
}
