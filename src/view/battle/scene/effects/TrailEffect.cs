using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>Flies along an arc with a streak behind it: the ball in which a hero comes.</summary>
public sealed class TrailEffect : Component
{
    public Curve durationCurve = new((0, 0), (1, 1));
    public float startHeight, endHeight;
    public Trail trailRenderer;
    public Vector3 startPosition;

    public static Vector2 Parabola2D(Vector2 start, Vector2 end, float height, float t) =>
        Vector2.Lerp(start, end, Math.Clamp(t, 0, 1)) + new Vector2(0, 4 * height * t * (1 - t));

    /// <summary>Is cancelled when the node is destroyed.</summary>
    public async Task PlayTrail(float duration, Vector2 targetPosition, float? height = null)
    {
        trailRenderer.Clear();
        startPosition = Node.Position;
        var arc = height ?? float.Lerp(startHeight, endHeight, Random.Shared.NextSingle());
        for (var t = 0f; t <= 0.98f;)
        {
            t += Time.Delta / duration;
            Node.LookAt2D(targetPosition - Node.Position.AsVector2(), 0);
            Node.Position = new Vector3(Parabola2D(startPosition.AsVector2(), targetPosition, arc, durationCurve.At(t)), 0);
            await Wait.NextFrame(Node.Token);
        }
    }
}

/// <summary>The root of a trail. It holds a streak, and a "ball" that is hidden when it has arrived.</summary>
public sealed class ThrowElement : SceneElement
{
    /// <summary>The lowest and the highest arc, in world units.</summary>
    public Vector2 Arc { get; set; }

    public override void Complete(Node node)
    {
        base.Complete(node);
        node.Add<TrailEffect>(trail =>
        {
            trail.startHeight = Arc.X;
            trail.endHeight = Arc.Y;
            trail.trailRenderer = node.GetBelow<Trail>()!;
        });
    }
}
