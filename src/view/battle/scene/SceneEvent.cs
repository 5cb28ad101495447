using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>A handler that shows something at once, without waiting for a load.</summary>
public abstract class SceneEvent<T> : AEvent<T> where T : struct
{
    protected abstract void Show(T args);

    protected sealed override Task Run(T args)
    {
        Show(args);
        return Task.CompletedTask;
    }
}
