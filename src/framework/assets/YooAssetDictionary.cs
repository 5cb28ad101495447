using System.Diagnostics.CodeAnalysis;

namespace Zanpari.Framework;

/// <summary>One loaded asset or one instance that is out.</summary>
public sealed class YooAssetInfo(string load_path, object? asset, string group_name)
{
    public string path = load_path;
    public object? asset = asset;

    /// <summary>The pool that the instance goes back to; empty for assets.</summary>
    public string group_name = group_name;
}

/// <summary>What every owner holds. Owners come and go by the dozen each second of a battle, so their tables are reused.</summary>
public sealed class YooAssetDictionary
{
    private const int MostSpare = 256;

    private readonly Dictionary<int, Dictionary<string, List<YooAssetInfo>>> _assets = [];
    private readonly Stack<Dictionary<string, List<YooAssetInfo>>> _spare_tables = [];
    private readonly Stack<List<YooAssetInfo>> _spare_lists = [];

    public void Add(int hash_code, string path, YooAssetInfo info)
    {
        if (!_assets.TryGetValue(hash_code, out var paths))
            _assets.Add(hash_code, paths = _spare_tables.TryPop(out var table) ? table : []);
        if (!paths.TryGetValue(path, out var list)) paths.Add(path, list = _spare_lists.TryPop(out var spare) ? spare : []);
        list.Add(info);
    }

    public bool TryGetValue(int hash_code, [NotNullWhen(true)] out Dictionary<string, List<YooAssetInfo>>? dic) =>
        _assets.TryGetValue(hash_code, out dic);

    public bool TryGetValue(int hash_code, string path, [NotNullWhen(true)] out List<YooAssetInfo>? list)
    {
        list = null;
        return TryGetValue(hash_code, out var paths) && paths.TryGetValue(path, out list) && list.Count > 0;
    }

    public bool TryGetFirstValue(int hash_code, string path, [NotNullWhen(true)] out YooAssetInfo? info)
    {
        info = TryGetValue(hash_code, path, out var list) ? list[0] : null;
        return info != null;
    }

    /// <summary>Forgets the owner and hands each thing that it held to <paramref name="release"/>.</summary>
    public void Take<T>(int hash_code, T state, Action<T, YooAssetInfo> release)
    {
        if (!_assets.Remove(hash_code, out var paths)) return;
        foreach (var list in paths.Values)
        {
            foreach (var info in list) release(state, info);
            list.Clear();
            if (_spare_lists.Count < MostSpare) _spare_lists.Push(list);
        }

        paths.Clear();
        if (_spare_tables.Count < MostSpare) _spare_tables.Push(paths);
    }
}

/// <summary>Counts the instances of one group that are out.</summary>
public sealed class YooAssetActiveCount(int max_count, string group_name)
{
    public int active_count { get; set; }
    public int max_count { get; } = max_count;
    public string group_name { get; } = group_name;
    public bool is_full => max_count >= 1 && active_count >= max_count;

    public void AddOne() => active_count++;
    public void ReduceOne() => active_count--;
}
