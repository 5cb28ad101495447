using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>A picture that is pressed like a button. Without a picture it is an invisible one.</summary>
public sealed class ImageButtonElement : Element
{
    /// <summary>A drawing by name.</summary>
    public string? Icon { get; set; }

    /// <summary>The drawing that a preview shows where code will set one.</summary>
    public string? Sample { get; set; }

    /// <summary>A piece of the theme.</summary>
    public string? Style { get; set; }

    public override Component Build(Node node)
    {
        new ImageElement { Icon = Icon, Sample = Sample, Style = Style }.Build(node);
        // Only the button takes taps, so that a disabled one lets them through.
        node.Get<Image>()!.CatchesHits = false;
        return node.Add<Button>();
    }
}
