using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>The objects of the scene that all of the battle's view shares.</summary>
public static class Global
{
    /// <summary>At the origin; the battle's models and effects are placed below it.</summary>
    public static Node root => field is { Destroyed: false } ? field : field = new Node("");

    /// <summary>The camera that draws the scene.</summary>
    public static Camera main_camera => field is { Destroyed: false } ? field
        : field = Camera.For(root) ?? throw new InvalidOperationException("the scene has no camera");

    // TODO(MainCameraComponent): take main_camera from it, and add hud_camera from its HudCamera.
}
