using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// How a node's space lies on the flat screen: where its origin falls and how long its three axes are there.
/// A node turned about y has a short x axis; at 90 degrees none.
/// </summary>
public readonly record struct Projection(Vector2 Origin, Vector2 X, Vector2 Y, Vector2 Z)
{
    /// <summary>The same for a child that is in this space.</summary>
    public Projection Of(Node child)
    {
        var position = child.LocalPosition;
        var scale = child.LocalScale;
        var turn = child.LocalRotation;
        var place = new Projection(this[position], X * scale.X, Y * scale.Y, Z * scale.Z);
        if (!turn.IsIdentity)
        {
            var turned = Matrix4x4.CreateFromQuaternion(turn);
            place = new Projection(place.Origin,
                (X * turned.M11 + Y * turned.M12 + Z * turned.M13) * scale.X,
                (X * turned.M21 + Y * turned.M22 + Z * turned.M23) * scale.Y,
                (X * turned.M31 + Y * turned.M32 + Z * turned.M33) * scale.Z);
        }
        return place.In(child.Pose);
    }

    /// <summary>The same for a space that an animation has moved.</summary>
    internal Projection In(Pose? pose)
    {
        if (pose == null) return this;
        var (sin, cos) = MathF.SinCos(pose.Turn * MathF.PI / 180);
        var narrow = pose.Flip == 0 ? 1 : MathF.Cos(pose.Flip * MathF.PI / 180);
        return new Projection(this[pose.Move], (X * cos + Y * sin) * (pose.Scale.X * narrow), (Y * cos - X * sin) * pose.Scale.Y, Z);
    }

    /// <summary>How a node's space lies in that of a node above it.</summary>
    public static Projection In(Node above, Node node) =>
        node == above || node.Parent == null
            ? new Projection(Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.Zero)
            : In(above, node.Parent).Of(node);

    public Vector2 this[Vector3 local] => Origin + X * local.X + Y * local.Y + Z * local.Z;
    public Vector2 this[Vector2 local] => Origin + X * local.X + Y * local.Y;

    public Matrix3x2 Matrix => new(X.X, X.Y, Y.X, Y.Y, Origin.X, Origin.Y);

    /// <summary>
    /// The point of the node's own plane that is seen at a point of the screen. False where the plane is seen from its edge.
    /// </summary>
    public bool TryFind(Vector2 screen, out Vector2 local)
    {
        var area = X.X * Y.Y - X.Y * Y.X;
        local = default;
        if (MathF.Abs(area) <= 1e-5f * Math.Max(X.LengthSquared(), Y.LengthSquared())) return false;
        var from = screen - Origin;
        local = new Vector2(from.X * Y.Y - from.Y * Y.X, from.Y * X.X - from.X * X.Y) / area;
        return true;
    }

    /// <summary>The upright box around a rectangle of the node's space.</summary>
    public Box Around(Box local)
    {
        var a = this[local.Min];
        var c = this[local.Max];
        var b = this[new Vector2(local.Max.X, local.Min.Y)];
        var d = this[new Vector2(local.Min.X, local.Max.Y)];
        return Box.Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}
