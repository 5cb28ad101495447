using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>An area that takes clicks and shows nothing. Switched off, it still keeps them from what lies below.</summary>
public sealed class Empty4Raycast : Graphic, IButtonClickedEvent, ICatchesHits, IClick
{
    /// <summary>The click goes on to what lies under the area.</summary>
    public bool _through_raycast;

    private readonly List<Node> _results = [];

    public ClickEvent onClick { get; } = new();

    public void Click(PointerEvent pointer)
    {
        if (pointer.Button != 0) return;
        onClick.Raise();
        if (!_through_raycast) return;
        // The listeners may have opened or closed what lies there.
        _results.Clear();
        HitTest.GetAll(pointer.Position, _results);
        if (_results.Find(node => node != pointer.Hit) is { } below) Pointers.Click(below, pointer);
    }

    protected override void Paint(Painter painter) { }

    protected override void OnRestore() => onClick.RemoveAll();
    protected override void OnDestroy() => onClick.Close();
}

/// <summary>Fills its parent, where no size is given.</summary>
public sealed class Empty4RaycastElement : Element
{
    public bool Through { get; set; }

    public override Component Build(Node node)
    {
        if (Size == null && Width == null && Height == null) Fill ??= Fill.All;
        return node.Add<Empty4Raycast>(area => area._through_raycast = Through);
    }
}
