namespace Zanpari.Engine;

/// <summary>Shows a part of the row, column or grid in it, which the player moves.</summary>
public sealed class ScrollElement : ScrollingElement
{
    /// <summary>Sideways, not up and down.</summary>
    public bool Across { get; set; }

    protected override bool IsAcross => Across;

    protected override Component AddView(Node node) => node.Add<ScrollView>(view => (view.Horizontal, view.Vertical) = (Across, !Across));
    protected override void SetContent(Node node, Node content) => node.Get<ScrollView>()!.Content = content;
}
