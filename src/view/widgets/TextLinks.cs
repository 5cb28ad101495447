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

/// <summary>Opens the terms of the game: "user" for those of use, "privacy" for the player's data.</summary>
public sealed class LinkOpener : TextLinks
{
    protected override void Open(string? link)
    {
        var terms = link switch
        {
            "user" => AggrementConfig.instance.user,
            "privacy" => AggrementConfig.instance.privacy,
            _ => "",
        };
        if (terms != "")
            UIComponent.Instance.Open<UIAggrementWindow>(new OpenParamString(terms)).ForgetLog(nameof(LinkOpener));
    }
}

/// <summary>Tells everybody which link was tapped.</summary>
public sealed class TextMeshProLinkHandler : TextLinks
{
    protected override void Open(string? link) =>
        Game.EventSystem.Publish(new TxtMeshProLinkClick(Node.Id, link ?? "none")).ForgetLog(nameof(TextMeshProLinkHandler));
}

/// <summary>Stands in a text whose links open the terms.</summary>
public sealed class LinkOpenerElement : AbilityElement
{
    public override Component Build(Node node) => node.Add<LinkOpener>();
}

/// <summary>Stands in a text whose links code waits for.</summary>
public sealed class TextMeshProLinkHandlerElement : AbilityElement
{
    public override Component Build(Node node) => node.Add<TextMeshProLinkHandler>();
}
