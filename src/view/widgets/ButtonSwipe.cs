using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>An area that is tapped like a button, and tells when a finger wipes over it.</summary>
public sealed class ButtonSwipe : Button
{
    public bool _is_vertical;

    /// <summary>The shortest way that counts, as a share of the screen.</summary>
    public float _move_threshold = 0.1f;

    public Func<Task>? OnMoveRight, OnMoveLeft, OnMoveUp, OnMoveDown;

    public override void Release(PointerEvent pointer)
    {
        base.Release(pointer);
        var way = (pointer.Position - pointer.PressPosition) / Screen.Size;
        var (share, forward, back) = _is_vertical ? (way.Y, OnMoveUp, OnMoveDown) : (way.X, OnMoveRight, OnMoveLeft);
        if (MathF.Abs(share) >= _move_threshold)
            (share > 0 ? forward : back)?.Invoke().ForgetLog(nameof(ButtonSwipe));
    }
}

/// <summary>Fills its parent, where no size is given.</summary>
public sealed class ButtonSwipeElement : Element
{
    public bool Vertical { get; set; }
    public float Threshold { get; set; } = 0.1f;

    public override Component Build(Node node)
    {
        if (Size == null) Fill ??= Fill.All;
        return node.Add<ButtonSwipe>(button => (button._is_vertical, button._move_threshold) = (Vertical, Threshold));
    }
}
