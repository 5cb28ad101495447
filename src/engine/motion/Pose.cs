using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// What an animation adds to a node's own place and look while it is drawn and touched. The node's place itself stays what
/// code and layout made it, so no animation can spoil it and every one starts from the authored state.
/// </summary>
public sealed class Pose
{
    /// <summary>In the node's own space.</summary>
    public Vector2 Move;

    public Vector2 Scale = Vector2.One;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Turn;

    /// <summary>Degrees about the upright axis.</summary>
    public float Flip;

    public float Alpha = 1;

    /// <summary>How far all colours are on their way to white.</summary>
    public float White;

    /// <summary>Neither drawn nor touched, with all below.</summary>
    public bool Hidden;

    internal void Clear()
    {
        Move = Vector2.Zero;
        Scale = Vector2.One;
        Turn = 0;
        Flip = 0;
        Alpha = 1;
        White = 0;
        Hidden = false;
    }
}

public sealed partial class Node
{
    /// <summary>There is one as soon as something animates the node.</summary>
    internal Pose? Pose { get; private set; }

    internal Pose GetPose() => Pose ??= new Pose();
}
