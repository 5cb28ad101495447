/*
 * Passes each BattleTickEvent on to the registered listeners, which must unregister themselves
 * when they end.
 */
using Zanpari.EventType;

namespace Zanpari.View;

public interface IBattleTickListener
{
    void OnTick();
}

/// <summary>Relays every frame of the battle to whoever has registered.</summary>
public static class BattleTickListenerManager
{
    /// <summary>
    /// A set, so registering twice still gives one call per tick.
    /// </summary>
    private static readonly HashSet<IBattleTickListener> _listeners = [];

    public static void Regist(IBattleTickListener listener) => _listeners.Add(listener);

    public static void Unregist(IBattleTickListener listener) => _listeners.Remove(listener);

    public static void OnTick()
    {
        // A listener must not register a new one from its OnTick, as adding to the set breaks this
        // loop.
        foreach (var listener in _listeners) listener.OnTick();
    }
}

public sealed class BattleTickEvent_BossCountdownListener : SceneEvent<BattleTickEvent>
{
    protected override void Show(BattleTickEvent args) => BattleTickListenerManager.OnTick();
}
