/*
 * Builds a bar that shows progress: a ground image on the node, a stretched child image in the
 * chosen style, and a slider on the node that is given the child as its bar and carries the value.
 */
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>How far something has come: "gold", "green" and so on. Its children are drawn on it.</summary>
public class BarElement : Element
{
    /// <summary>
    /// Only a default: attributes are set afterwards, and Element.Place applies width after size,
    /// so a width of 500 gives 500 by 24.
    /// </summary>
    public BarElement() => Size = new Vector2(340, 24);

    public string Style { get; set; } = "green";
    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public float Value { get; set; }

    protected override string TextStyle => "bar";

    public override Component Build(Node node)
    {
        node.Add<Image>(image => image.Sprite = Theme.Sprite("bar"));
        var bar = new Node("bar", node);
        bar.Stretch();
        bar.Add<Image>(image => image.Sprite = Theme.Sprite($"bar.{Style}"));
        var slider = node.Add<Slider>(slider =>
        {
            slider.Minimum = Min;
            slider.Maximum = Max;
            slider.Interactable = false;
        });
        slider.Bar = bar;
        slider.Value = Value;
        return slider;
    }
}
