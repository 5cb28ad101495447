using System.Text.Json;
using Zanpari.Engine;

namespace Zanpari.Builder;

/// <summary>Collects assets and writes the files that aren't there yet, then the manifest.</summary>
public sealed class PackageWriter
{
    private readonly string _folder;
    private readonly Dictionary<string, AssetEntry> _entries = [];
    private readonly HashSet<string> _before;
    private int _written;

    public PackageWriter(string folder)
    {
        _folder = Directory.CreateDirectory(folder).FullName;
        _before = new DirectoryInfo(folder).EnumerateFiles().Select(file => file.Name).ToHashSet();
    }

    /// <summary>Every asset is tagged "All": the whole content is updated by that tag, some of it earlier by its own.</summary>
    public void Add(string location, AssetKind kind, ReadOnlySpan<byte> bytes, params string[] tags) =>
        Add(location, kind, Packing.Plain, bytes, tags);

    public void Add(string location, AssetKind kind, Packing packing, ReadOnlySpan<byte> bytes, params string[] tags)
    {
        var hash = Package.Hash(bytes);
        if (!_entries.TryAdd(location, new AssetEntry(location, kind, packing, bytes.Length, hash, ["All", .. tags])))
            throw new BuildError($"two assets are called '{location}'");
        if (!_before.Contains(hash)) Write(hash, bytes);
    }

    /// <summary>Writes the manifest, removes what no asset needs any more and tells what was done.</summary>
    public string Finish(string version)
    {
        var files = _entries.Values.Select(entry => entry.Hash).Distinct();
        Add("BuildinFileManifest", AssetKind.Settings, JsonSerializer.SerializeToUtf8Bytes(new { BuildinFiles = files }), "BuildIn");
        Write(Manifest.FileName(version), System.Text.Encoding.UTF8.GetBytes(new Manifest(version, _entries.Values).Write()));
        Write("version.txt", System.Text.Encoding.UTF8.GetBytes(version));
        var needed = _entries.Values.Select(entry => entry.Hash).Append(Manifest.FileName(version)).Append("version.txt").ToHashSet();
        foreach (var old in _before.Except(needed)) File.Delete(Path.Combine(_folder, old));
        return $"{_entries.Count} assets, {_written} written";
    }

    // Aside first: a build that is cut short leaves no half file under a name that says it's whole.
    private void Write(string name, ReadOnlySpan<byte> bytes)
    {
        var path = Path.Combine(_folder, name);
        using (var file = File.Create(path + ".part")) file.Write(bytes);
        File.Move(path + ".part", path, overwrite: true);
        _before.Add(name);
        _written++;
    }
}
