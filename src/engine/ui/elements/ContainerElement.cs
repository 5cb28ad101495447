namespace Zanpari.Engine;

/// <summary>A place for other controls, with or without a background of its own.</summary>
public abstract class ContainerElement : Element
{
    /// <summary>The background behind what it holds: "panel.night", "chip".</summary>
    public string? Style { get; set; }

    /// <summary>The background that its texts are coloured for, where a sibling draws that and not a parent: "panel.cream".</summary>
    public string? On { get; set; }

    /// <summary>The piece of the theme that it stands for.</summary>
    protected virtual string? Background => Style;

    protected override string TextStyle
    {
        get
        {
            if (Background == null) return base.TextStyle;
            return Background.StartsWith("card.") ? "name" : "body";
        }
    }

    protected void AddBackground(Node node)
    {
        if (Background != null) node.Add<Image>(image => image.Sprite = Theme.Sprite(Background));
        if (On != null) node.Add<Backdrop>(backdrop => backdrop.Sprite = Theme.Sprite(On));
    }
}
