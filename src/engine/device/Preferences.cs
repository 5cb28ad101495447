using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Zanpari.Engine;

/// <summary>Small texts by name, stored with each set.</summary>
public static partial class Preferences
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
        Store(changed);
        _values = changed;
    }

    private static void Store(Dictionary<string, string> values) => SafeFile.Write(Path, JsonSerializer.SerializeToUtf8Bytes(values));

    private static Dictionary<string, string> Values()
    {
        if (_path == Path) return _values;
        _path = Path;
        _values = [];
        SafeFile.RemoveLeftovers(_path);
        if (!File.Exists(_path)) return _values;
        byte[] file = [];
        try
        {
            file = SafeFile.Read(_path);
            _values = JsonSerializer.Deserialize<Dictionary<string, string>>(file) ?? [];
        }
        catch (Exception error)
        {
            Loop.Failed(new IOException($"The preferences can't be read. They are kept as {SafeFile.SetAside(_path)}", error));
            _values = Salvage(file);
            StoreSalvaged();
        }
        return _values;
    }

    /// <summary>The game may end before it sets anything, and its next start looks only here.</summary>
    private static void StoreSalvaged()
    {
        try
        {
            Store(_values);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Loop.Failed(error);
        }
    }

    /// <summary>One wrong letter costs no more than the value that it hit: the result of a battle may be among the others.</summary>
    private static Dictionary<string, string> Salvage(byte[] file)
    {
        var values = new Dictionary<string, string>();
        foreach (Match entry in Entry().Matches(Encoding.Latin1.GetString(file)))
        {
            try
            {
                foreach (var (name, value) in JsonSerializer.Deserialize<Dictionary<string, string>>(Encoding.Latin1.GetBytes($"{{{entry}}}"))!)
                    values[name] = value;
            }
            catch (JsonException)
            {
                // This is what was hit.
            }
        }
        return values;
    }

    /// <summary>No letters follow a whole entry: they do where a quotation mark was hit, or made out of another letter.</summary>
    [GeneratedRegex("""
        "([^"\\]|\\.)*":"([^"\\]|\\.)*"(?!\w.)
        """)]
    private static partial Regex Entry();
}
