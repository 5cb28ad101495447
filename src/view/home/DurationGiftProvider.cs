using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>Every timed gift's view has one, which knows where its rewards go.</summary>
public sealed class DurationGiftProvider : Component
{
    public Node? _reward_node;

    public Node? reward_node => _reward_node;
}

/// <summary>The row in a gift's view that takes the rewards.</summary>
public sealed class DurationGiftProviderElement : RowElement
{
    public override Component Build(Node node)
    {
        base.Build(node);
        return node.Add<DurationGiftProvider>(provider => provider._reward_node = node);
    }
}
