using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>A button with two looks and no face of its own: the chest or the cell inside it is what the player sees.</summary>
public sealed class ChestButtonElement : Element
{
    public override Component Build(Node node) =>
        node.Add<ButtonWithAttachment>(button => (button._active, button._clickable) = (true, true));
}
