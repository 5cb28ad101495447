/*
 * Builds the node tree of a unit's model and returns the UnitPropertyBinder that leads to its
 * parts. The body is a sprite player with a shadow; the outline and the ring start inactive, until
 * the binder's ActiveOutline and ShowRing turn them on.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The root of a unit's model. It counts in world units, and stands with its feet on its node.</summary>
public sealed class UnitElement : Element
{
    private const float OutlineScale = 1.26f;

    /// <summary>The drawing, for a unit with a file of its own.</summary>
    public string? Icon { get; set; }

    public override Component Build(Node node)
    {
        var player = Creature.Add(node, Icon == null ? null : Pictures.Get(Icon));
        var size = new Vector2(UnitPropertyBinder.Height);
        player.Renderer.Size = size;
        player.Renderer.Pivot = new Vector2(0.5f, 0.1f);
        player.Shadow!.Get<SpriteRenderer>()!.SortingOrder = (short)SceneDepth.Floor;
        // Child 0 must exist by now, so this comes after Creature.Add. UnitPropertyBinder uses the
        // same child as its anchor and plays "Land" on it.
        node.Child(0).Add<Animator>(animator =>
            animator.Controller = new AnimatorController().Add("Rest", Motions.Get("still")).Add("Land", Motions.Get("fx.land")));

        // The pivot at 0.1 puts the drawing's middle 0.5 - 0.1 = 0.4 of its height above its node,
        // here 0.92 * 0.4 = 0.368. As a child of the player's node, the outline also follows its
        // scale.
        var outline = new Node("outline", player.Node) { Active = false, LocalPosition = new Vector3(0, size.Y * 0.4f, 0) };
        outline.Add<Animator>(animator => animator.Controller = new AnimatorController().Add("Shine", Motions.Get("shine")));
        return node.Add<UnitPropertyBinder>(binder =>
        {
            binder._animator = player;
            binder._outline = outline.Add<SpriteRenderer>(sprite =>
            {
                sprite.Size = size * OutlineScale;
                sprite.Material = Material.White;
                sprite.Color = Palette.Tones["gold"].Top;
                sprite.SortingLayer = SortingLayer.Unit;
            });
            binder._ring = new Node("RareColor", node) { Active = false }.Add<SpriteRenderer>(ring =>
            {
                ring.Sprite = Theme.Sprite("fx.base");
                ring.Size = new Vector2(0.9f, 0.4f);
                ring.SortingOrder = (short)SceneDepth.Floor;
            });
            foreach (var slot in new[] { UnitSlot.Strike, UnitSlot.Fire, UnitSlot.Foot, UnitSlot.HealthBar })
                binder._dic[slot] = new Node(slot == UnitSlot.HealthBar ? "healthbar_pos" : slot.ToString(), node);
            // Needs the ring, the player and the filled dictionary, so it comes last. At size 1
            // the health bar slot lands 0.98 * 0.92 = 0.9016 above the feet.
            binder.PlaceSlots();
        });
    }
}
