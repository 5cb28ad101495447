using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Rotations as angles in degrees: about z first, then x, then y.</summary>
public static class Turns
{
    private const float Degree = MathF.PI / 180;

    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    /// <summary>The angles of a rotation, each from 0 up to 360.</summary>
    public static Vector3 ToAngles(Quaternion q)
    {
        var sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var x = MathF.Asin(sinX);
        float y, z;
        if (MathF.Abs(sinX) > 0.99999f)
        {
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Wrap(x / Degree), Wrap(y / Degree), Wrap(z / Degree));
    }

    /// <summary>Turns z along a direction and y as near to <paramref name="up"/> as that leaves it.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        var z = Vector3.Normalize(forward);
        var x = Vector3.Cross(up, z);
        if (!(x.LengthSquared() > 1e-10f)) return Quaternion.Identity;
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>The rotation that is seen where a scale mirrors it, axis by axis.</summary>
    internal static Quaternion Mirror(Quaternion turn, Vector3 scale)
    {
        var (x, y, z) = (scale.X < 0, scale.Y < 0, scale.Z < 0);
        return new Quaternion(y ^ z ? -turn.X : turn.X, x ^ z ? -turn.Y : turn.Y, x ^ y ? -turn.Z : turn.Z, turn.W);
    }

    private static float Wrap(float degrees) => (degrees % 360 + 360) % 360;
}
