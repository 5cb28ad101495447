/*
 * Build makes the viewport first, so Inside finds it as child 0, and then lets the subclass add
 * its view. Complete needs the finished content in the viewport: it sizes and anchors that and
 * passes it to SetContent.
 */
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>The view holds a viewport of its own size, and that the content.</summary>
public abstract class ScrollingElement : Element
{
    private const float Outline = 8;

    protected abstract bool IsAcross { get; }
    protected abstract Component AddView(Node node);
    protected abstract void SetContent(Node node, Node content);

    public override Component Build(Node node)
    {
        var viewport = new Node("viewport", node);
        viewport.Stretch();
        viewport.Add<Clip>(clip => clip.Margin = Outline);
        return AddView(node);
    }

    public override Node Inside(Node node) => node.Child(0);

    public override void Complete(Node node)
    {
        var viewport = Inside(node);
        // No child, a second one or one without a Fit throws.
        if (viewport.ChildCount != 1 || viewport.Child(0).Get<Fit>() is not { } fit)
            throw new InvalidOperationException("it should hold one row, column or grid without a size");
        var content = fit.Node;
        (fit.Width, fit.Height) = (IsAcross, !IsAcross);
        // Sideways, the content hangs on the left edge at the viewport's height; otherwise on the
        // top edge at its width.
        content.Pivot = IsAcross ? new Vector2(0, 0.5f) : new Vector2(0.5f, 1);
        content.SetAnchors(new Vector2(0, IsAcross ? 0 : 1), new Vector2(IsAcross ? 0 : 1, 1));
        content.AnchoredPosition = content.SizeDelta = Vector2.Zero;
        SetContent(node, content);
    }
}
