using System.Diagnostics.CodeAnalysis;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Says whose texts a language table holds, and how its speakers call their language.</summary>
public sealed class LocalizeConfigAttribute(SystemLanguage language, string display_name) : BaseAttribute
{
    public readonly SystemLanguage language = language;
    public readonly string display_name = display_name;
}

/// <summary>A text under its key.</summary>
public sealed record LocalizeRow(string key, string? value);

/// <summary>The texts of one language.</summary>
[FoundBy(typeof(LocalizeConfigAttribute))]
public abstract class ALocalizeCategory
{
    private readonly Dictionary<string, LocalizeRow> _dict = [];

    /// <summary>Whether the language has a text for the key. An empty one is none.</summary>
    public bool TryGetValue(string? key, [NotNullWhen(true)] out string? value)
    {
        value = string.IsNullOrEmpty(key) ? null : GetData(key)?.value;
        return !string.IsNullOrEmpty(value);
    }

    public LocalizeRow? GetData(string key) => _dict.GetValueOrDefault(key);

    /// <summary>Adds texts under keys that the table lacks. What it has already stays.</summary>
    public void AppendKeyValue(IReadOnlyDictionary<string, LocalizeRow> rows)
    {
        foreach (var (key, row) in rows) _dict.TryAdd(key, row);
    }

    protected void Add(string key, LocalizeRow row) => _dict.Add(key, row);
}
