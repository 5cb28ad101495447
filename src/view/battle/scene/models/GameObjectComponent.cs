using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Owns the model of a unit, an effect or a page's showcase.</summary>
public sealed class GameObjectComponent : Entity
{
    /// <summary>Null until a load has finished.</summary>
    public Node? go;
    public bool is_loading;

    public Node? transform => go;
}

public static class GameObjectComponentSystem
{
    private static readonly string[] BattleParts = ["healthbar_pos", "RareColor", "Anchor/Animation/outline"];

    /// <summary>What the unit looks like by itself: a hero in the skin that it wears.</summary>
    internal static string? ModelPath(this Unit unit) =>
        unit.monster?.config.prefab_path ?? HeroConfigCategory.Instance.Get(unit.config_id)?.GetPrefabPath(unit.hero!.info.skin);

    /// <param name="path">A drawing or a UI file: see <see cref="Models"/>.</param>
    public static async Task SelfLoad(
        this GameObjectComponent self, string path, Node? parent, ResGroupType lru_group, bool stay_world_space = false,
        bool position_to_zero = true, Action<float>? progress = null, ModelRole role = ModelRole.Unit)
    {
        // The component is pooled: by the end of the load it may serve somebody else.
        EntityRef<GameObjectComponent> life = self;
        self.is_loading = true;
        try
        {
            var go = await self.InstantiateModel(role, path, parent, lru_group, stay_world_space, position_to_zero, progress);
            life.UnWrap?.go = go;
        }
        finally
        {
            life.UnWrap?.is_loading = false;
        }
    }

    /// <summary>Puts another model in the place of the present one.</summary>
    public static async Task ReInstantiate(
        this GameObjectComponent? self, string path, Node? parent, ResGroupType lru_group, bool stay_world_space = false,
        bool position_to_zero = true, Action<float>? progress = null)
    {
        if (self == null) return;
        EntityRef<GameObjectComponent> life = self;
        var position = self.go?.Position;
        var scale = self.go?.LocalScale;
        self.RemoveAutoLoader();
        self.go = null;
        await self.SelfLoad(path, parent, lru_group, stay_world_space, position_to_zero, progress);
        if (life.UnWrap?.go is not { } go) return;

        go.Position = position ?? go.Position;
        go.LocalScale = scale ?? Vector3.One;
        await EventSystem.Instance.Publish(new UnitReInstantiate(self.SepDomain as Unit));
    }

    /// <summary>A mirrored model stays mirrored.</summary>
    public static void SetUnitScale(this GameObjectComponent self, Vector3 scale)
    {
        if (self.go is not { } go) return;
        var body = go.Child(0);
        body.LocalScale = scale with { X = MathF.CopySign(scale.X, body.LocalScale.X) };
        go.Get<UnitPropertyBinder>()?.PlaceSlots();
    }

    public static void SetUnitFlip(this GameObjectComponent self, bool flip)
    {
        if (self.go?.Child(0) is { } body && body.LocalScale.X < 0 != flip) body.LocalScale *= new Vector3(-1, 1, 1);
    }

    /// <summary>For showcases: shows or hides what only a battle needs.</summary>
    public static void SetHeroEffectState(this GameObjectComponent self, bool state)
    {
        if (self.go is not { } go) return;
        foreach (var path in BattleParts) go.Find(path)?.Active = state;
        self.SetUnitFlip(false);
    }
}

public sealed class GameObjectComponentDestroySystem : DestroySystem<GameObjectComponent>
{
    protected override void Destroy(GameObjectComponent self)
    {
        self.go = null;
        self.is_loading = false;
    }
}
