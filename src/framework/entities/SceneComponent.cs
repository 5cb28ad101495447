namespace Zanpari.Framework;

/// <summary>
/// A component of which the main scene has one. <c>X.Instance</c> is the way to it, from its awakening to its end; before and after it
/// is null.
/// </summary>
public abstract class SceneComponent<T> : Entity where T : SceneComponent<T>
{
    public static T Instance { get; private set; } = null!;

    public override void Dispose()
    {
        if (IsDisposed) return;
        var scene = Domain;
        base.Dispose();
        // While the whole scene ends, what goes after this component may still ask for it.
        if (scene.IsDisposed) Game.Closed += Forget;
        else Forget();
    }

    protected override void _InitCallback() => Instance = (T)this;

    private void Forget()
    {
        if (Instance == this) Instance = null!;
    }
}
