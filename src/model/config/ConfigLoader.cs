using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// Fetches the assets of all tables at login. Each table decodes itself when it is first read. Languages are loaded one by one,
/// when they are chosen.
/// </summary>
public static class ConfigLoader
{
    private const int FetchesAtOnce = 50;

    private static readonly Dictionary<Type, byte[]> _cached_buffers = [];

    /// <summary>Loads an asset's bytes under a group. The content builder and the tests put what they have built in its place.</summary>
    public static Func<int, string, Task<byte[]>> Fetch { get; set; } = static (hash, path) =>
        EventSystem.Instance.Invoke<AssetLoader, Task<byte[]>>(1, new AssetLoader { hash = hash, path = path });

    /// <summary>
    /// Fetches every table and keeps its bytes. Returns the names of the tables that couldn't be fetched, each with an error in
    /// the log. Another call only fetches what isn't there yet.
    /// </summary>
    public static async Task<List<string>> Load(int hash)
    {
        var failed = new List<string>();
        var missing = EventSystem.Instance.GetTypes(typeof(ConfigAttribute)).Where(type => !_cached_buffers.ContainsKey(type));
        foreach (var batch in missing.ToList().Chunk(FetchesAtOnce))
            await Task.WhenAll(batch.Select(type => TryInit(hash, type, failed)));
        return failed;
    }

    /// <summary>The same at once, for a program in which no game runs.</summary>
    public static void LoadAll(Func<string, byte[]> read)
    {
        foreach (var type in typeof(ACategory).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ACategory)) && !type.IsAbstract))
            _cached_buffers[type] = read(type.Name);
    }

    /// <summary>Hands the table's bytes over, once.</summary>
    public static byte[]? GetBuffer(Type type) => _cached_buffers.Remove(type, out var bytes) ? bytes : null;

    /// <summary>The texts of a language, out of the table's asset.</summary>
    public static async Task<ALocalizeCategory> LoadLocalize(Type type, int hash) =>
        LocalizeTable.Decode(type, await Fetch(hash, type.Name));

    /// <summary>The texts that came with the program.</summary>
    public static ALocalizeCategory LoadBuildInLocalize(Type type) =>
        LocalizeTable.Decode(type, Assets.Package.BuiltInBytes("LocalizeConfig_BuildIn"));

    private static async Task TryInit(int hash, Type type, List<string> failed)
    {
        try
        {
            _cached_buffers[type] = await Fetch(hash, type.Name);
        }
        catch (Exception e)
        {
            failed.Add(type.Name);
            Log.Error(new IOException($"The asset of {type.Name} can't be loaded", e));
        }
    }
}
