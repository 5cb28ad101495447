using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>A button with two looks, as tabs have them, and with marks for whether it can be clicked.</summary>
public sealed class ButtonWithAttachment : Button, IMarked
{
    public Node? _active_attachment, _inactive_attachment, _click_enable_attachment, _click_disable_attachment;
    public Sprite? _active_img, _inactive_img;
    public bool _active, _clickable;

    /// <summary>While it isn't active its words are as grey as its face.</summary>
    public bool _turns_grey;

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
            if (_turns_grey) ShowGrey(!value);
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
    /// <summary>The button's style while it isn't active; without it, only what is in On and Off changes.</summary>
    public string? OffStyle { get; set; }

    public bool Active { get; set; } = true;
    public bool Clickable { get; set; } = true;

    protected override Button AddButton(Node node) => node.Add<ButtonWithAttachment>(button =>
    {
        button._active = Active;
        button._clickable = Clickable;
        button.Interactable = Clickable;
        if (OffStyle == null) return;
        button._active_img = Theme.Sprite(Background);
        button._inactive_img = Theme.Sprite($"button.{OffStyle}");
        button._turns_grey = OffStyle == "grey";
        if (!Active) node.Get<Image>()!.Sprite = button._inactive_img;
    });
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
