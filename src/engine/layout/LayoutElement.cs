namespace Zanpari.Engine;

/// <summary>What its node is to get from the row, column or grid around it, whatever it holds. -1: no say.</summary>
public sealed class LayoutElement : Component, ISized
{
    private float _minWidth = -1, _minHeight = -1, _preferredWidth = -1, _preferredHeight = -1, _flexibleWidth = -1, _flexibleHeight = -1;
    private int _priority = 1;
    private bool _ignore;

    public float MinWidth { get => _minWidth; set => Set(ref _minWidth, value); }
    public float MinHeight { get => _minHeight; set => Set(ref _minHeight, value); }
    public float PreferredWidth { get => _preferredWidth; set => Set(ref _preferredWidth, value); }
    public float PreferredHeight { get => _preferredHeight; set => Set(ref _preferredHeight, value); }

    /// <summary>Share of the room that the preferred sizes leave over.</summary>
    public float FlexibleWidth { get => _flexibleWidth; set => Set(ref _flexibleWidth, value); }
    public float FlexibleHeight { get => _flexibleHeight; set => Set(ref _flexibleHeight, value); }

    public int LayoutPriority { get => _priority; set => Set(ref _priority, value); }

    /// <summary>The node stays where it is put, as if the group around it weren't there.</summary>
    public bool IgnoreLayout
    {
        get => _ignore;
        set
        {
            _ignore = value;
            if (Node != null) TellNode();
        }
    }

    public Need Measure(int axis) =>
        axis == 0 ? new Need(MinWidth, PreferredWidth, FlexibleWidth) : new Need(MinHeight, PreferredHeight, FlexibleHeight);

    protected override void OnCreate() => TellNode();

    protected override void OnDestroy()
    {
        _ignore = false;
        TellNode();
    }

    private void TellNode()
    {
        if (Node.IgnoresLayout == _ignore) return;
        Node.IgnoresLayout = _ignore;
        Layout.ChildrenChanged(Node.Parent);
        Layout.Freed(Node);
    }

    private void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        if (Node != null) Layout.Mark(Node);
    }
}
