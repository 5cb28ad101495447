using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;
using Zanpari.Engine;

namespace Zanpari.Builder;

/// <summary>Collects assets and writes the files that aren't there yet, then the manifest.</summary>
public sealed class PackageWriter
{
    private readonly string _folder;
    private readonly Dictionary<string, AssetEntry> _entries = [];
    private readonly List<(string Location, AssetKind Kind, string[] Tags, string Source, Func<byte[]> Make)> _toMake = [];
    private readonly Dictionary<string, long> _files;
    private int _written;

    /// <summary>What is wrong with the content. The build goes on as long as it can, so that all of it is told at once.</summary>
    public List<string> Faults { get; }

    public PackageWriter(string folder, List<string> faults)
    {
        Faults = faults;
        _folder = Directory.CreateDirectory(folder).FullName;
        _files = Directory.GetFiles(folder).AsParallel().Where(IsWhole)
            .ToDictionary(file => Path.GetFileName(file), file => new FileInfo(file).Length);
    }

    /// <summary>Every asset is tagged "All": the whole content is updated by that tag, some of it earlier by its own.</summary>
    public void Add(string location, AssetKind kind, ReadOnlySpan<byte> bytes, params string[] tags) =>
        Add(location, kind, Packing.Plain, bytes, tags);

    public void Add(string location, AssetKind kind, Packing packing, ReadOnlySpan<byte> bytes, params string[] tags)
    {
        var hash = Package.Hash(bytes);
        Enter(new AssetEntry(location, kind, packing, bytes.Length, hash, ["All", .. tags]));
        if (_files.GetValueOrDefault(hash, -1) != bytes.Length) Write(hash, bytes);
    }

    /// <summary>An asset that takes a while to make. It is made again only when its source, all that it depends on, has changed.</summary>
    public void Add(string location, AssetKind kind, string source, Func<byte[]> make, params string[] tags) =>
        _toMake.Add((location, kind, tags, source, make));

    public bool Has(string location, AssetKind kind) => _entries.TryGetValue(location, out var entry)
        ? entry.Kind == kind
        : _toMake.Any(asset => asset.Location == location && asset.Kind == kind);

    /// <summary>Makes what has to be made, writes the manifest, removes what no asset needs any more and tells what was done.</summary>
    public string Finish(string version)
    {
        Make();
        var files = _entries.Values.Select(entry => entry.Hash).Distinct();
        Add("BuildinFileManifest", AssetKind.Settings, JsonSerializer.SerializeToUtf8Bytes(new { BuildinFiles = files }), "BuildIn");
        Write(Manifest.FileName(version), Encoding.UTF8.GetBytes(new Manifest(version, _entries.Values).Write()));
        Write("version.txt", Encoding.UTF8.GetBytes(version));

        var needed = _entries.Values.Select(entry => entry.Hash).Append(Manifest.FileName(version)).Append("version.txt").ToHashSet();
        foreach (var old in _files.Keys.Except(needed)) File.Delete(Path.Combine(_folder, old));
        return $"{_entries.Count} assets, {_written} files written";
    }

    private void Make()
    {
        var list = _folder + ".made.txt";
        var known = File.Exists(list)
            ? File.ReadLines(list).Select(line => line.Split(' ')).ToDictionary(line => line[0], line => line[1])
            : [];
        var made = Partitioner.Create(_toMake, EnumerablePartitionerOptions.NoBuffering).AsParallel().AsOrdered().Select(asset =>
        {
            var key = Package.Hash(Encoding.UTF8.GetBytes(asset.Source));
            return known.TryGetValue(key, out var hash) && _files.ContainsKey(hash)
                ? (key, hash, null)
                : (key, hash: "", bytes: asset.Make());
        }).ToArray();

        for (var i = 0; i < made.Length; i++)
        {
            var ((location, kind, tags, _, _), (key, hash, bytes)) = (_toMake[i], made[i]);
            if (bytes == null) Enter(new AssetEntry(location, kind, Packing.Plain, _files[hash], hash, ["All", .. tags]));
            else Add(location, kind, bytes, tags);
            made[i] = (key, _entries[location].Hash, null);
        }
        File.WriteAllLines(list, made.Select(asset => $"{asset.key} {asset.hash}").Distinct());
    }

    // An asset's file is named after what it holds.
    private static bool IsWhole(string file) =>
        Path.HasExtension(file) || Path.GetFileName(file) == Package.Hash(File.ReadAllBytes(file));

    private void Enter(AssetEntry entry)
    {
        if (!_entries.TryAdd(entry.Location, entry)) throw new BuildError($"two assets are called '{entry.Location}'");
    }

    private void Write(string name, ReadOnlySpan<byte> bytes)
    {
        var path = Path.Combine(_folder, name);
        if (_files.GetValueOrDefault(name, -1) == bytes.Length && bytes.SequenceEqual(File.ReadAllBytes(path))) return;
        SafeFile.Write(path, bytes, flush: false);
        _files[name] = bytes.Length;
        _written++;
    }
}
