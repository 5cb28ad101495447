/*
 * Polls the screen on each update and calls one static callback when the orientation or safe area
 * differs from the stored values. Awake and destroy both clear the callback and those values.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Tells whoever listens that the screen was turned or its safe area has changed.</summary>
public sealed class UIOrientationComponent : Entity
{
    internal static Action? _on_orientation_change;

    internal ScreenOrientation current_orientation;
    internal Box safe_area;

    /// <summary>The first look at it brings the component to life.</summary>
    public static Action? on_orientation_change
    {
        get
        {
            // Using += reads before it stores, so the Reset on awake clears the field before the
            // new handler goes in.
            if (Game.Scene.GetComponent<UIOrientationComponent>() == null)
                Game.Scene.AddComponent<UIOrientationComponent>();
            return _on_orientation_change;
        }
        set => _on_orientation_change = value;
    }

    internal void Reset()
    {
        _on_orientation_change = null;
        current_orientation = ScreenOrientation.AutoRotation;
        safe_area = default;
    }
}

public sealed class UIOrientationComponentAwakeSystem : AwakeSystem<UIOrientationComponent>
{
    protected override void Awake(UIOrientationComponent self) => self.Reset();
}

public sealed class UIOrientationComponentUpdateSystem : UpdateSystem<UIOrientationComponent>
{
    protected override void Update(UIOrientationComponent self)
    {
        if (self.current_orientation == Screen.Orientation && self.safe_area == Screen.SafeArea) return;
        // Called before the new values are stored: listeners still find the old ones in the
        // component, and if one throws, the next update calls again.
        UIOrientationComponent._on_orientation_change?.Invoke();
        self.current_orientation = Screen.Orientation;
        self.safe_area = Screen.SafeArea;
    }
}

public sealed class UIOrientationComponentDestroySystem : DestroySystem<UIOrientationComponent>
{
    protected override void Destroy(UIOrientationComponent self) => self.Reset();
}
