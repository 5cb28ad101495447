/*
 * Draws a title and makes room for it in the group around it. Place, offset and size are filled in
 * only where none are set. The parent's Group must already have its padding, because Build adds to
 * it.
 */
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>The title on the upper edge of a panel.</summary>
public sealed class RibbonElement : Element
{
    private static readonly Vector2 Usual = new(400, 76);

    public string? Text { get; set; }

    /// <summary>What a preview shows where code will write.</summary>
    public string? Sample { get; set; }

    protected override string TextStyle => "title";

    public override Component Build(Node node)
    {
        At ??= new At(new Vector2(0.5f, 1));
        Move ??= new Vector2(0, Usual.Y / 2);
        Size ??= Usual;
        // Half the usual height is added, whatever Size says: a top padding of 40 becomes 78.
        if (node.Parent!.Get<Group>() is { } panel) panel.Padding = panel.Padding with { Top = panel.Padding.Top + Usual.Y / 2 };
        node.Add<Image>(image => image.Sprite = Theme.Sprite("ribbon"));
        var words = new Node("text", node);
        words.Stretch(24, 8, 24);
        return Label.Add(words, Text ?? (UIFiles.WithSamples ? Sample : null), TextStyle);
    }
}
