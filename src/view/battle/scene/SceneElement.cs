using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>What the scene draws over what, from the back to the front. Units stand between the floor and the bars.</summary>
public enum SceneDepth { Ground = 1, Floor = 2, Bars = 10_000, Effects, Signs }

/// <summary>A part of a scene file that is drawn at another depth than the rest.</summary>
public class LayerElement : Element
{
    public SceneDepth Depth { get; set; } = SceneDepth.Effects;

    public override Component Build(Node node) => node.Add<Holder>();

    public override void Complete(Node node)
    {
        // Layers further inside have been completed before, and keep their depth.
        foreach (var graphic in node.GetAllBelow<Graphic>().Where(graphic => graphic.SortingOrder == 0))
        {
            graphic.SortingLayer = Depth < SceneDepth.Bars ? SortingLayer.Default : SortingLayer.Unit;
            graphic.SortingOrder = (short)Depth;
        }
    }
}

/// <summary>The root of a file that is shown in the battle's scene. Inside it 100 make a world unit, so a cell is 120 wide.</summary>
public class SceneElement : LayerElement
{
    /// <summary>After so long its player raises "Finish". Without it the file has no player, and its owner ends it.</summary>
    public float? Seconds { get; set; }

    public override Component Build(Node node)
    {
        _ = new Node("inside", node) { LocalScale = new Vector3(Canvas.Unit) };
        if (Seconds is not { } seconds) return base.Build(node);

        var clip = new AnimatorController().Add("Play", new Motion(node.Name, seconds, false, static (_, _, _) => { }));
        node.Add<SpriteRenderer>();
        return node.Add<SpritePlayer>(player => (player.Motions, player.First) = (clip, "Play"));
    }

    public override Node Inside(Node node) => node.Child(0);

    /// <summary>The node that the file marks with this <c>ref</c>.</summary>
    protected static Node Part(Node root, string key) => Search(root, key) ?? throw new KeyNotFoundException($"it has no '{key}'");

    protected static T Part<T>(Node root, string key) where T : class =>
        Part(root, key).GetBelow<T>() ?? throw new KeyNotFoundException($"'{key}' is no {typeof(T).Name}");

    private static Node? Search(Node node, string key) =>
        node.Name == key ? node : node.Children.Select(child => Search(child, key)).FirstOrDefault(found => found != null);
}
