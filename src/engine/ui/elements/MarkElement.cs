namespace Zanpari.Engine;

/// <summary>What a toggle, or another control with two looks, shows while it is on.</summary>
public sealed class OnElement : MarkElement
{
    protected override void Join(IMarked control, Node mark) => control.SetMark(mark, true);
}

/// <summary>What it shows while it is off.</summary>
public sealed class OffElement : MarkElement
{
    protected override void Join(IMarked control, Node mark) => control.SetMark(mark, false);
}

public abstract class MarkElement : Element
{
    protected MarkElement() => Fill = Fill.All;

    protected abstract void Join(IMarked control, Node mark);

    public override Component Build(Node node)
    {
        Join(node.Parent!.Get<IMarked>() ?? throw new InvalidOperationException("it belongs into a control with two looks"), node);
        return node.Add<Holder>();
    }
}
