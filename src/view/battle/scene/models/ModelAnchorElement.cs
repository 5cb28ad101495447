using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>A place on a page for the model of a hero or monster, which stands on its lower edge and is as high as it.</summary>
public sealed class ModelAnchorElement : Element
{
    public ModelAnchorElement() => Size = new Vector2(240);

    public override Component Build(Node node)
    {
        var anchor = new Node("anchor", node) { LocalScale = new Vector3(Size!.Value.Y / UnitPropertyBinder.Height) };
        anchor.SetAnchors(new Vector2(0.5f, 0), new Vector2(0.5f, 0));
        return anchor.Add<Holder>();
    }
}
