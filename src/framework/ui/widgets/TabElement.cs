using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>One of several buttons in a row, of which the active one stands out.</summary>
public sealed class TabElement : Element
{
    public TabElement()
    {
        Height = 52;
        Fill = Fill.Width;
    }

    public string? Text { get; set; }

    /// <summary>A drawing above the text: the tab is one of the main ways at the foot of a page.</summary>
    public string? Icon { get; set; }

    public bool Active { get; set; }

    /// <summary>The key of what is shown while the tab is selected.</summary>
    public string? Panel { get; set; }

    public override Component Build(Node node)
    {
        var button = node.Add<ButtonWithAttachment>(button => (button._active, button._clickable) = (Active, true));
        if (node.GetAbove<Tabs>() is { } tabs)
        {
            tabs._tabs.Add(button);
            tabs._panel_keys.Add(Panel);
        }
        else if (Panel != null) throw new InvalidOperationException("a tab with a panel belongs in Tabs");
        var on = AddMark(true);
        var off = AddMark(false);
        on.Add<Image>(image => image.Sprite = Theme.Sprite(Icon == null ? "tab" : "panel.gold"));
        if (Icon == null)
        {
            AddWords(on, "button.gold", 0);
            AddWords(off, "tab", 0);
            return button;
        }
        Height = 150;
        // Three fill a page's foot. Of fewer none gets wider, more get narrower.
        Fill = null;
        node.Add<LayoutElement>(static element =>
        {
            element.MinWidth = 0;
            element.PreferredWidth = 190;
        });
        on.Stretch(6, 12, 6, -22);
        AddDrawing(on, Drawing(Icon), 84, 36);
        AddWords(on, "button.gold", -36);
        // Dark drawings are lost on a dark background.
        AddDrawing(off, Theme.Sprite("light"), 100, 27).Color = Color.Parse("#b9a6ff70");
        AddDrawing(off, Drawing(Icon), 64, 27);
        AddWords(off, "label", -22);
        return button;

        Node AddMark(bool on)
        {
            var mark = new Node(on ? "on" : "off", node);
            mark.Stretch();
            ((IMarked)button).SetMark(mark, on);
            return mark;
        }

        void AddWords(Node mark, string style, float up)
        {
            var words = new Node("text", mark);
            words.SetAnchors(new Vector2(0, 0.5f), new Vector2(1, 0.5f));
            words.SizeDelta = new Vector2(-12, 52);
            words.AnchoredPosition = new Vector2(0, up);
            AddText(words, Text, style);
        }

        static Image AddDrawing(Node mark, Sprite drawing, float size, float up) =>
            new Node("icon", mark) { SizeDelta = new Vector2(size), AnchoredPosition = new Vector2(0, up) }
                .Add<Image>(image => image.Sprite = drawing);
    }
}
