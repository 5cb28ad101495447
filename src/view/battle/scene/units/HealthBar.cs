using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>A bar over a unit, scaled and coloured by its progress.</summary>
public sealed class HealthBar : Component
{
    public Node _bar;
    public Graphic _bar_renderer;
    public Text _text;
    public ColorRamp _gradient;

    public bool _active_txt { get; set; }

    /// <summary>In a crowd full bars would only cover each other. One that shows its number is always seen.</summary>
    public bool _hides_full;

    public void SetProgress(float progress)
    {
        progress = float.IsNaN(progress) ? 0 : Math.Clamp(progress, 0, 1);
        _bar_renderer.Color = _gradient.At(progress);
        _bar.LocalScale = _bar.LocalScale with { X = progress };
        _bar.Parent!.Active = !_hides_full || progress < 1 || _text.Node.Active;
    }

    public void SetText(string txt) => _text.Value = txt;

    public void SetTxtActive(bool active) => _text.Node.Active = active;

    protected override void OnCreate()
    {
        SetTxtActive(_active_txt);
        SetText("");
    }
}

/// <summary>The root of a bar. It holds a "bar" with its pivot on the left, and a "text".</summary>
public sealed class UnitBarElement : SceneElement
{
    public UnitBarElement() => Depth = SceneDepth.Bars;

    public Color Empty { get; set; }
    public Color Half { get; set; }
    public Color Full { get; set; }
    public bool HidesFull { get; set; }

    public override void Complete(Node node)
    {
        base.Complete(node);
        node.Add<HealthBar>(bar =>
        {
            bar._bar = Part(node, "bar");
            bar._bar_renderer = Part<Graphic>(node, "bar");
            bar._text = Part<Text>(node, "text");
            bar._hides_full = HidesFull;
            bar._gradient = new ColorRamp((0, Empty), (0.5f, Half), (1, Full));
        });
    }
}
