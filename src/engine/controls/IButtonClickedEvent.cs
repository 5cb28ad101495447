namespace Zanpari.Engine;

/// <summary>Whatever a player can tap: a button, a toggle, an invisible area.</summary>
public interface IButtonClickedEvent
{
    Node Node { get; }

    /// <summary>What a tap starts. A window sets its handler here; whoever else listens adds himself behind it.</summary>
    Action? onClick { get; set; }
}
