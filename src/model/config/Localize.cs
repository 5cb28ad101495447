using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Texts in the language in use. A key without a text is its own text, and no key is an empty one.</summary>
public static class Localize
{
    public static string Text(this string? key) => string.IsNullOrEmpty(key) ? "" : LocalizeComponent.Instance?.GetText(key) ?? key;

    public static string Get(LocalizeKey key) => key;

    /// <summary>The key's text with the values in its placeholders. Values may be keys themselves.</summary>
    public static string GetFormat(LocalizeKey key, params object?[] values) =>
        LocalizeComponent.Instance?.GetTextFormat(key._key, values) ?? key;
}
