using Zanpari.Framework;

namespace Zanpari.Model;

public static class TextKeys
{
    /// <summary>The key's text in the language in use; a key without one is its own text, and no key is an empty one.</summary>
    public static string Text(this string? key) =>
        string.IsNullOrEmpty(key) ? "" : LocalizeComponent.Instance?.GetText(key) ?? key;
}
