using Zanpari.Engine;

namespace Zanpari.Framework;

public delegate void CustomSafeArea(Canvas canvas, Node rect);

/// <summary>Keeps its panel clear of notches and bars, however the screen is turned.</summary>
public sealed class SafeArea : Component
{
    /// <summary>Fits the panels instead, where a device needs its own way.</summary>
    public static CustomSafeArea? GetSafeArea;

    public Node? _ui_rect;

    private Canvas? _canvas;

    protected override void OnCreate() => UIOrientationComponent.on_orientation_change += Refresh;
    // Not through the property, which would bring the component back when the game ends.
    protected override void OnDestroy() => UIOrientationComponent._on_orientation_change -= Refresh;
    protected override void OnEnable() => Refresh();

    private void Refresh()
    {
        _canvas ??= Node.GetAbove<Canvas>();
        if (_canvas == null) return;
        _ui_rect ??= Node;
        if (GetSafeArea != null)
        {
            GetSafeArea(_canvas, _ui_rect);
            return;
        }
        var safe = Screen.SafeArea;
        var all = _canvas.PixelRect.Size;
        _ui_rect.SetAnchors(safe.Min / all, safe.Max / all);
    }
}

public sealed class SafeAreaElement : ContainerElement
{
    public SafeAreaElement() => Fill = Fill.All;

    public override Component Build(Node node)
    {
        AddBackground(node);
        return node.Add<SafeArea>();
    }
}
