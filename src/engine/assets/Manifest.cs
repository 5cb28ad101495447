using System.Globalization;

namespace Zanpari.Engine;

public enum AssetKind { Data, Settings, UI, Picture, Sound, Font, Raw }

/// <summary>How an asset lies in its file: as it is, behind a leading block, scrambled, or in a form that only memory can undo.</summary>
public enum Packing { Plain, Offset, Stream, Memory }

/// <summary>One asset of a package. Its file is named after its hash, so equal content is stored and downloaded once.</summary>
public sealed record AssetEntry(string Location, AssetKind Kind, Packing Packing, long Size, string Hash, string[] Tags);

/// <summary>What one version of a package holds. As text: version and number of assets in the first line, then an asset a line.</summary>
public sealed class Manifest
{
    private readonly Dictionary<string, AssetEntry> _entries = [];

    public Manifest(string version, IEnumerable<AssetEntry> entries)
    {
        if (!IsVersion(version)) throw new FormatException($"'{version}' is no version");
        Version = version;
        foreach (var entry in entries)
            if (!_entries.TryAdd(entry.Location, entry))
                throw new FormatException($"two assets are called '{entry.Location}'");
    }

    public string Version { get; }
    public IReadOnlyCollection<AssetEntry> Entries => _entries.Values;

    public AssetEntry? Find(string location) => _entries.GetValueOrDefault(location);

    public static string FileName(string version) => $"manifest-{version}.txt";

    /// <summary>Versions name files, and some come from a server.</summary>
    public static bool IsVersion(string text) =>
        text.Length is > 0 and < 100 && text.All(c => char.IsAsciiLetterOrDigit(c) || c is '.' or '-' or '_');

    /// <summary>Orders versions number by number: 1.0.10 is later than 1.0.9.</summary>
    public static int Compare(string a, string b)
    {
        string[] left = a.Split('.'), right = b.Split('.');
        for (var i = 0; i < Math.Min(left.Length, right.Length); i++)
        {
            var areNumbers = int.TryParse(left[i], out var x) & int.TryParse(right[i], out var y);
            var order = areNumbers ? x.CompareTo(y) : string.CompareOrdinal(left[i], right[i]);
            if (order != 0) return order;
        }
        return left.Length.CompareTo(right.Length);
    }

    public string Write() => $"{Version}\t{_entries.Count}\n" + string.Concat(_entries.Values.Select(entry => string.Create(
        CultureInfo.InvariantCulture,
        $"{entry.Location}\t{entry.Kind}\t{entry.Packing}\t{entry.Size}\t{entry.Hash}\t{string.Join(',', entry.Tags)}\n")));

    public static Manifest Read(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length == 0 || lines[0].Split('\t') is not [var version, var count]
            || count != (lines.Length - 1).ToString(CultureInfo.InvariantCulture))
            throw new FormatException("the manifest is not whole");
        return new Manifest(version, lines.Skip(1).Select(ReadEntry));
    }

    private static AssetEntry ReadEntry(string line)
    {
        if (line.Split('\t') is [var location, var kindName, var packingName, var sizeText, var hash, var tags]
            && Enum.TryParse<AssetKind>(kindName, out var kind) && Enum.TryParse<Packing>(packingName, out var packing)
            && long.TryParse(sizeText, NumberStyles.None, CultureInfo.InvariantCulture, out var size)
            && hash.Length == 64 && hash.All(char.IsAsciiHexDigitLower))
            return new AssetEntry(location, kind, packing, size, hash, tags.Split(',', StringSplitOptions.RemoveEmptyEntries));
        throw new FormatException($"the manifest has a damaged line: '{line}'");
    }
}
