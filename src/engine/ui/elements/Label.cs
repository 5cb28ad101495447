/*
 * Adds a centred Text in a style of the theme that lets hits through; setup runs last, so its
 * values win.
 */
namespace Zanpari.Engine;

internal static class Label
{
    /// <summary>A text in the middle of its node.</summary>
    public static Text Add(Node node, string? value, string style, Action<Text>? setup = null) => node.Add<Text>(text =>
    {
        text.Value = value;
        text.Style = Theme.Text(style);
        text.CatchesHits = false;
        (text.Across, text.Down) = (Align.Middle, Align.Middle);
        setup?.Invoke(text);
    });
}
