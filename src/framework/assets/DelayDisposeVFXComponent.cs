using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Owns one short effect and goes with it.</summary>
public sealed class DelayDisposeVFXComponent : Entity
{
    /// <summary>Fixed steps left.</summary>
    public int frame;
}

public static class DelayDisposeVFXComponentSystem
{
    public static async Task<Node?> SpawnVFX(
        this DelayDisposeVFXComponent self, string path, Node? parent, ResGroupType group, int dispose_after)
    {
        // The steps count from the moment when the effect is there.
        self.frame = int.MaxValue;
        // If its owner ends meanwhile, the component may already hold another effect.
        EntityRef<DelayDisposeVFXComponent> life = self;
        try
        {
            var effect = await self.Instantiate(path, parent, group, position_to_zero: true);
            if (effect == null)
            {
                life.UnWrap?.Dispose();
                return null;
            }
            effect.LocalPosition = default;
            self.frame = dispose_after;
            return effect;
        }
        catch
        {
            life.UnWrap?.Dispose();
            throw;
        }
    }
}

public sealed class DelayDisposeVFXComponentUpdateSystem : FixUpdateSystem<DelayDisposeVFXComponent>
{
    protected override void FixUpdate(DelayDisposeVFXComponent self)
    {
        if (--self.frame <= 0) self.Dispose();
    }
}
