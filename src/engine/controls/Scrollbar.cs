namespace Zanpari.Engine;

/// <summary>Shows which part of something long is seen, and lets the player drag it.</summary>
public sealed class Scrollbar : Track
{
    private float _value, _size = 1;

    /// <summary>Told while the player drags, not when code sets the value.</summary>
    public ValueEvent<float> onValueChanged { get; } = new();

    /// <summary>0 to 1.</summary>
    public float Value { get => _value; set => Set(ref _value, value); }

    /// <summary>The share that is seen: the length of the handle.</summary>
    public float Size { get => _size; set => Set(ref _size, value); }

    protected override void OnRestore()
    {
        base.OnRestore();
        onValueChanged.RemoveAll();
    }

    private protected override float Place => _size / 2 + _value * (1 - _size);

    private protected override void DragTo(float place)
    {
        var before = _value;
        Value = _size < 1 ? (place - _size / 2) / (1 - _size) : 0;
        if (_value != before) onValueChanged.Raise(_value);
    }

    private protected override void ShowValue() => Cover(Handle, _value * (1 - _size), _value * (1 - _size) + _size);

    private void Set(ref float field, float value)
    {
        value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
        if (field == value) return;
        field = value;
        ShowValue();
    }
}
