namespace Zanpari.Engine;

/// <summary>A value between two bounds, shown as a bar and dragged by the player. Not interactable, it is a progress bar.</summary>
public class Slider : Track
{
    private float _minimum, _maximum = 1, _value;
    private Node? _bar;

    /// <summary>Told when the value really changes; a listener may set it again.</summary>
    public ValueEvent<float> onValueChanged { get; } = new();

    public float Minimum { get => _minimum; set => SetBounds(value, _maximum); }
    public float Maximum { get => _maximum; set => SetBounds(_minimum, value); }

    public float Value
    {
        get => _value;
        set
        {
            _value = Clamp(value);
            ShowValue();
            onValueChanged.Tell(_value);
        }
    }

    /// <summary>What grows with the value: a filled image by its fill, everything else by its length.</summary>
    public Node? Bar
    {
        get => _bar;
        set
        {
            _bar = value;
            ShowValue();
        }
    }

    protected override void OnRestore()
    {
        base.OnRestore();
        onValueChanged.RemoveAll();
    }

    private protected override float Place => _maximum > _minimum ? (_value - _minimum) / (_maximum - _minimum) : 0;
    private protected override void DragTo(float place) => Value = float.Lerp(_minimum, _maximum, Math.Clamp(place, 0, 1));

    private protected override void ShowValue()
    {
        if (Bar?.Get<Image>() is { Kind: ImageKind.Filled } image) image.FillAmount = Place;
        else Cover(Bar, 0, Place);
        Cover(Handle, Place, Place);
    }

    // New bounds may move the value, but that is nobody's choice and isn't told.
    private void SetBounds(float minimum, float maximum)
    {
        (_minimum, _maximum) = (minimum, maximum);
        _value = Clamp(_value);
        onValueChanged.Assume(_value);
        ShowValue();
    }

    private float Clamp(float value) => float.IsNaN(value) ? _minimum : Math.Max(_minimum, Math.Min(_maximum, value));
}
