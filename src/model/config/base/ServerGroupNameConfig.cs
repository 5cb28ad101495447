using System.Globalization;
namespace Zanpari.Model;

/// <summary>A tab of the server choice. Names are shown as they stand, in every language.</summary>
public sealed class ServerGroupNameConfig
{
    [Key] public int id;
    public string name;
}

public sealed class ServerGroupNameConfigCategory : KeyedCategory<ServerGroupNameConfigCategory, int, ServerGroupNameConfig>
{
    /// <summary>The group of the servers that the player was on last.</summary>
    private const int Recent = 0;

    public string GetName(int id) => id == Recent ? "最近登陆" : Get(id)?.name ?? id.ToString(CultureInfo.InvariantCulture);
}
