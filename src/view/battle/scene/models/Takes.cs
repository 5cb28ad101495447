using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

public enum LookPart
{
    Drawing,

    /// <summary>The drawing, pointing to the left or else spinning.</summary>
    Missile,

    /// <summary>The drawing, large and translucent if it is one that encloses a unit.</summary>
    Burden,
    Color,
    Burst,
    Stream,
}

/// <summary>Marks a graphic of an effect that is filled in when the effect is loaded.</summary>
public sealed class Takes : Component
{
    private const float EnclosingScale = 2.3f, EnclosingAlpha = 0.7f;

    public LookPart Part { get; set; }

    /// <summary>Fills in all marked graphics at and below the node. Without a drawing, those that take one show nothing.</summary>
    public static void Dress(Node node, Sprite? drawing, Look look)
    {
        node.Get<Takes>()?.Take(drawing, look);
        for (var i = 0; i < node.ChildCount; i++) Dress(node.Child(i), drawing, look);
    }

    private void Take(Sprite? drawing, Look look)
    {
        switch (Node.GetBelow<Graphic>())
        {
            case { } graphic when Part == LookPart.Color:
                graphic.Color = look.Color.WithAlpha(graphic.Color.A);
                break;
            case Particles particles:
                particles.Spray = Sprays.Get(Part == LookPart.Burst ? look.Burst : look.Stream);
                // Glints are white; drawings have colours of their own.
                particles.Color = particles.Spray.Picture == "glint" ? Color.Mix(look.Color, Color.White, 0.4f) : Color.White;
                particles.Play();
                break;
            case Image image:
                image.Sprite = drawing;
                if (Part == LookPart.Missile && look.Turn is { } turn) Point(turn);
                if (Part == LookPart.Burden && look.Encloses) Enclose(image);
                break;
        }
    }

    private void Point(float turn)
    {
        Node.Angle = turn;
        Node.Get<Animator>()?.Speed = 0;
    }

    private void Enclose(Image image)
    {
        Node.LocalScale = new Vector3(EnclosingScale);
        Node.LocalPosition *= EnclosingScale;
        image.Color = Color.White.WithAlpha(EnclosingAlpha);
    }
}

/// <summary>Inside an image, a streak or particles: <c>&lt;Takes part="color"/&gt;</c>.</summary>
public sealed class TakesElement : AbilityElement
{
    public LookPart Part { get; set; }

    public override Component Build(Node node) => node.Add<Takes>(takes => takes.Part = Part);
}

/// <summary>A streak behind whatever it is in.</summary>
public sealed class StreakElement : Element
{
    public float Thickness { get; set; } = 40;
    public float Seconds { get; set; } = 0.2f;
    public Color Color { get; set; } = Color.White;

    public override Component Build(Node node) =>
        node.Add<Trail>(trail =>
        {
            trail.Width = Thickness;
            trail.Seconds = Seconds;
            trail.Color = Color;
        });
}

/// <summary>Gives particles a colour, which their element can't: <c>&lt;Dye color="orange"/&gt;</c>.</summary>
public sealed class DyeElement : AbilityElement
{
    public Color Color { get; set; }

    public override Component Build(Node node)
    {
        var graphic = node.GetBelow<Graphic>()!;
        graphic.Color = Color;
        return graphic;
    }
}
