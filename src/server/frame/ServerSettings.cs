using System.Text.Json;
using Zanpari.Engine;

namespace Zanpari.Server;

/// <summary>What the one who runs a server decides.</summary>
public sealed class ServerSettings
{
    public const int DefaultPort = 7350;

    public required string DataFolder { get; init; }

    /// <summary>With 0 the shell takes a free port and puts it here.</summary>
    public int Port { get; set; } = DefaultPort;

    /// <summary>Development commands are allowed.</summary>
    public bool Dev { get; set; }

    /// <summary>The server ends with its last player.</summary>
    public bool Shared { get; set; }

    /// <summary>The built package that is handed out as the newest content.</summary>
    public string ContentFolder { get; set; } = Assets.Folder;

    /// <summary>What each gift code gives, as things joined by '+'.</summary>
    public Dictionary<string, string> GiftCodes { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Shown at every sign-in, until the player closes it.</summary>
    public string Notice { get; set; } = "";

    public CoopTimes Coop { get; set; } = new();

    public Action<string> LogError { get; set; } = Console.Error.WriteLine;

    public string DatabaseFile => Path.Combine(DataFolder, "accounts.db");

    /// <summary>Takes over what settings.json in the data folder says, if there is one.</summary>
    public void ReadFile()
    {
        var path = Path.Combine(DataFolder, "settings.json");
        if (!File.Exists(path)) return;
        try
        {
            var file = JsonSerializer.Deserialize<SettingsFile>(File.ReadAllBytes(path));
            Notice = file?.notice ?? "";
            Coop = file?.coop ?? Coop;
            foreach (var (code, things) in file?.gift_codes ?? [])
            {
                ThingParamUtil.ParseFromListString(things);
                GiftCodes[code] = things;
            }
        }
        catch (Exception error) when (error is JsonException or FormatException or OverflowException)
        {
            throw new StorageException($"The settings in {path} can't be read: {error.Message}");
        }
    }

    private sealed record SettingsFile(string? notice, Dictionary<string, string>? gift_codes, CoopTimes? coop);
}
