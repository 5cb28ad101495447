/*
 * Takes the slider that the inherited Build returns, gives it a knob as its handle and makes it
 * interactable; the cast throws if that component is no Slider.
 */
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A value that the player drags.</summary>
public sealed class SliderElement : BarElement
{
    private const float KnobSize = 48;

    public SliderElement() => Style = "gold";

    public override Component Build(Node node)
    {
        var slider = (Slider)base.Build(node);
        var knob = new Node("knob", node) { SizeDelta = new Vector2(KnobSize) };
        knob.Add<Image>(image => image.Sprite = Theme.Sprite("knob.gold"));
        slider.Handle = knob;
        slider.Interactable = true;
        return slider;
    }
}
