namespace Zanpari.Framework;

/// <summary>The framework's entry: the main scene and the calls through which the engine's loop drives it.</summary>
public static class Game
{
    private static Scene? scene;

    /// <summary>Runs once, when the whole tree has ended.</summary>
    internal static event Action? Closed;

    public static Scene Scene => scene ??= CreateMainScene();
    public static EventSystem EventSystem => EventSystem.Instance;
    public static ObjectPool ObjectPool => ObjectPool.Instance;
    public static IdGenerater IdGenerater => IdGenerater.Instance;

    public static void Update()
    {
        TimeInfo.Instance.Update();
        EventSystem.Update();
    }

    public static void LateUpdate() => EventSystem.LateUpdate();

    public static void FixUpdate() => EventSystem.FixUpdate();

    /// <summary>Ends the whole tree and forgets the registry. What comes after starts from nothing.</summary>
    public static void Close()
    {
        scene?.Dispose();
        scene = null;
        Closed?.Invoke();
        Closed = null;
        ObjectPool.Dispose();
        EventSystem.Dispose();
        IdGenerater.Dispose();
    }

    private static Scene CreateMainScene()
    {
        var ticks = TimeInfo.Clock.GetLocalNow().DateTime.Ticks;
        return EntitySceneFactory.CreateScene((long)(int)ticks << 18, 0, "Main", "Main");
    }
}
