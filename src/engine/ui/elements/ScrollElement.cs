namespace Zanpari.Engine;

/// <summary>Shows a part of the row, column or grid in it, which the player moves.</summary>
public sealed class ScrollElement : ScrollingElement
{
    /// <summary>Sideways, not up and down.</summary>
    public bool Across { get; set; }

    /// <summary>
    /// A row's or cell's length with its gap: the list comes to rest where none is cut, and a notch of the wheel moves it by one. What
    /// doesn't fit into the view has to be a whole number of them.
    /// </summary>
    public float Step { get; set; }

    protected override bool IsAcross => Across;

    protected override Component AddView(Node node) => node.Add<ScrollView>(view =>
    {
        (view.Horizontal, view.Vertical) = (Across, !Across);
        if (Step <= 0) return;
        (view.Step, view.WheelSensitivity) = (Step, Step / Pointers.NotchUnits);
        // Sooner at rest than other lists, so that no row is cut for long.
        view.DecelerationRate = 0.05f;
    });

    protected override void SetContent(Node node, Node content) => node.Get<ScrollView>()!.Content = content;
}
