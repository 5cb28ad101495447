/*
 * Plays the effects chosen by a hero's rarity: his arrival, his enhancement and the trail in which
 * he flies in. RarityOf finds the row, and units without a hero get no effect. Each effect belongs
 * to a pooled child of the unit, and disposing that child ends the effect: PlayTrail does so in
 * its finally block, Play when the animation reports its end.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The effects that go by a hero's rarity.</summary>
public static class UnitTrialExtension
{
    private const int TrailFadeMs = 500;

    public static Task PlayIncomingVFX(this Unit unit)
    {
        if (RarityOf(unit) is not { } rarity) return Task.CompletedTask;
        // The result is not checked, so a missing foot slot does not stop this effect as it does
        // in PlayEnchanceVFX.
        unit.TryGetSlotTransform(UnitSlot.Foot, out var foot);
        return Play(unit, rarity, rarity.incoming_vfx_prefab, foot);
    }

    public static Task PlayEnchanceVFX(this Unit unit) =>
        RarityOf(unit) is { } rarity && unit.TryGetSlotTransform(UnitSlot.Foot, out var foot)
            ? Play(unit, rarity, rarity.enchance_vfx_prefab, foot)
            : Task.CompletedTask;

    public static Task PlayTrail(this Unit unit, Vector3 start_position, float duration, float height) =>
        unit.PlayTrail(start_position, duration, height, unit.view_pos.ToVector());

    /// <param name="height">Not used: each trail draws the height of its arc from a range of its own.</param>
    public static async Task PlayTrail(this Unit unit, Vector3 start_position, float duration, float height, Vector3 target)
    {
        if (RarityOf(unit) is not { } rarity) return;
        // The unit may go while a load or the flight is awaited. The reference then unwraps to
        // null instead of reaching a pooled child that serves somebody else.
        EntityRef<EmptyComponent> owner = unit.AddChild<EmptyComponent>(isFromPool: true);
        try
        {
            if (await owner.UnWrap.Instantiate(rarity.trail_prefab, Global.root) is not { } go) return;
            Takes.Dress(go, null, Look.Of(rarity.rare));
            go.Position = start_position;
            // True from OrCancelled means that the node was destroyed in flight; the finally block
            // still runs.
            if (go.Get<TrailEffect>() is not { } trail || await trail.PlayTrail(duration, target.AsVector2()).OrCancelled()) return;
            go.Find("inside/ball")?.Active = false;
            // The ball is gone but the streak is still fading, so the owner must live this much
            // longer.
            await Wait.Milliseconds(TrailFadeMs);
        }
        finally
        {
            owner.UnWrap?.Dispose();
        }
    }

    private static HeroRareConfig? RarityOf(Unit unit) =>
        unit.hero != null && HeroConfigCategory.Instance.Get(unit.config_id) is { } hero
            ? HeroRareConfigCategory.Instance.Get(hero.rare)
            : null;

    private static async Task Play(Unit unit, HeroRareConfig rarity, string path, Node? parent)
    {
        EntityRef<EmptyComponent> owner = unit.AddChild<EmptyComponent>(isFromPool: true);
        if (await owner.UnWrap.Instantiate(path, parent, ResGroupType.Enhance) is not { } effect)
        {
            owner.UnWrap?.Dispose();
            return;
        }

        Takes.Dress(effect, null, Look.Of(rarity.rare));
        // The effect has no fixed duration: its owner is released when the animation finishes.
        effect.GetBelow<SpritePlayer>()?.On("Finish", () => owner.UnWrap?.Dispose());
    }
}
