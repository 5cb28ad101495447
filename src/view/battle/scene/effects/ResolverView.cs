using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The model of a projectile or an area. It belongs to the resolver, and so ends with it.</summary>
internal static class ResolverView
{
    /// <summary>Returns null when nothing is to be shown, and when the resolver has ended during the load.</summary>
    public static async ValueTask<Node?> Load(this SkillEffectResolver resolver, ModelRole role, string? path)
    {
        if (string.IsNullOrEmpty(path) || resolver.from_unit.UnWrap is not { } caster) return null;
        EntityRef<GameObjectComponent> model =
            resolver.GetComponent<GameObjectComponent>() ?? resolver.AddComponent<GameObjectComponent>(isFromPool: true);
        var group = role == ModelRole.Shot ? ResGroupType.Fly : ResGroupType.AOE;
        await model.UnWrap!.SelfLoad(HeroSkinEffectHelper.PathBySkin(path, caster), Global.root, group, role: role);
        return model.UnWrap?.go;
    }

    /// <summary>Puts the projectile's model, if it has one, where the projectile is.</summary>
    public static Node? Follow(this SkillEffectProjectile? projectile)
    {
        var go = projectile?.GetComponent<GameObjectComponent>()?.go;
        go?.LocalPosition = projectile!.pos.ToVector();
        return go;
    }

    /// <summary>Shots and beams are drawn pointing to the left. Without a direction they keep their turn.</summary>
    public static void PointAlong(this Node go, TSVector direction)
    {
        var way = direction.ToVector().AsVector2();
        if (way.LengthSquared() >= 1e-10f) go.LookAt2D(way, 180);
    }
}
