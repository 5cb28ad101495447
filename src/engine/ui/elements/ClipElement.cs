namespace Zanpari.Engine;

/// <summary>Inside a control: what its children draw beyond its edges is cut off.</summary>
public sealed class ClipElement : AbilityElement
{
    public override Component Build(Node node) => node.Add<Clip>();
}
