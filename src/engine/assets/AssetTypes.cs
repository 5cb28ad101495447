using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Zanpari.Engine;

/// <summary>The name that a field of a settings class had before. Settings written under it still load.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property, AllowMultiple = true)]
public sealed class OlderNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>An asset as it is stored in its file: bytes, or the same as text.</summary>
public sealed class DataFile(Package package, AssetEntry entry)
{
    private byte[]? _bytes;
    private string? _text;

    public string Name => entry.Location;
    public string FilePath => package.FilePath(entry);
    public byte[] Bytes => _bytes ??= package.Bytes(entry);
    public string Text => _text ??= Encoding.UTF8.GetString(Bytes);
}

/// <summary>The classes that assets are loaded as, each with the kind of asset that it's made from.</summary>
public static class AssetTypes
{
    private static readonly JsonSerializerOptions Json = new()
    {
        IncludeFields = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        Converters = { new JsonStringEnumConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { AddOlderNames } },
    };

    private static readonly JsonSerializerOptions StrictJson = new(Json) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    private static readonly Dictionary<Type, (AssetKind Kind, Func<DataFile, object?> Make)> Types = new()
    {
        [typeof(Node)] = (AssetKind.UI, file => UIFiles.Get(file.Name)),
        [typeof(Sprite)] = (AssetKind.Picture, file => Pictures.Get(file.Name)),
        [typeof(Texture)] = (AssetKind.Picture, file => Pictures.GetTexture(file.Name)),
        [typeof(AudioClip)] = (AssetKind.Sound, file => new AudioClip(file.Name, file.Bytes)),
    };

    /// <summary>Lets assets of a kind be loaded as a <typeparamref name="T"/>.</summary>
    public static void Add<T>(AssetKind kind, Func<DataFile, T?> make) where T : class => Types[typeof(T)] = (kind, make);

    /// <summary>Nothing, when the asset is of another kind.</summary>
    internal static object? Make(Type type, AssetEntry entry, DataFile file)
    {
        if (type == typeof(DataFile)) return file;
        if (Types.TryGetValue(type, out var known)) return known.Kind == entry.Kind ? known.Make(file) : null;
        return entry.Kind == AssetKind.Settings ? Settings(type, file.Bytes) : null;
    }

    /// <summary>A settings object: its fields by name, as JSON. Only a strict reader minds fields that the class doesn't have.</summary>
    public static object Settings(Type type, byte[] json, bool strict = false) =>
        JsonSerializer.Deserialize(json, type, strict ? StrictJson : Json) ?? throw new JsonException("the settings are empty");

    private static void AddOlderNames(JsonTypeInfo type)
    {
        foreach (var field in type.Properties.ToArray())
            foreach (OlderNameAttribute older in field.AttributeProvider?.GetCustomAttributes(typeof(OlderNameAttribute), false) ?? [])
            {
                var alias = type.CreateJsonPropertyInfo(field.PropertyType, older.Name);
                alias.Set = field.Set;
                type.Properties.Add(alias);
            }
    }
}
