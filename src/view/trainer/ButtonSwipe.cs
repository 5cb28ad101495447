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
        var (forward, back) = _is_vertical ? (OnMoveUp, OnMoveDown) : (OnMoveRight, OnMoveLeft);
        if (IsSwipe(pointer, out var way)) (way > 0 ? forward : back)?.Invoke().ForgetLog(nameof(ButtonSwipe));
    }

    public override void Click(PointerEvent pointer)
    {
        if (!IsSwipe(pointer, out _)) base.Click(pointer);
    }

    private bool IsSwipe(PointerEvent pointer, out float way)
    {
        var share = (pointer.Position - pointer.PressPosition) / Screen.Size;
        way = _is_vertical ? share.Y : share.X;
        return MathF.Abs(way) >= _move_threshold;
    }
}

/// <summary>Fills its parent, where no size is given. It makes no sound: that is left to what it does.</summary>
public sealed class ButtonSwipeElement : Element
{
    public bool Vertical { get; set; }
    public float Threshold { get; set; } = 0.1f;

    public override Component Build(Node node)
    {
        if (Size == null) Fill ??= Fill.All;
        return node.Add<ButtonSwipe>(button =>
        {
            button._is_vertical = Vertical;
            button._move_threshold = Threshold;
            button.Silent = true;
        });
    }
}
