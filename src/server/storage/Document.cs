/*
 * Splits a character's JSON into sections, decodes each on first use and joins them again for
 * storage. The constructor fills _stored with raw bytes by section name, and Get puts live objects
 * into _open, where callers edit them in place. Changes are found by encoding the open objects
 * again and comparing the bytes with _stored. Write makes the new bytes the baseline, so Changes
 * has to be enumerated before it.
 */
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Zanpari.Server;

/// <summary>A character as it is stored: one JSON object of sections. Only those that a turn asks for are decoded.</summary>
public sealed class Document
{
    private const int Format = 1;
    private const string FormatKey = "format";

    /// <summary>
    /// Public fields are stored and getter-only properties are not; both reading and writing depend
    /// on these options.
    /// </summary>
    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    // Through a dictionary by name, so that a name that is used twice stops the start.
    private static readonly Dictionary<Type, string> Names = Catalog.Marked<SectionAttribute>()
        .ToDictionary(found => found.Mark.Name, found => found.Type).ToDictionary(pair => pair.Value, pair => pair.Key);

    private readonly OrderedDictionary<string, byte[]> _stored = [];
    private readonly OrderedDictionary<Type, object> _open = [];

    public Document(string json = "{}")
    {
        try
        {
            using var parsed = JsonDocument.Parse(json);
            foreach (var section in parsed.RootElement.EnumerateObject())
            {
                // The raw bytes belong to the parsed document, which is disposed at the end of the
                // block, so they are copied.
                if (section.Name != FormatKey) _stored[section.Name] = JsonMarshal.GetRawUtf8Value(section.Value).ToArray();
                else if (section.Value.GetInt32() > Format) throw new StorageException("A newer server has stored this character.");
            }
        }
        catch (JsonException error)
        {
            throw Damaged(error);
        }
    }

    public static IEnumerable<Type> Synced => Names.Keys.Where(typeof(ISynced).IsAssignableFrom);

    /// <summary>
    /// Returns the same instance each time, which is how edits made by one caller reach Changed and
    /// Write.
    /// </summary>
    public object Get(Type type) => _open.TryGetValue(type, out var section) ? section : _open[type] = Decode(type);

    /// <summary>
    /// A section that was never opened is unchanged. One that is opened but not yet stored compares
    /// with an empty span, so it counts as changed even with default values.
    /// </summary>
    public bool Changed(Type type) =>
        _open.TryGetValue(type, out var section) && !Encode(section).AsSpan().SequenceEqual(_stored.GetValueOrDefault(Names[type]));

    /// <summary>
    /// Decodes the stored bytes afresh as the state before. The query is lazy and runs only when it
    /// is enumerated.
    /// </summary>
    public IEnumerable<IMessage> Changes() =>
        from open in _open
        where open.Value is ISynced && Changed(open.Key)
        from record in ((ISynced)open.Value).ChangesSince((ISynced)Decode(open.Key))
        select record;

    /// <summary>The whole document, or null if nothing has changed. Sections that this server doesn't know are kept.</summary>
    public string? Write()
    {
        var changed = false;
        foreach (var (type, section) in _open)
        {
            var json = Encode(section);
            changed |= !json.AsSpan().SequenceEqual(_stored.GetValueOrDefault(Names[type]));
            _stored[Names[type]] = json;
        }
        if (!changed) return null;

        using var bytes = new MemoryStream();
        using (var writer = new Utf8JsonWriter(bytes))
        {
            writer.WriteStartObject();
            writer.WriteNumber(FormatKey, Format);
            foreach (var (name, json) in _stored)
            {
                writer.WritePropertyName(name);
                // Validation is skipped because the bytes come from the parser or the serializer.
                // Sections that weren't opened go back byte for byte.
                writer.WriteRawValue(json, skipInputValidation: true);
            }
            writer.WriteEndObject();
        }
        // The buffer can be longer than what was written, so Length bounds it; disposing the
        // writer has already flushed it.
        return System.Text.Encoding.UTF8.GetString(bytes.GetBuffer(), 0, (int)bytes.Length);
    }

    private static byte[] Encode(object section) => JsonSerializer.SerializeToUtf8Bytes(section, section.GetType(), Options);

    private object Decode(Type type)
    {
        var name = Names.GetValueOrDefault(type) ?? throw new InvalidOperationException($"{type.Name} lacks its [Section].");
        // A section that the document lacks starts with its type's defaults.
        if (!_stored.TryGetValue(name, out var json)) return Activator.CreateInstance(type)!;
        try
        {
            return JsonSerializer.Deserialize(json, type, Options)!;
        }
        catch (JsonException error)
        {
            throw Damaged(error);
        }
    }

    /// <summary>
    /// As a StorageException, this is recognised by Database.IsDamage.
    /// </summary>
    private static StorageException Damaged(JsonException error) => new($"A stored character is damaged: {error.Message}");
}
