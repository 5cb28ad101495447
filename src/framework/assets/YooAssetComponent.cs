using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>
/// The one place through which the client loads assets and makes instances of templates. Every load names its owner by a
/// group id, and an owner gives everything back in one call.
/// </summary>
public sealed partial class YooAssetComponent : Entity
{
    private readonly DicSet<int, int> _loading_flag = new();
    private readonly YooAssetDictionary _loaded_assets_group = new();
    private readonly YooAssetDictionary _loaded_go_group = new();
    private int _load_idx;
    private Node _pool_root;
    private YooAssetComponentConfig _config;
    private readonly Dictionary<string, LeastRecentlyUsed> _go_lru = [];
    private readonly Dictionary<string, YooAssetActiveCount> _active_counts = [];

    public static YooAssetComponent Instance { get; private set; }

    /// <summary>For tests: every load takes a frame, as a download would, so that overlapping requests show their faults.</summary>
    public bool delay_loads { get; set; }

    internal void Awake(YooAssetComponentConfig config)
    {
        _config = config;
        _pool_root = new Node("") { Active = false };
        _active_counts.Clear();
        foreach (var (name, count) in config.group_max_active)
            _active_counts.Add(name, new YooAssetActiveCount(count, name));
        Instance = this;
    }

    internal void Destroy() => _pool_root.DestroyNow();

    /// <summary>From now on loads ask <paramref name="redirect_path"/> which path to take; null ends that.</summary>
    public void ChangeRedirect(RedirectPath? redirect_path) => _config.redirect_path = redirect_path;

    /// <summary>Null when there is no path, when the asset is of another kind, or when the owner has gone meanwhile.</summary>
    public async Task<T?> LoadAsset<T>(int group_id, string? path, Action<float>? progress, int package_index) where T : class
    {
        path = Redirect(path);
        if (string.IsNullOrEmpty(path)) return null;

        var load = BeginLoad(group_id);
        if (delay_loads) await Wait.NextFrame();
        var asset = await YooAssetsEx.LoadAssetAsync<T>(path, progress, package_index);
        if (!_loading_flag.Remove(group_id, load))
        {
            YooAssetsEx.Release(asset);
            return null;
        }
        // A screen that shows the same picture again and again holds it once.
        if (_loaded_assets_group.TryGetFirstValue(group_id, path, out var held) && held.asset == asset)
            YooAssetsEx.Release(asset);
        else
            _loaded_assets_group.Add(group_id, path, new YooAssetInfo(path, asset, ""));
        return asset;
    }

    /// <summary>
    /// An instance of the template at the path, a pooled one if the group has it. Null when the group has no more to give,
    /// or when the owner has gone meanwhile. A pooled instance without a parent stays hidden.
    /// </summary>
    public async Task<Node?> Instantiate(
        int group_id, string path, string? group_name, Node? parent_transform, bool stay_world_space, bool position_to_zero,
        Action<float>? progress, int package_index)
    {
        path = Redirect(path)!;
        group_name ??= "";
        if (_active_counts.GetValueOrDefault(group_name) is { is_full: true }) return null;

        Node instance;
        if (TakePooled(group_name, path) is { } pooled)
        {
            instance = pooled;
            if (parent_transform != null)
            {
                if (position_to_zero) instance.Position = default;
                instance.SetParent(parent_transform, stay_world_space);
            }
            progress?.Invoke(1);
        }
        else
        {
            var load = BeginLoad(group_id);
            if (delay_loads) await Wait.NextFrame();
            instance = await YooAssetsEx.InstantiateAsync(path, parent_transform, stay_world_space, progress, package_index);
            if (position_to_zero) instance.LocalPosition = default;
            if (!_loading_flag.Remove(group_id, load))
            {
                GiveBack(path, instance, group_name);
                return null;
            }
        }

        _active_counts.GetValueOrDefault(group_name)?.AddOne();
        _loaded_go_group.Add(group_id, path, new YooAssetInfo(path, instance, group_name));
        return instance;
    }

    /// <summary>Gives back every asset that the owner has loaded. What is still on its way to it will not arrive.</summary>
    public void ReleaseAsset(int group_id)
    {
        _loading_flag.Remove(group_id);
        _loaded_assets_group.Take(group_id, this, static (_, info) => YooAssetsEx.Release(info.asset));
    }

    /// <summary>Gives back every instance that the owner has. What is still on its way to it will not arrive.</summary>
    public void ReleaseInstance(int group_id)
    {
        _loading_flag.Remove(group_id);
        _loaded_go_group.Take(group_id, this, static (self, info) => self._DoReleaseInstance(info));
    }

    private void _DoReleaseInstance(YooAssetInfo info)
    {
        _active_counts.GetValueOrDefault(info.group_name)?.ReduceOne();
        GiveBack(info.path, (Node)info.asset!, info.group_name);
    }

    /// <summary>Puts the instance into its group's pool, as the template made it, or destroys it.</summary>
    private void GiveBack(string path, Node instance, string group_name)
    {
        if (!instance.Destroyed) FreeForeigners(instance);
        if (instance.CanRestore && !instance.Destroyed && _go_lru.TryGetValue(group_name, out var pool))
        {
            instance.SetParent(_pool_root, keepWorld: false);
            instance.Restore();
            pool.AddToLru(path, instance);
        }
        else
            YooAssetsEx.ReleaseInstance(instance);
    }

    /// <summary>Instances of other owners that hang below one that goes wait, unseen, until their own owner gives them back.</summary>
    private void FreeForeigners(Node node)
    {
        for (var i = node.ChildCount - 1; i >= 0; i--)
        {
            var child = node.Child(i);
            if (YooAssetsEx.IsInstance(child)) child.SetParent(_pool_root, keepWorld: false);
            else FreeForeigners(child);
        }
    }

    private Node? TakePooled(string group_name, string path)
    {
        if (!_go_lru.TryGetValue(group_name, out var pool))
        {
            if (!_config.lru_name_and_size.TryGetValue(group_name, out var size)) return null;
            _go_lru.Add(group_name, pool = new LeastRecentlyUsed(size, group_name, _config.enable_lru_log));
        }
        if (!pool.TryGet(path, out var instance)) return null;
        if (instance!.CanRestore && !instance.Destroyed) return instance;
        YooAssetsEx.ReleaseInstance(instance);
        return null;
    }

    private string? Redirect(string? path) =>
        _config.redirect_path?.Invoke(path!) is { Length: > 0 } other ? other : path;

    private int BeginLoad(int group_id)
    {
        _loading_flag.Add(group_id, ++_load_idx);
        return _load_idx;
    }
}

public sealed class YooAssetComponentAwakeSystem : AwakeSystem<YooAssetComponent, YooAssetComponentConfig>
{
    protected override void Awake(YooAssetComponent self, YooAssetComponentConfig config) => self.Awake(config);
}

public sealed class YooAssetComponentDestroySystem : DestroySystem<YooAssetComponent>
{
    protected override void Destroy(YooAssetComponent self) => self.Destroy();
}
