using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Leads to the screen behind one type of link. It lives beside that screen and carries <see cref="UILinkAttribute"/>.</summary>
[FoundBy(typeof(UILinkAttribute))]
public abstract class AUILinkHandler
{
    public abstract Task Handle(LinkTypeParam? param);
}
