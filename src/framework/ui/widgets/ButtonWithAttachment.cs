using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>A button with two looks, as tabs have them, and with marks for whether it can be clicked.</summary>
public sealed class ButtonWithAttachment : Button, IMarked
{
    public Node? _active_attachment, _inactive_attachment, _click_enable_attachment, _click_disable_attachment;
    public Sprite? _active_img, _inactive_img;
    public bool _active, _clickable;

    [Stored(false)]
    public bool active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            _active_attachment?.Active = value;
            _inactive_attachment?.Active = !value;
            if (Face is Image image && (value ? _active_img : _inactive_img) is { } sprite) image.Sprite = sprite;
        }
    }

    [Stored(false)]
    public bool clickable
    {
        get => _clickable;
        set
        {
            if (_clickable == value) return;
            _clickable = value;
            Interactable = value;
            _click_enable_attachment?.Active = value;
            _click_disable_attachment?.Active = !value;
        }
    }

    void IMarked.SetMark(Node mark, bool on)
    {
        if (on) _active_attachment = mark;
        else _inactive_attachment = mark;
        mark.Active = on == _active;
    }

    internal void SetClickMark(Node mark, bool on)
    {
        if (on) _click_enable_attachment = mark;
        else _click_disable_attachment = mark;
        mark.Active = on == _clickable;
    }
}

public sealed class ButtonWithAttachmentElement : ButtonElement
{
    /// <summary>The button's style while it isn't active; without it, only what stands in On and Off changes.</summary>
    public string? OffStyle { get; set; }

    public bool Active { get; set; } = true;
    public bool Clickable { get; set; } = true;

    protected override Button AddButton(Node node) => node.Add<ButtonWithAttachment>(button =>
    {
        (button._active, button._clickable, button.Interactable) = (Active, Clickable, Clickable);
        if (OffStyle == null) return;
        (button._active_img, button._inactive_img) = (Theme.Sprite(Ground), Theme.Sprite($"button.{OffStyle}"));
        if (!Active) node.Get<Image>()!.Sprite = button._inactive_img;
    });
}

/// <summary>The trough that tabs stand in.</summary>
public sealed class TabsElement : RowElement
{
    public TabsElement() => (Style, Pad) = ("panel.night", new Edges(10, 4));

    public override Component Build(Node node)
    {
        base.Build(node);
        return node.Add<Tabs>();
    }
}

/// <summary>One of several buttons in a row, of which the active one stands out.</summary>
public sealed class TabElement : Element
{
    public TabElement() => (Height, Fill) = (52, Fill.Width);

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
        var (on, off) = (AddMark(true), AddMark(false));
        on.Add<Image>(image => image.Sprite = Theme.Sprite(Icon == null ? "tab" : "panel.gold"));
        if (Icon == null)
        {
            AddWords(on, "button.gold", 0);
            AddWords(off, "tab", 0);
            return button;
        }
        Height = 150;
        on.Stretch(6, 12, 6, -22);
        AddDrawing(on, Drawing(Icon), 84, 36);
        AddWords(on, "button.gold", -36);
        // Dark drawings are lost on dark ground.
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
            (words.SizeDelta, words.AnchoredPosition) = (new Vector2(-12, 52), new Vector2(0, up));
            AddText(words, Text, style);
        }

        static Image AddDrawing(Node mark, Sprite drawing, float size, float up) =>
            new Node("icon", mark) { SizeDelta = new Vector2(size), AnchoredPosition = new Vector2(0, up) }
                .Add<Image>(image => image.Sprite = drawing);
    }
}

/// <summary>What a button with attachments shows while it can be clicked.</summary>
public sealed class ClickEnabledElement : MarkElement
{
    protected override void Join(IMarked control, Node mark) => ((ButtonWithAttachment)control).SetClickMark(mark, true);
}

/// <summary>What it shows while it can't.</summary>
public sealed class ClickDisabledElement : MarkElement
{
    protected override void Join(IMarked control, Node mark) => ((ButtonWithAttachment)control).SetClickMark(mark, false);
}
