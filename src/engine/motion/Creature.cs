using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// One drawing that stands, walks, fights and dies. Its node is where it stands. The first node below is what to scale and to mirror;
/// what hangs beside that keeps its size.
/// </summary>
public static class Creature
{
    private static readonly Vector2 Feet = new(0.5f, 0.04f);

    /// <summary>Puts a creature on a node of the scene. What it does is up to the player: <c>player.Set("Walk", 0)</c>.</summary>
    public static SpritePlayer Add(Node node, Sprite? drawing)
    {
        var anchor = new Node("Anchor", node);
        var shadow = new Node("Shadow", anchor) { LocalScale = new Vector3(0.8f) };
        shadow.Add<SpriteRenderer>(renderer => renderer.Sprite = Theme.Sprite("shadow"));
        var body = new Node("Animation", anchor);
        body.Add<SpriteRenderer>(renderer =>
        {
            renderer.Sprite = drawing;
            renderer.Pivot = Feet;
            renderer.SortingLayer = SortingLayer.Unit;
        });
        return body.Add<SpritePlayer>(player => player.Shadow = shadow);
    }
}

/// <summary>A creature on a page: a drawing that breathes, walks on the spot, or does whatever code tells its player.</summary>
public sealed class CreatureElement : Element
{
    public CreatureElement() => Size = new Vector2(128);

    /// <summary>The drawing: "fox". Without it, code sets one.</summary>
    public string? Icon { get; set; }

    /// <summary>The drawing that a preview shows where code will set one.</summary>
    public string? Sample { get; set; }

    /// <summary>What it does whenever it appears: "Idle", "Walk", "Spawn".</summary>
    public string State { get; set; } = "Idle";

    /// <summary>Drawings look to the left. Mirrored, it looks and strikes to the right.</summary>
    public bool Mirrored { get; set; }

    public override Component Build(Node node)
    {
        var icon = Icon ?? (UIFiles.WithSamples ? Sample : null);
        var drawing = icon != null ? Drawing(icon) : null;
        if (SpritePlayer.Creature.Find(State) == null) throw new KeyNotFoundException($"a creature has no state '{State}'");
        var size = Size!.Value.Y / (drawing?.Size.Y ?? Pictures.Size) / Canvas.Unit;
        var model = new Node("model", node) { LocalScale = new Vector3(Mirrored ? -size : size, size, 1) };
        model.SetAnchors(new Vector2(0.5f, 0), new Vector2(0.5f, 0));
        var player = Engine.Creature.Add(model, drawing);
        player.First = State;
        foreach (var graphic in model.GetAllBelow<Graphic>()) graphic.CatchesHits = false;
        return player;
    }
}
