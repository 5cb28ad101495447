using System.Reflection;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <param name="canvas_template_path">The asset of a layer's canvas.</param>
/// <param name="canvas_padding_x">How far apart the layers are in the world, for each step of depth.</param>
/// <param name="camera_depth_start">The depth of the lowest layer's camera.</param>
/// <param name="page_window_mask">The asset that darkens what is behind a window; none without it.</param>
public sealed record UILifeCycleComponentConfig(
    string canvas_template_path, int canvas_padding_x, int camera_depth_start, string? page_window_mask);

/// <summary>Owns the layers of the screen and the life-cycle handler of every window and template class.</summary>
public sealed class UILifeCycleComponent : Entity
{
    /// <summary>By the name of the class that they serve.</summary>
    internal readonly Dictionary<string, AUIBaseLifeCycle> life_cycle = [];

    internal readonly Dictionary<UILayer, Node> ui_layers = [];
    internal readonly Dictionary<UILayer, Canvas> ui_canvas = [];
    internal readonly Dictionary<UILayer, Camera> ui_cameras = [];

    public static UILifeCycleComponent Instance { get; internal set; } = null!;

    public UILifeCycleComponentConfig config { get; internal set; } = null!;

    /// <summary>Holds all layers.</summary>
    public Node ui_root { get; internal set; } = null!;

    /// <summary>The depth of the next layer's camera.</summary>
    public int camera_depth { get; internal set; }

    public override void Dispose()
    {
        if (IsDisposed) return;
        base.Dispose();
        Instance = null!;
        ui_root.DestroyNow();
        life_cycle.Clear();
        ui_layers.Clear();
        ui_canvas.Clear();
        ui_cameras.Clear();
    }
}

public sealed class UILifeCycleComponentAwakeSystem : AwakeSystem<UILifeCycleComponent, UILifeCycleComponentConfig>
{
    protected override void Awake(UILifeCycleComponent self, UILifeCycleComponentConfig config)
    {
        self.config = config;
        self.camera_depth = config.camera_depth_start;
        self.ui_root = new Node("UI");
        UILifeCycleComponent.Instance = self;

        foreach (var type in EventSystem.Instance.GetTypes(typeof(UILifeCycleAttribute)))
            if (type.GetCustomAttribute<UILifeCycleAttribute>(false) is { } attribute
                && Activator.CreateInstance(type) is AUIBaseLifeCycle handler)
                self.life_cycle.Add(attribute.target_name, handler);
    }
}
