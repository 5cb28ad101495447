using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// The root of a file that is shown in the scene for a moment: a hit, a spell, an arrival. What it holds counts in canvas units around
/// its node. Its player tells the end by "Finish".
/// </summary>
public sealed class EffectElement : Element
{
    public float Seconds { get; set; } = 1;

    /// <summary>Under the creatures, on the ground.</summary>
    public bool Below { get; set; }

    public override Component Build(Node node)
    {
        _ = new Node("inside", node) { LocalScale = new Vector3(Canvas.Unit) };
        var still = new Motion(node.Name, Seconds, false, static (_, _, _) => { });
        return node.Add<SpritePlayer>(player => (player.Motions, player.First) = (new AnimatorController().Add("Play", still), "Play"));
    }

    public override Node Inside(Node node) => node.Child(0);

    public override void Complete(Node node)
    {
        foreach (var graphic in node.GetAllBelow<Graphic>())
        {
            (graphic.SortingLayer, graphic.SortingOrder) = Below ? (SortingLayer.Default, (short)1) : (SortingLayer.Unit, (short)100);
            // The player touches what is there, not the sparks.
            graphic.CatchesHits = false;
        }
    }
}
