using System.Numerics;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Steps any number of motions for its owner. Those that are left when it goes end there, as completed.</summary>
public sealed class TweenComponent : Entity
{
    /// <summary>To step in the next update.</summary>
    internal Queue<PosTween> All_Pos_Tweens = [];

    /// <summary>Stepped in the running update.</summary>
    internal Queue<PosTween> Execute_Pos_Tweens = [];
}

public static class TweenComponentSystem
{
    public static void DoPos(this TweenComponent self, PosTween tween)
    {
        if (tween.ValidTarget) self.All_Pos_Tweens.Enqueue(tween);
    }

    /// <summary>Returns the motion, to hear of its end.</summary>
    public static PosTween DoPos(
        this TweenComponent self, Action<Vector3> call_back, Vector3 start_pos, Vector3 end_pos, float duration,
        bool ignore_time_scale = false)
    {
        var tween = new PosTween(call_back, start_pos, end_pos, duration, ignore_time_scale);
        self.DoPos(tween);
        return tween;
    }

    internal static void Update(this TweenComponent self)
    {
        while (self.All_Pos_Tweens.TryDequeue(out var tween))
        {
            if (!tween.ValidTarget) continue;
            tween.Play();
            self.Execute_Pos_Tweens.Enqueue(tween);
        }
        (self.All_Pos_Tweens, self.Execute_Pos_Tweens) = (self.Execute_Pos_Tweens, self.All_Pos_Tweens);
    }

    internal static void Destroy(this TweenComponent self)
    {
        while (self.All_Pos_Tweens.TryDequeue(out var tween))
            if (tween.ValidTarget) tween.Stop();
        self.Execute_Pos_Tweens.Clear();
    }
}

public sealed class TweenComponentUpdateSystem : UpdateSystem<TweenComponent>
{
    protected override void Update(TweenComponent self) => self.Update();
}

public sealed class TweenComponentDestroySystem : DestroySystem<TweenComponent>
{
    protected override void Destroy(TweenComponent self) => self.Destroy();
}
