using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Something to press: "gold", "blue", "purple", "green", "grey" or "red". Its children are side by side on it.</summary>
public class ButtonElement : RowElement
{
    private const float MinWidth = 150, MinHeight = 76, IconSize = 40;

    // The face ends above the edge on which the button stands.
    private static readonly Edges Wide = new(32, 16, 32, 8), Narrow = new(6, 16, 6, 8);

    public ButtonElement()
    {
        Style = "gold";
        Pad = Wide;
        Gap = 8;
    }

    public string? Text { get; set; }

    /// <summary>A drawing before the text.</summary>
    public string? Icon { get; set; }

    /// <summary>Without the click's sound.</summary>
    public bool Silent { get; set; }

    /// <summary>A double tap counts once: for a price that rises with each purchase.</summary>
    public bool Once { get; set; }

    protected override string Background => $"button.{Style}";
    protected override string TextStyle => Background;

    public override Component Build(Node node)
    {
        // Where the width is given, words may need all of it.
        if (Pad == Wide && (Size != null || Width != null)) Pad = Narrow;
        base.Build(node);
        node.Add<LayoutElement>(element =>
        {
            if (Size == null && Width == null) element.MinWidth = MinWidth;
            if (Size == null && Height == null) element.MinHeight = MinHeight;
        });
        var button = AddButton(node);
        button.Silent = Silent;
        button.Once = Once;
        if (Icon != null) new Node("icon", node) { SizeDelta = new Vector2(IconSize) }.Add<Image>(image => image.Sprite = Drawing(Icon));
        if (Text != null) Label.Add(new Node("text", node), Text, TextStyle);
        return button;
    }

    protected virtual Button AddButton(Node node) => node.Add<Button>();
}
