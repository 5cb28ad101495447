using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>The root of a UI file. It says on which layer the window is and keeps the keys of its controls.</summary>
public abstract class AssetElement(UILayer layer) : ContainerElement
{
    /// <summary>Opening and closing wait for the window's animations.</summary>
    public bool Wait { get; set; } = true;

    /// <summary>How it comes.</summary>
    public Motion? Intro { get; set; }

    /// <summary>How it goes.</summary>
    public Motion? Outro { get; set; }

    public override Component Build(Node node)
    {
        AddBackground(node);
        if (Intro != null || Outro != null) node.Add<UIAnimation>(animation => (animation.Intro, animation.Outro) = (Intro, Outro));
        // While a page takes no taps, those on its controls are still none on the scene behind it.
        var group = node.Add<CanvasGroup>(group => group.StaysInTheWay = layer == UILayer.Page);
        node.Add<UIConfig>(config =>
        {
            config.canvas_group = group;
            config.wait_anim = Wait;
            SetUp(config.property);
        });
        return node.Add<ReferenceBinder>();
    }

    public override void Complete(Node node)
    {
        var binder = node.Get<ReferenceBinder>()!;
        foreach (var tabs in node.GetAllBelow<Tabs>())
            if (tabs.Node.GetAbove<ReferenceBinder>() == binder) tabs.Link(binder);
    }

    protected virtual void SetUp(UIProperty property) => property.ui_layer = layer;
}

/// <summary>A window that covers the screen.</summary>
public abstract class ScreenElement : AssetElement
{
    protected ScreenElement(UILayer layer) : base(layer) => Fill = Fill.All;
}

/// <summary>A place of its own in the game, with the way back to the page before.</summary>
public sealed class PageElement() : ScreenElement(UILayer.Page);

/// <summary>A layer over the page.</summary>
public sealed class WindowElement : ScreenElement
{
    public WindowElement() : base(UILayer.Window) => (Intro, Outro) = (Motions.Get("pop"), Motions.Get("vanish"));

    /// <summary>Darkens what is behind and takes its touches.</summary>
    public bool Mask { get; set; } = true;

    protected override void SetUp(UIProperty property)
    {
        base.SetUp(property);
        property.with_mask = Mask;
    }
}

/// <summary>A layer over windows: what flies, shines or points.</summary>
public sealed class WidgetElement() : ScreenElement(UILayer.Widget);

/// <summary>A layer over everything: alerts, waiting.</summary>
public sealed class TopElement() : ScreenElement(UILayer.Top);

/// <summary>A part that windows use again and again. Without a size it is as large as what it holds, one below the other.</summary>
public sealed class TemplateElement() : AssetElement(UILayer.Template)
{
    public override Component Build(Node node)
    {
        if (Size == null && (Width == null || Height == null)) node.Add<Column>();
        return base.Build(node);
    }
}
