using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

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

/// <summary>Goes inside a text whose links open the terms.</summary>
public sealed class LinkOpenerElement : AbilityElement
{
    public override Component Build(Node node) => node.Add<LinkOpener>();
}
