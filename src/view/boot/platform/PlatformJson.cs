using System.Text.Json;
using System.Text.Json.Nodes;

namespace Zanpari.View;

/// <summary>Reads the answers of the partners' SDKs.</summary>
internal static class PlatformJson
{
    /// <summary>Null for whatever is no JSON object.</summary>
    public static JsonObject? ParseObject(string? text)
    {
        try
        {
            return JsonNode.Parse(text ?? "") as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
