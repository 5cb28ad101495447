using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Makes its image's drawing differ by language.</summary>
public sealed class LocalizeElement : AbilityElement
{
    /// <summary>The key's text names the drawing.</summary>
    public string Key { get; set; } = "";

    public override Component Build(Node node)
    {
        var image = node.Get<Image>() ?? throw new InvalidOperationException("it belongs into an image");
        return node.Add<LocalizeTarget_UISprite>(target => (target._key, target._target) = (Key, image));
    }
}
