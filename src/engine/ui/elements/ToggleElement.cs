using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A switch, or anything else that is on or off: what it shows then is in <c>On</c> and <c>Off</c>.</summary>
public sealed class ToggleElement : Element
{
    private static readonly Vector2 Usual = new(92, 42);

    public bool On { get; set; }

    /// <summary>The switch looks off while it is on, as suits one that mutes something.</summary>
    public bool Inverted { get; set; }

    public override Component Build(Node node)
    {
        var toggle = node.Add<Toggle>();
        if (IsEmpty)
        {
            Size ??= Usual;
            toggle.OffMark = AddSwitch("switch.off", 0);
            toggle.OnMark = AddSwitch("switch.on", 1);
            if (Inverted) (toggle.OffMark, toggle.OnMark) = (toggle.OnMark, toggle.OffMark);
        }
        toggle.IsOn = On;
        return toggle;

        Node AddSwitch(string style, float end)
        {
            var mark = new Node(style, node);
            mark.Stretch();
            mark.Add<Image>(image => image.Sprite = Theme.Sprite(style));
            var knob = new Node("knob", mark) { Pivot = new Vector2(end, 0.5f), SizeDelta = new Vector2(Usual.Y) };
            knob.SetAnchors(knob.Pivot, knob.Pivot);
            knob.Add<Image>(image => image.Sprite = Theme.Sprite("knob"));
            return mark;
        }
    }
}
