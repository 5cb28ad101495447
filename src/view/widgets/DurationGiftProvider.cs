using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>Sits on the root of every timed gift's view and knows where its rewards go.</summary>
public sealed class DurationGiftProvider : Component
{
    public Node? _reward_node;

    public Node? reward_node => _reward_node;
}
