/*
 * Keeps which tutorial groups have been shown as bits of one number, which Load must clear and
 * open before IsDone and SetDone take effect.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The hints that have been shown since the login. Nothing of it is stored.</summary>
[SceneComponent(3)]
public sealed class TutorialSoftComponent : SceneComponent<TutorialSoftComponent>
{
    /// <summary>One bit a group.</summary>
    public long done;
    public bool init;
}

public static class TutorialSoftComponentSystem
{
    /// <summary>
    /// Setting the mask back to 0 makes each group count as not shown again, even when an earlier
    /// load has left bits behind.
    /// </summary>
    public static Task Load(this TutorialSoftComponent self)
    {
        self.done = 0;
        self.init = true;
        return Task.CompletedTask;
    }

    public static bool IsDone(this TutorialSoftComponent self, TutorialGroup group) => self.IsLoaded() && (self.done & Bit(group)) != 0;

    public static void SetDone(this TutorialSoftComponent self, TutorialGroup group)
    {
        if (self.IsLoaded()) self.done |= Bit(group);
    }

    private static long Bit(TutorialGroup group) => 1L << ((int)group % 32);

    /// <summary>
    /// Before Load this logs an error and returns false, so IsDone answers "not shown" and SetDone
    /// drops the mark.
    /// </summary>
    private static bool IsLoaded(this TutorialSoftComponent self)
    {
        if (!self.init) Log.Error("TutorialSoftComponent init == false");
        return self.init;
    }
}
