namespace Zanpari.Engine;

/// <summary>Its children are placed where they say.</summary>
public sealed class BoxElement : ContainerElement
{
    public override Component Build(Node node)
    {
        AddBackground(node);
        return (Component?)node.Get<Image>() ?? node.Add<Holder>();
    }
}
