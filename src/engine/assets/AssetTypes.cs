using System.Text;
using System.Text.Json;

namespace Zanpari.Engine;

/// <summary>An asset as it stands in its file: bytes, or the same as text.</summary>
public sealed class DataFile(string name, byte[] bytes)
{
    private string? _text;

    public string Name { get; } = name;
    public byte[] Bytes { get; } = bytes;
    public string Text => _text ??= Encoding.UTF8.GetString(Bytes);
}

/// <summary>The classes that assets are loaded as, each with the kinds of asset that it's made from.</summary>
public static class AssetTypes
{
    private static readonly JsonSerializerOptions Json = new() { IncludeFields = true, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
    private static readonly Dictionary<Type, (AssetKind Kind, Func<string, Func<byte[]>, object?> Make)> Types = new()
    {
        [typeof(Node)] = (AssetKind.UI, (name, _) => UIFiles.Get(name)),
    };

    /// <summary>Lets assets of a kind be loaded as a <typeparamref name="T"/>, made from the asset's name and, if needed, its bytes.</summary>
    public static void Add<T>(AssetKind kind, Func<string, Func<byte[]>, T?> make) where T : class => Types[typeof(T)] = (kind, make);

    /// <summary>Nothing, when the asset is of another kind.</summary>
    internal static object? Make(Type type, AssetEntry entry, Func<byte[]> read)
    {
        if (type == typeof(DataFile)) return new DataFile(entry.Location, read());
        if (Types.TryGetValue(type, out var known)) return known.Kind == entry.Kind ? known.Make(entry.Location, read) : null;
        return entry.Kind == AssetKind.Settings ? Settings(type, read()) : null;
    }

    public static T Settings<T>(byte[] json) where T : class => (T)Settings(typeof(T), json);

    private static object Settings(Type type, byte[] json) => JsonSerializer.Deserialize(json, type, Json) ?? throw new FormatException("the settings are empty");
}
