namespace Zanpari.Engine;

/// <summary>A control that shows one thing while it is on and another while it is off.</summary>
public interface IMarked
{
    void SetMark(Node mark, bool on);
}

/// <summary>On or off. A click flips it and then counts as a click; a value set by code doesn't.</summary>
public class Toggle : Button, IMarked
{
    private bool _isOn;
    private Node? _onMark, _offMark;

    public ValueEvent<bool> onValueChanged { get; } = new();

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            _isOn = value;
            ShowMarks();
            onValueChanged.Raise(value);
        }
    }

    /// <summary>Shown while it is on.</summary>
    public Node? OnMark
    {
        get => _onMark;
        set
        {
            _onMark = value;
            ShowMarks();
        }
    }

    /// <summary>Shown while it is off.</summary>
    public Node? OffMark
    {
        get => _offMark;
        set
        {
            _offMark = value;
            ShowMarks();
        }
    }

    void IMarked.SetMark(Node mark, bool on)
    {
        if (on) OnMark = mark;
        else OffMark = mark;
    }

    public override void Click(PointerEvent pointer)
    {
        if (pointer.Button == 0) Flip();
    }

    public override void Submit() => Flip();

    protected override void OnRestore()
    {
        base.OnRestore();
        onValueChanged.RemoveAll();
    }

    private void Flip()
    {
        if (!Live || !Interactable) return;
        IsOn = !IsOn;
        Click();
    }

    private void ShowMarks()
    {
        if (OnMark != null) OnMark.Active = IsOn;
        if (OffMark != null) OffMark.Active = !IsOn;
    }
}
