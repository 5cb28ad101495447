using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

public static class TransformExtensions
{
    /// <summary>Turns the node so that its x axis points along the direction, plus so many degrees.</summary>
    public static void LookAt2D(this Node obj, Vector2 direction, float degree) =>
        obj.Rotation = Quaternion.CreateFromAxisAngle(
            Vector3.UnitZ, MathF.Atan2(direction.Y, direction.X) + float.DegreesToRadians(degree));
}
