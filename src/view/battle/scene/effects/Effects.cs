using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The two ways in which a short effect is shown, and the quake of great moments.</summary>
public static class Effects
{
    /// <summary>Fixed steps after which a short effect is released.</summary>
    public const int Steps = 30;

    /// <summary>At a slot of a unit. Returns null without the path, the unit or the slot, and when too many effects are out.</summary>
    public static ValueTask<Node?> Flash(Unit? unit, UnitSlot slot, string? path) =>
        !string.IsNullOrEmpty(path) && unit != null && unit.TryGetSlotTransform(slot, out var parent)
            ? unit.InstantiateModel(slot == UnitSlot.Foot ? ModelRole.Underfoot : ModelRole.Hit, path, parent, ResGroupType.SlotVFX, Steps)
            : default;

    /// <summary>At a point of the world, whatever becomes of the units there.</summary>
    public static async Task<Node?> ShowAt(string? path, Vector3 position, ResGroupType group = ResGroupType.SlotVFX)
    {
        if (string.IsNullOrEmpty(path)) return null;
        var effect = await Room.Instance.InstantiateModel(ModelRole.Hit, path, Global.root, group, Steps);
        effect?.Position = position;
        return effect;
    }

    /// <summary>Shakes the picture of the scene. No position changes, so taps hit what they would have hit.</summary>
    public static void Quake()
    {
        if (UserSettingComponent.Instance is { open_shake: false }) return;
        var animator = Global.root.GetOrAdd<Animator>();
        animator.Controller ??= new AnimatorController().Add("Quake", Motions.Get("fx.quake"));
        animator.Play("Quake");
    }
}
