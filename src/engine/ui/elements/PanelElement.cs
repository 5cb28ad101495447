namespace Zanpari.Engine;

/// <summary>The body of a window: a column on a background of "cream", "white", "lilac", "gold" or "night".</summary>
public sealed class PanelElement : ColumnElement
{
    public PanelElement()
    {
        Style = "cream";
        Pad = new Edges(40);
        Gap = 32;
    }

    protected override string Background => $"panel.{Style}";
}
