/*
 * Tells whether a file came with the program, from a set of names that is read again when
 * Assets.Package is not the one last read.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

public static class StreamingAssetsHelper
{
    private static readonly HashSet<string> _cache = [];
    private static Package? _inited;

    public static bool FileExists(string packageName, string fileName)
    {
        if (_inited != Assets.Package) Init();
        return _cache.Contains(fileName);
    }

    private static void Init()
    {
        // Remembered even if no manifest is found, which spares a new search at each call.
        _inited = Assets.Package;
        _cache.Clear();
        if (Assets.Package.BuiltIn.Find(nameof(BuildinFileManifest)) is not { } list) return;
        _cache.UnionWith(Assets.BuiltIn<BuildinFileManifest>(nameof(BuildinFileManifest)).BuildinFiles);
        // The list was written before it had a name of its own.
        _cache.Add(list.Hash);
    }
}
