using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>A component that there is one of. The first to come stays; a second removes itself.</summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>, new()
{
    private static T? instance;

    public static bool IsInstantiated => instance is { Destroyed: false };

    /// <summary>Found, or made on a node of its own.</summary>
    public static T Instance => IsInstantiated ? instance! : instance = Stage.Single<T>();

    /// <summary>Runs once, for the one that stays.</summary>
    protected virtual void AwakeValidly() { }

    protected override void OnCreate()
    {
        if (CheckInstance()) AwakeValidly();
    }

    private bool CheckInstance()
    {
        if (!IsInstantiated) instance = (T)this;
        if (instance == this) return true;
        Node.Remove(this);
        return false;
    }
}
