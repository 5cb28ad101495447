using System.Globalization;
using System.Text.Json.Nodes;

namespace Zanpari.View;

/// <summary>The partner's answer to a successful login. It holds the token, so it is never logged.</summary>
public sealed class DulmoSDKLoginData(JsonObject answer)
{
    public readonly string msg = Read(answer, "msg");

    /// <summary>The player's id at the partner.</summary>
    public readonly string uid = Read(answer, "uid");
    public readonly int time = int.Parse(Read(answer, "time"), CultureInfo.InvariantCulture);
    public readonly string gametoken = Read(answer, "gametoken");
    public readonly string sessid = Read(answer, "sessid");

    private static string Read(JsonObject answer, string key) => answer[key]?.ToString() ?? "";
}
