using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>An area that is only clicked by wiping over it, and then knows to which side.</summary>
public sealed class ButtonLeftRight : Button
{
    public enum State
    {
        None = 0,

        /// <summary>To what lies on the left: the finger has moved right.</summary>
        Left = 1,
        Right = 2,
    }

    /// <summary>A shorter way is no wipe.</summary>
    public float _tolerance;

    public State state { get; private set; }

    public override void Press(PointerEvent pointer)
    {
        base.Press(pointer);
        state = State.None;
    }

    public override void Release(PointerEvent pointer)
    {
        base.Release(pointer);
        var way = pointer.Position.X - pointer.PressPosition.X;
        if (MathF.Abs(way) <= _tolerance) return;
        state = way < 0 ? State.Right : State.Left;
        Click();
    }

    public override void Click(PointerEvent pointer) { }
    public override void Submit() { }
}

/// <summary>Fills its parent, where no size is given.</summary>
public sealed class ButtonLeftRightElement : Element
{
    public float Tolerance { get; set; } = 20;

    public override Component Build(Node node)
    {
        if (Size == null) Fill ??= Fill.All;
        return node.Add<ButtonLeftRight>(button => button._tolerance = Tolerance);
    }
}
