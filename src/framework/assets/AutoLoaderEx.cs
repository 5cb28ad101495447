using System.Diagnostics;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Loads assets and makes instances on behalf of an entity. They go when it goes.</summary>
public static class AutoLoaderEx
{
    /// <summary>The name of every <see cref="ResGroupType"/>, by its number.</summary>
    private static readonly string[] _CACHED_LRU_NAME = Enum.GetNames<ResGroupType>();

    /// <summary>Null when the owner is gone, also when it goes while the asset is on its way.</summary>
    public static async Task<T?> LoadAsset<T>(this Entity? self, string? path, Action<float>? progress = null) where T : class
    {
        if (self == null || self.IsDisposed)
            return null;
        path = ABTestComponent.Redirect(path);
        var start = Stopwatch.GetTimestamp();
        try
        {
            return await self.InternalLoadAsset<T>(path, progress, 0);
        }
        catch (Exception error)
        {
            _Report(path, error.Message, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            throw;
        }
    }

    /// <inheritdoc cref="YooAssetComponent.Instantiate"/>
    public static async Task<Node?> Instantiate(
        this Entity? self, string path, Node? parent, ResGroupType lru_group = ResGroupType.None, bool stay_world_space = false,
        bool position_to_zero = false, Action<float>? progress = null)
    {
        if (self == null || self.IsDisposed)
            return null;
        var pool = lru_group == ResGroupType.None ? "" : _CACHED_LRU_NAME[(int)lru_group];
        path = ABTestComponent.Redirect(path)!;
        var start = Stopwatch.GetTimestamp();
        try
        {
            return await self.InternalInstantiate(path, parent, stay_world_space, position_to_zero, progress, pool, 0);
        }
        catch (Exception error)
        {
            _Report(path, error.Message, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            throw;
        }
    }

    /// <summary>A visual effect that goes by itself after so many fixed steps.</summary>
    public static Task<Node?> Instantiate(this Entity? self, string path, Node? parent, ResGroupType group, int dispose_after) =>
        self == null || self.IsDisposed
            ? Task.FromResult<Node?>(null)
            : self.AddChild<DelayDisposeVFXComponent>(isFromPool: true).SpawnVFX(path, parent, group, dispose_after);

    /// <summary>Gives back all that was loaded for the entity.</summary>
    public static void RemoveAutoLoader(this Entity? self) => self?.RemoveComponent<AutoLoaderComponent>();

    /// <summary>What was loaded for the entity lives as long as <paramref name="redirect"/> from now on.</summary>
    public static void RedirectAutoLoader(this Entity? self, Entity redirect) => self?.AddToComponent<AutoLoaderComponent>(redirect);

    private static void _Report(string? url, string error, double cost) => Log.Warning("'{0}' failed after {1:0} ms: {2}", url, cost, error);
}
