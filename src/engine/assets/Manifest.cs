using System.Globalization;

namespace Zanpari.Engine;

public enum AssetKind { Data, Settings, UI, Picture, Sound, Font, Shader, Raw }

/// <summary>One asset of a package. Its file is named after its hash, so equal content is stored and downloaded once.</summary>
public sealed record AssetEntry(string Location, AssetKind Kind, long Size, string Hash, string[] Tags);

/// <summary>What one version of a package holds, as text: the version in the first line, then an asset a line.</summary>
public sealed class Manifest
{
    private readonly Dictionary<string, AssetEntry> _entries = [];

    public Manifest(string version, IEnumerable<AssetEntry> entries)
    {
        Version = version;
        foreach (var entry in entries)
            if (!_entries.TryAdd(entry.Location, entry))
                throw new FormatException($"two assets are called '{entry.Location}'");
    }

    public string Version { get; }
    public IReadOnlyCollection<AssetEntry> Entries => _entries.Values;

    public AssetEntry? Find(string location) => _entries.GetValueOrDefault(location);

    public static string FileName(string version) => $"manifest-{version}.txt";

    public string Write() =>
        Version + "\n" + string.Concat(_entries.Values.Select(entry =>
            string.Create(CultureInfo.InvariantCulture, $"{entry.Location}\t{entry.Kind}\t{entry.Size}\t{entry.Hash}\t{string.Join(',', entry.Tags)}\n")));

    public static Manifest Read(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length == 0) throw new FormatException("the manifest is empty");
        return new Manifest(lines[0], lines.Skip(1).Select(ReadEntry));
    }

    private static AssetEntry ReadEntry(string line)
    {
        var parts = line.Split('\t');
        if (parts.Length != 5 || !Enum.TryParse<AssetKind>(parts[1], out var kind) ||
            !long.TryParse(parts[2], NumberStyles.None, CultureInfo.InvariantCulture, out var size))
            throw new FormatException($"the manifest has a damaged line: '{line}'");
        return new AssetEntry(parts[0], kind, size, parts[3], parts[4].Split(',', StringSplitOptions.RemoveEmptyEntries));
    }
}
