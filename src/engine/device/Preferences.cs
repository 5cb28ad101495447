using System.Text.Json;

namespace Zanpari.Engine;

/// <summary>Small texts by name, stored with each set.</summary>
public static class Preferences
{
    private static string? _path;
    private static Dictionary<string, string> _values = [];

    private static string Path => System.IO.Path.Combine(Device.DataFolder, "preferences.json");

    public static bool Has(string name) => Values().ContainsKey(name);

    public static string Get(string name, string otherwise) => Values().GetValueOrDefault(name, otherwise);

    public static void Set(string name, string value)
    {
        // What can't be stored doesn't count, or the player could go on with an account that is lost when he leaves.
        var changed = new Dictionary<string, string>(Values()) { [name] = value };
        SafeFile.Write(Path, JsonSerializer.SerializeToUtf8Bytes(changed));
        _values = changed;
    }

    private static Dictionary<string, string> Values()
    {
        if (_path == Path) return _values;
        _path = Path;
        _values = [];
        SafeFile.RemoveLeftovers(_path);
        if (!File.Exists(_path)) return _values;
        try
        {
            _values = JsonSerializer.Deserialize<Dictionary<string, string>>(SafeFile.Read(_path)) ?? [];
        }
        catch (Exception error)
        {
            Loop.Failed(new IOException($"The preferences can't be read. They are kept as {SafeFile.SetAside(_path)}", error));
        }
        return _values;
    }
}
