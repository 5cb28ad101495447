using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Holds whatever is loaded for its parent, and gives it back when it ends.</summary>
public sealed class AutoLoaderComponent : Entity
{
    /// <summary>The group of the asset component under which everything is kept.</summary>
    public readonly int group_id = Ids.Next();
}

/// <summary>Loads assets and makes instances on behalf of an entity. They go when it goes.</summary>
public static class AutoLoaderEx
{
    /// <summary>The name of every <see cref="ResGroupType"/>, by its number.</summary>
    private static readonly string[] _CACHED_LRU_NAME = Enum.GetNames<ResGroupType>();

    /// <summary>Null when the owner is gone, also when it goes while the asset is on its way.</summary>
    public static Task<T?> LoadAsset<T>(this Entity? self, string? path, Action<float>? progress = null) where T : class =>
        self is { IsDisposed: false }
            ? YooAssetComponent.Instance.LoadAsset<T>(self._GroupId(), ABTestComponent.Redirect(path), progress, 0)
            : Task.FromResult<T?>(null);

    /// <inheritdoc cref="YooAssetComponent.Instantiate"/>
    public static Task<Node?> Instantiate(
        this Entity? self, string path, Node? parent, ResGroupType lru_group = ResGroupType.None, bool stay_world_space = false,
        bool position_to_zero = false, Action<float>? progress = null) =>
        self is { IsDisposed: false }
            ? self.InternalInstantiate(
                ABTestComponent.Redirect(path)!, parent, lru_group == ResGroupType.None ? "" : _CACHED_LRU_NAME[(int)lru_group],
                stay_world_space, position_to_zero, progress)
            : Task.FromResult<Node?>(null);

    /// <summary>A visual effect that goes by itself after so many fixed steps.</summary>
    public static Task<Node?> Instantiate(this Entity? self, string path, Node? parent, ResGroupType group, int dispose_after) =>
        self is { IsDisposed: false }
            ? self.AddChild<DelayDisposeVFXComponent>(isFromPool: true).SpawnVFX(path, parent, group, dispose_after)
            : Task.FromResult<Node?>(null);

    /// <summary>For windows, whose classes name their pools themselves.</summary>
    internal static Task<Node?> InternalInstantiate(
        this Entity self, string path, Node? parent, string lru_group = "", bool stay_world_space = false, bool position_to_zero = false,
        Action<float>? progress = null) =>
        YooAssetComponent.Instance.Instantiate(
            self._GroupId(), path, lru_group, parent, stay_world_space, position_to_zero, progress, 0);

    /// <summary>Gives back all that was loaded for the entity.</summary>
    public static void RemoveAutoLoader(this Entity? self) => self?.RemoveComponent<AutoLoaderComponent>();

    /// <summary>What was loaded for the entity lives as long as <paramref name="redirect"/> from now on.</summary>
    public static void RedirectAutoLoader(this Entity? self, Entity redirect) => self?.AddToComponent<AutoLoaderComponent>(redirect);

    private static int _GroupId(this Entity self) =>
        (self.GetComponent<AutoLoaderComponent>() ?? self.AddComponent<AutoLoaderComponent>(isFromPool: true)).group_id;
}

public sealed class AutoLoaderComponentDestroySystem : DestroySystem<AutoLoaderComponent>
{
    protected override void Destroy(AutoLoaderComponent self)
    {
        YooAssetComponent.Instance.ReleaseInstance(self.group_id);
        YooAssetComponent.Instance.ReleaseAsset(self.group_id);
    }
}
