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
        base.Dispose();
        if (Instance == this) Instance = null!;
    }

    protected override void _InitCallback() => Instance = (T)this;
}
