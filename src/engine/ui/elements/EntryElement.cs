using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A way into another screen: a drawing with its name below.</summary>
public sealed class EntryElement : ColumnElement
{
    private const float IconSize = 76;

    public string? Text { get; set; }
    public string? Icon { get; set; }

    protected override string TextStyle => "label";

    public override Component Build(Node node)
    {
        // The drawing ends above its edge.
        Gap = -2;
        base.Build(node);
        if (Icon != null) new Node("icon", node) { SizeDelta = new Vector2(IconSize) }.Add<Image>(image => image.Sprite = Drawing(Icon));
        if (Text != null) Label.Add(new Node("text", node), Text, TextStyle);
        return node.Add<Button>();
    }
}
