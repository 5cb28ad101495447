/*
 * Builds a field whose text and hint both lie in a clipped "view" node. Build makes that node
 * first, so Inside can return it as child 0 and Complete finds a nested hint there. Lay gives text
 * and hint the same placement, so they start at the same spot.
 */
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// A line that the player writes, or, with <see cref="Wrap"/>, several. A text in it is its hint, where code must find that.
/// </summary>
public sealed class InputElement : Element
{
    private const float Margin = 24;

    public InputElement() => Size = new Vector2(420, 62);

    /// <summary>Seen while it is empty.</summary>
    public string? Hint { get; set; }

    public bool Wrap { get; set; }

    protected override string TextStyle => "hint";

    public override Component Build(Node node)
    {
        node.Add<Image>(image => image.Sprite = Theme.Sprite("input"));
        var view = new Node("view", node);
        // One line gets the full height; with Wrap, 12 stay free above and below.
        view.Stretch(Margin, Wrap ? Margin / 2 : 0, Margin, Wrap ? Margin / 2 : 0);
        view.Add<Clip>();
        var field = node.Add<InputField>(field => field.Label = Lay(Label.Add(new Node("text", view), null, "body")));
        if (Hint != null) field.Placeholder = Lay(Label.Add(new Node("hint", view), Hint, TextStyle)).Node;
        return field;
    }

    public override Node Inside(Node node) => node.Child(0);

    public override void Complete(Node node)
    {
        if (IsEmpty) return;
        // The last child is the nested text, which replaces a placeholder made from Hint.
        var hint = Inside(node).Children[^1].Get<Text>() ?? throw new InvalidOperationException("it can hold one text, its hint");
        node.Get<InputField>()!.Placeholder = Lay(hint).Node;
    }

    private Text Lay(Text line)
    {
        // A Fit could resize the line against the stretch.
        if (line.Node.Get<Fit>() is { } fit) line.Node.Remove(fit);
        line.Node.Stretch();
        line.Across = Align.Start;
        line.Down = Wrap ? Align.Start : Align.Middle;
        line.Wraps = Wrap;
        return line;
    }
}
