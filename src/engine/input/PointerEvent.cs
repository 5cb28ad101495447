using System.Numerics;

namespace Zanpari.Engine;

/// <summary>One finger or one button of the mouse, from its press to its release.</summary>
public sealed class PointerEvent
{
    /// <summary>The finger's number; the mouse's buttons are -1, -2 and -3.</summary>
    public int Id { get; internal set; }

    /// <summary>0 is the primary button, and every finger.</summary>
    public int Button { get; internal set; }

    /// <summary>Point of the view.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Sees what was pressed.</summary>
    public Camera? PressCamera { get; internal set; }

    /// <summary>The node under the pointer.</summary>
    public Node? Hit { get; internal set; }

    /// <summary>Away from the user is positive; one notch is tens of units.</summary>
    public Vector2 Wheel { get; internal set; }
    public bool IsScrolling => Wheel != Vector2.Zero;

    /// <summary>On a release: something around the pressed control has taken over the pointer to be dragged, so this was no tap.</summary>
    public bool TakenOver { get; internal set; }

    /// <summary>Set while a drag is prepared: it begins with the first movement, however short.</summary>
    public bool DragsAtOnce { get; set; }

    internal Node? Pressed, Clicked, Dragged;
    internal bool Down, Dragging;
    internal double PressedAt;

    /// <summary>The pointer in a node's own space.</summary>
    public bool TryLocate(Node node, out Vector2 local)
    {
        local = default;
        return (PressCamera ?? Camera.For(node))?.TryScreenToLocal(node, Position, out local) == true;
    }
}

/// <summary>
/// Each kind of event goes to the nearest node, at or above the one that was hit, with a live component that takes the kind.
/// </summary>
public interface ITakesPointer
{
    /// <summary>Off: the event goes on to whoever takes it above.</summary>
    bool TakesPointer => true;
}

public interface IPress : ITakesPointer { void Press(PointerEvent pointer); }
public interface IRelease : ITakesPointer { void Release(PointerEvent pointer); }
public interface IClick : ITakesPointer { void Click(PointerEvent pointer); }
public interface IWheel : ITakesPointer { void Wheel(PointerEvent pointer); }

/// <summary>Pressed where it could be dragged; the drag begins when the pointer has moved far enough.</summary>
public interface IDrag : ITakesPointer
{
    void PrepareDrag(PointerEvent pointer) { }
    void BeginDrag(PointerEvent pointer) { }
    void Drag(PointerEvent pointer);
    void EndDrag(PointerEvent pointer) { }
}

/// <summary>The key that confirms was pressed while this was selected.</summary>
public interface ISubmit { void Submit(); }

/// <summary>Is told when it becomes the selected control, and when it no longer is.</summary>
public interface ISelectable
{
    void Selected();
    void Deselected();
}

/// <summary>Is hit anywhere on its node's rectangle, whatever is drawn there.</summary>
public interface ICatchesHits
{
    bool CatchesHits => true;
}
