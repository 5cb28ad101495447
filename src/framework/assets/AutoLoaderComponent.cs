using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Holds whatever is loaded for its parent, and gives it back when it ends.</summary>
public sealed class AutoLoaderComponent : Entity
{
    /// <summary>The group of the asset component under which everything is kept.</summary>
    public readonly int group_id = Ids.Next();
}

public static class AutoLoaderComponentSystem
{
    public static Task<T?> InternalLoadAsset<T>(this Entity self, string? path, Action<float>? progress, int package_index) where T : class =>
        self._GetOrAdd()._DoLoadAsset<T>(path, progress, package_index);

    public static Task<Node?> InternalInstantiate(
        this Entity self, string path, Node? parent, bool stay_world_space, bool position_to_zero, Action<float>? progress, string lru_group,
        int package_index) =>
        self._GetOrAdd()._DoInstantiate(path, lru_group, parent, stay_world_space, position_to_zero, progress, package_index);

    public static AutoLoaderComponent _GetOrAdd(this Entity self) =>
        self.GetComponent<AutoLoaderComponent>() ?? self.AddComponent<AutoLoaderComponent>(isFromPool: true);

    public static Task<T?> _DoLoadAsset<T>(this AutoLoaderComponent loader, string? path, Action<float>? progress, int package_index)
        where T : class => YooAssetComponent.Instance.LoadAsset<T>(loader.group_id, path, progress, package_index);

    public static Task<Node?> _DoInstantiate(
        this AutoLoaderComponent loader, string path, string lru_group, Node? parent, bool stay_world_space, bool position_to_zero,
        Action<float>? progress, int package_index) =>
        YooAssetComponent.Instance.Instantiate(
            loader.group_id, path, lru_group, parent, stay_world_space, position_to_zero, progress, package_index);

    public static void Destroy(this AutoLoaderComponent loader)
    {
        YooAssetComponent.Instance.ReleaseInstance(loader.group_id);
        YooAssetComponent.Instance.ReleaseAsset(loader.group_id);
    }
}

public sealed class AutoLoaderComponentDestroySystem : DestroySystem<AutoLoaderComponent>
{
    protected override void Destroy(AutoLoaderComponent self) => self.Destroy();
}
