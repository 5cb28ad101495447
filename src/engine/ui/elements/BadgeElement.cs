using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A red mark on the corner of what has news, as wide as what it says.</summary>
public class BadgeElement : RowElement
{
    private const float Usual = 32;

    public BadgeElement()
    {
        Style = "badge";
        Pad = new Edges(8, 0);
    }

    public string Text { get; set; } = "!";

    protected override string TextStyle => "badge";

    public override Component Build(Node node)
    {
        At ??= new At(Vector2.One);
        Move ??= new Vector2(12);
        Height ??= Usual;
        base.Build(node);
        node.Add<LayoutElement>(element => element.MinWidth = Usual);
        var background = node.Get<Image>()!;
        background.CatchesHits = false;
        Label.Add(new Node("text", node), Text, TextStyle);
        return background;
    }
}
