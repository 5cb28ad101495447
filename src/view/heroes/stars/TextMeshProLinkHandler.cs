using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Tells everybody which link was tapped.</summary>
public sealed class TextMeshProLinkHandler : TextLinks
{
    protected override void Open(string? link) =>
        Game.EventSystem.Publish(new TxtMeshProLinkClick(Node.Id, link ?? "none")).ForgetLog(nameof(TextMeshProLinkHandler));
}

/// <summary>Goes inside a text whose links code waits for.</summary>
public sealed class TextMeshProLinkHandlerElement : AbilityElement
{
    public override Component Build(Node node) => node.Add<TextMeshProLinkHandler>();
}
