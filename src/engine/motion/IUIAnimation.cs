namespace Zanpari.Engine;

/// <summary>Lets the root of a UI asset appear and disappear. Its intro starts by itself when the node becomes active.</summary>
public interface IUIAnimation
{
    /// <summary>Seconds that the animation last started takes in all; 0 when the asset has none.</summary>
    float Duration { get; }

    void PlayOutro();
}
