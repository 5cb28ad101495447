namespace Zanpari.Engine;

/// <summary>Lets code fade the control that it is in, with all its children.</summary>
public sealed class CanvasGroupElement : AbilityElement
{
    public float Alpha { get; set; } = 1;

    public override Component Build(Node node)
    {
        var group = node.GetOrAdd<CanvasGroup>();
        group.Alpha = Alpha;
        return group;
    }
}
