using Zanpari.Engine;

namespace Zanpari.Framework;

public enum SceneMode
{
    /// <summary>The new scene replaces all others.</summary>
    Single,
    Additive,
}

/// <summary>Puts whole scenes, which are templates like any other, onto the stage and takes them down again.</summary>
public sealed class SceneLoadComponent : Entity
{
    private readonly Dictionary<string, Node> _active_scenes = [];

    public static SceneLoadComponent Instance { get; internal set; }

    /// <summary>The scene that was loaded last.</summary>
    public string? current_scene { get; private set; }

    public async Task<Node> Load(string scene_name, SceneMode mode, Action<float>? progress = null)
    {
        if (scene_name == current_scene && _active_scenes.TryGetValue(scene_name, out var current))
            return current;

        var scene = await YooAssetsEx.InstantiateAsync(scene_name, null, false, progress, 0);
        if (mode == SceneMode.Single)
        {
            foreach (var old in _active_scenes.Values) YooAssetsEx.ReleaseInstance(old);
            _active_scenes.Clear();
        }
        current_scene = scene_name;
        return _active_scenes[scene_name] = scene;
    }

    public void Unload(string scene_name)
    {
        if (_active_scenes.Remove(scene_name, out var scene)) YooAssetsEx.ReleaseInstance(scene);
    }
}

public sealed class SceneLoadComponentAwakeSystem : AwakeSystem<SceneLoadComponent>
{
    protected override void Awake(SceneLoadComponent self) => SceneLoadComponent.Instance = self;
}
