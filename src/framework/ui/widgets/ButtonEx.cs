using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>How a button looks, and whether it can be clicked.</summary>
public enum ButtonExState
{
    ActivateClick,
    ActiveNoneClick,
    InActiveClick,
    InActiveNoneClick,
}

/// <summary>
/// A button with two looks, each with a picture and words of its own. Until its state changes it looks as its asset says.
/// </summary>
public sealed class ButtonEx : Button
{
    public Text? _text;
    public ButtonExState _state;
    public bool _set_native_size;
    public Sprite? _active_img, _inactive_img;

    /// <summary>The words follow the look too.</summary>
    public bool _with_text;

    public string? _active_key, _inactive_key;
    public Color _active_color = Color.White, _inactive_color = Color.White;
    public TextStyle? _active_mat, _inactive_mat;

    [Stored(false)]
    public ButtonExState State
    {
        get => _state;
        set
        {
            if (_state == value) return;
            _state = value;
            if (!Enum.IsDefined(value)) throw new ArgumentOutOfRangeException("state");
            Show();
            Interactable = value is ButtonExState.ActivateClick or ButtonExState.InActiveClick;
        }
    }

    private bool IsOn => _state is ButtonExState.ActivateClick or ButtonExState.ActiveNoneClick;

    /// <summary>Shows these very words until the state changes.</summary>
    public void ForceSetText(string text) => _text!.Value = text;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!_with_text || LocalizeComponent.Instance == null) return;
        LocalizeComponent.on_language_change += Translate;
        Translate();
    }

    protected override void OnRestored() => Translate();

    protected override void OnDestroy()
    {
        LocalizeComponent.on_language_change -= Translate;
        base.OnDestroy();
    }

    private void Show()
    {
        if ((IsOn ? _active_img : _inactive_img) is { } sprite && Face is Image image)
        {
            image.Sprite = sprite;
            if (_set_native_size) image.SetNativeSize();
        }
        if (!_with_text || _text == null) return;
        Translate();
        _text.Style = (IsOn ? _active_mat : _inactive_mat) ?? _text.Style;
        _text.Color = IsOn ? _active_color : _inactive_color;
    }

    private void Translate()
    {
        var key = (IsOn ? _active_key : _inactive_key) ?? "";
        if (_with_text) _text?.Value = LocalizeComponent.Instance?.GetText(key) ?? key;
    }
}

/// <summary>Buttons of which one stands out.</summary>
public sealed class ButtonExGroup : Component
{
    public List<ButtonEx> _buttons = [];

    public void SetState(
        int index, ButtonExState index_state = ButtonExState.ActivateClick, ButtonExState other_state = ButtonExState.InActiveClick)
    {
        if (index < 0 || index >= _buttons.Count) return;
        for (var i = 0; i < _buttons.Count; i++) _buttons[i].State = i == index ? index_state : other_state;
    }
}

/// <summary>A button that is on or off: <c>text</c> and <c>style</c> are for on, <c>offText</c> and <c>offStyle</c> for off.</summary>
public sealed class ButtonExElement : ButtonElement
{
    /// <summary>Its words while it's off; without them they stay.</summary>
    public string? OffText { get; set; }

    public string OffStyle { get; set; } = "grey";
    public ButtonExState State { get; set; }

    protected override Button AddButton(Node node) => node.Add<ButtonEx>();

    public override Component Build(Node node)
    {
        var button = (ButtonEx)base.Build(node);
        var off = $"button.{OffStyle}";
        button._active_img = Theme.Sprite(Background);
        button._inactive_img = Theme.Sprite(off);
        button._active_mat = Theme.Text(TextStyle);
        button._inactive_mat = Theme.Text(off);
        button._active_key = Text;
        button._inactive_key = OffText ?? Text;
        button._text = node.GetBelow<Text>();
        button._with_text = Text != null;
        button.State = State;
        return button;
    }
}

/// <summary>A row of buttons of which one is on.</summary>
public sealed class ButtonExGroupElement : RowElement
{
    public override Component Build(Node node)
    {
        base.Build(node);
        return node.Add<ButtonExGroup>();
    }

    public override void Complete(Node node)
    {
        base.Complete(node);
        node.Get<ButtonExGroup>()!._buttons.AddRange(node.GetAllBelow<ButtonEx>());
    }
}
