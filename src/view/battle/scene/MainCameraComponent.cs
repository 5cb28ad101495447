using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The camera that draws the scene, and the one that draws the floating numbers over it.</summary>
[SceneComponent(10)]
public sealed class MainCameraComponent : SceneComponent<MainCameraComponent>
{
    public Camera main;
    public Camera hud;
}

public static class MainCameraComponentSystem
{
    // All below the windows, whose cameras begin at 10.
    public const int MainDepth = 1, DungeonDepth = 2, HudDepth = 3;

    /// <summary>The board's centre is the origin. It is seen above the middle of the screen, to leave room for the buttons.</summary>
    public static readonly Vector3 Position = new(0, -1.93f, 0);

    public static Camera MainCamera(this Entity scene) => Cameras(scene).main;
    public static Camera HudCamera(this Entity scene) => Cameras(scene).hud;

    internal static Camera AddCamera(Node node, int depth, bool draws_scene = true)
    {
        var camera = node.Add<Camera>(camera => (camera.Depth, camera.DrawsScene) = (depth, draws_scene));
        node.Add<CameraSizeAdaptor>();
        return camera;
    }

    private static MainCameraComponent Cameras(Entity scene) =>
        scene.GetComponent<MainCameraComponent>() ?? scene.AddComponent<MainCameraComponent>();
}

public sealed class MainCameraComponentAwakeSystem : AwakeSystem<MainCameraComponent>
{
    protected override void Awake(MainCameraComponent self)
    {
        self.main = Camera.For(Global.root) ?? MainCameraComponentSystem.AddCamera(
            new Node("Main Camera") { Position = MainCameraComponentSystem.Position }, MainCameraComponentSystem.MainDepth);
        self.hud = self.main.Node.Children is [var first, ..] && first.Get<Camera>() is { } hud ? hud
            : MainCameraComponentSystem.AddCamera(new Node("HUD Camera", self.main.Node), MainCameraComponentSystem.HudDepth, false);
    }
}

public sealed class MainCameraComponentDestroySystem : DestroySystem<MainCameraComponent>
{
    protected override void Destroy(MainCameraComponent self) => self.main = null!;
}
