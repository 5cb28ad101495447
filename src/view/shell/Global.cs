using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The objects of the scene that all of the battle's view shares.</summary>
public static class Global
{
    /// <summary>At the origin; the battle's models and effects are placed below it.</summary>
    public static Node root => field is { Destroyed: false } ? field : field = new Node("");

    /// <summary>The camera that draws the scene.</summary>
    public static Camera main_camera => field is { Destroyed: false } ? field : field = Game.Scene.MainCamera();

    /// <summary>The camera that draws the floating numbers.</summary>
    public static Camera hud_camera => field is { Destroyed: false } ? field : field = Game.Scene.HudCamera();
}
