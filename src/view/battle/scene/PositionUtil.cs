using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

public static class PositionUtil
{
    /// <summary>The point that <paramref name="camera_to"/> sees where <paramref name="camera_from"/> sees the position.</summary>
    public static Vector3 CalcPosition(Vector3 position, Camera camera_from, Camera camera_to) =>
        camera_to.ViewportToWorld(camera_from.WorldToViewport(position));
}
