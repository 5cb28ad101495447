using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Hears taps on the links of the text on its node: &lt;link=ID&gt;.</summary>
public abstract class TextLinks : Component, ICatchesHits, IClick
{
    public void Click(PointerEvent pointer)
    {
        if (pointer.TryLocate(Node, out var at)) Open(Node.Get<Text>()!.LinkAt(at));
    }

    /// <param name="link">Nothing for a tap beside every link.</param>
    protected abstract void Open(string? link);
}
