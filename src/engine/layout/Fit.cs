namespace Zanpari.Engine;

/// <summary>Makes its node as large as what it holds, around its pivot: a bubble around its text, a list around its rows.</summary>
public sealed class Fit : Component
{
    private bool _width = true, _height = true;

    public bool Width { get => _width; set => Set(ref _width, value); }
    public bool Height { get => _height; set => Set(ref _height, value); }

    internal bool Has(int axis) => axis == 0 ? Width : Height;

    protected override void OnCreate()
    {
        Node.Fit = this;
        Layout.Mark(Node);
    }

    protected override void OnDestroy()
    {
        if (Node.Fit == this) Node.Fit = null;
    }

    private void Set(ref bool field, bool value)
    {
        if (field == value) return;
        field = value;
        if (Node != null) Layout.Mark(Node);
    }
}
